import { refuse } from '../core/types'
import type { Order } from '../data/orders'
import { charges, feesOf, inForce, linesOf, paid, removeWhere, type Desk, type OrderFee } from './books'
import { keepRefunds } from './deposits'
import { sum } from './money'

const copy = (fee: OrderFee): OrderFee => ({
  ...fee,
  lines: fee.lines.map((line) => ({ ...line, settlements: [...line.settlements] })),
})

/** The orders whose books are being changed: a change within a change belongs to the outer one. */
const underWay = new Set<Order>()

/**
 * Every change of an order's books passes here. Afterwards the deposits' refunds are right and nothing stands at 0;
 * after a refusal the books and the order's own fields are as they were.
 */
export function enter<Result>(order: Order, desk: Desk, change: () => Result): Result {
  if (underWay.has(order)) return change()
  underWay.add(order)
  const { orderFees, depositMoves } = desk.data
  const before = { order: { ...order }, fees: feesOf(order, desk.data).map(copy), moves: depositMoves.length }
  try {
    const result = change()
    keepRefunds(order, desk)
    const fees = feesOf(order, desk.data)
    for (const fee of fees) removeWhere(fee.lines, (line) => !line.amount)
    removeWhere(orderFees, (fee) => !fee.lines.length)
    checkRefunds(fees)
    order.isStages = fees.some((fee) => fee.instalment)
    return result
  } catch (error) {
    removeWhere(orderFees, (fee) => fee.orderId === order.id)
    orderFees.push(...before.fees)
    depositMoves.length = before.moves
    const added = Object.keys(order).map((key) => [key, undefined])
    Object.assign(order, Object.fromEntries(added), before.order)
    throw error
  } finally {
    underWay.delete(order)
  }
}

const refundOf = (itemName: string) => `退款-${itemName}`

/** What the customer has paid, by name, and how much of it they are to get back. */
export function refundable(fees: OrderFee[]) {
  const lines = linesOf(charges(fees))
  const collected = lines.filter((line) => line.costType === 10 && paid(line) > 0)
  return [...new Set(collected.map((line) => line.itemName))].map((itemName) => ({
    itemName,
    payAmount: sum(collected, (line) => (line.itemName === itemName ? paid(line) : 0)),
    refundAmount: sum(lines, (line) => (line.itemName === refundOf(itemName) ? inForce(line) : 0)),
  }))
}

function checkRefunds(fees: OrderFee[]) {
  for (const refund of linesOf(fees).filter((line) => line.feeCategory === 12 && !line.waived)) {
    const item = refundable(fees).find(({ itemName }) => refundOf(itemName) === refund.itemName)
    if (!item || item.refundAmount > item.payAmount) throw refuse(`${refund.itemName}不能大于实结金额`)
  }
}
