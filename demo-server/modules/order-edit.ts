/*
 * Modifies short and long orders through one function. The change is built on a copy: lease or
 * places according to the order's state, then the car uses sent, then the papers. Only when these
 * steps have thrown no refusal can `keep` copy the result onto the stored order, edit the member
 * info and let followOrder see the outcome. If the car has changed, `keep` is handed to
 * askPlatform instead of being run here.
 */
import { orderStates } from '../../src/config/order-codes'
import type * as api from '../../src/api/order-form'
import { findRecord, numberOf, recordOf, sameId } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import type { CarUse, Order } from '../data/orders'
import { addRemark, askPlatform, assignCar, editMemberInfo, mustBe, on } from '../orders/changes'
import { changePapers } from '../orders/papers'
import { nonZero, placesOf } from '../orders/places'
import { followOrder } from '../work-orders/follow-order'

function changeLease(order: Order, body: api.ModifyOrder, server: Server) {
  // Either pair of names may carry the lease times; startTime and endTime win when both are sent.
  const startTime = body.startTime ?? body.expectedUseCarTime
  const endTime = body.endTime ?? body.expectedReturnCarTime
  // Times are compared as text, so both must have the same year-first format. Equal times are
  // refused too.
  if (!startTime || !endTime || endTime <= startTime) throw refuse('请选择租赁周期')
  Object.assign(order, placesOf(body, server), { startTime, endTime })
  order.originalModelId = findRecord(server.data.models, body.originalModelId)?.id
  // A body without carId takes the car away and puts the order back to awaitsCar, so a form that
  // changes only the times must still send the car.
  if (body.carId) {
    assignCar(order, body.carId, server)
    order.orderStatus = orderStates.awaitsDelivery
  } else if (order.carId) Object.assign(order, { carId: undefined, orderStatus: orderStates.awaitsCar })
  // Only a remark that differs from the first in the list is added; a form that sends that one
  // back unchanged adds none.
  if (body.remark && body.remark !== order.remarks[0]?.remark) addRemark(order, body.remark, server)
}

/**
 * Overwrites the delivery half of a car use. Missing file lists become empty, but a missing
 * giveMilesFileId keeps the old file; an empty array there clears it, as its first element is
 * undefined.
 */
function correctDelivery(order: Order, use: CarUse, sent: api.OrderCarInfo, { data }: Server) {
  Object.assign(use, {
    useStartTime: sent.useStartTime,
    giveStaffId: findRecord(data.staff, sent.giveStaffId)?.id,
    startCarMileage: numberOf(sent.startCarMileage),
    startCarOil: numberOf(sent.startCarOil),
    giveMilesFileId: sent.giveMilesFileId ? sent.giveMilesFileId[0] : use.giveMilesFileId,
    giveFileIds: sent.giveFileIds ?? [],
    giveVideoFileIds: sent.giveVideoFileIds ?? [],
    useStartRemark: sent.useStartRemark,
  } satisfies Partial<CarUse>)
  // The order repeats the time and staff of the delivery, so they have to change together with the
  // use.
  Object.assign(order, { actualStartTime: use.useStartTime, giveStaffId: use.giveStaffId })
}

/**
 * The counterpart of correctDelivery for the return half, with the same treatment of missing
 * files.
 */
function correctReturn(order: Order, use: CarUse, sent: api.OrderCarInfo, { data }: Server) {
  Object.assign(use, {
    useEndTime: sent.useEndTime,
    returnStaffId: findRecord(data.staff, sent.returnStaffId)?.id,
    endCarMileage: numberOf(sent.endCarMileage),
    endCarOil: numberOf(sent.endCarOil),
    returnMilesFileId: sent.returnMilesFileId ? sent.returnMilesFileId[0] : use.returnMilesFileId,
    returnFileIds: sent.returnFileIds ?? [],
    returnVideoFileIds: sent.returnVideoFileIds ?? [],
    useEndRemark: sent.useEndRemark,
  } satisfies Partial<CarUse>)
  Object.assign(order, { actualEndTime: use.useEndTime, returnStaffId: use.returnStaffId })
}

/**
 * Corrects each half only if its time is sent, so a car still out can send its delivery alone. The
 * checks come after the writes because they need the merged values; a refusal then drops the whole
 * copy. Times are compared to the minute: out at 10:30:45 and back at 10:30 passes.
 */
function correctUse(order: Order, sent: api.OrderCarInfo, server: Server) {
  const use = recordOf(order.carUses, sent.id)
  if (sent.useStartTime) correctDelivery(order, use, sent, server)
  if (sent.useEndTime) correctReturn(order, use, sent, server)
  // A picked time has no seconds.
  if (use.useEndTime && use.useEndTime.slice(0, 16) < (use.useStartTime ?? '').slice(0, 16))
    throw refuse('还车时间不能早于交车时间')
  // A missing end mileage counts as infinite and a missing start as 0, so a car not yet back
  // passes. Out at 100 and back at 90 is refused, back at 100 is not.
  if ((use.endCarMileage ?? Infinity) < (use.startCarMileage ?? 0)) throw refuse('还车里程不能小于交车里程')
}

/** Works on a copy: after a refusal the order is as it was. */
function modifyOrder(order: Order, body: api.ModifyOrder, server: Server) {
  mustBe(order, 'awaitsCar', 'awaitsDelivery', 'inUse', 'returned', 'finished')
  const changed = structuredClone(order)
  changed.orderAcquisitionType = nonZero(body.orderAcquisitionType)
  // The state is read from the untouched order, because changeLease may move the copy between
  // awaitsCar and awaitsDelivery. The comparison relies on the numeric order of the state codes.
  if (order.orderStatus <= orderStates.awaitsDelivery) changeLease(changed, body, server)
  if (order.orderStatus === orderStates.inUse) {
    // An order in use keeps its store: another siteId is refused before the places are copied.
    if (!sameId(body.siteId, order.siteId)) throw refuse('订单状态已变更，请刷新后重试')
    Object.assign(changed, placesOf(body, server))
  }
  for (const sent of body.orderCarInfos ?? []) correctUse(changed, sent, server)
  changePapers(changed, body.contractList ?? [])

  const keep = () => {
    // Fields set to undefined, such as a carId taken away, are copied too. Nested records are
    // replaced by their clones, so a reference to a car use taken before this is stale afterwards.
    Object.assign(order, changed)
    editMemberInfo(order, body, server)
    followOrder(order, server)
  }
  // A channel's platform has a say in the car alone.
  if (changed.carId !== order.carId) return askPlatform(order, keep)
  keep()
  return null
}

export default {
  '/V5/sOrder/modifyOrder': on('shortOrders', modifyOrder),
  '/V5/czsOrderInfo/modifyOrder': on('longOrders', (order, body: api.ModifyOrder, server) => {
    // The result of modifyOrder is dropped here, so the long path answers null even when
    // askPlatform returned something.
    modifyOrder(order, body, server)
    return null
  }),
} satisfies Answers<typeof api>
