import type { AddressRow } from '../support/addresses'

const route = 'pages/databoard/index'

export default [
  { route },
  {
    route,
    name: 'one-store',
    query: async (world) => {
      const { id, siteName } = await world.find('stores')
      return { siteId: id, siteName }
    },
  },
  { route, name: 'free-cars', taps: ['text=空闲可租'] },
] satisfies AddressRow[]
