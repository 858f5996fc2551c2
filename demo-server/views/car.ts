import type { CarInfo } from '../../src/api/car'
import { addMonths, dateText, readTime } from '../core/clock'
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

const latest = (times: (string | null | undefined)[]) => times.filter(Boolean).sort().pop()?.slice(0, 10)

/** What the whole record adds: its devices, and the dates that finished services have taken over. */
export function carHistory(car: Car, { maintenances, inspections, gpsDevices }: Company): Partial<CarInfo> {
  const maintained = maintenances.filter(({ carId, status }) => carId === car.id && status === 2)
  const inspected = inspections.filter((visit) => visit.carId === car.id && visit.inspectionStatus === 1)
  const maintenanceTime = latest(maintained.map(({ exportDate }) => exportDate)) ?? car.maintenanceTime
  const inspectionPlanTime =
    latest(inspected.map(({ expectInspectionTime }) => expectInspectionTime)) ?? car.inspectionPlanTime
  return {
    existMaintain: Number(maintained.length > 0),
    maintenanceTime,
    estimatedTime: maintenanceTime ? dateText(addMonths(readTime(maintenanceTime), 6)) : null,
    estimatedKilometre: car.maintainKilometre ? car.maintainKilometre + 8000 : null,
    existInspection: Number(inspected.length > 0),
    inspectionPlanTime,
    lastPlanTime: inspectionPlanTime,
    vehicleList: car.vehicleIdList?.flatMap((id) => findRecord(gpsDevices, id) ?? []),
  }
}

export const inspectionLinks = ({ inspectionFileId }: Car, origin: string) =>
  (inspectionFileId ? inspectionFileId.split(',') : []).map(
    (id) => `${origin}/prod/api/uploadFile/image/${id}.jpg`,
  )
