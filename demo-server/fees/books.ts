import { orderStates } from '../../src/config/order-codes'
import type { Id } from '../../src/api/post'
import { timeText } from '../core/clock'
import type { Order } from '../data/orders'
import { minus, sum } from './money'

/** What one step of an order charged. Staff settle a long-term fee as a whole, a short-term fee line by line. */
export interface OrderFee {
  id: number
  orderId: number
  /** See `feeNames`. */
  feeNameId: number
  /** 1 settled here, 2 on the channel's platform. */
  feeType: 1 | 2
  /** See `feeNodes`. */
  createNode: number
  createTime: string
  remark?: string
  priceTemplateId: number
  priceModelId?: Id
  reletId?: number
  workOrderId?: Id
  /** Each period of an instalment plan is a fee of its own. */
  instalment?: { planId: number; number: number; method: number; receivableTime: string }
  groups: FeeGroup[]
  lines: FeeLine[]
}

/** Lines that a form sent under one heading. */
export interface FeeGroup {
  id: number
  feeCategory: number
  remark?: string
}

/** One amount that is owed, by the customer (`costType` 10) or to them (20). Fees and lines never share an id. */
export interface FeeLine {
  id: number
  groupId?: number
  itemName: string
  /** See `feeCategories`. */
  feeCategory: number
  costType: 10 | 20
  /** In 元, above 0. */
  amount: number
  unitPrice?: number
  compensateReason?: number | string
  /** Need not be paid any more. */
  waived?: boolean
  /** The QR bill that waits for the customer's payment. */
  billId?: number
  settlements: Settlement[]
  /** Newest first. */
  remarks: { id: number; operateLog: string; createUserName: string; createTime: string }[]
}

/** How money changed hands. */
export interface Payment {
  /** See `paymentWays`. */
  way: number
  time: string
  accountId?: number
  customerName?: string
  customerAccount?: string
  remark?: string
  fileIds?: string[]
}

export interface Settlement extends Payment {
  amount: number
  userName: string
  /** The accountants have checked it: it can't be taken back. */
  reconciled?: boolean
}

/** A deposit grew or shrank by something other than a fee of its order: a transfer, a violation's fine. */
export interface DepositMove {
  orderId: number
  deposit: string
  amount: number
  reason: string
  time: string
}

export interface Books {
  orderFees: OrderFee[]
  depositMoves: DepositMove[]
  nextFeeId(): number
  now(): number
}

/** The books, and who writes in them. A `Server` is one. */
export interface Desk {
  data: Books
  user: { realname: string }
}

/** The ways that the books know by themselves. */
export const ways = { qrCode: -1, platform: 1, refund: 3, violationDeposit: 4, rentalDeposit: 5 }

export const feesOf = (order: Order, { orderFees }: Pick<Books, 'orderFees'>) =>
  orderFees.filter((fee) => fee.orderId === order.id)

export const linesOf = (fees: OrderFee[]) => ([] as FeeLine[]).concat(...fees.map((fee) => fee.lines))

export const inForce = (line: FeeLine) => (line.waived ? 0 : line.amount)
export const paid = (line: FeeLine) => sum(line.settlements, ({ amount }) => amount)
export const unpaid = (line: FeeLine) => minus(inForce(line), paid(line))

/** Collections less payments: `net(lines, unpaid)` is what the customer still owes. */
export const net = (lines: FeeLine[], amount: (line: FeeLine) => number = inForce) =>
  sum(lines, (line) => (line.costType === 10 ? amount(line) : -amount(line)))

/** What was settled of a line in one way. */
export const paidBy = (way: number) => (line: FeeLine) =>
  sum(line.settlements, (settlement) => (settlement.way === way ? settlement.amount : 0))

export const isOpen = (fee: OrderFee) => fee.lines.some((line) => unpaid(line) > 0)

export const isDepositRefund = ({ feeNameId }: OrderFee) => feeNameId === 14 || feeNameId === 15
export const isDeposit = (fee: OrderFee) =>
  fee.feeNameId === 12 || fee.feeNameId === 13 || isDepositRefund(fee)

/** What the company earns and gives back: everything but the deposits. */
export const charges = (fees: OrderFee[]) => fees.filter((fee) => !isDeposit(fee))

/** The car is back, or was never handed out. */
export const hasEnded = ({ orderStatus }: Order) =>
  orderStatus >= orderStates.returned || orderStatus === orderStates.cancelled

/** A later period of a plan waits for its day, or for the rental's end. */
export const isDue = ({ instalment }: OrderFee, order: Order, now: string) =>
  !instalment || instalment.number === 1 || instalment.receivableTime <= now || hasEnded(order)

/** A platform settles its fees only when the order is over. */
export const canBeSettled = (fee: OrderFee, { orderStatus }: Order) =>
  fee.feeType === 1 || orderStatus === orderStates.finished || orderStatus === orderStates.cancelled

export const nowAt = ({ data }: Desk) => timeText(data.now())

/** Takes rows out of a collection, which stays the same list. */
export function removeWhere<Row>(rows: Row[], goes: (row: Row) => boolean) {
  for (let place = rows.length - 1; place >= 0; place--) if (goes(rows[place]!)) rows.splice(place, 1)
}
