/*
 * Turns a stored car into what the list and the detail page show. carInfo adds names for the codes
 * and ids and corrects the status of a car that is out with an order. carHistory gives the extra
 * fields of a single record, which replace some of the stored dates when they are laid over it.
 */
import { orderStates } from '../../src/config/order-codes'
import type { CarInfo } from '../../src/api/car'
import { findRecord } from '../core/records'
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import {
  boxStatuses,
  carOrigins,
  etcStatuses,
  formerCarStatuses,
  operateStatuses,
  plateColours,
} from '../data/names'
import { nextInspection, nextMaintenance } from '../workshop/due'

/** The order with which the car is out now. */
export const rentalOf = (car: Car, { shortOrders, longOrders }: Company) =>
  [...shortOrders, ...longOrders].find(
    (order) => order.carId === car.id && order.orderStatus === orderStates.inUse,
  )

export function carInfo(car: Car, company: Company): CarInfo {
  // A car whose store or model isn't found still gets a record, with empty names.
  const store = findRecord(company.stores, car.siteId)
  // Being rented out isn't read from the car alone: a stored 20 becomes 10 while an order in use
  // holds the car. Other stored statuses win over a running order.
  const operateStatus = car.operateStatus === 20 && rentalOf(car, company) ? 10 : car.operateStatus
  return {
    ...car,
    operateStatus,
    operateStatusName: { ...operateStatuses, ...formerCarStatuses }[operateStatus]!,
    modelName: findRecord(company.models, car.modelId)?.modelName ?? '',
    siteName: store?.siteName ?? '',
    libraryName: store?.siteCarPark,
    sourceName: carOrigins[car.source]!,
    licenseNoColorName: plateColours[car.licenseNoColor ?? 0],
    registerDateStr: car.registerDate,
    lastPlanTime: car.inspectionPlanTime,
    tboxEquipmentStatusName: boxStatuses[car.tboxEquipmentStatus ?? -1],
    etcWorkStatusName: etcStatuses[car.etcWorkStatus ?? -1],
  }
}

/** What the whole record adds: its devices, and the dates that finished services have taken over. */
export function carHistory(car: Car, company: Company): Partial<CarInfo> {
  const { maintenances, inspections, gpsDevices } = company
  const maintenance = nextMaintenance(car, company)
  // The status name must follow the corrected status, so both come after the spread of the car,
  // which still carries the stored one.
  const { lastDate: inspected } = nextInspection(car, company)
  // Ids in vehicleIdList without a device record are dropped, because flatMap flattens the empty
  // array away. Both inspection dates get the same value, so lastPlanTime replaces the stored plan
  // date that carInfo puts there.
  return {
    existMaintain: Number(maintenances.some(({ carId, status }) => carId === car.id && status === 2)),
    maintenanceTime: maintenance.lastDate,
    maintainKilometre: maintenance.lastMileage,
    estimatedTime: maintenance.date,
    estimatedKilometre: maintenance.mileage,
    existInspection: Number(inspections.some((row) => row.carId === car.id && row.inspectionStatus === 1)),
    inspectionPlanTime: inspected,
    lastPlanTime: inspected,
    vehicleList: car.vehicleIdList?.flatMap((id) => findRecord(gpsDevices, id) ?? []),
  }
}

/**
 * The test for an empty value matters: splitting '' would give one empty id and so one broken
 * link. "12,15" gives two links.
 */
export const inspectionLinks = ({ inspectionFileId }: Car, origin: string) =>
  (inspectionFileId ? inspectionFileId.split(',') : []).map(
    (id) => `${origin}/prod/api/uploadFile/image/${id}.jpg`,
  )
