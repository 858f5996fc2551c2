import type { AddressRow } from '../support/addresses'

export default [
  { route: 'pages/index/index' },
  { route: 'pages/index/store' },
  { route: 'pages/index/tool' },
  { route: 'pages/index/operates' },
] satisfies AddressRow[]
