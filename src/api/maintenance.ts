import { post, postForPage, type Id, type PagedResult } from './post'
import type { VisitQuery, WorkshopOrder } from './service-record'

export interface MaintenanceOrder extends WorkshopOrder {
  maintenanceNo?: string | null
  /** In a list row: its projects. */
  maintenanceItemNames?: string[] | null
  /** When the car entered the workshop, and left it. */
  entranceDate?: string | null
  exportDate?: string | null
  /** The mileage at the maintenance before. */
  lastTimeKilometre?: number | '' | null
  /** When the next one is due. */
  estimatedTime?: string | null
  estimatedKilometre?: number | '' | null
  /** The company's kilometres from one maintenance to the next. */
  kilometreConfig?: number | null
  maintenanceShopId?: Id | null
  maintenanceShop?: string | null
  /** The sum of the project lines; the lists call it `totalAmount`. */
  maintenanceAmount?: number | null
  totalAmount?: number | null
}

export interface MaintenanceQuery extends VisitQuery {
  statusList?: number[]
  /** The days on which the next maintenance is due. */
  estimatedTimeS?: string
  estimatedTimeE?: string
  maintenanceShopId?: Id
  orderId?: Id
  violationTimeType?: number
}

export const carMaintenanceGetList = postForPage('/V5/carMaintenance/getList')<
  MaintenanceQuery,
  PagedResult<MaintenanceOrder>
>
export const carMaintenanceDetail = post('/V5/carMaintenance/detail')<{ id: Id }, MaintenanceOrder>
export const carMaintenanceSave = post('/V5/carMaintenance/save')<Partial<MaintenanceOrder>, null>
export const carMaintenanceEdit = post('/V5/carMaintenance/edit')<Partial<MaintenanceOrder>, null>
export const carMaintenanceClose = post('/V5/carMaintenance/close')<{ id: Id }, null>

/** What the company's warning settings propose; it counts only when `ifOpenWarningConfig` is 1. */
export interface NextMaintenance {
  ifOpenWarningConfig?: number | null
  estimatedTime?: string | null
  kilometreConfig?: number | null
}

export const carMaintenanceGetNextDateAndKilometre = post('/V5/carMaintenance/getNextDateAndKilometre')<
  { exportDate: string },
  NextMaintenance
>
