import type { Order } from '../../demo-server/data/orders'
import type { AddressRow } from '../support/addresses'

const editing = (kind: 'short' | 'long', name: string, fits: Partial<Order>): AddressRow => ({
  route: `pages/order/${kind}-order/form/edit`,
  name,
  query: async (world) => ({ id: (await world.find(`${kind}Orders`, fits)).id }),
})

export default [
  ...(['short', 'long'] as const).flatMap((kind) => [
    editing(kind, 'not-started', { orderStatus: 100, orderSource: 1 }),
    editing(kind, 'in-progress', { orderStatus: 200, orderSource: 1 }),
    editing(kind, 'completed', { orderStatus: 1000, orderSource: 1 }),
  ]),
  editing('short', 'channel', { orderStatus: 100, channelType: -3, sendServiceFlag: 1 }),
  editing('short', 'channel-returned', { orderStatus: 300, channelOrderMaintenance: 1 }),
]
