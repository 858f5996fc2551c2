import type { Id } from './post'

/** One item of a fee as it is sent. Amounts in 元; `id` only when the item is stored already. */
export interface FeeItemPayload {
  id?: Id | null
  itemName: string
  amount?: number | string | null
  /** 10 collected, 20 paid out. */
  costType: number
  /** Only on refunds of a short-term order: 12 for what was settled, else the template's category. */
  feeCategory?: number | null
}

/** A line (`type` 1: an item by itself) or a group of items (it has a `childrenList`). */
export interface FeeEntryPayload extends Partial<FeeItemPayload> {
  type?: number | null
  feeNameId?: number | null
  unitPrice?: number | null
  remark?: string | null
  compensateReason?: number | string | null
  childrenList?: FeeItemPayload[] | null
}

/** `orderFee` of the order forms, and one entry of `orderFeeList`. */
export interface OrderFeePayload {
  /** 1 settled here, 2 on the channel's platform. */
  feeType: number
  feeNameId?: number | null
  priceTemplateId?: Id | null
  priceModelId?: Id | null
  remark?: string | null
  feeDetailList: FeeEntryPayload[]
}

/** The deposits of a new order: they stand beside `orderFee`, not in it. */
export interface DepositPayload {
  carDeposit?: number | string | null
  illegalDeposit?: number | string | null
  otherDepositList?: FeeItemPayload[] | null
  carDepositRemark?: string | null
}

/** At a return: whether the rental deposit pays the fees, and whether its rest becomes the violation deposit. */
export interface DepositUse {
  depositDeductFlag?: number
  depositDeductAmount?: number
  changeDepositFlag?: number
  changeDepositAmount?: number
  backDepositRemark?: string
}

/** How a long-term rent is paid. */
export interface PaymentTerms {
  /** 1 at once, 2 in instalments. */
  paymentScheme?: number | string
  /** 2 monthly, 3 quarterly, 4 half-yearly, 5 yearly. */
  paymentMethod?: number | string
  /** A day, with or without a time. */
  lnstalmentFirstDate?: string
}
