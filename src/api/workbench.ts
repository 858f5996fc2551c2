import { post, type Id } from './post'

/** What waits in one kind of order; a number that is 0 may be missing, here and below. */
export interface OrderToDos {
  waitPlatoon?: number
  giveToday?: number
  returnToday?: number
  giveSoon?: number
  giveTomorrow?: number
  returnTomorrow?: number
  carRepeat?: number
  giveOverdue?: number
  returnOverdue?: number
  /** Contracts out for signing: ordinary ones, and those of the paid service. */
  ordinaryNum?: number
  signingNum?: number
}

/** What is wrong with the fleet, or soon will be. */
export interface OperateToDos {
  carOilError?: number
  carMileageError?: number
  violationNotDeal?: number
  maintenanceWait?: number
  inspectionWait?: number
  insureCompulsory?: number
  insureBusiness?: number
  /** Cars whose GPS device is silent. */
  vehicleError?: number
  carAbnormalMovement?: number
  carUnmove?: number
  carView?: number
  /** Cars that left the area they must stay in. */
  electricFenceIn?: number
  /** Cars that entered an area closed to them. */
  electricFenceOut?: number
  repairWait?: number
  costWaitProcessing?: number
  costWaitPay?: number
}

export interface ToDoStatistics {
  shortOrder: OrderToDos
  czsOrder: OrderToDos
  operate: OperateToDos
}

/** Of all stores when `siteId` is empty or missing. */
export const workbenchToDoStatistics = post('/V5/workbench/toDoStatistics')<{ siteId?: Id }, ToDoStatistics>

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
