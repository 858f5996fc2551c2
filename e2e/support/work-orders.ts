import type { WorkOrder } from '../../demo-server/work-orders/record'
import type { workOrderV5Detail } from '../../src/api/work-order'
import type { TestWorld } from '../../testing/world'
import type { App } from './app'

/** A work order of the driver's that is in this state, whatever it was in before. */
export async function driversWork(
  world: TestWorld,
  workType: WorkOrder['workType'],
  state: Partial<WorkOrder>,
) {
  const driver = await world.find('staff', { username: 'driver' })
  const { id } = await world.find(
    'workOrders',
    (work) => work.workType === workType && work.workOperatorId === driver.id && work.status < 4,
  )
  return world.change('workOrders', id, { workSonStatus: undefined, ...state })
}

/** The query with which a card opens the page of a step. */
export const stepQuery = async (world: TestWorld, { id }: WorkOrder) => ({
  record: JSON.stringify(await world.call<typeof workOrderV5Detail>('/V5/workOrderV5/detail', { id })),
})

export const workCard = (app: App, { workCode }: { workCode: string }) =>
  app.top.locator('.work-order-card', { hasText: workCode })

/** Taps an action of the card, be it a button or under "更多". */
export async function act(app: App, work: { workCode: string }, name: string) {
  const bar = workCard(app, work).locator('.ve-operate-list')
  await bar.waitFor()
  const button = bar.getByRole('button', { name, exact: true })
  if (await button.count()) return button.tap()
  await bar.getByRole('button', { name: '更多' }).tap()
  await app.top.getByText(name, { exact: true }).tap()
}

/** The query with which a card opens the detail. */
export const detailQuery = ({ id, refId, refType, workCode, status }: WorkOrder) => ({
  workOrderId: id,
  orderId: refId,
  workCode,
  orderType: refType,
  status,
})
