import type { AddressRow } from '../support/addresses'
import { chooseFee, storedFee } from '../support/fees'

export default (['short', 'long'] as const).flatMap((kind): AddressRow[] => {
  const adding: AddressRow = {
    route: `pages/order/${kind}-order/add-fees`,
    query: async (world) => ({
      id: (await world.find(`${kind}Orders`, { orderStatus: 200, orderSource: 1 })).id,
    }),
  }
  const editing = (name: string, feeNameId: number): AddressRow => ({
    route: `pages/order/${kind}-order/edit-fees`,
    name,
    query: async (world) => ({ id: (await storedFee(world, kind, feeNameId)).id }),
  })
  return [
    adding,
    { ...adding, name: 'refund', taps: [(app) => chooseFee(app, '退款')] },
    editing('rent', 1),
    editing('return', 7),
  ]
})
