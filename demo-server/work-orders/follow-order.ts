import { orderStates } from '../../src/config/order-codes'
import { workOrderStatuses as statuses } from '../../src/config/work-order-codes'
import { timeText } from '../core/clock'
import { findRecord, recordOf } from '../core/records'
import type { Server } from '../core/types'
import type { Order } from '../data/orders'
import { isDispatched, isPending, nextWorkType, raise, sides, writeLog, type WorkOrder } from './record'

type Desk = Pick<Server, 'data' | 'user'>

export const noteStep = (
  work: WorkOrder,
  name: string,
  content: string,
  { data, user }: Desk,
  remark?: string,
) => writeLog(work, { name, content, remark, time: timeText(data.now()), by: user.realname })

/** Hands the work to a driver, who has yet to accept it; or, without one, back to the dispatcher. */
export function giveOut(work: WorkOrder, staffId: number | undefined, desk: Desk) {
  work.workOperatorId = staffId
  work.assignerId = staffId && desk.user.id
  work.status = staffId ? statuses.assigned : statuses.unassigned
  work.workSonStatus = undefined
  if (staffId) noteStep(work, '指派负责人', `指派给${recordOf(desk.data.staff, staffId).realname}`, desk)
  else noteStep(work, '取消指派', '等待重新指派', desk)
}

export function close(work: WorkOrder, why: string, desk: Desk, remark?: string) {
  Object.assign(work, { status: statuses.closed, workSonStatus: undefined })
  noteStep(work, '关闭工单', why, desk, remark)
}

const isStillWanted = (work: WorkOrder, order: Order) =>
  work.workType === 3
    ? order.orderStatus === orderStates.inUse && !findRecord(order.carUses, work.replacedUseId)?.useEndTime
    : work.workType === nextWorkType(order)

/**
 * Brings an order's work orders in line with it. Call it after an order was made, or its state, times, store or staff
 * have changed; a second call changes nothing.
 */
export function followOrder(order: Order, desk: Desk) {
  const { data } = desk
  const pending = () => data.workOrders.filter((work) => work.refId === order.id && isPending(work))
  const cancelled = order.orderStatus === orderStates.cancelled
  for (const work of pending()) {
    // A driver who is on the road has to bring the car back, and closes the work then.
    if (cancelled && work.status === statuses.underWay) continue
    if (work.siteId !== order.siteId) close(work, '订单已更换门店', desk)
    else if (!isStillWanted(work, order)) close(work, cancelled ? '订单已取消' : '订单已另行办理', desk)
  }

  const workType = nextWorkType(order)
  if (!workType || !isDispatched(order, data.stores)) return
  const { staff, due } = sides[workType]
  const work =
    pending().find((item) => item.workType === workType) ??
    raise(data.workOrders, order, workType, order[due], timeText(data.now()))
  work.expectEndTime = order[due]
  if (work.status < statuses.underWay && work.workOperatorId !== order[staff])
    giveOut(work, order[staff], desk)
}
