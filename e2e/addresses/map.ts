import type { AddressRow } from '../support/addresses'

export default [{ route: 'pages/map/choose' }, { route: 'pages/map/showMap' }] satisfies AddressRow[]
