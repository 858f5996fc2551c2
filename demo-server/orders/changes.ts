import { isOrderState, orderStates, type OrderState } from '../../src/config/order-codes'
import type * as api from '../../src/api/order'
import type { Id } from '../../src/api/post'
import { findRecord, recordOf, sameId } from '../core/records'
import { refuse, type Server } from '../core/types'
import { newMember } from '../data/customers'
import type { Order } from '../data/orders'
import { canBeSettled, feesOf, isDepositRefund, isOpen, nowAt } from '../fees/books'
import { bookCancellation } from '../fees/ending'
import { followOrder } from '../work-orders/follow-order'

/** What staff do with an order: the order is found, the rest of the query says what becomes of it. */
export type OrderChange<Query, Result> = (order: Order, query: Query, server: Server) => Result

/** Answers a call for one kind of order. */
export const on =
  <Query extends { id: Id } | { orderId: Id }, Result>(
    kind: 'shortOrders' | 'longOrders',
    change: OrderChange<Query, Result>,
  ) =>
  (query: Query, server: Server) =>
    change(recordOf(server.data[kind], 'id' in query ? query.id : query.orderId), query, server)

/** Somebody else may have been quicker. */
export function mustBe(order: Order, ...states: OrderState[]) {
  if (!isOrderState(order.orderStatus, ...states)) throw refuse('订单状态已变更，请刷新后重试')
}

/** The channel's platform decides on the orders that it keeps: after a "no" nothing has changed here either. */
export function askPlatform(order: Order, change: () => void): api.PlatformAnswer {
  if (order.platformRefuses) return { success: 0, msg: '渠道平台操作失败' }
  change()
  return { success: 1 }
}

export function assignCar(order: Order, carId: Id, { data }: Server) {
  const car = recordOf(data.cars, carId)
  order.carId = car.id
  order.carSource = car.siteId === order.siteId ? 1 : 3
}

export const platoonCar: OrderChange<api.PlatoonCar, api.PlatformAnswer> = (order, query, server) => {
  mustBe(order, 'awaitsCar', 'awaitsDelivery')
  if (order.orderStatus === orderStates.awaitsDelivery)
    return askPlatform(order, () => assignCar(order, query.carId, server))
  assignCar(order, query.carId, server)
  order.orderStatus = orderStates.awaitsDelivery
  return { success: 1 }
}

/** The car of one use was written down wrongly; without a use named it is the present one. */
export const updateCarLicenseNo: OrderChange<api.UpdateCarLicenseNo, api.PlatformAnswer> = (
  order,
  { carId, oldOrderCarId },
  server,
) => {
  function correct() {
    const last = order.carUses[order.carUses.length - 1]
    const use = order.carUses.find((item) => sameId(item.id, oldOrderCarId)) ?? last
    if (use) use.carId = recordOf(server.data.cars, carId).id
    if (use === last) assignCar(order, carId, server)
  }
  if (order.orderStatus <= orderStates.inUse) return askPlatform(order, correct)
  // The platform has closed its side of an order whose car is back.
  correct()
  return { success: 1 }
}

export const editGiveReturnStaff: OrderChange<api.GiveReturnStaff, null> = (order, query, server) => {
  order.giveStaffId = findRecord(server.data.staff, query.giveStaffId)?.id
  order.returnStaffId = findRecord(server.data.staff, query.returnStaffId)?.id
  followOrder(order, server)
  return null
}

const paperFields = [
  'cardType',
  'cardNumber',
  'cardAddress',
  'emergencyContactName',
  'emergencyContactPhone',
  'driverFrontFileId',
  'driverReverseFileId',
  'idCardFrontFileId',
  'idCardReverseFileId',
] as const

/** Corrects the lessee, their papers included; whoever isn't a member yet becomes one. */
export const editMemberInfo: OrderChange<api.EditMemberInfo, null> = (order, query, { data }) => {
  const { memberId, memberType = order.memberType, clientId } = query
  const memberName = query.memberName ?? ''
  const memberPhone = query.memberPhone ?? ''
  const member =
    findRecord(data.members, memberId) ??
    data.members.find(({ phone }) => phone === memberPhone) ??
    newMember(data.members, memberName, memberPhone)
  const papers = paperFields.filter((field) => field in query).map((field) => [field, query[field]])
  Object.assign(member, { memberName, phone: memberPhone }, Object.fromEntries(papers))
  Object.assign(order, { memberType, memberName, memberPhone, memberId: member.id })
  order.clientId = findRecord(data.clients, clientId)?.id
  return null
}

export const addCustomLabel: OrderChange<api.CustomLabels, null> = (order, { customLabelList }) => {
  order.customLabelList = customLabelList.map(String)
  return null
}

/** The violation deposit is kept beyond the order's end, and a platform settles after it: neither stands in the way. */
export const finishCheck: OrderChange<{ id: Id }, api.FinishCheck> = (order, _, { data }) => {
  const open = feesOf(order, data).filter((fee) => isOpen(fee) && canBeSettled(fee, order))
  return {
    feeFlag: open.some((fee) => !isDepositRefund(fee)),
    depoistFlag: open.some((fee) => fee.feeNameId === 14),
  }
}

export const finish: OrderChange<{ id: Id }, null> = (order, query, server) => {
  mustBe(order, 'returned')
  const { feeFlag, depoistFlag } = finishCheck(order, query, server)
  if (feeFlag || depoistFlag) throw refuse('当前订单还有未完成费用')
  order.orderStatus = orderStates.finished
  return null
}

/** What the customer gets back and what they pay for it become fees of the order. */
export const cancel: OrderChange<api.CancelOrder, null> = (order, query, server) => {
  mustBe(order, 'awaitsCar', 'awaitsDelivery')
  bookCancellation(order, query, server)
  order.cancelTime = nowAt(server)
  if (query.cancelRemark) addRemark(order, query.cancelRemark, server)
  followOrder(order, server)
  return null
}

export function addRemark(order: Order, remark: string, server: Server) {
  const id = order.id * 1000 + order.remarks.length
  order.remarks.unshift({ id, remark, createTime: nowAt(server), createUserName: server.user.realname })
}

/** From now on no list and no number knows the order. */
export const invalidOrder: OrderChange<api.InvalidOrder, null> = (order, _, { data }) => {
  const orders = order.kind === 1 ? data.shortOrders : data.longOrders
  orders.splice(orders.indexOf(order), 1)
  data.workOrders = data.workOrders.filter((work) => work.refId !== order.id)
  return null
}

const mark = (order: Order, added: string, removed?: string) =>
  void (order.marks = [...order.marks.filter((name) => name !== added && name !== removed), added])

export const orderAuditing: OrderChange<{ id: Id }, null> = (order) => {
  if (!order.marks.includes('待审核')) throw refuse('订单已核实')
  mark(order, '已审核', '待审核')
  return null
}

const praised = '已好评'

export function orderPositiveReviews(orders: Order[], { idList, isCancel }: api.PositiveReviews) {
  for (const order of idList.map((id) => recordOf(orders, id))) {
    if (isCancel) order.marks = order.marks.filter((name) => name !== praised)
    else mark(order, praised)
  }
  return null
}
