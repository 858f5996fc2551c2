import type { DictItem } from './dictionaries'
import type { LongOrderInfo } from './long-order'
import { post, type Id } from './post'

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
  /** The total may be changed. */
  canModify?: boolean | null
}

export interface ShortOrderFee extends Fee {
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
  settlementUserName?: string | null
  settlementTime?: string | null
}

export interface ShortOrderFeeSummary {
  totalAmount: number
  payAmount: number
  receivedAmount: number
  /** By the channel's own account. */
  statementTotalAmount?: number | null
  commissionAmount?: number | null
  depositInfoList: { depositName: string; amount: number; payTypeName?: string | null }[]
  statementInfoList: {
    feeStatus: number
    feeStatusName: string
    totalAmount: number
    collectAmount: number
    payAmount: number
  }[]
}

/** A line of a long-term fee; one of `type` 0 heads a group. */
export interface LongOrderFeeDetail {
  id: Id
  type?: number | null
  feeCategoryName?: string | null
  itemName?: string | null
  activeAmount: number
  waitPayAmount: number
  payAmount: number
  createNodeName?: string | null
  remark?: string | null
  settlementRemark?: string | null
  childrenList?: LongOrderFeeDetail[] | null
}

export interface LongOrderFee extends Fee {
  feeName: string
  feeCategory: number
  totalAmount: number
  /** What is in force of it. */
  activeTotalAmount: number
  payTypeName?: string | null
  payTime?: string | null
  createTime: string
  refId?: Id | null
  businesId?: Id | null
  paymentWay?: string | null
  settlementRemark?: string | null
  feeDetailList: LongOrderFeeDetail[]
}

export interface LongOrderViolationFee extends Omit<LongOrderFee, 'activeTotalAmount' | 'feeDetailList'> {
  outstandingAmount: number
  ifCanConfirm?: number | null
  feeDetailList: { itemName: string; amount: number }[]
}

export interface LongOrderFeeSummary {
  totalAmount: number
  receivedAmount: number
  receivedNotAmount: number
  payAmount: number
  payNotAmount: number
  operateCost?: number | null
  orderProfit?: number | null
  totalDetailList?: { name: string; amount: number; receivedNotAmount: number }[] | null
  orderFeeList: LongOrderFee[]
  violationFeeList?: LongOrderViolationFee[] | null
}

export const sOrderOrderFeeDetailList = post('/V6/sOrder/orderFeeDetailList')<
  {
    orderId: Id
    feeType?: number | null
    costType?: number | null
    feeStatus?: number | null
    createNode?: number | null
    /** 1: only what can be settled together. */
    confirmFlag?: number
  },
  ShortOrderFee[] | null
>
/** Asked by `id` alone, the same path tells what the order cost before a renewal. */
export const sOrderFeesSoFar = post('/V6/sOrder/orderFeeDetailList')<
  { id: Id },
  { orderFeeList: LongOrderFee[] }
>
export const sOrderOrderFeeStatistics = post('/V6/sOrder/orderFeeStatistics')<
  { orderId: Id },
  ShortOrderFeeSummary
>
export const czsOrderInfoOrderFeeList = post('/V5/czsOrderInfo/orderFeeList')<
  { id: Id; mergeFlag?: 1 },
  LongOrderFeeSummary
>

/** The instalments of a long-term fee. */
export const czsOrderFeeSelectById = post('/V5/czsOrderFee/selectById')<
  { id: Id },
  { czsOrderFeeList: LongOrderFee[]; months: number; orderInfo: LongOrderInfo }
>
export const czsOrderFeeModify = post('/V5/czsOrderFee/modify')<{ id: Id; czsOrderFeeList: object[] }, null>

export const orderFeeGetEnums = post('/V5/orderFee/getEnums')<
  Record<string, never>,
  Record<'orderFeeTypeEnum' | 'costTypeEnum' | 'orderFeeStatusEnum', DictItem[]>
>
export const orderFeeModifyV6 = post('/V6/orderFee/modify')<
  { id: Id; amount: number; payAmount?: number },
  null
>
export const orderFeeCreateRemark = post('/V5/orderFee/createRemark')<{ id: Id; remark: string }, null>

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
  ViolationDeposit
>
export const czsOrderInfoGetViolationDepositFee = post('/V5/czsOrderInfo/getViolationDepositFee')<
  { id: Id },
  ViolationDeposit
>
