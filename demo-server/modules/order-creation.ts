/*
 * Creates short and long orders. `draft` checks the form and builds the order without putting it
 * in a list; `place` then books the fees, writes the member's details, stores the order and lets
 * the work orders follow. Both calls use the same two steps, and a long order gets a paper in
 * between. A refusal while drafting or booking therefore leaves no order in the lists.
 */
import { orderStates } from '../../src/config/order-codes'
import type * as api from '../../src/api/order-creation'
import { findRecord } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import { channels } from '../data/names'
import type { Order } from '../data/orders'
import { bookCreation } from '../fees/booking'
import { nowAt } from '../fees/books'
import { addRemark, assignCar, editMemberInfo } from '../orders/changes'
import { allOrders } from '../orders/find'
import { addPaper } from '../orders/papers'
import { nonZero, placesOf } from '../orders/places'
import { followOrder } from '../work-orders/follow-order'

/** A channel's order that staff enter is the company's own to maintain. */
function channelOf({ orderSource, channelType, channelOrderCode }: api.NewOrder, { data }: Server) {
  // For any source other than 2 the order counts as the company's own, and channel fields in the
  // form are ignored.
  if (Number(orderSource) !== 2) return { orderSource: 1, channelOrderMaintenance: null }
  const channel = channels.find((item) => item.channelType === Number(channelType))
  if (!channel || !channelOrderCode) throw refuse('请填写订单渠道和渠道单号')
  // The channel's code must be new among the short orders, so entering the same one twice is
  // refused.
  if (data.shortOrders.some((order) => order.channelOrderCode === channelOrderCode))
    throw refuse('渠道单号已存在')
  return { orderSource: 2, channelType: channel.channelType, channelOrderCode, channelOrderMaintenance: 2 }
}

/** The order as it will be, in no list yet. */
function draft(kind: Order['kind'], body: api.NewOrder, server: Server): Order {
  const { data, user } = server
  const startTime = body.startTime ?? body.expectedUseCarTime
  const endTime = body.endTime ?? body.expectedReturnCarTime
  // A period of no length is refused too, since an equal end also counts as too early.
  if (!startTime || !endTime || endTime <= startTime) throw refuse('请选择租赁周期')
  if (!body.memberName || !body.memberPhone) throw refuse('请填写承租人及联系电话')
  // The fees of a voided order keep its number taken.
  const taken = allOrders(data).map(({ id }) => id)
  // One above the highest number in use and never below 100001, which is what the first order gets
  // when there are no orders or fees.
  const id = Math.max(100000, ...taken, ...data.orderFees.map(({ orderId }) => orderId)) + 1
  const createTime = nowAt(server)
  // The code is the kind's letters, six digits cut from the creation time and the id less 99000,
  // so id 100001 ends in 1001.
  const order: Order = {
    id,
    kind,
    orderCode: `${kind === 1 ? 'DZ' : 'CZ'}${createTime.replace(/\D/g, '').slice(2, 8)}${id - 99000}`,
    orderStatus: body.carId ? orderStates.awaitsDelivery : orderStates.awaitsCar,
    ...channelOf(body, server),
    ...placesOf(body, server),
    orderAcquisitionType: nonZero(body.orderAcquisitionType),
    startTime,
    endTime,
    originalModelId: findRecord(data.models, body.originalModelId)?.id,
    carSource: nonZero(body.carSource),
    memberType: Number(body.memberType),
    createTime,
    createUserName: user.realname,
    autoCancelOperate: 1,
    isStages: false,
    customLabelList: [],
    marks: [],
    carUses: [],
    relets: [],
    remarks: [],
    papers: [],
  }
  // Needs the finished order object, and so comes after it; the status above has already allowed
  // for the car.
  if (body.carId) assignCar(order, body.carId, server)
  if (body.remark) addRemark(order, body.remark, server)
  return order
}

/** The fees come first: when they are refused, neither order nor member is left behind. */
function place(order: Order, body: api.NewOrder, server: Server) {
  bookCreation(order, body, server)
  // The order's new id replaces any id in the form, so the edit applies to this order.
  editMemberInfo(order, { ...body, id: order.id }, server)
  server.data[order.kind === 1 ? 'shortOrders' : 'longOrders'].push(order)
  followOrder(order, server)
  return null
}

export default {
  '/V5/sOrder/createOrder': (body, server) => place(draft(1, body, server), body, server),
  '/V5/czsOrderInfo/createOrder': (body, server) => {
    const order = draft(2, body, server)
    // Added while the order is still a draft, so it is dropped with the order if the fees are
    // refused.
    addPaper(order, 1, body)
    return place(order, body, server)
  },
} satisfies Answers<typeof api>
