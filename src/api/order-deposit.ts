import { post, type Id } from './post'

/** The deposits that are still held. */
export interface OrderDepositBalance {
  carDepositAmount: number
  customDepositAmount: number
  illegalDepositAmount: number
  depositList: { depositTypeName: string; currentlyAvailableDepositAmount: number }[]
  /** 30 or 50: the rental deposit may pay for fees and be given back. */
  carDepositStatus: number
  /** 10: money may be moved to the violation deposit. */
  illegalDepositStatus: number
}

/** For both kinds of order. */
export const sOrderDepositQueryActiveAmount = post('/V5/sOrderDeposit/queryActiveAmount')<
  { orderId: Id },
  OrderDepositBalance
>

interface ViolationDeposit {
  orderSource: number
  /** Absent when the order has none. */
  violationDepositFee?: { feeStatus: number; payType?: number | null } | null
}

export const sOrderGetViolationDepositFee = post('/V5/sOrder/getViolationDepositFee')<
  { id: Id },
  ViolationDeposit | null
>
export const czsOrderInfoGetViolationDepositFee = post('/V5/czsOrderInfo/getViolationDepositFee')<
  { id: Id },
  ViolationDeposit | null
>
