/*
 * Shows payment bills and plays the customer who pays them. Bills come from currentBills, and
 * `view` shapes them for the answers. `polls` on the bill is the state shared between calls:
 * showing a single bill sets it to 0, each getPayResult on a waiting bill adds one, and the third
 * calls payBill. Listing bills leaves the count alone.
 */
import type * as api from '../../src/api/payment-bill'
import { fits, paged } from '../core/paging'
import { findRecord, recordOf, sameId } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import { billStatuses, paymentWays } from '../data/names'
import { cancelBill, currentBills, payBill, type PaymentBill } from '../fees/bills'
import { sum } from '../fees/money'

/** Nobody scans a demo's code: the customer pays when it has been shown for so many polls. */
const pollsUntilPaid = 3

/**
 * Keyed by payStatus, so each status a bill can have needs an entry here.
 */
const results = {
  0: { resultCode: 100, msg: '等待支付' },
  1: { resultCode: 200, msg: '支付成功' },
  9: { resultCode: 300, msg: '账单已取消' },
}

function view(bill: PaymentBill, { data }: Server): api.ThirdPaymentBill {
  const { id, billCode, payStatus, feeList, totalAmount, payment } = bill
  const { createUserName, createTime, expireTime, finishTime } = bill
  // Fields are picked by name, which keeps `polls` out of the answer. The outer code swaps the
  // first two characters of billCode for 4200, so "AB123" becomes "4200123". There is a code to
  // scan only while payStatus is 0.
  return {
    ...{ id, billCode, payStatus, feeList, totalAmount, createUserName, createTime, expireTime, finishTime },
    outBillCode: `4200${billCode.slice(2)}`,
    payStatusName: billStatuses[payStatus]!,
    scanQrCode: payStatus === 0 ? `https://pay.example/bill/${billCode}` : undefined,
    customerName: payment.customerName,
    remark: payment.remark,
    costTypeName: '收款',
    payType: payment.way,
    payTypeName: paymentWays[payment.way],
    settlementBodyName: findRecord(data.paymentAccounts, payment.accountId)?.bank,
  }
}

/**
 * Takes an undefined bill so that callers can pass in the result of a search directly. The count
 * of polls starts again each time the bill is shown.
 */
function show(bill: PaymentBill | undefined, server: Server) {
  if (!bill) throw refuse('账单不存在')
  bill.polls = 0
  return view(bill, server)
}

/**
 * The refId alone does not settle which bills are meant; bizType must match as well.
 */
const billsOf = (
  { refId, bizType }: Parameters<typeof api.thirdPaymentBillQueryByRefIdAndType>[0],
  server: Server,
) => currentBills(server).filter((bill) => sameId(bill.refId, refId) && sameId(bill.bizType, bizType))

export default {
  '/V5/thirdPaymentBill/queryByRefIdAndType': (query, server) => {
    const bills = billsOf(query, server)
    // Totals are taken before the status filter and paging: with 100 unpaid and 50 paid they stay
    // 100 and 50 even if only paid bills are listed.
    const total = (status: number) => sum(bills, (bill) => (bill.payStatus === status ? bill.totalAmount : 0))
    const listed = bills.filter((bill) => fits(bill, 'payStatus', query.payStatus))
    return {
      ...paged(
        listed.map((bill) => view(bill, server)),
        query,
      ),
      unpayTotalAmount: total(0),
      payedTotalAmount: total(1),
    }
  },
  '/V5/thirdPaymentBill/detail': ({ id }, server) => show(findRecord(currentBills(server), id), server),
  '/V5/thirdPaymentBill/queryScanCode': (query, server) =>
    show(
      billsOf(query, server).find((bill) => findRecord(bill.feeList, query.feeId)),
      server,
    ),
  '/V5/thirdPaymentBill/cancelPay': ({ id }, server) => {
    cancelBill(recordOf(currentBills(server), id))
    return null
  },
  '/pay/getPayResult': ({ orderSerialNo }, server) => {
    const bill = currentBills(server).find(({ billCode }) => billCode === orderSerialNo)
    if (!bill) throw refuse('账单不存在')
    // The count rises only while the bill waits, as the second test is skipped otherwise. The
    // first and second poll leave it unpaid; the third reaches pollsUntilPaid.
    if (bill.payStatus === 0 && ++bill.polls >= pollsUntilPaid) payBill(bill, server)
    // The status is read after payBill, so the poll that pays can already report it.
    return results[bill.payStatus]
  },
} satisfies Answers<typeof api>
