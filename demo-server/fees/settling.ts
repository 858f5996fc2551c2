import type { FeeConfirmForm } from '../../src/api/fee-settlement'
import type { Id } from '../../src/api/post'
import { findRecord, recordOf, sameId } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Company } from '../data/company'
import type { Order } from '../data/orders'
import { orderOf } from '../orders/find'
import {
  canBeSettled,
  linesOf,
  net,
  nowAt,
  unpaid,
  ways,
  type Desk,
  type FeeLine,
  type OrderFee,
  type Payment,
  type Settlement,
} from './books'
import { enter } from './entry'
import { readAmount, sum } from './money'

/** Of either kind. */
/** What an id names: a whole fee, or one of its lines. */
export function findFee(id: Id, data: Company) {
  const fee = data.orderFees.find((item) => findRecord(item.lines, id)) ?? recordOf(data.orderFees, id)
  const lines = fee.lines.filter((line) => sameId(fee.id, id) || sameId(line.id, id))
  return { order: orderOf(fee.orderId, data), fee, lines }
}

/** What staff chose to settle together: all of one order, and still open. */
export function chosenFees(idList: Id[], data: Company) {
  const chosen = [...new Set(idList.map(String))].map((id) => findFee(id, data))
  const order = chosen[0]?.order
  if (!order) throw refuse('请选择费项')
  for (const { fee, lines } of chosen) {
    if (fee.orderId !== order.id) throw refuse('不同订单的费用不支持合并结算')
    if (lines.some((line) => line.billId)) throw refuse('费用正在扫码收款，请先取消收款')
    if (!lines.some(unpaid)) throw refuse('费用已结算，请刷新后重试')
    if (!canBeSettled(fee, order)) throw refuse('线上费用在订单完成或取消后才能结算')
  }
  const fees = [...new Set(chosen.map(({ fee }) => fee))]
  return { order, fees, lines: [...new Set(chosen.flatMap(({ lines }) => lines))].filter(unpaid) }
}

/** Fees that are confirmed as a whole go through one account. */
export function mustBeAlike(fees: OrderFee[]) {
  if (new Set(fees.map((fee) => fee.feeType)).size > 1) throw refuse('线上费用同线下费用不支持合并确认')
}

/** A settlement that is checked and not made yet. Plain data: a QR bill can keep it until the customer pays. */
export interface Settling {
  orderId: number
  /** The lines, and how much of each. */
  parts: { id: number; itemName: string; amount: number }[]
  /** Negative when the company pays. */
  total: number
  payment: Payment
}

type Parts = { orderFeeList?: { id: Id; settlementAmount: number | string }[] }

/** Reads the body of any of the confirming calls: with `orderFeeList` those parts, else all that is open. */
export function readSettling(form: FeeConfirmForm & Parts, server: Server): Settling {
  const { idList, orderFeeList } = form
  const { order, fees, lines } = chosenFees(orderFeeList?.map(({ id }) => id) ?? idList, server.data)
  if (!orderFeeList) mustBeAlike(fees)
  const amountOf = (line: FeeLine) =>
    orderFeeList ? readAmount(findRecord(orderFeeList, line.id)?.settlementAmount) : unpaid(line)
  if (lines.some((line) => amountOf(line) > unpaid(line))) throw refuse('本次结算金额需小于等于未结金额')
  if (!lines.some(amountOf)) throw refuse('请填写本次结算金额')

  const total = net(lines, amountOf)
  const way = Number(form.paymentWay)
  const { paymentAccounts } = server.data
  if (!paymentAccounts.some((account) => account.way === way && account.type === (total < 0 ? 1 : 0)))
    throw refuse('请选择结算方式')
  if (way === ways.qrCode && !total) throw refuse('聚合支付的金额需大于0')
  return {
    orderId: order.id,
    parts: lines
      .filter(amountOf)
      .map((line) => ({ id: line.id, itemName: line.itemName, amount: amountOf(line) })),
    total,
    payment: {
      way,
      time: (way !== ways.qrCode && form.paymentTime) || nowAt(server),
      accountId: findRecord(paymentAccounts, form.account)?.id,
      customerName: form.customerName,
      customerAccount: form.customerAccount,
      remark: form.settlementRemark,
      fileIds: form.fileIdList,
    },
  }
}

/** Notes on a line that so much of it was paid. Within `enter` only. */
export function pay(line: FeeLine, amount: number, payment: Payment, { user }: Desk) {
  if (amount > unpaid(line)) throw refuse('本次结算金额需小于等于未结金额')
  if (amount > 0) line.settlements.push({ amount, userName: user.realname, ...payment })
}

const lineOf = (id: Id, { orderFees }: Company) => recordOf(linesOf(orderFees), id)

export function settle({ orderId, parts, payment }: Settling, server: Server) {
  enter(orderOf(orderId, server.data), server, () => {
    for (const { id, amount } of parts) {
      const line = lineOf(id, server.data)
      line.billId = undefined
      pay(line, amount, payment, server)
    }
  })
  return null
}

/** The lines wait for a QR bill: until `settle` or `releaseBill`, nobody settles or changes them. */
export function awaitBill({ parts }: Settling, billId: number, data: Company) {
  for (const { id } of parts) lineOf(id, data).billId = billId
}

export function releaseBill(billId: number, { orderFees }: Company) {
  for (const line of linesOf(orderFees)) if (line.billId === billId) line.billId = undefined
}

/** Money that came by QR code, or that the accountants have checked, stays settled. */
export const isRevocable = ({ way, reconciled }: Settlement) => !reconciled && way !== ways.qrCode

export const revocable = (line: FeeLine) => sum(line.settlements.filter(isRevocable), ({ amount }) => amount)

export function revokeSettlements(idList: Id[], server: Server) {
  for (const { order, lines } of idList.map((id) => findFee(id, server.data))) {
    if (!lines.some(revocable)) throw refuse('没有可撤销的结算金额')
    revoke(order, lines, server)
  }
  return null
}

const revoke = (order: Order, lines: FeeLine[], desk: Desk) =>
  enter(order, desk, () => {
    for (const line of lines) line.settlements = line.settlements.filter((item) => !isRevocable(item))
  })
