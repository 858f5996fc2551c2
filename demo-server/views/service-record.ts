/*
 * Builds the client's records of repairs, maintenances and inspections from what is stored. All
 * three go the same way: the stored fields first, then those from `visitOf`, then the names and
 * aliases of their own kind. `visitOf` rests on `surroundings`, which looks up the car, stores and
 * order by id and is exported for other records that have these three ids. Later spreads win, so
 * the order within each object counts.
 */
import type { InspectionOrder } from '../../src/api/inspection'
import type { MaintenanceOrder } from '../../src/api/maintenance'
import type { RepairOrder } from '../../src/api/repair'
import { findRecord } from '../core/records'
import type { Company } from '../data/company'
import { inspectionStatuses, type Inspection } from '../data/inspections'
import { maintenanceStatuses, type Maintenance } from '../data/maintenances'
import { repairStatuses, type Repair } from '../data/repairs'
import type { Visit } from '../data/workshop-visits'
import { findOrder } from '../orders/find'

/** What a service record tells of its car, its store and its order. */
export function surroundings(
  { carId, siteId, orderId }: Pick<Visit, 'carId' | 'siteId' | 'orderId'>,
  data: Company,
) {
  // A missing car, store or order does not fail: the fields that hang on it come out undefined.
  // `orderType` is the kind plus one, so kind 0 becomes 1 and stays apart from having no order.
  const car = findRecord(data.cars, carId)
  const carStore = findRecord(data.stores, car?.siteId)
  const order = findOrder(orderId, data)
  return {
    licenseNo: car?.licenseNo,
    vin: car?.vin,
    modelName: findRecord(data.models, car?.modelId)?.modelName,
    carSiteName: carStore?.siteName,
    libraryName: carStore?.siteCarPark,
    siteName: findRecord(data.stores, siteId)?.siteName,
    orderType: order && order.kind + 1,
    orderNo: order?.orderCode,
    giveStaffName: findRecord(data.staff, order?.giveStaffId)?.realname,
    memberId: order?.memberId,
    memberName: order?.memberName,
    memberPhone: order?.memberPhone,
  }
}

/**
 * The visit's own member takes the place of the order's, so this spread has to follow
 * `surroundings`. Without a lessee the order's member stays, and without an order too the member
 * fields are undefined, even over a stored `memberId`.
 */
function visitOf(visit: Visit, data: Company) {
  const lessee = findRecord(data.members, visit.memberId)
  return {
    ...surroundings(visit, data),
    ...(lessee && { memberId: lessee.id, memberName: lessee.memberName, memberPhone: lessee.phone }),
    undertaker: findRecord(data.staff, visit.undertakerId)?.realname,
  }
}

const shopOf = ({ supplierId }: Visit, data: Company) => findRecord(data.suppliers, supplierId)?.supplierName

/**
 * The item names become one text joined by commas, whereas a maintenance gives them as a list.
 */
export const repairOrder = (repair: Repair, data: Company): RepairOrder => ({
  ...repair,
  ...visitOf(repair, data),
  statusStr: repairStatuses[repair.status],
  repairItemNames: repair.detailList?.map(({ repairItem }) => repairItem).join(','),
  repairShopId: repair.supplierId,
  repairShop: shopOf(repair, data),
})

/**
 * `flatMap` with an empty list drops the rows that have no name.
 */
export const maintenanceOrder = (maintenance: Maintenance, data: Company): MaintenanceOrder => ({
  ...maintenance,
  ...visitOf(maintenance, data),
  statusStr: maintenanceStatuses[maintenance.status],
  totalAmount: maintenance.maintenanceAmount,
  maintenanceItemNames: maintenance.detailList?.flatMap(({ maintenanceName }) => maintenanceName ?? []),
  maintenanceShopId: maintenance.supplierId,
  maintenanceShop: shopOf(maintenance, data),
})

/**
 * The status stands in `inspectionStatus` here, not in `status` as with the other two.
 */
export const inspectionOrder = (inspection: Inspection, data: Company): InspectionOrder => ({
  ...inspection,
  ...visitOf(inspection, data),
  inspectionStatusName: inspectionStatuses[inspection.inspectionStatus],
  businessOrderId: inspection.orderId,
  locationId: inspection.supplierId,
  location: shopOf(inspection, data),
})
