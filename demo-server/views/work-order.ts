/*
 * Widens a stored work order into what the client shows of it to a given user. It finds the order
 * behind the work, then the car that is handled and the one that is replaced, and adds names,
 * phones and labels through the lookups in `facts`. The user only affects the flags that tell
 * whether the work is theirs and whether they dispatch for its store.
 */
import type { WorkOrder } from '../../src/api/work-order'
import { workOrderStatuses } from '../../src/config/work-order-codes'
import { findRecord } from '../core/records'
import { orderKinds, workSonStatusNames, workStatuses, workTypes } from '../data/names'
import { dispatchesFor, type Staff } from '../data/staff'
import type { OrderFacts } from '../orders/facts'
import { shortOrderInfo } from '../orders/info'
import type { WorkOrder as Kept } from '../work-orders/record'
import { orderOfWork } from '../work-orders/steps'

export function workOrderInfo(work: Kept, facts: OrderFacts, user: Staff): WorkOrder {
  // These three are taken out so that the spread of `kept` does not pass them on: the log is
  // dropped, and the two ids serve only for lookups.
  const { log: _log, assignerId, replacedUseId, ...kept } = work
  const order = orderOfWork(work, facts.company)
  const [operator, colleague] = [facts.staff(work.workOperatorId), facts.staff(work.referenceUserId)]
  // The type of work decides whose car is shown. Type 1 takes the car of the order's first use, or
  // the order's own while there is no use yet; type 2 takes the order's current car; type 3 takes
  // the one kept on the work itself.
  const car = facts.car(
    { 1: order.carUses[0]?.carId ?? order.carId, 2: order.carId, 3: work.carId }[work.workType],
  )
  // Without a replaced use there is no car here, and all the fields about it stay undefined.
  const replaced = facts.car(findRecord(order.carUses, replacedUseId)?.carId)
  // The car's store is compared with that of the order, not with the store of the work. No car
  // means no label.
  const labelOf = (shown: typeof car) => (shown && shown.siteId !== order.siteId ? '跨门店' : undefined)
  return {
    ...kept,
    workTypeName: workTypes[work.workType]!,
    statusName: workStatuses[work.status]!,
    workSonStatusName: workSonStatusNames[work.workSonStatus ?? 0],
    refCode: order.orderCode,
    siteName: facts.store(work.siteId)?.siteName ?? '',
    carId: car?.id,
    carLicenseNo: car?.licenseNo,
    carModelId: car?.modelId,
    carModelName: facts.model(car?.modelId)?.modelName,
    workCarLabel: labelOf(car),
    replacedCarId: replaced?.id,
    replacedCarLicenseNo: replaced?.licenseNo,
    replacedCarModelId: replaced?.modelId,
    replacedCarModelName: facts.model(replaced?.modelId)?.modelName,
    replacedCarLabel: labelOf(replaced),
    workOperatorName: operator?.realname,
    workOperatorPhone: operator?.phone,
    workCompleteUser: facts.staff(assignerId)?.realname,
    referenceUserName: colleague?.realname,
    referenceUserPhone: colleague?.phone,
    isWorkOperator: Number(work.workOperatorId === user.id),
    isHousekeepRole: Number(dispatchesFor(user, work.siteId)),
    isHousekeep: 1,
    // Only a driver who set off has had expenses, if the work is closed.
    showPaymentForm: Number(
      work.status === workOrderStatuses.closed ? !!work.startTime : work.status >= workOrderStatuses.accepted,
    ),
    orderInfo: {
      ...shortOrderInfo(order, facts),
      orderType: order.kind,
      orderTypeName: orderKinds[order.kind]!,
      replacedCarTime: work.workType === 3 ? work.expectEndTime : undefined,
    },
  }
}
