import type { AddressRow } from '../support/addresses'

export default [
  { route: 'pages/agreement/privacy' },
  { route: 'pages/agreement/user' },
] satisfies AddressRow[]
