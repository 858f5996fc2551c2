import type { CostDocument } from '@/api/cost'
import { openPage, type QueryInput } from '@/platform/pages'
import { hasPermission } from '@/utils/http'

export const openCostForm = (costType?: number, query?: QueryInput) =>
  openPage(`/pages/operate-cost/${costType === 1 ? 'apply-form' : 'pay-form'}/index`, query)

export function openWorkOrder({ workId, workCode, businessId, businessType }: CostDocument) {
  if (!hasPermission('zeltapp:work-order')) return
  const query = { workOrderId: workId, orderId: businessId, workCode, orderType: businessType }
  return openPage('/pages/work/workOrder/detail/index', query)
}

/** The order's kind chooses the page, and the right to that very page decides whether it opens. */
export function openOrder({ businessId, businessType }: CostDocument) {
  const kind = businessType === 1 ? 'short-order' : 'long-order'
  if (!hasPermission(`zeltapp:order:${kind}.view`)) return
  return openPage(`/pages/order/${kind}/detail/index`, { id: businessId })
}
