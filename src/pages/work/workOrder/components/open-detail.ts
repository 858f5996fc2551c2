import type { WorkOrder } from '@/api/work-order'
import { workOrderStatuses } from '@/config/work-order-codes'
import { openPage, type QueryInput } from '@/platform/pages'
import { hasPermission } from '@/utils/http'

/** `at` names the tabs to start on. */
export function openDetail(work: WorkOrder, at?: QueryInput) {
  const { id, refId, workCode, status, orderInfo } = work
  if (!hasPermission('zeltapp:workOrder.details')) return
  if (status === workOrderStatuses.unassigned && work.isWorkOperator === 1) return
  return openPage('/pages/work/workOrder/detail/index', {
    ...at,
    workOrderId: id,
    orderId: refId,
    workCode,
    orderType: orderInfo.orderType,
    status,
  })
}
