import type { WorkOrder } from '../../src/api/work-order'
import { findRecord } from '../core/records'
import { orderKinds, workStatuses, workTypes } from '../data/names'
import type { Order } from '../data/orders'
import type { Staff } from '../data/staff'
import type { WorkOrder as Kept } from '../data/work-orders'
import type { OrderFacts } from '../orders/facts'
import { shortOrderInfo } from '../orders/info'

const passedOn: Record<number, string> = {
  31: '待审核改派',
  32: '改派被驳回',
  33: '已拒绝',
  41: '待入库',
  42: '待入库',
}

export function workOrderInfo(work: Kept, order: Order, facts: OrderFacts, user: Staff): WorkOrder {
  const info = shortOrderInfo(order, facts)
  const operator = findRecord(facts.company.staff, work.workOperatorId)
  const { carId, carLicenseNo, carModelId, carModelName } = info
  const car = { carId, carLicenseNo, carModelId, carModelName }
  const replaced = {
    replacedCarId: carId,
    replacedCarLicenseNo: carLicenseNo,
    replacedCarModelId: carModelId,
    replacedCarModelName: carModelName,
  }
  return {
    ...work,
    workTypeName: workTypes[work.workType]!,
    statusName: workStatuses[work.status]!,
    workSonStatusName: passedOn[work.workSonStatus ?? 0],
    refCode: order.orderCode,
    siteName: findRecord(facts.company.stores, work.siteId)?.siteName ?? '',
    ...(work.workType === 3 ? replaced : car),
    workOperatorName: operator?.realname,
    workOperatorPhone: operator?.phone,
    isWorkOperator: work.workOperatorId === user.id ? 1 : 0,
    isHousekeepRole: user.admin || user.staffPostName === '门店经理' ? 1 : 0,
    isHousekeep: 1,
    showPaymentForm: work.status >= 3 && work.status <= 5 ? 1 : 0,
    orderInfo: {
      ...info,
      orderType: order.kind,
      orderTypeName: orderKinds[order.kind]!,
      replacedCarTime: work.workType === 3 ? work.expectEndTime : undefined,
    },
  }
}
