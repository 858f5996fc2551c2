import { post, type Id, type PagedResult, type PageQuery } from './post'
import type { ServiceRecord } from './service-record'

export interface ViolationRecord extends ServiceRecord {
  violantionCode?: string | null
  /** 0 not handled, 1 handled, 3 closed. */
  eventStatus: number
  eventStatusStr?: string | null
  eventTime?: string | null
  eventCityName?: string | null
  eventAddress?: string | null
  eventContent?: string | null
  /** Penalty points. */
  eventScore?: number | null
  /** The fine. */
  eventAmount?: number | null
  /** Who handles it: 1 the company, 2 the customer, 3 a staff member. */
  handleType?: number | null
  handleTypeName?: string | null
  /** What the company charges for handling it, without the fine. */
  handleAmount?: number | null
  staffId?: Id | null
  staffName?: string | null
  violationFeeState?: number | null
  violationFeeStateName?: string | null
  /** 1: the lessee has been reminded to pay. */
  urgePayStatus?: number | null
  urgePayStatusName?: string | null
  orderCode?: string | null
  violationLabelList?: string[] | null
  /** The labels' values, joined by ",". */
  violationLabelIds?: string | null
}

export interface ViolationQuery extends PageQuery {
  orderId?: Id
  /** 2 short-term, 3 long-term. */
  orderType?: Id
  violationTimeType?: number
}

export const violationGetList = post('/V5/violation/getList')<ViolationQuery, PagedResult<ViolationRecord>>
