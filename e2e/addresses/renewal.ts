import type { AddressRow } from '../support/addresses'
import { changeUnderWay, leaveOldCar, takeNewCar } from '../support/change-car'
import { renewalQuery, runningOrder } from '../support/renewal'

const toFees = 'text=下一步 去完善费用信息'

const ofKinds = (['short', 'long'] as const).flatMap((kind): AddressRow[] => {
  const query: AddressRow['query'] = async (world) => ({ id: (await runningOrder(world, kind)).id })
  const renewal = `pages/order/${kind}-order/relet-order` as const
  const change = `pages/order/${kind}-order/change-car` as const
  const byWorkOrder: AddressRow = {
    route: `pages/work/workOrder/form/${kind}Order/change-car`,
    query: async (world) =>
      changeUnderWay(world, await runningOrder(world, kind), (await world.find('cars')).id),
  }
  return [
    { route: renewal, query },
    { route: renewal, name: 'fees', query, taps: ['text=/续租时长：\\d/', toFees] },
    {
      route: `${renewal}-origin-fee`,
      from: renewal,
      query,
      taps: ['text=/续租时长：\\d/', toFees, 'b:text-matches("^[1-9]"):not(.total)', 'text=查看详情'],
    },
    {
      route: `pages/order/${kind}-order/components/change-relet`,
      query: async (world) => renewalQuery(world, kind, await runningOrder(world, kind)),
    },
    { route: change, query },
    { route: change, name: 'new-car', query, taps: [(app) => leaveOldCar(app, 1)] },
    byWorkOrder,
    { ...byWorkOrder, name: 'fees', taps: [(app) => leaveOldCar(app, 1), takeNewCar, toFees] },
  ]
})

const plan: AddressRow = {
  route: 'pages/order/long-order/edit-stages-fees',
  query: async (world) => ({
    id: (await world.find('orderFees', (fee) => fee.instalment?.number === 1)).id,
  }),
}

export default [
  ...ofKinds,
  plan,
  { ...plan, name: 'added', taps: ['text=收起', 'text=添加新期数'] },
] satisfies AddressRow[]
