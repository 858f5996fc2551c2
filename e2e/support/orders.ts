import type { ShortOrderInfo, ShortOrderQuery, sOrderPageList } from '../../src/api/short-order'
import { expect, type App } from './app'

/** A short-term order as the list shows it, with what the server works out: labels, plate, work orders. */
export async function listedOrder(
  app: App,
  query: ShortOrderQuery,
  fits: (order: ShortOrderInfo) => unknown = () => true,
) {
  const everything = { ...query, pageNumber: 1, pageSize: 9999 }
  const { data } = await app.world.call<typeof sOrderPageList>('/V5/sOrder/pageList', everything)
  const order = data.find(fits)
  if (!order) throw new Error(`No order of ${JSON.stringify(query)} fits ${fits}`)
  return order
}

/** Searches the open list for the order, wherever it stands in it, and gives its card. */
export async function findCard(app: App, { orderCode }: { orderCode: string }) {
  const cards = app.top.locator('.order-item:visible')
  await expect(cards.first()).toBeVisible()
  await app.top.getByPlaceholder('订单号/车牌号').locator('visible=true').fill(orderCode)
  await app.top.getByRole('button', { name: '搜索' }).tap()
  await expect(cards).toHaveText([new RegExp(orderCode)])
  return cards.filter({ hasText: orderCode })
}

/** Opens the orders tab at the card of a short-term order. */
export async function openCard(app: App, order: { orderCode: string }) {
  await app.open('pages/order/order')
  return findCard(app, order)
}
