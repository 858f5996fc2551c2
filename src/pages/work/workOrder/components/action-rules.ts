/*
 * Decides from a work order and its user which actions are possible, as one object of booleans
 * without side effects. The facts are first reduced to a few conditions on the user, on who keeps
 * the order and on the progress of the work, and the returned object combines these. The action
 * table in actions.ts looks its rows up by the keys of that object, and rights are checked apart
 * from it.
 */
import type { AccountInfo } from '@/api/login'
import type { WorkOrder } from '@/api/work-order'
import { isOrderState } from '@/config/order-codes'
import { workOrderStatuses, workSonStatuses, workTypes } from '@/config/work-order-codes'
import { isChannelMaintained } from '@/utils/channel-order'

/** What the user is to the company's dispatch. */
export type DispatchContext = Partial<
  Pick<AccountInfo, 'carHouseKeepOpen' | 'isSiteCarHouseKeep' | 'employeeId'>
>

const { unassigned, assigned, accepted, underWay, done, closed } = workOrderStatuses

/** Which actions the state of a work order allows this user; their rights are another matter. */
export function possibleActions(work: WorkOrder, context: DispatchContext) {
  const { status, workSonStatus, workType, orderInfo: order } = work
  // Only an explicit 0 turns dispatch off; a missing value counts as on.
  const dispatchOn = context.carHouseKeepOpen !== 0
  const isStaff = !!context.employeeId
  const isHousekeeper = context.isSiteCarHouseKeep === 1
  const mayAssign = work.isHousekeepRole === 1
  const isOwn = work.isWorkOperator === 1
  const isChange = workType === workTypes.change

  // Until a request to pass it on has been reviewed, the work rests.
  const mayGoOn = isStaff && workSonStatus !== workSonStatuses.reassignmentAsked
  // Holds for staff on their own work in one of the given statuses, and fails for all of them
  // while a reassignment waits for review.
  const ownIn = (...statuses: number[]) => mayGoOn && isOwn && statuses.includes(status)

  // Of an order that its channel keeps, only the change of car is done here.
  const keptHere = order.orderSource === 1 || (order.orderSource === 2 && order.channelOrderMaintenance === 2)
  const keptByChannel = isChannelMaintained(order)
  // Work on a channel's order passes here only when it is a change of car, so a return such as
  // type 2 in status 2 cannot be answered.
  const doneHere = keptHere || (keptByChannel && isChange)

  // Who may pick the car moves with the status: a housekeeper before acceptance, the responsible
  // person after it. A channel's order qualifies only while unassigned. With order status 100 a
  // dispatcher therefore gets pickOtherCar in status 1, but nothing for it in status 2.
  const picksCar =
    dispatchOn &&
    mayGoOn &&
    workType === workTypes.give &&
    ((status === unassigned && isHousekeeper && (keptHere || keptByChannel)) ||
      (status === assigned && isHousekeeper && keptHere && !!work.workOperatorId) ||
      (status === accepted && isOwn && keptHere))
  const bringsCarBack = doneHere && workType !== workTypes.give
  // One sub-status is compared with both codes, so at most one of the two is true as long as the
  // codes differ.
  const [collected, changed] = [workSonStatuses.collected, workSonStatuses.changed].map(
    (code) => workSonStatus === code,
  )
  // Once the work is done the condition is wider than before: a return of a channel's order allows
  // no fees in status 4, but does in status 5.
  const hasBegun = (doneHere && ownIn(accepted, underWay)) || ((keptHere || keptByChannel) && ownIn(done))

  // The order of the keys is part of what the tests compare. `contracts` relies on the status
  // codes rising with progress, and asks neither for ownership nor for an employee.
  return {
    assign: dispatchOn && isStaff && mayAssign && status === unassigned,
    answer: dispatchOn && doneHere && ownIn(assigned) && !!work.workOperatorId,
    start: dispatchOn && doneHere && ownIn(accepted) && (keptHere || !!work.carId),
    finishDelivery: keptHere && ownIn(underWay) && workType === workTypes.give,
    finishCollection: keptHere && ownIn(underWay) && workType === workTypes.return && !collected,
    finishChange: ownIn(underWay) && isChange && !changed,
    pickCar: picksCar && isOrderState(order.orderStatus, 'awaitsCar'),
    pickOtherCar: picksCar && isOrderState(order.orderStatus, 'awaitsDelivery'),
    store: bringsCarBack && ownIn(underWay) && (collected || changed),
    correctStorage: dispatchOn && keptHere && bringsCarBack && ownIn(done),
    close: doneHere && ownIn(underWay) && isOrderState(order.orderStatus, 'cancelled', 'void'),
    addFees: hasBegun,
    addCosts: work.showPaymentForm === 1 && (hasBegun || ((keptHere || keptByChannel) && ownIn(closed))),
    askReassignment: dispatchOn && doneHere && ownIn(accepted),
    reviewReassignment:
      dispatchOn &&
      doneHere &&
      isHousekeeper &&
      mayAssign &&
      status === accepted &&
      workSonStatus === workSonStatuses.reassignmentAsked,
    contracts: status >= accepted && status <= done,
  }
}
