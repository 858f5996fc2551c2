import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const account = (sourceName: string) => async (world: TestWorld) => {
  const { id, subject } = await world.find('channelAccounts', { sourceName })
  return { id, sourceName, subject }
}

export default [
  { route: 'pages/order/order-sync/index' },
  {
    route: 'pages/order/order-sync/index',
    name: 'code',
    taps: ['.record-card:has-text("悟空") >> text=输入验证码'],
  },
  { route: 'pages/order/order-sync/sync-time', query: account('携程') },
  { route: 'pages/order/order-sync/form/index', query: account('悟空') },
  {
    route: 'pages/order/order-sync/form/index',
    name: 'being set up',
    async query(world) {
      const { id } = await account('铁行')(world)
      await world.change('channelAccounts', id, { status: 3 })
      return { id }
    },
  },
  { route: 'pages/order/order-sync-record/index' },
  { route: 'pages/order/inventory-occupy-record/index' },
  {
    route: 'pages/order/inventory-occupy-record/detail',
    query: async (world) => ({
      id: (await world.find('stockSyncs', ({ sourceList }) => sourceList[0]?.syncStatus === 0)).id,
    }),
  },
  { route: 'pages/sync-ota-price/list' },
  {
    route: 'pages/sync-ota-price/detail',
    query: async (world) => ({ id: (await world.find('priceSyncs', { status: 2 })).id }),
  },
  { route: 'pages/sync-ota-price/site-list', from: 'pages/sync-ota-price/list', taps: ['text=查看'] },
] satisfies AddressRow[]
