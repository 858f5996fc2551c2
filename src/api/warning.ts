import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

interface WarnedCar {
  id: Id
  carId: Id
  licenseNo: string
  modelName?: string | null
  siteName?: string | null
  /** When it was raised: each list has its own name for that. */
  createTime?: string | null
  warningTime?: string | null
}

/** Something that happened to a car. Each list fills the fields of its kind. */
export interface WarningRecord extends WarnedCar {
  /** 0 pending, 1 handled. */
  status?: number | string | null
  changeTime?: string | null

  /** The odd reading ("new"), and the one before it ("old"). */
  newOil?: number | null
  oldOil?: number | null
  newMileage?: number | null
  oldMileage?: number | null
  newRefCode?: string | null
  oldRefCode?: string | null
  /** Where it was read: 7 and 8 an order, 9 a repair, 10 a maintenance, 14 the car's registration. */
  newRefType?: number | null
  oldRefType?: number | null
  newStaffName?: string | null
  oldStaffName?: string | null

  /** The GPS device, and what it reported. */
  vehicleNum?: string | null
  vehicleTypeStr?: string | null
  vehicleFirm?: string | null
  vehicleFirmName?: string | null
  vehicleModelStr?: string | null
  supplierName?: string | null
  lastAddress?: string | null
  address?: string | null
  /** Days offline. */
  days?: number | null
  /** Days without moving. */
  dayNum?: number | null
  mileage?: number | null
  operateStatusName?: string | null
  fenceName?: string | null
  hours?: number | null

  /** Of a car that is due for a patrol inspection. */
  lastHandleDay?: number | null
  lastHandleTime?: string | null
  refTypeName?: string | null

  /** Who handled it and when, under one of two pairs of names, and why. */
  updateUser?: string | null
  updateTime?: string | null
  handlerUserName?: string | null
  handlerTime?: string | null
  remark?: string | null
}

/** A list reads one of these: 0 pending, 1 handled. */
export type WarningStatusKey = 'warningStatus' | 'handlerStatus' | 'status'

export interface WarningQuery extends PageQuery, Partial<Record<WarningStatusKey, number>> {
  siteId?: Id
  carId?: Id
  /** Of the fences: 1 left one that it must stay in, 2 entered one that is closed to it. */
  rule?: 1 | 2
}

/** A maintenance, an inspection or a policy that is nearly due. `siteName` is the store of the last one. */
export interface DueWarning extends WarnedCar {
  carSiteName?: string | null
  lastNo?: string | null
  /** Since the last one. */
  intervalDay?: number | null
  intervalMileage?: number | null
  expectedDate?: string | null
  expectedMileage?: number | null
  mileage?: number | null
  exportMileage?: number | null
  exportDate?: string | null
  warningTypeName?: string | null
  violationCount?: number | null
  expectInspectionTime?: string | null
  insureId?: Id | null
  insureCode?: string | null
  insureNo?: string | null
  insureCompanyStr?: string | null
  endDate?: string | null
  detailNameList?: string[] | null
}

export interface DueQuery extends PageQuery {
  /** The store of the last record, and the car's own. */
  siteId?: Id
  carSiteId?: Id
  carId?: Id
  /** "0" compulsory, "1" commercial. */
  insureKind?: '0' | '1'
}

export interface WarningHandling {
  remark: string
  id: Id
}

type Warnings = PagedResult<WarningRecord>
type Dues = PagedResult<DueWarning>

export const oilErrorList = postForPage('/V5/warning/car/oilErrorList')<WarningQuery, Warnings>
export const oilErrorHandler = post('/V5/warning/car/oilErrorHandler')<WarningHandling, void>
export const mileageErrorList = postForPage('/V5/warning/car/mileageErrorList')<WarningQuery, Warnings>
export const mileageErrorHandler = post('/V5/warning/car/mileageErrorHandler')<WarningHandling, void>
export const viewList = postForPage('/V5/warning/car/viewList')<WarningQuery, Warnings>
export const viewHandler = post('/V5/warning/car/viewHandler')<WarningHandling, void>
export const vehicleErrorList = postForPage('/V5/warning/carVehicle/errorList')<WarningQuery, Warnings>
export const abnormalMovementList = postForPage('/V5/warning/carVehicle/abnormalMovementList')<
  WarningQuery,
  Warnings
>
export const abnormalMovementHandle = post('/V5/warning/carVehicle/abnormalMovementHandle')<
  WarningHandling,
  void
>
export const unmoveList = postForPage('/V5/warning/carVehicle/unmoveList')<WarningQuery, Warnings>
export const unmoveHandler = post('/V5/warning/carVehicle/unmoveHandler')<WarningHandling, void>
export const electricFenceList = postForPage('/V5/warning/carVehicle/electricFenceList')<
  WarningQuery,
  Warnings
>

export const warningMaintenanceList = postForPage('/V5/warning/maintenance/list')<DueQuery, Dues>
export const warningInspectionList = postForPage('/V5/warning/inspection/list')<DueQuery, Dues>
export const warningInsureList = postForPage('/V5/warning/insure/list')<DueQuery, Dues>
