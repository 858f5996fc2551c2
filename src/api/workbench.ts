import { post, postForSummary, type Id } from './post'

/** What waits in one kind of order; a number that is 0 may be missing, here and below. */
export interface OrderToDos {
  waitPlatoon?: number | null
  giveToday?: number | null
  returnToday?: number | null
  giveSoon?: number | null
  giveTomorrow?: number | null
  returnTomorrow?: number | null
  carRepeat?: number | null
  giveOverdue?: number | null
  returnOverdue?: number | null
  /** Contracts out for signing: ordinary ones, and those of the paid service. */
  ordinaryNum?: number | null
  signingNum?: number | null
}

/** What is wrong with the fleet, or soon will be. */
export interface OperateToDos {
  carOilError?: number | null
  carMileageError?: number | null
  violationNotDeal?: number | null
  maintenanceWait?: number | null
  inspectionWait?: number | null
  insureCompulsory?: number | null
  insureBusiness?: number | null
  /** Cars whose GPS device is silent. */
  vehicleError?: number | null
  carAbnormalMovement?: number | null
  carUnmove?: number | null
  carView?: number | null
  /** Cars that left the area they must stay in. */
  electricFenceIn?: number | null
  /** Cars that entered an area closed to them. */
  electricFenceOut?: number | null
  repairWait?: number | null
  costWaitProcessing?: number | null
  costWaitPay?: number | null
}

export interface ToDoStatistics {
  shortOrder: OrderToDos
  czsOrder: OrderToDos
  operate: OperateToDos
}

/** Of all stores when `siteId` is empty or missing. */
export const workbenchToDoStatistics = postForSummary('/V5/workbench/toDoStatistics')<
  { siteId?: Id },
  ToDoStatistics
>

type Switch = number | string | null

/** Which alerts the company wants to see; one without a value is on, like one that is 1. */
export interface WarnConfig {
  oilErrorStatus?: Switch
  mileageErrorStatus?: Switch
  maintenanceBeforeStatus?: Switch
  inspectionBeforeStatus?: Switch
  insureCompulsoryStatus?: Switch
  insureBusinessStatus?: Switch
  carVehicleErrorStatus?: Switch
  carAbnormalMoveStatus?: Switch
  carUnmoveStatus?: Switch
  carViewStatus?: Switch
}

export const enterpriseWarnConfigGetWarnConfig = post('/V5/enterpriseWarnConfig/getWarnConfig')<
  Record<string, never>,
  WarnConfig
>
