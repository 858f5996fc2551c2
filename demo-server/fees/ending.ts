import { orderStates } from '../../src/config/order-codes'
import type { DepositUse } from '../../src/api/fee-payload'
import type { CancelOrder } from '../../src/api/order'
import { refuse } from '../core/types'
import type { Order } from '../data/orders'
import { bookFee, type Charge } from './booking'
import {
  feesOf,
  isDepositRefund,
  linesOf,
  net,
  nowAt,
  paid,
  unpaid,
  ways,
  type Desk,
  type FeeLine,
} from './books'
import { depositsOf, keepRefunds, violationDeposit } from './deposits'
import { enter } from './entry'
import { minus, readAmount } from './money'
import { cancellationQuote } from './prices'
import { pay } from './settling'

/** What is open of a line need not be paid any more. */
function waive(line: FeeLine) {
  if (line.billId) throw refuse(`${line.itemName}正在扫码收款，请先取消收款`)
  if (paid(line)) line.amount = paid(line)
  else line.waived = true
}

/** Changes what is held of a deposit; a negative amount, such as a violation's fine, is taken from it. */
export function moveDeposit(order: Order, deposit: string, amount: number, reason: string, desk: Desk) {
  const move = { orderId: order.id, deposit, amount, reason, time: nowAt(desk) }
  enter(order, desk, () => desk.data.depositMoves.push(move))
}

/** The rental deposit pays so much of what the customer owes on these lines, their refunds set against it. */
function deduct(lines: FeeLine[], amount: number, desk: Desk) {
  if (amount > net(lines, unpaid)) throw refuse('押金抵扣金额不能大于未结费用')
  const payment = { way: ways.rentalDeposit, time: nowAt(desk) }
  const refunds = lines.filter((line) => line.costType === 20)
  let left = minus(amount, net(refunds, unpaid))
  for (const line of refunds) pay(line, unpaid(line), payment, desk)
  for (const line of lines) {
    const part = Math.min(left, unpaid(line))
    pay(line, part, payment, desk)
    left = minus(left, part)
  }
}

/** What is left of the other deposits takes the place of the violation deposit. */
function transfer(order: Order, amount: number, desk: Desk) {
  const [rental, violation, ...others] = depositsOf(order, desk.data)
  let left = amount
  for (const { name, held } of [rental, ...others]) {
    const part = Math.min(left, held)
    if (part) moveDeposit(order, name, -part, '转违章押金', desk)
    left = minus(left, part)
  }
  if (left) throw refuse('转违章押金的金额不能大于押金余额')
  moveDeposit(order, violationDeposit, amount, '租车押金转入', desk)
  for (const line of violation.lines) waive(line)
}

/** Does with the deposits what the return form chose; `lines` are those of the return's fee. Within `enter` only. */
export function applyDepositUse(order: Order, lines: FeeLine[], use: DepositUse, desk: Desk) {
  const deducted = use.depositDeductFlag ? readAmount(use.depositDeductAmount) : 0
  const moved = use.changeDepositFlag ? readAmount(use.changeDepositAmount) : 0
  if (deducted) deduct(lines, deducted, desk)
  if (moved) transfer(order, moved, desk)
  if (!use.backDepositRemark) return
  keepRefunds(order, desk)
  for (const fee of feesOf(order, desk.data).filter(isDepositRefund)) fee.remark = use.backDepositRemark
}

/** The car is back: its fees are booked, the deposits used as the form chose, and the rest of them falls due. */
export function bookReturn(order: Order, body: Charge & DepositUse, desk: Desk) {
  enter(order, desk, () => {
    const fees = bookFee(order, 'return', body, desk)
    order.orderStatus = orderStates.returned
    applyDepositUse(order, linesOf(fees), body, desk)
  })
}

/** Nothing that is open need be paid any more; the refund pays the penalty as far as it goes. */
export function bookCancellation(order: Order, query: Omit<CancelOrder, 'id'>, desk: Desk) {
  enter(order, desk, () => {
    const fees = feesOf(order, desk.data)
    // The long-term form offers the order's whole total, but only what was paid can go back.
    const refund = Math.min(readAmount(query.refundAmount), cancellationQuote(fees).refundAmount)
    const breach = readAmount(query.breachAmount)
    for (const line of linesOf(fees).filter(unpaid)) waive(line)
    order.orderStatus = orderStates.cancelled
    const feeDetailList = [
      { feeCategory: -1, itemName: '退款', costType: 20, amount: refund },
      { feeCategory: -1, itemName: '违约金', costType: 10, amount: breach },
    ]
    const orderFee = { feeType: 1, remark: query.cancelRemark, feeDetailList }
    for (const line of linesOf(bookFee(order, 'cancellation', { orderFee }, desk)))
      pay(line, Math.min(refund, breach), { way: ways.refund, time: nowAt(desk) }, desk)
  })
}
