import { post, type Id, type PagedResult, type PageQuery } from './post'
import type { WorkshopVisit } from './service-record'

export interface RepairOrder extends WorkshopVisit {
  repairNo?: string | null
  /** 0 pending, 1 in progress, 2 done, 7 closed. */
  status: number
  statusStr?: string | null
  /** When the car entered the workshop, and left it. */
  arrivalTime?: string | null
  leaveTime?: string | null
  /** The same two, as an order's list of repairs may name them. */
  entranceDate?: string | null
  exportDate?: string | null
  repairShop?: string | null
  repairAmount?: number | null
}

export interface RepairQuery extends PageQuery {
  orderId?: Id
  /** 2 short-term, 3 long-term. */
  orderType?: Id
  violationTimeType?: number
}

export const repairPageList = post('/V5/repair/pageList')<RepairQuery, PagedResult<RepairOrder>>
