import { post, type Id, type PagedResult, type PageQuery } from './post'

/** Money that the company pays out for its operations. */
export interface CostDocument {
  id: Id
  code: string
  /** 1 reimbursement form, 2 payment form. */
  costType: number
  costTypeName?: string | null
  /** Linked to 1 a work order, 2 a rental order, 3 nothing. */
  refCostType: number
  refCostTypeName?: string | null
  workId?: Id | null
  workCode?: string | null
  /** The rental order, also that of a linked work order: 1 short-term, 2 long-term. */
  businessType?: number | null
  businessTypeName?: string | null
  businessId?: Id | null
  businessCode?: string | null
  /** Where the cost arose. */
  feeOrgId?: Id | null
  feeOrgName?: string | null
  amount: number
  feeList?: CostFeeLine[] | null
  remark?: string | null
  applyStaffId?: Id | null
  applyStaffName?: string | null
  applyTime?: string | null
  /** 1 needs no approval, 2 waiting, 3 under way, 4 approved, 5 withdrawn, 6 rejected, 7 void. */
  checkStatus: number
  checkStatusName?: string | null
  checkFlowList?: CostCheckFlowStep[] | null
  /** 0 not paid, 1 paid, 9 nothing to pay. */
  payStatus: number
  payStatusName?: string | null
  payTime?: string | null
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

export interface CostListQuery extends PageQuery {
  businessId?: Id
  businessType?: Id
  workCode?: string
}

export const costList = post('/V5/cost/list')<CostListQuery, PagedResult<CostDocument>>

/** What was spent on one rental order, and how much of it is paid. */
export const costAmountCountByBusiness = post('/V5/cost/amountCountByBusiness')<
  { businessId: Id; businessType: Id },
  { feeAmount?: number | null; payAmount?: number | null }
>
