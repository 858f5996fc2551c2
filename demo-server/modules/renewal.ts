/*
 * Renews orders in use, changes their newest renewal and takes it back. The rule shared by all
 * three: relets runs newest first, and order.endTime is the end of its first entry. `renew` starts
 * the new term from the old end through startAfter, and `takeBack` finds that end again through
 * endBefore. Each calls followOrder last, once the order has its new end.
 */
import type * as records from '../../src/api/order-record'
import type { Id } from '../../src/api/post'
import type * as api from '../../src/api/renewal'
import { findRecord } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import type { Order } from '../data/orders'
import { bookFee } from '../fees/booking'
import { linesOf, net, nowAt } from '../fees/books'
import { deleteRenewalFees } from '../fees/changes'
import { enter } from '../fees/entry'
import { endBefore, startAfter } from '../fees/prices'
import { mustBe, on } from '../orders/changes'
import { addPaper } from '../orders/papers'
import { followOrder } from '../work-orders/follow-order'

/**
 * Refuses a missing end and one equal to the start. The comparison is of texts, so both times need
 * the same format.
 */
function mustEndAfter(start: string, end?: string) {
  if (!end || end <= start) throw refuse('续租后还车时间需晚于续租开始时间')
}

function renew(order: Order, body: api.Renewal | api.LongRenewal, server: Server) {
  mustBe(order, 'inUse')
  const { endTime, remark } = body
  const startTime = startAfter(order.kind, order.endTime)
  mustEndAfter(startTime, endTime)
  const { shortOrders, longOrders } = server.data
  // Ids are shared by short and long orders, so both lists are searched for the highest. The first
  // one given is 450001 if no renewal has a higher id.
  const ids = [...shortOrders, ...longOrders].flatMap(({ relets }) => relets.map(({ id }) => id))
  const id = Math.max(450_000, ...ids) + 1
  // The sum starts at 0 because booking the fee needs the id of the renewal first.
  const relet = { id, startTime, endTime, remark, createTime: nowAt(server), totalAmount: 0 }
  enter(order, server, () => {
    // The new renewal goes in front; newestRenewal and the list of renewals rely on that order.
    Object.assign(order, { endTime, relets: [relet, ...order.relets] })
    // `relet` is the very object now in order.relets, so the sum set here shows there too.
    relet.totalAmount = net(linesOf(bookFee(order, 'renewal', { ...body, reletId: id }, server)))
    // Only a body with contractAmount leaves a paper. It carries type 2 and the id of the renewal,
    // by which takeBack later removes it.
    if ('contractAmount' in body) addPaper(order, 2, body, id)
  })
  // The channel's platform knows nothing of the renewal: from now on the company keeps the order.
  if (order.channelOrderMaintenance === 1) order.channelOrderMaintenance = 2
  followOrder(order, server)
  return null
}

/** Only the newest renewal of a running order can be changed or taken back. */
function newestRenewal(orders: Order[], id: Id) {
  const order = orders.find(({ relets }) => findRecord(relets, id))
  if (!order) throw refuse('续租记录不存在或已被删除')
  mustBe(order, 'inUse')
  const relet = order.relets[0]!
  // An older renewal is found in the order but is not its first entry, so it gets a refusal of its
  // own, distinct from that for an unknown id.
  if (relet !== findRecord(order.relets, id)) throw refuse('只能操作最近一次续租')
  return { order, relet }
}

function move(orders: Order[], change: { id: Id; endTime: string; remark?: string }, server: Server) {
  const { order, relet } = newestRenewal(orders, change.id)
  mustEndAfter(relet.startTime, change.endTime)
  // Both ends are set together, or the order would no longer end with its newest renewal.
  order.endTime = relet.endTime = change.endTime
  // A change sent without a remark clears the old one.
  relet.remark = change.remark
  followOrder(order, server)
  return null
}

function takeBack(orders: Order[], id: Id, server: Server) {
  const { order, relet } = newestRenewal(orders, id)
  // The fees go first: if this throws, the renewal, the end and the papers are still as they were.
  deleteRenewalFees(order, relet.id, server)
  order.relets.shift()
  // `relet` is still at hand after the shift, and its start leads back to the end that held before
  // the renewal.
  order.endTime = endBefore(order.kind, relet.startTime)
  // Both tests are needed: papers of other types stay, and so do those of earlier renewals.
  order.papers = order.papers.filter(({ contractType, refId }) => contractType !== 2 || refId !== relet.id)
  followOrder(order, server)
  return null
}

/**
 * The short path calls the new end reletReturnCarDate; it is renamed to endTime so that both kinds
 * of order can share `move`.
 */
export default {
  '/V5/sOrder/reletOrder': on<api.Renewal, null>('shortOrders', renew),
  '/V5/czsOrderInfo/reletOrder': on<api.LongRenewal, null>('longOrders', renew),
  '/V5/sOrder/updateRelet': ({ reletReturnCarDate: endTime, ...change }, server) =>
    move(server.data.shortOrders, { ...change, endTime }, server),
  '/V5/czsOrderInfo/modifyRerent': (change, server) => move(server.data.longOrders, change, server),
  '/V5/sOrder/deleteRelet': ({ id }, server) => takeBack(server.data.shortOrders, id, server),
  '/V5/czsOrderInfo/deleteRelet': ({ id }, server) => takeBack(server.data.longOrders, id, server),
} satisfies Partial<Answers<typeof api & typeof records>>
