export { handle } from './core/server'
export { accounts } from './data/staff'
