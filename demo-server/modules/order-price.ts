import type * as api from '../../src/api/order-price'
import { recordOf } from '../core/records'
import type { Answers, Server } from '../core/types'
import type { Order } from '../data/orders'

/** Whoever cancels pays a tenth of the rent and gets back what they have paid beyond that. */
function cancellation(orders: Order[], { id }: api.PriceQuery, { data }: Server) {
  const order = recordOf(orders, id)
  const fees = data.orderFees.filter((fee) => fee.orderId === order.id)
  const rent = fees.filter((fee) => fee.feeNameId === 1).reduce((sum, fee) => sum + fee.amount, 0)
  const paid = fees.reduce((sum, fee) => sum + fee.payAmount, 0)
  const breachAmount = Math.round(rent / 10)
  return { breachAmount, refundAmount: Math.max(paid - breachAmount, 0) }
}

export default {
  '/V5/sOrder/calcPrice': (query, server) => cancellation(server.data.shortOrders, query, server),
  '/V5/czsOrderInfo/calcPrice': (query, server) => cancellation(server.data.longOrders, query, server),
} satisfies Partial<Answers<typeof api>>
