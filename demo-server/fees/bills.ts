import type { ThirdPaymentBill } from '../../src/api/payment-bill'
import type { Id } from '../../src/api/post'
import { hour, timeText } from '../core/clock'
import { findRecord } from '../core/records'
import { refuse, type Server } from '../core/types'
import { orderOf } from '../orders/find'
import { feeName } from '../views/fee'
import { net, nowAt, ways, type Payment } from './books'
import { awaitBill, findFee, releaseBill, settle, type Settling } from './settling'

/** What a QR bill asks for, and what becomes of its fees. */
export interface BillTerms {
  /** 1 a short-term, 2 a long-term order, 3 an asset record. */
  bizType: 1 | 2 | 3
  refId: Id
  /** Under the ids by which their cards ask for the bill. */
  feeList: NonNullable<ThirdPaymentBill['feeList']>
  totalAmount: number
  payment: Payment
  onPaid(payment: Payment): unknown
  onCancelled(): unknown
}

export interface PaymentBill extends BillTerms {
  id: number
  billCode: string
  payStatus: 0 | 1 | 9
  createUserName: string
  createTime: string
  expireTime: string
  finishTime?: string
  /** How often its result was asked for since its page was opened. */
  polls: number
}

/** Gives the new bill's id. */
export function openBill(terms: BillTerms, server: Server) {
  const { data, user } = server
  if (!data.enterprise.ruzozirEnabled) throw refuse('企业未开通聚合支付')
  if (!terms.payment.accountId) throw refuse('请选择结算主体')
  const id = 7_300_001 + data.paymentBills.length
  const createTime = nowAt(server)
  data.paymentBills.unshift({
    ...terms,
    id,
    billCode: `ZD${createTime.slice(0, 10).replace(/-/g, '')}${id}`,
    payStatus: 0,
    createUserName: user.realname,
    createTime,
    expireTime: timeText(data.now() + 2 * hour),
    polls: 0,
  })
  return id
}

export function payBill(bill: PaymentBill, server: Server) {
  const time = nowAt(server)
  bill.onPaid({ ...bill.payment, time })
  Object.assign(bill, { payStatus: 1, finishTime: time })
}

export function cancelBill(bill: PaymentBill) {
  if (bill.payStatus !== 0) throw refuse(bill.payStatus === 1 ? '账单已支付，不能取消' : '账单已取消')
  bill.onCancelled()
  bill.payStatus = 9
}

/** All bills, newest first; those whose time has run out are cancelled. */
export function currentBills(server: Server) {
  const { paymentBills } = server.data
  for (const bill of paymentBills)
    if (bill.payStatus === 0 && bill.expireTime < nowAt(server)) cancelBill(bill)
  return paymentBills
}

/** A short-term order's cards are its lines, a long-term order's its whole fees. */
function billedFees({ parts }: Settling, kind: 1 | 2, { data }: Server): BillTerms['feeList'] {
  const amountOf = ({ id }: { id: Id }) => findRecord(parts, id)?.amount ?? 0
  const found = parts.map(({ id }) => findFee(id, data))
  const cards =
    kind === 1
      ? found.map(({ lines }) => ({ id: lines[0]!.id, name: lines[0]!.itemName, lines }))
      : [...new Set(found.map(({ fee }) => fee))].map((fee) => ({ ...fee, name: feeName(fee) }))
  return cards.map(({ id, name, lines }) => ({ id, feeName: name, feeActiveAmount: net(lines, amountOf) }))
}

/** Settles an order's fees at once, or gives the id of the bill that they wait for. */
export function settleOrBill(settling: Settling, server: Server) {
  if (settling.payment.way !== ways.qrCode) return settle(settling, server)
  const { kind, id: refId } = orderOf(settling.orderId, server.data)
  const id = openBill(
    {
      bizType: kind,
      refId,
      feeList: billedFees(settling, kind, server),
      totalAmount: settling.total,
      payment: settling.payment,
      onPaid: (payment) => settle({ ...settling, payment }, server),
      onCancelled: () => releaseBill(id, server.data),
    },
    server,
  )
  awaitBill(settling, id, server.data)
  return id
}
