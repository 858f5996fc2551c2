import { orderStates } from '../../src/config/order-codes'
import type { OrderDepositBalance } from '../../src/api/order-deposit'
import { day, readTime, timeText } from '../core/clock'
import { refuse } from '../core/types'
import { templateIdOf } from '../data/fee-templates'
import type { Order } from '../data/orders'
import {
  feesOf,
  hasEnded,
  isDeposit,
  isDepositRefund,
  linesOf,
  net,
  nowAt,
  paid,
  paidBy,
  ways,
  type Books,
  type Desk,
  type OrderFee,
} from './books'
import { minus, sum } from './money'

export const rentalDeposit = '租车押金'
export const violationDeposit = '违章押金'

/** Days that the violation deposit is kept after the car has come back. */
export const violationTerm = 30

/** Until when the violation deposit must have gone back. */
export const refundDeadline = (refund: OrderFee) =>
  timeText(readTime(refund.createTime) + violationTerm * day)

const payingWay: Record<string, number> = {
  [rentalDeposit]: ways.rentalDeposit,
  [violationDeposit]: ways.violationDeposit,
}

/** The rental deposit, the violation deposit, then any others: what came in, what was used of it, and what is `held`. */
export function depositsOf(order: Order, books: Books) {
  const fees = feesOf(order, books)
  const asked = linesOf(fees.filter((fee) => isDeposit(fee) && !isDepositRefund(fee)))
  const refunds = linesOf(fees.filter(isDepositRefund))
  const moves = books.depositMoves.filter((move) => move.orderId === order.id)
  function account(name: string) {
    const lines = asked.filter((line) => line.itemName === name)
    const refund = refunds.find((line) => line.itemName === `退${name}`)
    const collected = sum(lines, paid)
    const moved = sum(moves, (move) => (move.deposit === name ? move.amount : 0))
    const deducted = name in payingWay ? net(linesOf(fees), paidBy(payingWay[name]!)) : 0
    /** What the customer gets, or got, back. */
    const due = minus(collected + moved, deducted)
    return { name, lines, refund, collected, deducted, due, held: minus(due, refund ? paid(refund) : 0) }
  }
  const others = [...new Set(asked.map((line) => line.itemName))].filter((name) => !(name in payingWay))
  return [account(rentalDeposit), account(violationDeposit), ...others.map(account)] as const
}

export function depositBalance(order: Order, books: Books): OrderDepositBalance {
  const [rental, violation, ...others] = depositsOf(order, books)
  const held = others.filter((deposit) => deposit.held > 0)
  // 10 not collected, 30 held, 50 it has paid for fees, 60 given back.
  const status = ({ collected, deducted, due, held }: typeof rental) =>
    deducted ? 50 : held ? 30 : collected || due ? 60 : 10
  return {
    carDepositAmount: rental.held,
    illegalDepositAmount: violation.held,
    customDepositAmount: sum(held, (deposit) => deposit.held),
    depositList: held.map(({ name, held }) => ({
      depositTypeName: name,
      currentlyAvailableDepositAmount: held,
    })),
    carDepositStatus: status(rental),
    illegalDepositStatus: status(violation),
  }
}

/** Once the rental has ended, whatever is held of a deposit stands in the books as a payment to the customer. */
export function keepRefunds(order: Order, desk: Desk) {
  for (const { name, refund, due, held } of depositsOf(order, desk.data)) {
    if (held < 0) throw refuse(`${name}余额不足`)
    if (refund) refund.amount = due
    else if (due && hasEnded(order))
      refundFee(order, name === violationDeposit ? 15 : 14, desk).lines.push({
        id: desk.data.nextFeeId(),
        itemName: `退${name}`,
        feeCategory: 6,
        costType: 20,
        amount: due,
        settlements: [],
        remarks: [],
      })
  }
}

function refundFee(order: Order, feeNameId: 14 | 15, desk: Desk) {
  const known = feesOf(order, desk.data).find((fee) => fee.feeNameId === feeNameId)
  if (known) return known
  const fee: OrderFee = {
    id: desk.data.nextFeeId(),
    orderId: order.id,
    feeNameId,
    feeType: 1,
    createNode: order.orderStatus === orderStates.cancelled ? 7 : 3,
    createTime: nowAt(desk),
    priceTemplateId: templateIdOf(order.siteId, order.kind),
    groups: [],
    lines: [],
  }
  desk.data.orderFees.push(fee)
  return fee
}
