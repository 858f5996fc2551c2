import type { AddressRow } from '../support/addresses'

export default [
  { route: 'pages/my/my' },
  { route: 'pages/my/more' },
  { route: 'pages/my/acount-bind' },
  { route: 'pages/my/log' },
] satisfies AddressRow[]
