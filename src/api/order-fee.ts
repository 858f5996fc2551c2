import type { DictItem } from './dictionaries'
import type { DepositUse, OrderFeePayload, PaymentTerms } from './fee-payload'
import type { LongOrderInfo } from './long-order'
import { post, postForList, postForSummary, type Id } from './post'
import type { ShortOrderInfo } from './short-order'

/** What fees of both kinds of order tell under the same names. Amounts in 元. */
interface Fee {
  id: Id
  orderId: Id
  feeNameId: number
  /** 1 settled here, 2 on the channel's platform. */
  feeType: number
  feeTypeName: string
  /** 10 collected, 20 paid out. */
  costType: number
  costTypeName: string
  feeStatus: number
  feeStatusName: string
  payAmount: number
  /** The step of the order that brought it. */
  createNode: number
  createNodeName: string
  remark?: string | null
}

/** One item of a short-term order's fees: each is settled by itself. */
export interface ShortOrderFee extends Fee {
  /** The total may be changed. */
  canModify?: boolean | null
  itemName: string
  amount: number
  waitPayAmount: number
  /** Settled, but not yet reconciled; and how far that is. */
  waitBillAmount: number
  billStatus: number
  billedAmount: number
  settlementCount: number
  payTypeList: (number | string)[]
  payTypeNameList: string[]
  payTypeName?: string | null
  settlementUserName?: string | null
  settlementTime?: string | null
}

export interface ShortOrderFeeSummary {
  totalAmount?: number
  payAmount?: number
  receivedAmount?: number
  /** By the channel's own account. */
  statementTotalAmount?: number | null
  commissionAmount?: number | null
  depositInfoList?: { depositName: string; amount: number; payTypeName?: string | null }[]
  statementInfoList?: {
    feeStatus: number
    feeStatusName: string
    totalAmount: number
    collectAmount: number
    payAmount: number
  }[]
}

/** A line of a stored fee (`type` 1), a group (`type` 0, with a `childrenList`) or an item of a group. */
export interface FeeDetail {
  id: Id
  type?: number | null
  feeCategory?: number | null
  feeCategoryName?: string | null
  itemName?: string | null
  costType?: number | null
  /** Never negative, but for a group: there payments count against collections. */
  amount?: number | null
  unitPrice?: number | null
  /** What is in force of it, what is open and what is settled; negative for a payment. */
  activeAmount: number
  waitPayAmount: number
  payAmount: number
  showCostTypeSwitch?: boolean | null
  compensateReason?: number | string | null
  createNodeName?: string | null
  remark?: string | null
  settlementRemark?: string | null
  childrenList?: FeeDetail[] | null
}

/** What one step of an order charged, with its items. Its totals are negative when the company pays. */
export interface StoredFee extends Fee {
  feeName: string
  totalAmount: number
  /** What is in force of it. */
  activeTotalAmount: number
  /** What is open of it. */
  receiveAmount: number
  payTypeName?: string | null
  payTime?: string | null
  createTime: string
  settlementRemark?: string | null
  priceTemplateId?: Id | null
  /** The store's `CostTemplateFee` list as it stood then, as JSON text. */
  priceTemplateSnapshot?: string | null
  priceModelId?: Id | null
  /** What the rental deposit has paid of it. */
  depositDeductionAmount?: number | null
  feeDetailList: FeeDetail[]
}

export interface ShortOrderStoredFee extends StoredFee {
  shortOrder: ShortOrderInfo & { canModify?: number | null }
}

export interface LongOrderFee extends StoredFee {
  /** 4 and 41: a violation's fee. */
  feeCategory?: number | null
  /** 1: it may be changed. */
  canModify?: number | null
  refId?: Id | null
  businesId?: Id | null
  /** Other than 1: one period of an instalment plan. */
  paymentWay?: number | string | null
  receivableTime?: string | null
  confirmTime?: string | null
  /** Only when it is about to be confirmed. */
  orderInfo?: LongOrderInfo | null
}

export interface LongOrderViolationFee extends Omit<
  LongOrderFee,
  'activeTotalAmount' | 'receiveAmount' | 'feeDetailList'
> {
  outstandingAmount: number
  ifCanConfirm?: number | null
  feeDetailList: { itemName: string; amount: number }[]
}

export interface LongOrderFeeSummary {
  totalAmount?: number
  receivedAmount?: number
  receivedNotAmount?: number
  payAmount?: number
  payNotAmount?: number
  operateCost?: number | null
  orderProfit?: number | null
  totalDetailList?: { name: string; amount: number; receivedNotAmount: number }[] | null
  orderFeeList?: LongOrderFee[]
  violationFeeList?: LongOrderViolationFee[] | null
}

export interface ShortOrderFeeQuery {
  orderId: Id
  feeType?: number | string | null
  costType?: number | string | null
  feeStatus?: number | string | null
  createNode?: number | string | null
  /** 1: only what can be settled together. */
  confirmFlag?: number
}

export const sOrderOrderFeeDetailList = postForList('/V6/sOrder/orderFeeDetailList')<
  ShortOrderFeeQuery,
  ShortOrderFee[]
>
/** Asked by `id` alone, the same path tells what the order cost before a renewal. */
export const sOrderFeesSoFar = postForSummary('/V6/sOrder/orderFeeDetailList')<
  { id: Id },
  { orderFeeList: StoredFee[] }
>
/** With `mergeFlag`: only what is still open. */
export const sOrderOrderFeeList = postForSummary('/V5/sOrder/orderFeeList')<
  { id: Id; mergeFlag?: 1 },
  { orderFeeList: StoredFee[] }
>
export const sOrderOrderFeeStatistics = postForSummary('/V6/sOrder/orderFeeStatistics')<
  { orderId: Id },
  ShortOrderFeeSummary
>
export const czsOrderInfoOrderFeeList = postForSummary('/V5/czsOrderInfo/orderFeeList')<
  { id: Id; mergeFlag?: 1 },
  LongOrderFeeSummary
>

export interface AddOrderCost {
  id: Id
  orderFeeList: OrderFeePayload[]
  workOrderId?: Id
}

export const sOrderAddOrderCost = post('/V5/sOrder/addOrderCost')<AddOrderCost, null>
export const czsOrderInfoAddOrderCost = post('/V5/czsOrderInfo/addOrderCost')<AddOrderCost, null>

/** A stored fee as it shall be from now on; a new period of an instalment plan has no `id`. */
export interface FeeChange extends OrderFeePayload, DepositUse, PaymentTerms {
  id?: Id
  costType?: number
  feeStatus?: number
  receivableTime?: string | null
}

export const orderFeeDetail = post('/V5/orderFee/detail')<{ id: Id }, ShortOrderStoredFee>
export const orderFeeModify = post('/V5/orderFee/modify')<FeeChange & { id: Id }, null>

/** A long-term fee, or all periods of its instalment plan. */
export const czsOrderFeeSelectById = post('/V5/czsOrderFee/selectById')<
  { id: Id },
  { czsOrderFeeList: LongOrderFee[]; months: number; orderInfo: LongOrderInfo }
>
export const czsOrderFeeModify = post('/V5/czsOrderFee/modify')<
  { id: Id; czsOrderFeeList: FeeChange[] },
  null
>

export const orderFeeGetEnums = post('/V5/orderFee/getEnums')<
  Record<string, never>,
  Record<'orderFeeTypeEnum' | 'costTypeEnum' | 'orderFeeStatusEnum', DictItem[]>
>
export const orderFeeModifyV6 = post('/V6/orderFee/modify')<
  { id: Id; amount: number; payAmount?: number },
  null
>
export const orderFeeCreateRemark = post('/V5/orderFee/createRemark')<{ id: Id; remark?: string }, null>
export const orderFeeDelete = post('/V6/orderFee/delete')<{ id: Id }, null>
export const orderFeeRemarkLogList = postForList('/V5/orderFee/remarkLogList')<
  { id: Id; orderId?: Id },
  { id: Id; operateLog: string; createUserName: string; createTime: string }[]
>

/** What the customer of a short-term order has paid, by name, and how much of it was refunded. `id` is the order. */
export const orderFeeSelectGroupFee = postForList('/V6/orderFee/selectGroupFee')<
  { id: Id },
  { itemName: string; payAmount: number; refundAmount: number }[]
>

export interface PreviewedPeriod {
  id: Id
  payableNumName: string
  payableTimeStr: string
  payableAmount: number
}

/** The periods that the server would plan. `rentDays` is the lease's length as text. */
export const czsOrderInfoPayablePreview = postForList('/V5/czsOrderInfo/payablePreview')<
  Omit<PaymentTerms, 'paymentScheme'> & { rentDays?: string; contractAmount?: number },
  PreviewedPeriod[]
>

export interface BillPlanPeriod {
  id: Id
  receivableNum: number
  /** 10 open, 15 paid in part, 20 paid, 90 not to be paid. */
  receivableStatus: number
  receivableStatusName: string
  receivableTime: string
  receivableAmount: number
  receivedAmount: number
  receivedTime?: string | null
  orderRemark?: string | null
}

export const czsOrderInfoBillPlanList = postForList('/V5/czsOrderInfo/billPlanList')<
  { orderId: Id },
  { name: string; list: BillPlanPeriod[] }[]
>

/** The fees that a store charges, by which the fee forms are built. */
export interface CostTemplateFee {
  /** The kind of fee: 1 added service, 2 discount, 3 other, 4 extra, 5 refund, 6 deposit, 7 cancellation. */
  feeType: number
  feeName: string
  isSystem?: boolean | null
  feeAmount?: number | null
  /** 1: for each day or month; 0: once. */
  feeUnit?: number | null
  /** 0 collected, 1 paid out, 2 either. */
  payType?: number | null
}

/** `templateSort` 1 for short-term, 2 for long-term orders. */
export const tenantCostTemplateSelectBySiteId = post('/V5/tenantCostTemplate/selectBySiteId')<
  { siteId: Id; templateSort: 1 | 2 },
  { id: Id; tenantPriceFeeList?: CostTemplateFee[] | null } | null
>
