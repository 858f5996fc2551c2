import type { AddressRow } from '../support/addresses'

export default [
  { route: 'pages/info/list' },
  {
    route: 'pages/info/detail',
    query: async (world) => ({ id: (await world.find('notices', { noticeType: 2 })).id }),
  },
] satisfies AddressRow[]
