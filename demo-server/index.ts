import { modules } from './core/modules'

// Whoever has imported the server has all of it.
await modules

export { handle } from './core/server'
export { accounts } from './data/staff'
