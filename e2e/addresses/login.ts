import type { AddressRow } from '../support/addresses'

export default [{ route: 'pages/login/login' }] satisfies AddressRow[]
