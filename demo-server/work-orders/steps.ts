/*
 * Takes a work order from assignment through acceptance, start and completion to, where a car
 * comes back, storage. A step looks up the record, refuses when the state or the user does not
 * fit, and then changes it in place, usually with a log entry. Drivers' steps pass through
 * `ownWork`; assigning and deciding on a reassignment pass through `mustDispatch`. Where the
 * driver of a delivery or collection changes, the order is updated too, so that both name the same
 * person. A change of car enters through `createChange`, already given out, and then follows the
 * same path.
 */
import { orderStates } from '../../src/config/order-codes'
import type { Id } from '../../src/api/post'
import type * as api from '../../src/api/work-order'
import { workOrderStatuses as statuses, workSonStatuses } from '../../src/config/work-order-codes'
import { timeText } from '../core/clock'
import { findRecord, numberOf, recordOf } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Company } from '../data/company'
import { workTypes } from '../data/names'
import type { Order } from '../data/orders'
import { dispatchesFor } from '../data/staff'
import { close, followOrder, giveOut, noteStep } from './follow-order'
import {
  awaitsStorage,
  isDispatched,
  isPending,
  isPendingChange,
  raise,
  sides,
  type WorkOrder,
  type WorkType,
} from './record'

/**
 * `refId` has to be read together with `refType`, which picks the list to search. `Number` lets a
 * form send the type as text.
 */
export const orderOfWork = (
  { refType, refId }: Pick<api.ReplaceCarWorkForm, 'refType' | 'refId'>,
  data: Company,
) => recordOf(Number(refType) === 1 ? data.shortOrders : data.longOrders, refId)

/** Somebody else may have been quicker. */
const outdated = () => refuse('工单状态已变更，请刷新后重试')

/** The user's own work order, in the state that the step starts from. */
function ownWork(id: Id, status: number, { data, user }: Server) {
  const work = recordOf(data.workOrders, id)
  // A reassignment request leaves the status at accepted, so it needs its own check: until it is
  // decided, the driver can neither start nor ask again.
  if (work.status !== status || work.workSonStatus === workSonStatuses.reassignmentAsked) throw outdated()
  if (work.workOperatorId !== user.id) throw refuse('只有工单负责人可以操作')
  return work
}

function mustDispatch({ siteId }: { siteId: number }, { user }: Server) {
  if (!dispatchesFor(user, siteId)) throw refuse('只有门店车管家可以操作')
}

function driverOf(staffId: Id | undefined, { data }: Server) {
  const driver = findRecord(data.staff, staffId)
  if (!driver) throw refuse('请选择负责人')
  if (driver.status !== 1) throw refuse(`${driver.realname}当前不在岗`)
  return driver
}

/** The order names the driver of its delivery and of its collection. */
function nameOnOrder(work: WorkOrder, staffId: number | undefined, { data }: Server) {
  // A change has no entry in `sides`, as the order names no driver for it. An undefined `staffId`
  // clears the name.
  if (work.workType !== 3) orderOfWork(work, data)[sides[work.workType].staff] = staffId
}

/**
 * A reading of 0 is shown as 0; just an absent one becomes '-'.
 */
const readings = (mileage?: number, level?: number) =>
  `里程：${mileage ?? '-'}公里，油(电)量：${level ?? '-'}`

export function assign({ id, staffId }: api.Assignment, server: Server) {
  const work = recordOf(server.data.workOrders, id)
  if (work.status !== statuses.unassigned) throw outdated()
  mustDispatch(work, server)
  const driver = driverOf(staffId, server)
  giveOut(work, driver.id, server)
  nameOnOrder(work, driver.id, server)
  return null
}

export function accept({ id }: { id: Id }, server: Server) {
  const work = ownWork(id, statuses.assigned, server)
  work.status = statuses.accepted
  noteStep(work, '接受工单', '负责人已接受', server)
  return null
}

/** The customer still waits: a refused delivery or collection comes back to the dispatcher as a new work order. */
export function decline({ id, refuseWorkReason }: { id: Id; refuseWorkReason: string }, server: Server) {
  const work = ownWork(id, statuses.assigned, server)
  if (!refuseWorkReason) throw refuse('请填写拒绝原因')
  Object.assign(work, { status: statuses.closed, workSonStatus: workSonStatuses.refused, refuseWorkReason })
  noteStep(work, '拒绝工单', '负责人已拒绝', server, refuseWorkReason)
  // The name must go before `followOrder` runs, or the new work order would be given to the driver
  // who has just declined. The old one is closed by then, so it no longer counts as pending.
  nameOnOrder(work, undefined, server)
  followOrder(orderOfWork(work, server.data), server)
  return null
}

export function askReassignment(
  { id, staffId, reassignmentReason }: api.ReassignmentRequest,
  server: Server,
) {
  const work = ownWork(id, statuses.accepted, server)
  if (!reassignmentReason) throw refuse('请输入原因')
  // A recommendation is optional; without one the request goes ahead and `referenceUserId` stays
  // undefined.
  const colleague = findRecord(server.data.staff, staffId)
  if (colleague?.id === work.workOperatorId) throw refuse('推荐人不能是当前负责人')
  // Clears the reason of an earlier refusal, so that it does not stand beside the new request.
  Object.assign(work, {
    workSonStatus: workSonStatuses.reassignmentAsked,
    referenceUserId: colleague?.id,
    reassignmentReason,
    refuseReassignmentReason: undefined,
  })
  noteStep(
    work,
    '申请改派',
    colleague ? `推荐${colleague.realname}` : '未推荐人选',
    server,
    reassignmentReason,
  )
  return null
}

export function reviewReassignment(review: api.ReassignmentReview, server: Server) {
  const { id, examineStatus, staffId, refuseReassignmentReason } = review
  const work = recordOf(server.data.workOrders, id)
  if (work.workSonStatus !== workSonStatuses.reassignmentAsked) throw outdated()
  mustDispatch(work, server)
  if (Number(examineStatus) === 1) {
    const driver = driverOf(staffId, server)
    // The status stays accepted, so the new driver can start without accepting first. Whoever
    // approves becomes the assigner.
    Object.assign(work, { workSonStatus: undefined, workOperatorId: driver.id, assignerId: server.user.id })
    nameOnOrder(work, driver.id, server)
    noteStep(work, '审核改派', `同意改派给${driver.realname}`, server)
  } else {
    if (!refuseReassignmentReason) throw refuse('请填写拒绝原因')
    // This state does not block `ownWork`: the driver may start after all, or ask again.
    Object.assign(work, { workSonStatus: workSonStatuses.reassignmentRefused, refuseReassignmentReason })
    noteStep(work, '审核改派', '拒绝改派', server, refuseReassignmentReason)
  }
  return null
}

/**
 * The car may still be open when a change is created; `start` is where it becomes compulsory.
 */
function replacementFor(order: Order, { carId, carSource = 1 }: api.ReplacementCar, { data }: Server) {
  const car = carId ? recordOf(data.cars, carId) : undefined
  if (car && car.id === order.carId) throw refuse('换上车辆不能与换下车辆相同')
  return { carId: car?.id, carSource: Number(carSource) }
}

export function start(body: api.WorkStart, server: Server) {
  const work = ownWork(body.id, statuses.accepted, server)
  const order = orderOfWork(work, server.data)
  if (!order.carId) throw refuse('当前订单未排车辆，请先给订单排车')
  if (work.workType === 3) {
    if (!body.carId) throw refuse('请选择车牌')
    // The car chosen at the start overrides the one planned in `createChange`.
    Object.assign(work, replacementFor(order, body, server))
  }
  // Clearing `workSonStatus` removes a refused reassignment, which would otherwise linger on work
  // under way.
  Object.assign(work, {
    status: statuses.underWay,
    workSonStatus: undefined,
    startTime: timeText(server.data.now()),
    outCarMileage: numberOf(body.outCarMileage),
    outCarOil: numberOf(body.outCarOil),
  })
  const content = work.workType === 2 ? '出发取车' : `出库${readings(work.outCarMileage, work.outCarOil)}`
  noteStep(work, '开始处理', content, server, body.remark)
  return null
}

/**
 * Completes the user's work order of this type. `handOver` does it on the order (`deliver`, `takeBack`, `changeCar`);
 * when that refuses, the work order is as it was.
 */
export function completeWork(
  id: Id,
  workType: WorkType,
  server: Server,
  handOver: (order: Order, work: WorkOrder) => void,
) {
  const work = ownWork(id, statuses.underWay, server)
  // Collected or changed work is still under way while it waits for storage, so `ownWork` alone
  // would let it be completed twice.
  if (work.workType !== workType || !isPending(work)) throw outdated()
  const order = orderOfWork(work, server.data)
  // First, or the order would close it as overtaken.
  if (workType === 1) work.status = statuses.done
  else work.workSonStatus = workType === 2 ? workSonStatuses.collected : workSonStatuses.changed
  try {
    handOver(order, work)
  } catch (refusal) {
    // Undefined is the right state to return to: `start` cleared the field, and the check above
    // turned away work that waits for storage.
    Object.assign(work, { status: statuses.underWay, workSonStatus: undefined })
    throw refusal
  }
  // A collection or change gets its end time later, in `putInStorage`.
  if (workType === 1) work.endTime = timeText(server.data.now())
  noteStep(
    work,
    `完成${workTypes[workType]}`,
    workType === 1 ? '车辆已交给客户' : '车辆已收回，等待入库',
    server,
  )
  return null
}

function writeStorage(work: WorkOrder, body: api.Warehousing, step: string, server: Server) {
  const order = orderOfWork(work, server.data)
  // After a change the order's last use is the new car, so the use that ended is found by
  // `replacedUseId`. A collection has none and takes the last use.
  const use = findRecord(order.carUses, work.replacedUseId) ?? order.carUses[order.carUses.length - 1]
  const [mileage, level] = [numberOf(body.warehousingCarMileage), numberOf(body.warehousingCarOil)]
  // A car returned at 900,000 may be stored at 900,000 or more. Without a reading the check is
  // skipped.
  if (mileage !== undefined && mileage < (use?.endCarMileage ?? 0)) throw refuse('入库里程不能小于还车里程')
  const car = findRecord(server.data.cars, use?.carId)
  // A car that has been driven since keeps its own mileage.
  const known = [use?.endCarMileage, work.warehousingCarMileage]
  // The odometer moves if it still shows the return or the previous storage reading. Returned at
  // 900,000 and stored at 900,012, it can be corrected to 900,010; had it reached 900,500 since,
  // it would stay. `known` must be read before the assignment below replaces the earlier reading.
  if (car && mileage !== undefined && known.includes(car.totalMileage ?? undefined))
    car.totalMileage = mileage
  Object.assign(work, {
    warehousingCarMileage: mileage,
    warehousingCarOil: level,
    warehousingRemark: body.warehousingRemark,
  })
  noteStep(work, step, `入库${readings(mileage, level)}`, server, body.warehousingRemark)
}

export function putInStorage(body: api.Warehousing, server: Server) {
  const work = ownWork(body.id, statuses.underWay, server)
  if (!awaitsStorage(work)) throw outdated()
  writeStorage(work, body, '车辆入库', server)
  // Comes after `writeStorage`, so that a refused mileage leaves the work waiting for another try.
  Object.assign(work, {
    status: statuses.done,
    workSonStatus: undefined,
    endTime: timeText(server.data.now()),
  })
  return null
}

export function correctStorage(body: api.Warehousing, server: Server) {
  // The work is already done, so its status and end time stay as they are.
  const work = ownWork(body.id, statuses.done, server)
  if (work.workType === 1) throw refuse('交车工单无需入库')
  writeStorage(work, body, '修改入库信息', server)
  return null
}

export function closeByDriver({ id, closeReason }: { id: Id; closeReason?: string }, server: Server) {
  const work = ownWork(id, statuses.underWay, server)
  if (orderOfWork(work, server.data).orderStatus !== orderStates.cancelled)
    throw refuse('订单未取消，不能关闭工单')
  close(work, '订单已取消', server, closeReason)
  return null
}

/** One change at a time, of a car that is with its customer. */
export const mayChangeCar = (order: Order, data: Company) =>
  order.orderStatus === orderStates.inUse &&
  isDispatched(order, data.stores) &&
  !data.workOrders.some((work) => work.refId === order.id && isPendingChange(work))

export function createChange(form: api.ReplaceCarWorkForm, server: Server) {
  const { data, user } = server
  const order = orderOfWork(form, data)
  const use = order.carUses[order.carUses.length - 1]
  if (!mayChangeCar(order, data)) throw refuse('该订单不在用车中，或已有未完成的换车工单')
  if (!use) throw refuse('请先同平台车辆匹配后再换车')
  // Both times are compared as text; a use without a start time sets no lower limit.
  if (!form.expectEndTime || form.expectEndTime < (use.useStartTime ?? ''))
    throw refuse('换车时间不能早于交车时间')
  const driver = driverOf(form.workOperatorId, server)
  const car = replacementFor(order, form, server)
  // `raise` adds the work order to the list at once, so the checks come first. A refusal after it
  // would leave a pending change that makes `mayChangeCar` turn down the next attempt.
  const work = raise(data.workOrders, order, 3, form.expectEndTime, timeText(data.now()), user.realname)
  Object.assign(work, car, { replacedUseId: use.id })
  giveOut(work, driver.id, server)
  return null
}
