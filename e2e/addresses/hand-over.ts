import type { AddressRow } from '../support/addresses'
import { dueOrder, workUnderWay } from '../support/hand-over'

const forms = (['short', 'long'] as const).flatMap((kind) =>
  (['give', 'return'] as const).flatMap((direction): AddressRow[] => {
    const ofOrder: AddressRow = {
      route: `pages/order/${kind}-order/${direction}-car`,
      query: async (world) => ({ id: (await dueOrder(world, kind, direction)).id }),
    }
    return [
      ofOrder,
      { ...ofOrder, name: 'fees', taps: ['text=收起', 'text=/[交还]车费用/'] },
      {
        route: `pages/work/workOrder/form/${kind}Order/${direction}-car`,
        query: async (world) => workUnderWay(world, await dueOrder(world, kind, direction), direction),
      },
    ]
  }),
)

export default [
  ...forms,
  {
    route: 'pages/order/short-order/give-car',
    name: 'without-papers',
    async query(world) {
      const { id } = await world.find('shortOrders', { orderStatus: 100, platformRefuses: true })
      await world.change('shortOrders', id, { memberId: undefined })
      return { id }
    },
    taps: ['text=完成交车'],
  },
  {
    route: 'pages/order/upload-driver-license',
    query: async (world) => ({
      driverFrontFileId: (await world.find('members', (member) => member.driverFrontFileId))
        .driverFrontFileId,
    }),
  },
  { route: 'pages/order/upload-id-card' },
] satisfies AddressRow[]
