import type { OrderKindName } from '@/api/order-kinds'
import { openPage, type QueryInput } from '@/platform/pages'
import { hasPermission } from '@/utils/http'

/** Opens an order's detail for whoever may see that kind of order; for the others nothing happens. */
export function viewOrder(kind: OrderKindName, query: QueryInput) {
  if (hasPermission(`zeltapp:order:${kind}.view`)) void openPage(`/pages/order/${kind}/detail/index`, query)
}
