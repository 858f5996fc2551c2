import type { Order } from '../../demo-server/data/orders'
import type { TestWorld } from '../../testing/world'
import type { App } from './app'
import { row } from './controls'
import { enterReadings, takeOnWork } from './hand-over'
import { chooseCar } from './stock'

export const deliveredMileage = ({ carUses }: Order) => carUses[carUses.length - 1]!.startCarMileage!

/** Gives the order a change that the user has under way; answers with the query of its completion form. */
export async function changeUnderWay(world: TestWorld, order: Order, carId: number) {
  const { work, id, realname } = await takeOnWork(world, order, {
    workType: 3,
    replacedUseId: order.carUses[0]!.id,
    carId,
    carSource: 3,
    expectEndTime: '2026-06-17 11:00:00',
  })
  const otherParam = JSON.stringify({ replaceStaffId: id, replaceStaffName: realname })
  return { id: String(order.id), workId: String(work.id), otherParam }
}

export async function leaveOldCar(app: App, mileage: number) {
  await enterReadings(app, '换下车', mileage, 40)
  await app.top.getByRole('button', { name: '下一步 去完善换上车信息' }).tap()
}

/** A work order has its car already. */
export async function takeNewCar(app: App, licenseNo?: string) {
  if (licenseNo) {
    await row(app, '车牌号').locator('.ve-field-line').tap()
    await chooseCar(app, licenseNo)
    await row(app, '车牌号').getByText(licenseNo).waitFor()
  }
  await enterReadings(app, '换上车', 800, 95)
}
