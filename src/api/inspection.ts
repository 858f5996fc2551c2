import { post, type Id, type PagedResult, type PageQuery } from './post'
import type { WorkshopVisit } from './service-record'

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
  inspectionAmount?: number | null
}

export interface InspectionQuery extends PageQuery {
  businessOrderId?: Id
}

export const inspectionGetList = post('/V5/inspection/getList')<InspectionQuery, PagedResult<InspectionOrder>>
