import { post, type Id, type PagedResult, type PageQuery } from './post'
import type { WorkshopVisit } from './service-record'

export interface MaintenanceOrder extends WorkshopVisit {
  maintenanceNo?: string | null
  /** 0 pending, 1 in progress, 2 done, 7 closed. */
  status: number
  statusStr?: string | null
  /** When the car entered the workshop, and left it. */
  entranceDate?: string | null
  exportDate?: string | null
  maintenanceShop?: string | null
  totalAmount?: number | null
}

export interface MaintenanceQuery extends PageQuery {
  orderId?: Id
  violationTimeType?: number
}

export const carMaintenanceGetList = post('/V5/carMaintenance/getList')<
  MaintenanceQuery,
  PagedResult<MaintenanceOrder>
>
