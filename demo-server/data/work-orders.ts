/*
 * Gives the orders of dispatching stores the work orders that their car uses imply.
 * createWorkOrders passes over the orders several times: for what is over, what is to come,
 * changes of cars, long rentals and a cancelled order. Each pass calls add, which raises the work
 * in the shared list, then replays its steps with fields and log entries, and returns at the step
 * where the given state ends. The passes exclude one another by status and start time, so a
 * hand-over isn't entered twice as done.
 */
import { orderStates } from '../../src/config/order-codes'
import { workOrderStatuses as statuses, workSonStatuses } from '../../src/config/work-order-codes'
import { day, hour, readTime, timeText } from '../core/clock'
import { findRecord } from '../core/records'
import {
  isDispatched,
  nextWorkType,
  raise,
  sides,
  writeLog,
  type WorkOrder,
  type WorkType,
} from '../work-orders/record'
import type { Basics } from './basics'
import { workTypes } from './names'
import type { CarUse, Order } from './orders'
import { dispatchesFor, driversOf } from './staff'

export type { WorkOrder }

const { assigned, accepted, underWay, done, closed } = statuses
const { reassignmentAsked, reassignmentRefused, refused, collected, changed } = workSonStatuses

type State = [status: number, workSonStatus?: number]

/** How far the drivers are with what they were given, from the earliest hand-over on; the rest is not accepted yet. */
const progress: State[] = [
  [underWay],
  [accepted],
  [assigned],
  [accepted, reassignmentAsked],
  [accepted],
  [assigned],
  [accepted, reassignmentRefused],
]

/** Stores that dispatch have a work order for each hand-over that is to come, and for those of the last weeks. */
export function createWorkOrders({ orders, stores, staff, cars, now }: Basics) {
  const works: WorkOrder[] = []
  const recent = timeText(now - 20 * day)
  const dispatched = orders.filter((order) => isDispatched(order, stores))
  // The store's first driver; a dispatching store without drivers would make this throw.
  const driverFor = (order: Order) => driversOf(order.siteId, staff)[0]!.id

  /** A work order that has come as far as `state`; `use` is the car use that it begins or ends. */
  function add(
    order: Order,
    workType: WorkType,
    due: string,
    staffId: number | undefined,
    [status, workSonStatus]: State,
    use?: CarUse,
  ) {
    // Work due in three days has been raised by now, and work due last week by then, so the
    // earlier of the two limits the first steps.
    const latest = Math.min(readTime(due), now)
    // A delivery can be raised once the order exists, a return once the rental has begun, which
    // needs `actualStartTime`. A change of cars is raised an hour before `latest` instead.
    const since = readTime(workType === 1 ? order.createTime : order.actualStartTime!)
    const raised = Math.min(workType === 3 ? latest - hour : since, latest)
    const work = raise(works, order, workType, due, timeText(raised))
    const driver = findRecord(staff, staffId)
    // Without a driver the work stays as raised, whatever `state` says.
    if (!driver) return work

    const [dispatcher] = staff.filter((person) => dispatchesFor(person, order.siteId) && !person.admin)
    // No entry may be older than the work itself, so earlier times are moved up to `raised`.
    const note = (name: string, content: string, time: number, by = driver.realname, remark?: string) =>
      writeLog(work, { name, content, time: timeText(Math.max(raised, time)), by, remark })
    // A share of the first hour, or of the time there is if that is shorter: raised at 8:00 with
    // `latest` at 8:30, 0.2 gives 8:06. Rising shares keep the log in order.
    const early = (share: number) => raised + Math.min(hour, latest - raised) * share
    Object.assign(work, { status, workSonStatus, workOperatorId: driver.id, assignerId: dispatcher!.id })
    note('指派负责人', `指派给${driver.realname}`, early(0.1), dispatcher!.realname)
    // Refused work is closed as well, so this has to be asked first: the other branch reads a
    // cancel time, which an order that still stands doesn't have.
    if (workSonStatus === refused) {
      work.refuseWorkReason = '同一时间已安排去机场送车，赶不回门店，请安排其他同事'
      note('拒绝工单', '负责人已拒绝', early(0.2), driver.realname, work.refuseWorkReason)
    } else if (status === closed) note('关闭工单', '订单已取消', readTime(order.cancelTime!), '系统')
    if (status === assigned || status === closed) return work

    note('接受工单', '负责人已接受', early(0.2))
    // A refused request was made first, so both states write the request. The store needs a second
    // driver here.
    if (workSonStatus === reassignmentAsked || workSonStatus === reassignmentRefused) {
      const colleague = driversOf(order.siteId, staff).find(({ id }) => id !== driver.id)!
      Object.assign(work, { referenceUserId: colleague.id, reassignmentReason: '与上一工单时间冲突' })
      note('申请改派', `推荐${colleague.realname}`, early(0.3), driver.realname, work.reassignmentReason)
    }
    if (workSonStatus === reassignmentRefused) {
      work.refuseReassignmentReason = '当天没有其他司机在岗'
      note('审核改派', '拒绝改派', early(0.4), dispatcher!.realname, work.refuseReassignmentReason)
    }
    if (status === accepted) return work

    // A delivery begins the car use, a return or a change ends it. Work still to come has neither
    // time.
    const handedOver = workType === 1 ? use?.useStartTime : use?.useEndTime
    // Half an hour before the hand-over, or before now if there was none yet, but not before the
    // steps above, which end at a share of 0.4.
    const setOff = Math.max(early(0.5), (handedOver ? readTime(handedOver) : now) - hour / 2)
    work.startTime = timeText(setOff)
    if (workType === 1) {
      work.outCarMileage = use?.startCarMileage ?? findRecord(cars, order.carId)?.totalMileage ?? undefined
      work.outCarOil = use?.startCarOil ?? 90
    }
    note('开始处理', '负责人已出发', setOff)
    if (!handedOver) return work

    note(
      `完成${workTypes[workType]}`,
      workType === 1 ? '车辆已交给客户' : '车辆已收回，等待入库',
      readTime(handedOver),
    )
    // Work that is under way though the car has been handed over stops here: the car isn't back in
    // stock, so there is no end time.
    if (status !== done) return work

    work.endTime = handedOver
    if (workType === 1) return work
    Object.assign(work, { warehousingCarMileage: use?.endCarMileage, warehousingCarOil: use?.endCarOil })
    note('车辆入库', '车辆已停回门店', readTime(handedOver))
    return work
  }

  // What is over. The car that came back last, and the last that broke down, are not in stock again yet.
  const returned = dispatched.filter((order) => order.actualEndTime && order.channelOrderMaintenance !== 1)
  // Sorting in place is harmless to `dispatched`, since the filter made a new array.
  const [lastBack] = returned.sort((a, b) => b.actualEndTime!.localeCompare(a.actualEndTime!))
  const lastChanged = dispatched.filter((order) => order.carUses.length > 1).pop()
  for (const order of dispatched) {
    const { carUses, startTime, endTime } = order
    const [first, last] = [carUses[0], carUses[carUses.length - 1]]
    // Cancelled before a car was chosen. Cancelled orders that have a car are left to the last
    // step of this function.
    if (order.orderStatus === orderStates.cancelled && !order.carId && startTime > recent)
      add(order, 1, startTime, driverFor(order), [closed])
    if (!first || !last) continue
    if (startTime > recent) add(order, 1, startTime, first.giveStaffId, [done], first)
    // With a single car use both names hold the same object, so this is true only if the car was
    // changed.
    if (first !== last && startTime > recent) {
      const state: State = order === lastChanged ? [underWay, changed] : [done]
      const work = add(order, 3, first.useEndTime!, driverFor(order), state, first)
      Object.assign(work, { replacedUseId: first.id, carId: last.carId, carSource: 1 })
    }
    // Taken whatever its end time, and before the general case, which would otherwise enter the
    // same return as done.
    if (order === lastBack) add(order, 2, endTime, driverFor(order), [underWay, collected], last)
    else if (last.useEndTime && endTime > recent) add(order, 2, endTime, last.returnStaffId, [done], last)
  }

  // What is to come.
  for (const workType of [1, 2] as const) {
    const { staff: staffId, due } = sides[workType]
    const waiting = dispatched
      .filter((order) => nextWorkType(order) === workType)
      .sort((a, b) => a[due].localeCompare(b[due]))
    const given = waiting.filter((order) => order[staffId])
    // This order gets two works: the refused one, closed, and in the loop below a new one that
    // nobody has been given.
    const turnedDown = waiting.find((order) => !order[staffId] && order.channelOrderMaintenance !== 1)
    if (turnedDown) add(turnedDown, workType, turnedDown[due], driverFor(turnedDown), [closed, refused])
    // The place among the assigned orders picks the state: the earliest is under way, the second
    // accepted, those after the seventh merely assigned. An order without a driver has place -1
    // and falls back too, but add returns before it uses the state.
    for (const order of waiting)
      add(order, workType, order[due], order[staffId], progress[given.indexOf(order)] ?? [assigned])
  }

  // Customers with weeks to go whose car is to be changed.
  const lasting = dispatched.filter(
    (order) =>
      order.orderStatus === orderStates.inUse &&
      order.carUses.length === 1 &&
      order.endTime > timeText(now + 3 * day),
  )
  lasting.slice(0, 2).forEach((order, index) => {
    // On the full hour: at 10:20 the first is due at 14:00 today, the second at 14:00 tomorrow.
    const due = timeText(Math.ceil(now / hour) * hour + (3 + index * 24) * hour)
    const work = add(order, 3, due, driverFor(order), [index ? assigned : accepted])
    Object.assign(work, { replacedUseId: order.carUses[0]!.id, carSource: 1 })
  })

  // Long rentals that still run were handed out before those weeks.
  for (const order of dispatched) {
    const { kind, orderStatus, startTime, carUses } = order
    // The exact opposite of the start condition in the first loop, so no delivery is entered by
    // both.
    if (kind === 2 && orderStatus === orderStates.inUse && startTime <= recent)
      add(order, 1, startTime, carUses[0]?.giveStaffId, [done], carUses[0])
  }

  // Its driver had set off before the order was cancelled, and has yet to close the work.
  const calledOff = dispatched.find((order) => order.orderStatus === orderStates.cancelled && order.carId)
  if (calledOff) add(calledOff, 1, calledOff.startTime, calledOff.giveStaffId, [underWay])
  return works
}
