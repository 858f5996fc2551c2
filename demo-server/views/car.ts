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

/** The order with which the car is out now. */
export const rentalOf = (car: Car, { shortOrders, longOrders }: Company) =>
  [...shortOrders, ...longOrders].find((order) => order.carId === car.id && order.orderStatus === 200)

export function carInfo(car: Car, company: Company): CarInfo {
  const store = findRecord(company.stores, car.siteId)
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
