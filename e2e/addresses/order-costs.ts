import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'
import { chooseOption } from '../support/fees'
import { orderOwing } from '../support/settling'

const items = { 洗车费: 60, 油费返还: -25.5 }
const bizTypes = { short: 1, long: 2 } as const
const openBill = (world: TestWorld, bizType: 1 | 2) => world.find('paymentBills', { bizType, payStatus: 0 })

const ofBothKinds = (['short', 'long'] as const).flatMap((kind): AddressRow[] => {
  const route = `pages/order/${kind}-order/detail/index` as const
  const query = async (world: TestWorld) => ({
    id: (await openBill(world, bizTypes[kind])).refId,
    tab: 'expense',
  })
  return [
    { route, name: 'costs', query },
    { route, name: 'bills', query, taps: ['text=三方支付账单'] },
    {
      route: `pages/order/${kind}-order/detail/mergeConfirmation`,
      query: async (world) => ({ orderId: (await orderOwing(world, kind, items)).order.id }),
    },
    {
      route: `pages/order/${kind}-order/detail/confirmExpenses`,
      query: async (world) => ({
        idList: JSON.stringify((await orderOwing(world, kind, items)).fees.map(({ id }) => id)),
      }),
    },
  ]
})

const settlement: AddressRow = {
  route: 'pages/order/short-order/detail/settlement',
  query: async (world) => ({
    idList: JSON.stringify((await orderOwing(world, 'short', items)).fees.map(({ lines }) => lines[0]!.id)),
  }),
}

export default [
  ...ofBothKinds,
  settlement,
  { ...settlement, name: 'way chosen', taps: [(app) => chooseOption(app, '结算方式', '微信')] },
  {
    route: 'pages/order/short-order/detail/mergeSettlement',
    query: async (world) => ({ orderId: (await orderOwing(world, 'short', items)).order.id }),
  },
  ...['index', 'index_cancel'].map((from): AddressRow => ({
    route: 'pages/common/components/qrcode',
    name: from,
    async query(world) {
      const { refId, feeList } = await openBill(world, 1)
      return { id: feeList[0]!.id, refId, bizType: 1, from: `order/short-order/detail/${from}` }
    },
  })),
  {
    route: 'pages/order/short-order/detail/cancel-order',
    query: async (world) => ({ id: (await world.find('shortOrders', { orderStatus: 100 })).id, type: 4 }),
  },
  { route: 'pages/order/short-order/detail/func-explain' },
  { route: 'pages/order/short-order/detail/catalog' },
] satisfies AddressRow[]
