import { post, postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** Where a document's money goes: a copy of one of the payee's accounts. */
export interface CostAccount {
  collectBackId?: Id | null
  /** 1 a bank account, the only way that has a bank's name. */
  collectInExpWay?: Id | null
  collectInExpWayName?: string | null
  collectCard?: string | null
  collectBackName?: string | null
}

/** 1: the user may do this with the document now. */
type CostFlags = Partial<
  Record<'ifAgain' | 'ifEdit' | 'ifNullify' | 'ifRevoke' | 'ifPay' | 'ifCheck', number | null>
>

/** Money that the company pays out for its operations. A "…Name" is the server's text for a code. */
export interface CostDocument extends CostAccount, CostFlags {
  id: Id
  code: string
  /** 1 reimbursement form, 2 payment form. */
  costType: number
  costTypeName?: string | null
  /** Linked to 1 a work order, 2 a rental order, 3 nothing. */
  refCostType: number
  refCostTypeName?: string | null
  /** 1 delivery, 2 collection, 3 change of car. */
  workType?: number | null
  workTypeName?: string | null
  workId?: Id | null
  workCode?: string | null
  /** The rental order, also that of a linked work order: 1 short-term, 2 long-term. */
  businessType?: number | null
  businessTypeName?: string | null
  businessId?: Id | null
  businessCode?: string | null
  memberName?: string | null
  memberPhone?: string | null
  /** The car of the linked work order. */
  carId?: Id | null
  licenseNo?: string | null
  carModel?: string | null
  /** Where the cost arose. */
  feeOrgId?: Id | null
  feeOrgName?: string | null
  amount: number
  feeList?: CostFeeLine[] | null
  remark?: string | null
  labelList?: string[] | null
  /** Paid to 1 a staff member, 2 a peer company, 3 a supplier. */
  collectType?: number | null
  collectTypeName?: string | null
  collectId?: Id | null
  collectStaffName?: string | null
  collectStaffPhone?: string | null
  collectStaffOrgName?: string | null
  collectIndustryName?: string | null
  collectSupplierName?: string | null
  applyStaffId?: Id | null
  applyStaffName?: string | null
  applyStaffPhone?: string | null
  applyStaffOrgName?: string | null
  applyTime?: string | null
  createTime?: string | null
  /** 1 needs no approval, 2 waiting, 3 under way, 4 approved, 5 withdrawn, 6 rejected, 7 void. */
  checkStatus: number
  checkStatusName?: string | null
  /** 1: it goes through the approvers of `checkFlowList`. */
  ifOpenCheck?: number | null
  checkFlowList?: CostCheckFlowStep[] | null
  /** 0 not paid, 1 paid, 9 nothing to pay. */
  payStatus: number
  payStatusName?: string | null
  payTime?: string | null
  payWay?: Id | null
  payAccountId?: Id | null
  /** The finance department's remittance vouchers. */
  payFileIdList?: string[] | null
  /** The documents that were paid in one batch, this one included. */
  batchPayRefList?: { code: string }[] | null
  batchPayAllAmount?: number | null
}

export interface CostFeeLine {
  amount?: number | null
  /** A value of the dictionary "cost_fee_item". */
  item?: Id | null
  itemName?: string | null
  occurTime?: string | null
  carId?: Id | null
  licenseNo?: string | null
  carModel?: string | null
  /** The vouchers. */
  fileIdList?: string[] | null
}

export interface CostCheckFlowStep {
  post?: Id | null
  postName?: string | null
  staffId?: Id | null
  staffName?: string | null
  /** In the codes of `checkStatus`. */
  status?: number | null
  statusName?: string | null
  updateTime?: string | null
  reason?: string | null
}

/** A document as its form holds and sends it. A field that the user has emptied travels as an empty text. */
export interface CostForm extends Omit<
  Partial<CostDocument>,
  'refCostType' | 'workType' | 'businessType' | 'collectType' | 'feeList' | 'amount'
> {
  refCostType?: Id
  collectType?: Id | null
  workType?: Id | null
  businessType?: Id | null
  feeList: CostFormLine[]
  amount: number
  feeAmount?: number
  /** `feeOrgId` once more. */
  feeSiteId?: Id | null
  /** The applicant. */
  loginUserId?: Id | null
  /** Texts that the form shows. */
  workInfo?: string
  memberInfo?: string
  payeeInfo?: string
  /** 1: a new document, made from one that was rejected or withdrawn. */
  ifReApply?: number
}

export type CostFormLine = Omit<CostFeeLine, 'amount'> & { amount?: number | '' | null }

export interface CostCheckFlow {
  flowList?: Pick<CostCheckFlowStep, 'post' | 'postName'>[] | null
  /** 1: the company has approval switched on. */
  ifOpen?: number | null
}

export interface CostListQuery extends PageQuery {
  checkStatus?: number
  /** The chips, in the order in which they were chosen. */
  labelList?: number[]
  /** Part of the applicant's or payee's name, or of the document's, work order's or order's number. */
  mixCode?: string
  costType?: Id
  refCostType?: Id
  workType?: Id
  businessType?: Id
  checkStaffId?: Id
  payStatus?: Id
  feeOrgId?: Id
  feeItem?: Id
  applyStaffId?: Id
  applyTimeStart?: string
  applyTimeEnd?: string
  payTimeStart?: string
  payTimeEnd?: string
  businessId?: Id
  workCode?: string
}

type Numbers<Field extends string> = Partial<Record<Field, number | null>>

export type CostSums = Numbers<'waitPayAmount' | 'checkAmount' | 'payAmount'>

export type CostLabelCounts = Numbers<
  | 'waitMeProcessingCount'
  | 'waitPayCount'
  | 'meApplyCount'
  | 'meProcessingCount'
  | 'notPayFileCount'
  | 'payFileCount'
  | 'batchPayCount'
>

export type CostStatusCounts = { checkStatus: number; num?: number | null }[]

export const costList = postForPage('/V5/cost/list')<CostListQuery, PagedResult<CostDocument>>
export const costListCount = post('/V5/cost/listCount')<CostListQuery, CostSums>
export const costStatusCount = post('/V5/cost/statusCount')<CostListQuery, CostStatusCounts>
export const costCount = post('/V5/cost/count')<CostListQuery, CostLabelCounts>

/** What was spent on one rental order, and how much of it is paid. */
export const costAmountCountByBusiness = post('/V5/cost/amountCountByBusiness')<
  { businessId: Id; businessType: Id },
  { feeAmount?: number | null; payAmount?: number | null }
>

export const costDetail = post('/V5/cost/detail')<{ id: Id }, CostDocument>
/** The document without its decisions and its payment, to be applied for again. */
export const costDetailForRenew = post('/V5/cost/detailForRenew')<{ id: Id }, CostDocument>
/** Without an id it makes a new document. */
export const costEdit = post('/V5/cost/edit')<CostForm, null>
export const costRevoke = post('/V5/cost/revoke')<{ id: Id }, null>
export const costNullify = post('/V5/cost/nullify')<{ id: Id }, null>

export const costCheckFlowList = post('/V5/costCheckFlow/list')<{ type: 1 }, CostCheckFlow>
/** The approvers that the user chose last time. */
export const costCheckHistory = post('/V5/cost/checkHistory')<void, CostCheckFlowStep[] | null>
/** 4 agrees, 6 rejects. */
export const costCheck = post('/V5/cost/check')<{ costId: Id; status: 4 | 6; reason?: string }, null>

export const costPay = post('/V5/cost/pay')<
  { id: Id; payTime: string; payWay: Id; payAccountId?: Id; payFileIdList: string[] },
  null
>
export const costUpdatePayFile = post('/V5/cost/updatePayFile')<{ id: Id; payFileIdList: string[] }, null>

/** A car that an order has had: one to which a cost may belong. */
export interface UsedCar {
  carId?: Id | null
  licenseNo?: string | null
  modelId?: Id | null
  modelName?: string | null
}

export const shortOrderCarUseRecords = postForList('/V5/sOrder/getCarUseRecordByOrderId')<
  { id: Id },
  UsedCar[]
>
export const longOrderCarUseRecords = postForList('/V5/czsOrderInfo/getCarUseRecordByOrderId')<
  { id: Id },
  UsedCar[]
>
