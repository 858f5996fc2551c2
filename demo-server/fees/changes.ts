import type { FeeChange } from '../../src/api/order-fee'
import type { Id } from '../../src/api/post'
import { findRecord, recordOf } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Order } from '../data/orders'
import { orderOf } from '../orders/find'
import { newFee } from './booking'
import {
  feesOf,
  isDepositRefund,
  linesOf,
  net,
  paid,
  ways,
  type Desk,
  type FeeLine,
  type OrderFee,
} from './books'
import { applyDepositUse } from './ending'
import { enter } from './entry'
import { planOf, splitIntoPeriods } from './instalments'
import { mustCover, remarkOn, writeLines } from './lines'
import { minus, readAmount } from './money'
import { lengthPaidBy } from './prices'
import { findFee, isRevocable } from './settling'

/** Makes a stored fee what the edit form sent. A return's deduction from the deposit is made anew. */
export function changeFee(fee: OrderFee, change: FeeChange, server: Server) {
  const order = orderOf(fee.orderId, server.data)
  enter(order, server, () => {
    if (fee.feeNameId === 7)
      for (const line of fee.lines)
        line.settlements = line.settlements.filter(({ way }) => way !== ways.rentalDeposit)
    writeLines(fee, change, server)
    fee.feeType = Number(change.feeType) === 2 ? 2 : 1
    if (fee.feeNameId === 7) applyDepositUse(order, fee.lines, change, server)
    if (order.kind === 2 && Number(change.paymentScheme) === 2)
      splitIntoPeriods(fee, lengthPaidBy(fee, order).months, change, server)
  })
  return null
}

/** `changes` is the fee alone, or all periods of its plan as they shall be. */
export function changeLongFee(fee: OrderFee, changes: FeeChange[], server: Server) {
  const { instalment, feeNameId, createNode, reletId } = fee
  if (!changes[0]) throw refuse('分期账单至少保留一期')
  if (!instalment) return changeFee(fee, changes[0], server)
  const { orderFees } = server.data
  const order = orderOf(fee.orderId, server.data)
  const plan = planOf(fee, orderFees)
  enter(order, server, () => {
    const periods = changes.map((change) => {
      const period =
        change.id == null
          ? { ...newFee(order, 'addition', change, server), feeNameId, createNode, reletId }
          : recordOf(plan, change.id)
      if (!change.receivableTime) throw refuse('请选择应付款日')
      period.instalment = { ...instalment, receivableTime: change.receivableTime.padEnd(19, ' 00:00:00') }
      writeLines(period, change, server)
      if (net(period.lines) < 0) throw refuse('每期应收金额需大于0')
      return period
    })
    for (const period of plan) if (!periods.includes(period)) clear(period.lines)
    for (const [index, period] of periods.filter(({ lines }) => lines.length).entries())
      period.instalment!.number = index + 1
    const added = periods.filter((period) => !plan.includes(period))
    orderFees.splice(orderFees.indexOf(plan[plan.length - 1]!) + 1, 0, ...added)
  })
  return null
}

/** A line at 0 leaves the books, and so does a fee without lines. */
function clear(lines: FeeLine[]) {
  for (const line of lines) {
    if (line.billId || paid(line)) throw refuse(`${line.itemName}已结算或正在收款，不能删除`)
    line.amount = 0
  }
}

/** What goes back of a deposit follows from what is held of it. */
function mustBeFree(fee: OrderFee) {
  if (isDepositRefund(fee)) throw refuse('押金退款由押金余额决定，不能修改或删除')
}

/** A line of a short-term order's list, or a whole fee. */
export function deleteFee(id: Id, server: Server) {
  const { order, fee, lines } = findFee(id, server.data)
  mustBeFree(fee)
  enter(order, server, () => clear(lines))
  return null
}

/** A renewal that is taken back takes its fees along. */
export function deleteRenewalFees(order: Order, reletId: number, desk: Desk) {
  const fees = feesOf(order, desk.data).filter((fee) => fee.reletId === reletId)
  enter(order, desk, () => clear(linesOf(fees)))
}

/** A new total of a line, and perhaps a corrected settled amount. A single unchecked settlement shrinks with the total. */
export function changeAmount(query: { id: Id; amount: number; payAmount?: number }, server: Server) {
  const { order, fee } = findFee(query.id, server.data)
  const line = recordOf(fee.lines, query.id)
  const amount = readAmount(query.amount)
  if (!amount) throw refuse('金额需大于0')
  mustBeFree(fee)
  enter(order, server, () => {
    const shrinks = line.settlements.length === 1 && paid(line) > amount
    const settled = query.payAmount == null ? (shrinks ? amount : paid(line)) : readAmount(query.payAmount)
    if (settled !== paid(line)) correctLastSettlement(line, settled)
    if (settled > amount) throw refuse('修改金额需>=实结金额，请重新输入')
    mustCover(line, amount)
    line.amount = amount
  })
  return null
}

function correctLastSettlement(line: FeeLine, settled: number) {
  const last = line.settlements.pop()
  const amount = minus(settled, paid(line))
  if (!last || !isRevocable(last) || amount < 0) throw refuse('实结金额不能修改')
  if (amount) line.settlements.push({ ...last, amount })
}

export function remarkOnFee({ id, remark }: { id: Id; remark: string }, server: Server) {
  const { fee } = findFee(id, server.data)
  const line = findRecord(fee.lines, id)
  if (line) remarkOn(line, remark, server)
  else fee.remark = remark
  return null
}
