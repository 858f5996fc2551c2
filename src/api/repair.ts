import { post, postForPage, type Id, type PagedResult } from './post'
import type { VisitQuery, WorkshopOrder } from './service-record'

export interface RepairOrder extends WorkshopOrder {
  repairNo?: string | null
  /** In a list row: its projects, joined by ",". */
  repairItemNames?: string | null
  /** When the car entered the workshop, and left it. */
  arrivalTime?: string | null
  leaveTime?: string | null
  /** The same two, as an order's list of repairs may name them. */
  entranceDate?: string | null
  exportDate?: string | null
  repairShopId?: Id | null
  repairShop?: string | null
  repairAmount?: number | null
}

export interface RepairQuery extends VisitQuery {
  statusList?: number[]
  /** The stay reaches into this period. */
  timeStart?: string
  timeEnd?: string
  repairShopId?: Id
  orderId?: Id
  /** 2 short-term, 3 long-term. */
  orderType?: Id
  violationTimeType?: number
}

export const repairPageList = postForPage('/V5/repair/pageList')<RepairQuery, PagedResult<RepairOrder>>
export const repairDetail = post('/V5/repair/detail')<{ id: Id }, RepairOrder>
export const repairCreate = post('/V5/repair/create')<Partial<RepairOrder>, null>
export const repairUpdate = post('/V5/repair/update')<Partial<RepairOrder>, null>
export const repairClose = post('/V5/repair/close')<{ id: Id }, null>
