/*
 * Shows how an order was renewed and tells whether a renewal contract exists. `renewals` puts the
 * lease before the first renewal beside the present one, then lists each renewal with its length,
 * its sum and whether its fees are settled. The sums come from the fee books at the time of
 * asking.
 */
import { orderStates } from '../../src/config/order-codes'
import type * as api from '../../src/api/order-record'
import type { Id } from '../../src/api/post'
import { findRecord } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import type { Order } from '../data/orders'
import { charges, feesOf, isOpen, linesOf, net } from '../fees/books'
import { endBefore } from '../fees/prices'
import { on } from '../orders/changes'
import { lease } from '../orders/info'

function renewals(order: Order, _: { id: Id }, { data }: Server): api.Renewals {
  const { kind, startTime, endTime, relets } = order
  // Renewals are kept newest first, so the last entry is the earliest. The original end is worked
  // out from that renewal's start; without renewals the order's own end still is the original one.
  const first = relets[relets.length - 1]
  const preEndTime = first ? endBefore(kind, first.startTime) : endTime
  return {
    preStartTime: startTime,
    preEndTime,
    preRentDays: lease({ kind, startTime, endTime: preEndTime }),
    startTime,
    endTime,
    rentDays: lease(order),
    reletList: relets.map((relet, index) => {
      const fees = charges(feesOf(order, data)).filter((fee) => fee.reletId === relet.id)
      // The spread comes first so that the sum from the books replaces the stored totalAmount. One
      // open fee makes the renewal 待确认; with no fees at all it counts as 已结算. The flag is 1 for
      // the newest renewal of an order in use, the same condition that newestRenewal demands
      // before a change.
      return {
        ...relet,
        rentDays: lease({ kind, ...relet }),
        totalAmount: net(linesOf(fees)),
        feeStatusName: fees.some(isOpen) ? '待确认' : '已结算',
        operationFlag: index === 0 && order.orderStatus === orderStates.inUse ? 1 : 0,
      }
    }),
  }
}

const hasContract =
  (kind: 'shortOrders' | 'longOrders') =>
  ({ id }: { id: Id }, { data }: Server) => {
    // The id is that of a renewal, so the order is found through its relets.
    const order = data[kind].find(({ relets }) => findRecord(relets, id))
    if (!order) throw refuse('续租记录不存在或已被删除')
    // The contract is matched by order and type, not by the id of the renewal.
    return data.contracts.some(({ orderId, contractType }) => orderId === order.id && contractType === 2)
  }

export default {
  '/V5/sOrder/reletList': on('shortOrders', renewals),
  '/V5/czsOrderInfo/reletList': on('longOrders', renewals),
  '/V5/sOrder/modifyRerentCheck': hasContract('shortOrders'),
  '/V5/czsOrderInfo/modifyRerentCheck': hasContract('longOrders'),
} satisfies Partial<Answers<typeof api>>
