import type { AddressRow } from '../support/addresses'
import { fillOrder } from '../support/new-order'

const forms = (['short', 'long'] as const).flatMap((kind): AddressRow[] => {
  const route = `pages/order/${kind}-order/form/index` as const
  return [{ route }, { route, name: 'fees', taps: [(app) => fillOrder(app, kind), 'text=下一步'] }]
})

const terms = {
  rentDays: '3个月',
  contractAmount: 12000,
  lnstalmentFirstDate: '2026-07-01',
  paymentMethod: 2,
}

export default [
  ...forms,
  {
    route: 'pages/order/price-calendar',
    query: async (world) => {
      const { id, modelName } = await world.find('models')
      return { priceModelId: id, priceModelName: modelName, start: '2026-06-17 10:00:00' }
    },
  },
  {
    route: 'pages/order/long-order/view-contract',
    query: async (world) => ({
      id: (await world.find('longOrders', ({ papers }) => papers[0]?.contractFileId && papers[1])).id,
    }),
  },
  {
    route: 'pages/order/long-order/detail/bill-plan',
    query: async (world) => ({
      mode: 'view',
      id: (await world.find('longOrders', { isStages: true, orderStatus: 200 })).id,
    }),
  },
  {
    route: 'pages/order/long-order/detail/bill-plan',
    name: 'preview',
    query: async () => ({ query: JSON.stringify(terms) }),
  },
] satisfies AddressRow[]
