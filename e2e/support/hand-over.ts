import type { Locator } from '@playwright/test'
import type { Order } from '../../demo-server/data/orders'
import type { WorkOrder } from '../../demo-server/work-orders/record'
import type { TestWorld } from '../../testing/world'
import { expect, type App } from './app'
import { row } from './controls'
import { enterAmount } from './fees'

export type Kind = 'short' | 'long'
export type Direction = 'give' | 'return'

const statusBefore = { give: 100, return: 200 }

/** An order of the company's own whose car is to be delivered, or taken back. */
export const dueOrder = (
  world: TestWorld,
  kind: Kind,
  direction: Direction,
  fits: (order: Order) => unknown = () => true,
) =>
  world.find(
    `${kind}Orders`,
    (order) =>
      order.orderStatus === statusBefore[direction] && order.orderSource === 1 && order.carId && fits(order),
  )

/** Gives the order a work order that the user has under way. */
export async function takeOnWork(
  world: TestWorld,
  order: Order,
  { workType, ...fields }: Partial<WorkOrder>,
) {
  const work = await world.find('workOrders', { workType })
  const { id, realname } = await world.find('staff', { username: 'demo' })
  await world.change('workOrders', work.id, {
    refId: order.id,
    refType: order.kind,
    siteId: order.siteId,
    status: 4,
    workSonStatus: undefined,
    workOperatorId: id,
    ...fields,
  })
  return { work, id, realname }
}

/** The query of the completion form of such a delivery or collection. */
export async function workUnderWay(world: TestWorld, order: Order, direction: Direction) {
  const { work, id, realname } = await takeOnWork(world, order, { workType: direction === 'give' ? 1 : 2 })
  const driver = { [`${direction}StaffId`]: id, [`${direction}StaffName`]: realname }
  const otherParam = JSON.stringify({ ...driver, outCarMileage: 36120, outCarOil: 90 })
  return { id: String(order.id), workId: String(work.id), otherParam }
}

export async function enterReadings(app: App, word: string, mileage: number, level = 80) {
  await enterAmount(app, `${word}里程`, mileage)
  await enterAmount(app, `${word}油(电)量`, level)
}

/** Answers the tap on `opener` with a picture, and gives the id under which the server keeps it. */
export async function takePhoto(app: App, opener: Locator) {
  const chooser = app.page.waitForEvent('filechooser')
  const stored = app.page.waitForResponse(/commonUpload/)
  await opener.tap()
  await (await chooser).setFiles('public/static/images/id_card1.png')
  const { result } = (await (await stored).json()) as { result: [{ fileIdStr: string }] }
  return result[0].fileIdStr
}

/** Adds a photo to the upload field of a row. */
export async function addPhoto(app: App, label: string) {
  const photos = row(app, label)
  const id = await takePhoto(app, photos.getByRole('button', { name: '添加照片' }))
  await expect(photos.getByRole('button', { name: '删除' })).toBeVisible()
  return id
}
