import type { AddressRow } from '../support/addresses'
import type { App } from '../support/app'
import { listedOrder, findCard } from '../support/orders'

async function openMenuOfDispatchedOrder(app: App) {
  const order = await listedOrder(app, { orderStatus: 200 }, ({ workOrderList }) => workOrderList?.length)
  await (await findCard(app, order)).getByRole('button', { name: '更多' }).last().tap()
}

export default [
  { route: 'pages/order/order' },
  { route: 'pages/order/order', name: 'long-term', taps: ['role=tab[name="长租订单"]'] },
  {
    route: 'pages/order/components/workOrders',
    from: 'pages/order/order',
    taps: [openMenuOfDispatchedOrder, '.operate-more >> text=查看关联工单'],
  },
] satisfies AddressRow[]
