import type { WorkOrder } from '../../demo-server/work-orders/record'
import type { workOrderV5Detail } from '../../src/api/work-order'
import type { TestWorld } from '../../testing/world'
import type { App } from './app'
import { operate } from './controls'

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
export const act = (app: App, work: { workCode: string }, name: string) => operate(workCard(app, work), name)

/** The query with which a card opens the detail. */
export const detailQuery = ({ id, refId, refType, workCode, status }: WorkOrder) => ({
  workOrderId: id,
  orderId: refId,
  workCode,
  orderType: refType,
  status,
})
