import type { LongOrderFee, ShortOrderFee, ShortOrderStoredFee } from './order-fee'
import { post, type Id } from './post'
import type { ShortOrderInfo } from './short-order'

/** The fees that are about to be settled together. */
export interface FeeConfirmPreview<Fee> {
  /** What is open of them; negative when the company pays. */
  receiveAmount: number
  /** 10 a collection, else a payment. */
  costType: number
  /** A way that the server has fixed in advance. */
  payType?: number | null
  orderFeeList: Fee[]
}

export interface FeeConfirmForm {
  idList: Id[]
  orderId?: Id
  actualAmount?: number
  costType?: number
  /** "-1": by QR code. */
  paymentWay: string
  account?: Id
  paymentTime?: string
  customerName?: string
  customerAccount?: string
  settlementRemark?: string
  fileIdList?: string[]
}

type Fees = { idList: Id[] }
/** The bill, when the way is the QR code. */
type BillId = Id | null

// Whole fees of a short-term order.
export const orderFeeCheckManyToConfirm = post('/V5/orderFee/checkManyToConfirm')<Fees, null>
export const orderFeeToConfirm = post('/V5/orderFee/toConfirm')<Fees, FeeConfirmPreview<ShortOrderStoredFee>>
export const orderFeeConfirm = post('/V5/orderFee/confirm')<FeeConfirmForm, BillId>

// Single items of a short-term order, each for any part of what is open.
export const orderFeeToConfirmV6 = post('/V6/orderFee/toConfirm')<
  Fees,
  FeeConfirmPreview<ShortOrderFee> & { orderId: Id; shortOrder: ShortOrderInfo }
>
export const orderFeeConfirmFee = post('/V6/orderFee/confirmFee')<
  FeeConfirmForm & { orderFeeList: { id: Id; settlementAmount: number | string }[] },
  BillId
>
/** Takes back the settlements that are not reconciled yet. */
export const shortOrderBillRejectBill = post('/V5/shortOrderBill/rejectBill')<Fees & { operateType: 1 }, null>

// Whole fees of a long-term order.
export const czsOrderFeeCheckManyToConfirm = post('/V5/czsOrderFee/checkManyToConfirm')<Fees, null>
export const czsOrderFeeToConfirm = post('/V5/czsOrderFee/toConfirm')<Fees, FeeConfirmPreview<LongOrderFee>>
export const czsOrderFeeConfirm = post('/V5/czsOrderFee/confirm')<FeeConfirmForm, BillId>
