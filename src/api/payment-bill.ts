import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** A bill of the aggregated payment service, which the customer pays by scanning its QR code. */
export interface ThirdPaymentBill {
  id: Id
  billCode: string
  /** Its number at the payment service. */
  outBillCode?: string | null
  /** 0 unpaid, 1 paid, 9 cancelled. */
  payStatus: number
  payStatusName: string
  /** The text of the QR code. */
  scanQrCode?: string | null
  expireTime?: string | null
  feeList?: { id: Id; feeName: string; feeActiveAmount?: number | null }[] | null
  totalAmount: number
  customerName?: string | null
  remark?: string | null
  createUserName?: string | null
  createTime: string
  costTypeName?: string | null
  payType?: number | null
  payTypeName?: string | null
  settlementBodyName?: string | null
  finishTime?: string | null
}

/** Whose bills: a short-term (`bizType` 1) or long-term (2) order's, or an asset record's (3). */
interface BillOwner {
  refId?: Id
  bizType?: number | string
}

export interface BillList extends PagedResult<ThirdPaymentBill> {
  payedTotalAmount?: number | null
  unpayTotalAmount?: number | null
}

export const thirdPaymentBillQueryByRefIdAndType = postForPage('/V5/thirdPaymentBill/queryByRefIdAndType')<
  BillOwner & PageQuery & { payStatus?: number | string | null },
  BillList
>
export const thirdPaymentBillDetail = post('/V5/thirdPaymentBill/detail')<{ id: Id }, ThirdPaymentBill>
/** The bill that a fee waits for. */
export const thirdPaymentBillQueryScanCode = post('/V5/thirdPaymentBill/queryScanCode')<
  BillOwner & { feeId: Id },
  ThirdPaymentBill
>
export const thirdPaymentBillCancelPay = post('/V5/thirdPaymentBill/cancelPay')<{ id: Id }, null>

/** `resultCode` 200: paid; 300: failed, and the bill is cancelled; any other: not decided yet. */
export const getPayResult = post('/pay/getPayResult')<
  { orderSerialNo: string },
  { resultCode: number; msg: string }
>
