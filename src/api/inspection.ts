import { post, postForPage, type Id, type PagedResult } from './post'
import type { VisitQuery, WorkshopVisit } from './service-record'

export interface InspectionFee {
  name?: string | null
  amount?: number | '' | null
  remark?: string | null
}

/** A car's annual inspection. */
export interface InspectionOrder extends WorkshopVisit {
  inspectionNo?: string | null
  /** 0 pending, 2 in progress, 1 done, 3 closed. */
  inspectionStatus: number
  inspectionStatusName?: string | null
  /** When the car entered the station, and left it. */
  inspectionTime?: string | null
  expectInspectionTime?: string | null
  /** The station. */
  locationId?: Id | null
  location?: string | null
  businessOrderId?: Id | null
  /** The date of the next inspection. */
  planTime?: string | null
  /** How the record came about; with 30 it has no fees to show. */
  produceWay?: number | null
  feeList?: InspectionFee[] | null
  inspectionAmount?: number | null
}

export interface InspectionQuery extends VisitQuery {
  inspectionStatus?: number
  planTimeStart?: string
  planTimeEnd?: string
  locationId?: Id
  businessOrderId?: Id
}

export const inspectionGetList = postForPage('/V5/inspection/getList')<
  InspectionQuery,
  PagedResult<InspectionOrder>
>
export const inspectionDetail = post('/V5/inspection/detail')<{ id: Id }, InspectionOrder>
export const inspectionSave = post('/V5/inspection/save')<Partial<InspectionOrder>, null>
export const inspectionStart = post('/V5/inspection/start')<Partial<InspectionOrder>, null>
export const inspectionEnd = post('/V5/inspection/end')<Partial<InspectionOrder>, null>
export const inspectionClose = post('/V5/inspection/close')<{ id: Id }, null>

/** The date that the company's warning settings propose; it counts only when `ifOpenWarningConfig` is 1. */
export const inspectionGetPlanTime = post('/V5/inspection/getPlanTime')<
  { expectInspectionTime: string },
  { ifOpenWarningConfig?: number | null; planTime?: string | null }
>
