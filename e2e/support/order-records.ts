/*
 * Finds an order with status 200 in the test world, overwrites part of its history with
 * `world.change`, and returns the written values for a scenario to compare with the app.
 */
import type { TestWorld } from '../../testing/world'

export type KindWord = 'short' | 'long'

/** An order in use whose first car was taken back for another. */
export async function orderWithChangedCar(world: TestWorld, kind: KindWord) {
  const order = await world.find(
    `${kind}Orders`,
    (item) => item.orderStatus === 200 && item.carUses.length === 1,
  )
  const use = order.carUses[0]!
  const spare = await world.find('cars', (car) => car.id !== use.carId)
  // The earlier use keeps the order's original use id but gets the spare car, and ends the moment
  // it starts. The car the order already had moves to `after`, under the next id, so it stays the
  // last use.
  const before = {
    ...use,
    carId: spare.id,
    endCarMileage: 23561,
    endCarOil: 0,
    useEndTime: use.useStartTime,
    returnFileIds: use.giveFileIds,
  }
  const after = { ...use, id: use.id + 1, useStartRemark: '原车故障 & 50%电量 #1' }
  await world.change(`${kind}Orders`, order.id, { carUses: [before, after] })
  return { id: order.id, takenOff: spare, before, after }
}

/** An order in use that was renewed twice, with no electronic contract for that. */
export async function renewedOrder(world: TestWorld, kind: KindWord) {
  const order = await world.find(`${kind}Orders`, (item) => item.orderStatus === 200 && !item.relets.length)
  const { startTime, endTime, createTime } = order
  // Newest first: turn 2 (id 990002) precedes turn 1 (990001), which is why `relets[0]` is
  // returned as the newest.
  const relets = [2, 1].map((turn) => ({
    id: 990000 + turn,
    startTime,
    endTime,
    createTime,
    totalAmount: 0,
    remark: `第${turn}次 & 续`,
  }))
  await world.change(`${kind}Orders`, order.id, { relets })
  return { id: order.id, newest: relets[0]! }
}
