import type { InspectionOrder } from '../../src/api/inspection'
import type { MaintenanceOrder } from '../../src/api/maintenance'
import type { RepairOrder } from '../../src/api/repair'
import type { ViolationRecord } from '../../src/api/violation'
import { findRecord } from '../core/records'
import type { Company } from '../data/company'
import { nameIn } from '../data/dictionaries'
import { inspectionStatuses, type Inspection } from '../data/inspections'
import { maintenanceStatuses, type Maintenance } from '../data/maintenances'
import { repairStatuses, type Repair } from '../data/repairs'
import type { Violation } from '../data/violations'
import type { Visit } from '../data/workshop-visits'

export const linkedOrder = (id: number | undefined, data: Company) =>
  findRecord(data.shortOrders, id) ?? findRecord(data.longOrders, id)

/** What a service record tells of its car, its store and its order. */
function surroundings(
  { carId, siteId, orderId }: Pick<Visit, 'carId' | 'siteId' | 'orderId'>,
  data: Company,
) {
  const car = findRecord(data.cars, carId)
  const carStore = findRecord(data.stores, car?.siteId)
  const order = linkedOrder(orderId, data)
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

const visitOf = (visit: Visit, data: Company) => ({
  ...surroundings(visit, data),
  undertaker: findRecord(data.staff, visit.undertakerId)?.realname,
})

const shopOf = ({ supplierId }: Visit, data: Company) => findRecord(data.suppliers, supplierId)?.supplierName

export const repairOrder = (repair: Repair, data: Company): RepairOrder => ({
  ...repair,
  ...visitOf(repair, data),
  statusStr: repairStatuses[repair.status],
  repairShop: shopOf(repair, data),
})

export const maintenanceOrder = (maintenance: Maintenance, data: Company): MaintenanceOrder => ({
  ...maintenance,
  ...visitOf(maintenance, data),
  statusStr: maintenanceStatuses[maintenance.status],
  maintenanceShop: shopOf(maintenance, data),
})

export const inspectionOrder = (inspection: Inspection, data: Company): InspectionOrder => ({
  ...inspection,
  ...visitOf(inspection, data),
  inspectionStatusName: inspectionStatuses[inspection.inspectionStatus],
  businessOrderId: inspection.orderId,
  locationId: inspection.supplierId,
  location: shopOf(inspection, data),
})

export function violationRecord(violation: Violation, data: Company): ViolationRecord {
  const { orderNo, ...around } = surroundings(violation, data)
  return {
    ...violation,
    ...around,
    orderCode: orderNo,
    eventStatusStr: { 0: '未处理', 1: '已处理', 3: '已关闭' }[violation.eventStatus],
    handleTypeName: { 1: '租车公司', 2: '客户处理', 3: '员工处理' }[violation.handleType],
    violationFeeStateName: { 0: '未结算', 1: '已结算', 2: '部分结算' }[violation.violationFeeState],
    urgePayStatusName: violation.urgePayStatus === 1 ? '已催缴' : '待催缴',
    staffName: findRecord(data.staff, violation.staffId)?.realname,
    violationLabelList: violation.violationLabelIds
      ?.split(',')
      .flatMap((value) => nameIn('violation_label_type', value) ?? []),
  }
}
