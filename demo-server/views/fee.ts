/*
 * Builds the views of order fees: single lines for short-term orders, whole fees for long-term
 * ones, and the summaries and instalment plans above them. Each view starts from the fee lines
 * with their settlements; amounts, status, payment ways and times are derived from these and not
 * stored. stateOf puts the lines into one of six states, which statusCodes or periodStatuses then
 * turns into the code a given page expects. storedFee is the common base of a long-term fee, and
 * both order summaries leave deposits out of their totals.
 */
import type * as api from '../../src/api/order-fee'
import { timeText } from '../core/clock'
import type { Company } from '../data/company'
import { templateFees } from '../data/fee-templates'
import * as names from '../data/names'
import type { Order } from '../data/orders'
import {
  charges,
  feesOf,
  inForce,
  isDepositRefund,
  isDue,
  isOpen,
  linesOf,
  net,
  paid,
  paidBy,
  unpaid,
  ways,
  type FeeLine,
  type OrderFee,
} from '../fees/books'
import { depositsOf } from '../fees/deposits'
import { planOf } from '../fees/instalments'
import { cents, minus, sum } from '../fees/money'
import { revocable } from '../fees/settling'
import { violationFeesOfOrder } from './asset-fee'
import { spentOn } from './cost'

/**
 * flatMap makes a new array, so sorting here doesn't reorder the stored settlements. Times are
 * compared as text; of two equal ones the later in the list wins, and no settlement gives
 * undefined.
 */
function lastSettlement(lines: FeeLine[]) {
  const settlements = lines.flatMap((line) => line.settlements)
  return settlements.sort((a, b) => a.time.localeCompare(b.time)).pop()
}

/**
 * Each way is listed once, in the order in which the lines first used it.
 */
const waysOf = (lines: FeeLine[]) => [
  ...new Set(lines.flatMap((line) => line.settlements.map(({ way }) => way))),
]
const wayNames = (lines: FeeLine[]) => waysOf(lines).map((way) => names.paymentWays[way]!)
/**
 * Without any settlement the joined text is '', which is turned into undefined so that the field
 * is left out.
 */
const payTypeName = (lines: FeeLine[]) => wayNames(lines).join('、') || undefined

/** The two kinds of order number the same states differently. */
const statusCodes = {
  1: { open: 0, billed: 1, settled: 2, partly: 3, waived: 9, notDue: 0 },
  2: { open: 1, billed: 6, settled: 2, partly: 5, waived: 9, notDue: 0 },
}

/**
 * The order of the tests matters. One line on a bill makes the whole fee billed, even if others
 * are paid. Waived comes before settled, because a fee with nothing left to pay would pass as
 * settled. An empty list counts as waived, as "every" holds for it. The due date is asked only
 * when nothing has been paid.
 */
function stateOf(lines: FeeLine[], due = true) {
  if (lines.some((line) => line.billId)) return 'billed'
  if (lines.every((line) => line.waived)) return 'waived'
  if (!lines.some(unpaid)) return 'settled'
  if (lines.some(paid)) return 'partly'
  return due ? 'open' : 'notDue'
}

/**
 * Serves a single line as well as a whole fee; the kind picks both the status code and the table
 * of names, which must match. A partly paid fee is 3 for kind 1 and 5 for kind 2.
 */
function header(fee: OrderFee, lines: FeeLine[], kind: 1 | 2, due?: boolean) {
  const feeStatus = statusCodes[kind][stateOf(lines, due)]
  // The sign of the net raw amount gives the direction: below zero the money goes back to the
  // customer (20), while a net of exactly 0 counts as collecting (10).
  const costType = net(lines, ({ amount }) => amount) < 0 ? 20 : 10
  return {
    orderId: fee.orderId,
    feeNameId: fee.feeNameId,
    feeType: fee.feeType,
    feeTypeName: names.feeTypes[fee.feeType]!,
    costType,
    costTypeName: names.costTypes[costType]!,
    feeStatus,
    feeStatusName: (kind === 1 ? names.feeStatuses : names.longFeeStatuses)[feeStatus]!,
    createNode: fee.createNode,
    createNodeName: names.feeNodes[fee.createNode]!,
    payTypeName: payTypeName(lines),
  }
}

/** A line, as the list of a short-term order shows it. */
export function shortOrderFee(fee: OrderFee, line: FeeLine): api.ShortOrderFee {
  const last = lastSettlement([line])
  // Splits what was paid into the part that can still be revoked and the rest, which counts as
  // billed. With 300 paid and 100 revocable, billedAmount is 200 and billStatus stays 0 until the
  // 100 is gone too.
  const waitBillAmount = revocable(line)
  return {
    ...header(fee, [line], 1),
    id: line.id,
    itemName: line.itemName,
    amount: line.amount,
    payAmount: paid(line),
    waitPayAmount: unpaid(line),
    waitBillAmount,
    billedAmount: minus(paid(line), waitBillAmount),
    // 9: all is reconciled.
    billStatus: last && !waitBillAmount ? 9 : 0,
    settlementCount: line.settlements.length,
    payTypeList: waysOf([line]),
    payTypeNameList: wayNames([line]),
    settlementUserName: last?.userName,
    settlementTime: last?.time,
    remark: line.remarks[0]?.operateLog,
    canModify: !line.waived && !line.billId && !isDepositRefund(fee),
  }
}

function feeDetails(fee: OrderFee): api.FeeDetail[] {
  // Matched to the lines by item name below, so renaming an item in the template takes the switch
  // away from existing lines.
  const switchable = templateFees(fee.priceTemplateId).filter(({ payType }) => payType === 2)
  // Used for a single line and for a group alike, so a group's sums are computed in the same way
  // as those of its children.
  const sums = (feeCategory: number, lines: FeeLine[]) => ({
    feeCategory,
    feeCategoryName: names.feeCategories[feeCategory],
    activeAmount: net(lines),
    waitPayAmount: net(lines, unpaid),
    payAmount: net(lines, paid),
    createNodeName: names.feeNodes[fee.createNode],
    compensateReason: lines[0]?.compensateReason,
  })
  // A line in a group gives no remark of its own, since the remark is shown on the group.
  const detail = (line: FeeLine): api.FeeDetail => ({
    ...sums(line.feeCategory, [line]),
    id: line.id,
    type: 1,
    itemName: line.itemName,
    costType: line.costType,
    amount: line.amount,
    unitPrice: line.unitPrice,
    showCostTypeSwitch: switchable.some(({ feeName }) => feeName === line.itemName),
    remark: line.groupId ? undefined : line.remarks[0]?.operateLog,
    settlementRemark: lastSettlement([line])?.remark,
  })
  // A group is a row of type 0 that holds its lines as children of type 1. Its amounts come from
  // those lines, so they can't disagree with them.
  const groups = fee.groups.map(({ id, feeCategory, remark }): api.FeeDetail => {
    const lines = fee.lines.filter((line) => line.groupId === id)
    return {
      ...sums(feeCategory, lines),
      id,
      type: 0,
      amount: net(lines),
      remark,
      childrenList: lines.map(detail),
    }
  })
  // Grouped lines are left out at the top level, or they would appear twice. The single lines come
  // first.
  return [...fee.lines.filter((line) => !line.groupId).map(detail), ...groups]
}

const planName = (fee: OrderFee) => names.feeNames[fee.feeNameId] ?? '其他费用'

/**
 * An instalment adds its number to the plan's name, as in "-第3期".
 */
export const feeName = (fee: OrderFee) =>
  planName(fee) + (fee.instalment ? `-第${fee.instalment.number}期` : '')

/**
 * The due test needs the order and the current time, and decides only between open and not yet
 * due. The long-term table has its own code for each but the kind-specific ones coincide for
 * short-term orders, where both are 0.
 */
export function storedFee(fee: OrderFee, order: Order, company: Company): api.StoredFee {
  const { id, lines, remark, createTime, priceTemplateId, priceModelId } = fee
  const last = lastSettlement(lines)
  return {
    ...header(fee, lines, order.kind, isDue(fee, order, timeText(company.now()))),
    id,
    feeName: feeName(fee),
    totalAmount: net(lines),
    activeTotalAmount: net(lines),
    payAmount: net(lines, paid),
    receiveAmount: net(lines, unpaid),
    payTime: last?.time,
    settlementRemark: last?.remark,
    remark,
    createTime,
    priceTemplateId,
    priceTemplateSnapshot: JSON.stringify(templateFees(priceTemplateId)),
    priceModelId,
    // A 0 would tell the edit form that the deposit is to pay.
    depositDeductionAmount: net(lines, paidBy(ways.rentalDeposit)) || undefined,
    feeDetailList: feeDetails(fee),
  }
}

/**
 * Takes storedFee and adds what only long-term orders show. A fee can be changed while it is open,
 * is no deposit refund and has no line on a bill. The time of the last settlement serves as
 * confirmTime only once the fee is no longer open.
 */
export function longOrderFee(fee: OrderFee, order: Order, company: Company): api.LongOrderFee {
  const stored = storedFee(fee, order, company)
  return {
    ...stored,
    canModify: isOpen(fee) && !isDepositRefund(fee) && !fee.lines.some((line) => line.billId) ? 1 : 0,
    paymentWay: fee.instalment?.method ?? 1,
    receivableTime: fee.instalment?.receivableTime,
    confirmTime: isOpen(fee) ? undefined : stored.payTime,
  }
}

/** The share of its fees that a platform keeps. */
const commission = 0.1

/** Deposits stand apart: they count in no total. */
export function shortOrderFeeSummary(order: Order, company: Company): Required<api.ShortOrderFeeSummary> {
  const fees = charges(feesOf(order, company))
  // Adds up the two directions apart, for whichever measure of a line is passed in. The split goes
  // by each line's cost type, not by its fee: 500 to collect and 80 to pay back give a total of
  // 420.
  const totals = (amount: (line: FeeLine) => number) => {
    const collectAmount = sum(linesOf(fees), (line) => (line.costType === 10 ? amount(line) : 0))
    const payAmount = sum(linesOf(fees), (line) => (line.costType === 20 ? amount(line) : 0))
    return { totalAmount: minus(collectAmount, payAmount), collectAmount, payAmount }
  }
  // These totals cover the amounts in force, paid or not; the list at the end splits them by
  // state.
  const { totalAmount, collectAmount, payAmount } = totals(inForce)
  // Commission is charged only on fees of type 2. A net of 1000 gives a commission of 100.
  const online = net(linesOf(fees.filter((fee) => fee.feeType === 2)))
  return {
    totalAmount,
    receivedAmount: collectAmount,
    payAmount,
    statementTotalAmount: online,
    commissionAmount: cents(online * commission),
    depositInfoList: depositsOf(order, company)
      .map(({ name, lines, due }) => ({
        depositName: name,
        amount: net(lines) || due,
        payTypeName: payTypeName(lines),
      }))
      .filter(({ amount }) => amount),
    statementInfoList: [
      { feeStatus: 0, feeStatusName: '待结算金额', ...totals(unpaid) },
      { feeStatus: 1, feeStatusName: '结算中金额', ...totals((line) => (line.billId ? unpaid(line) : 0)) },
      { feeStatus: 2, feeStatusName: '已结算金额', ...totals(paid) },
    ],
  }
}

/** The order's instalment plans; those of several renewals are numbered. */
function plansOf(fees: OrderFee[]) {
  // Each plan is found by its first instalment, so a plan without a period numbered 1 isn't
  // listed.
  const firsts = fees.filter((fee) => fee.instalment?.number === 1)
  return firsts.map((first) => {
    // A number is added only when several plans share a name: one plan keeps the bare name, two
    // get 1 and 2 in the order of the fees.
    const alike = firsts.filter((fee) => fee.feeNameId === first.feeNameId)
    const number = alike.length > 1 ? alike.indexOf(first) + 1 : ''
    return { name: `${planName(first)}${number}`, periods: planOf(first, fees) }
  })
}

/** Deposits are listed, and count in no total. */
export function longOrderFeeSummary(order: Order, company: Company): Required<api.LongOrderFeeSummary> {
  const fees = feesOf(order, company)
  // Each fee goes as a whole to one side, by the sign of its net amount, so a small refund line
  // inside a larger fee lowers what is collected. A net of 0 belongs to the collections.
  const collections = linesOf(charges(fees).filter((fee) => net(fee.lines) >= 0))
  const payments = linesOf(charges(fees).filter((fee) => net(fee.lines) < 0))
  const totalAmount = net([...collections, ...payments])
  // Takes all that was spent, paid out or not, so the profit already bears costs still waiting for
  // payment.
  const operateCost = spentOn(order.id, company).feeAmount
  // Payments net below zero and are subtracted from 0 to show them as positive amounts: -200
  // becomes 200. The list of fees uses every fee, deposits included, while the totals use the
  // charges only.
  return {
    totalAmount,
    receivedAmount: net(collections, paid),
    receivedNotAmount: net(collections, unpaid),
    payAmount: minus(0, net(payments, paid)),
    payNotAmount: minus(0, net(payments, unpaid)),
    operateCost,
    orderProfit: minus(totalAmount, operateCost),
    totalDetailList: plansOf(fees).map(({ name, periods }) => ({
      name,
      amount: net(linesOf(periods)),
      receivedNotAmount: net(linesOf(periods), unpaid),
    })),
    orderFeeList: fees.map((fee) => longOrderFee(fee, order, company)),
    violationFeeList: violationFeesOfOrder(order.id, company),
  }
}

/**
 * The plan tells fewer states apart than the fees do: open, not yet due and billed all show as
 * waiting for payment.
 */
const periodStatuses = {
  open: [10, '待付款'],
  notDue: [10, '待付款'],
  billed: [10, '待付款'],
  partly: [15, '部分付款'],
  settled: [20, '已付款'],
  waived: [90, '无需付款'],
} as const

export const billPlans = (fees: OrderFee[]) =>
  plansOf(fees).map(({ name, periods }) => ({
    name,
    list: periods.map(({ id, instalment, lines, remark }): api.BillPlanPeriod => {
      // No due date is passed, so an unpaid period counts as open; not yet due would give the same
      // code here.
      const [receivableStatus, receivableStatusName] = periodStatuses[stateOf(lines)]
      // The time of receipt is shown only for a period paid in full; a part payment shows in
      // receivedAmount alone.
      return {
        id,
        receivableNum: instalment!.number,
        receivableStatus,
        receivableStatusName,
        receivableTime: instalment!.receivableTime.slice(0, 10),
        receivableAmount: net(lines),
        receivedAmount: net(lines, paid),
        receivedTime: receivableStatus === 20 ? lastSettlement(lines)?.time : undefined,
        orderRemark: remark,
      }
    }),
  }))
