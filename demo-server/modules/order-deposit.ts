/*
 * Answers how much deposit an order still holds and what became of its violation deposit. Both
 * violation paths share one function, which finds the order by id alone.
 */
import type * as api from '../../src/api/order-deposit'
import type { Id } from '../../src/api/post'
import type { Answers, Server } from '../core/types'
import { depositBalance, depositsOf } from '../fees/deposits'
import { orderOf } from '../orders/find'

function violationDepositFee({ id }: { id: Id }, { data }: Server) {
  const order = orderOf(id, data)
  const { lines, due } = depositsOf(order, data)[1]
  // 1: not collected.
  const fee = { feeStatus: due ? 2 : 1, payType: lines[0]?.settlements[0]?.way }
  // With neither lines nor anything due there is no fee to show, so the field stays undefined; one
  // line is enough to show it, even when `due` is 0.
  return { orderSource: order.orderSource, violationDepositFee: lines.length || due ? fee : undefined }
}

export default {
  '/V5/sOrderDeposit/queryActiveAmount': ({ orderId }, { data }) =>
    depositBalance(orderOf(orderId, data), data),
  '/V5/sOrder/getViolationDepositFee': violationDepositFee,
  '/V5/czsOrderInfo/getViolationDepositFee': violationDepositFee,
} satisfies Answers<typeof api>
