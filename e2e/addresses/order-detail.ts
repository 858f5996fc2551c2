import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'
import { orderWithChangedCar, renewedOrder, type KindWord } from '../support/order-records'

type Linked = 'violations' | 'etcOrders' | 'repairs' | 'inspections' | 'maintenances'

async function orderAmong(world: TestWorld, kind: KindWord, ids: unknown[]) {
  return (await world.find(`${kind}Orders`, ({ id }) => ids.includes(id))).id
}

function rowsOf(kind: KindWord): AddressRow[] {
  const detail = `pages/order/${kind}-order/detail/index` as const
  const tab = (name: string, order: (world: TestWorld) => Promise<number>): AddressRow => ({
    route: detail,
    name,
    query: async (world) => ({ id: await order(world), tab: name }),
  })
  const linked = (name: string, records: Linked) =>
    tab(name, async (world) =>
      orderAmong(
        world,
        kind,
        (await world.read(records)).map(({ orderId }) => orderId),
      ),
    )
  const remarked = async (world: TestWorld) => ({
    id: (await world.find(`${kind}Orders`, (order) => order.remarks.length > 0)).id,
  })
  const changed = async (world: TestWorld) => (await orderWithChangedCar(world, kind)).id

  return [
    { route: detail, query: remarked },
    tab('returnGiveCar', async (world) => (await world.find(`${kind}Orders`, { orderStatus: 300 })).id),
    tab('renewal', async (world) => (await renewedOrder(world, kind)).id),
    tab('vehicle', changed),
    linked('violation', 'violations'),
    linked('etcOrder', 'etcOrders'),
    tab('operatingCost', async (world) =>
      orderAmong(
        world,
        kind,
        (await world.read('costs')).map(({ businessId }) => businessId),
      ),
    ),
    ...(kind === 'long'
      ? [linked('repair', 'repairs'), linked('inspect', 'inspections'), linked('maintenance', 'maintenances')]
      : []),
    {
      route:
        kind === 'short'
          ? 'pages/order/short-order/detail/upinfo'
          : 'pages/order/long-order/detail/up-car-info',
      from: detail,
      query: async (world) => ({ id: await changed(world), tab: 'vehicle' }),
      taps: ['role=button[name="查看详情"] >> nth=1'],
    },
    { route: `pages/order/${kind}-order/remark-list`, query: remarked },
    { route: `pages/order/${kind}-order/add-remark`, query: remarked },
  ]
}

export default [
  ...rowsOf('short'),
  ...rowsOf('long'),
  {
    route: 'pages/order/short-order/detail/remark-list',
    async query(world) {
      const fee = await world.find('orderFees', ({ lines }) => lines.some((line) => line.remarks.length))
      return {
        id: fee.lines.find((line) => line.remarks.length)!.id,
        orderId: fee.orderId,
        title: '费用备注',
      }
    },
  },
] satisfies AddressRow[]
