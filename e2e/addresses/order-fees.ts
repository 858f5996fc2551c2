import type { AddressRow } from '../support/addresses'
import { chooseFee, storedFee } from '../support/fees'

export default (['short', 'long'] as const).flatMap((kind): AddressRow[] => [
  {
    route: `pages/order/${kind}-order/add-fees`,
    query: async (world) => ({
      id: (await world.find(`${kind}Orders`, { orderStatus: 200, orderSource: 1 })).id,
    }),
    taps: [
      (app) => chooseFee(app, '退款'),
      'role=button[name="添加费用"]',
      (app) => chooseFee(app, '额外费用'),
    ],
  },
  ...Object.entries({ rent: 1, return: 7 }).map(([name, feeNameId]): AddressRow => ({
    route: `pages/order/${kind}-order/edit-fees`,
    name,
    query: async (world) => ({ id: (await storedFee(world, kind, feeNameId)).id }),
  })),
])
