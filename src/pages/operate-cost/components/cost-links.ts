/*
 * Leads from a cost document to its form, its work order or its order, turning the document's
 * fields into the query of the page that opens.
 */
import type { CostDocument } from '@/api/cost'
import { kindOfRefType } from '@/api/order-kinds'
import { viewOrder } from '@/components/order/view-order'
import { openPage, type QueryInput } from '@/platform/pages'
import { hasPermission } from '@/utils/http'

/**
 * Only the number 1 opens the apply form; any other type, or none, opens the pay form.
 */
export const openCostForm = (costType?: number, query?: QueryInput) =>
  openPage(`/pages/operate-cost/${costType === 1 ? 'apply-form' : 'pay-form'}/index`, query)

/**
 * Without the permission nothing opens and the result is undefined.
 */
export function openWorkOrder({ workId, workCode, businessId, businessType }: CostDocument) {
  if (!hasPermission('zeltapp:work-order')) return
  const query = { workOrderId: workId, orderId: businessId, workCode, orderType: businessType }
  return openPage('/pages/work/workOrder/detail/index', query)
}

/** The order's kind chooses the page, and the right to that very page decides whether it opens. */
export const openOrder = ({ businessId, businessType }: CostDocument) =>
  viewOrder(kindOfRefType(businessType), { id: businessId })
