/*
 * Prepares renewals of short and long orders directly in the demo server's world, without touching
 * a page. runningOrder picks an order and gives it a car and an end of its own; renewalQuery then
 * renews that order over the API and builds the query for the page that edits the renewal.
 */
import type { Order } from '../../demo-server/data/orders'
import type { sOrderReletList } from '../../src/api/order-record'
import type { sOrderReletOrder } from '../../src/api/renewal'
import type { TestWorld } from '../../testing/world'
import type { Kind } from './hand-over'

export const roots = { short: '/V5/sOrder', long: '/V5/czsOrderInfo' } as const
export const oldEnds = { short: '2026-07-10 09:30:00', long: '2026-07-09 23:59:59' }

/** An order of a store without dispatch, in use until `oldEnds`, with a car that nothing else takes. */
export async function runningOrder(world: TestWorld, kind: Kind, fields: Partial<Order> = {}) {
  const own = (await world.read('stores')).filter(({ rules }) => !rules.dispatch).map(({ id }) => id)
  const tolled = (await world.read('etcOrders')).map(({ orderId }) => orderId)
  const order = await world.find(
    `${kind}Orders`,
    ({ id, orderStatus, orderSource, siteId, relets, carUses }) =>
      orderStatus === 200 &&
      orderSource === 1 &&
      own.includes(siteId) &&
      !tolled.includes(id) &&
      !relets.length &&
      carUses.length === 1,
  )
  const cars = await world.read('cars')
  // One above the highest id, so neither the id nor the plate made from it meets an existing car.
  const carId = Math.max(...cars.map(({ id }) => id)) + 1
  await world.add('cars', {
    ...cars.find(({ id }) => id === order.carId)!,
    id: carId,
    licenseNo: `浙AR${carId}`,
  })
  // The order's only car use moves to the new car too, so that it agrees with carId.
  const carUses = [{ ...order.carUses[0]!, carId }]
  return world.change(`${kind}Orders`, order.id, { carId, carUses, endTime: oldEnds[kind], ...fields })
}

/** Renews the order as a colleague would; answers with the query of the page that changes the renewal. */
export async function renewalQuery(world: TestWorld, kind: Kind, { id }: Order) {
  const root = roots[kind] as typeof roots.short
  // Keeps the time of day: a short order goes from 2026-07-10 09:30:00 to 2026-07-12 09:30:00.
  const endTime = `2026-07-12${oldEnds[kind].slice(10)}`
  const renewal = { id, endTime, remark: '多用 & 两天 #1', orderFee: { feeType: 1, feeDetailList: [] } }
  await world.call<typeof sOrderReletOrder>(`${root}/reletOrder`, renewal)
  const { reletList } = await world.call<typeof sOrderReletList>(`${root}/reletList`, { id })
  return { orderId: String(id), curItem: JSON.stringify(reletList![0]) }
}
