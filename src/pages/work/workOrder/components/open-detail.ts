import type { WorkOrder } from '@/api/work-order'
import { openWorkOrder } from '@/components/order/open-work-order'
import { workOrderStatuses } from '@/config/work-order-codes'
import type { QueryInput } from '@/platform/pages'
import { hasPermission } from '@/utils/http'

/** Opens a card's work order for those who may see it. */
export function openDetail(work: WorkOrder, at?: QueryInput) {
  if (!hasPermission('zeltapp:workOrder.details')) return
  if (work.status === workOrderStatuses.unassigned && work.isWorkOperator === 1) return
  return openWorkOrder(work, at)
}
