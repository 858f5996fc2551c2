/*
 * Turns a wish for certain orders into the query of one order list, sorted as the tab that fits
 * the wanted status sorts by default. The query and the active tab are stored first, then the load
 * event goes out, and the switch to the orders page comes last.
 */
import type { Id } from '@/api/post'
import type { OrderKindName } from '@/config/order-labels'
import { orderTabConfig, orderTabIndex } from '@/config/order-tabs'
import { emitEvent } from '@/platform/events'
import { switchTab } from '@/platform/pages'
import { useListQueryStore } from '@/stores/modules/list-query'

export interface OrderJump {
  keywords?: string
  orderStatus?: number | string
  orderLabels?: string[]
  siteId?: Id
  siteName?: string
}

/** Opens the orders tab on what is wanted, and on nothing that was looked for before. */
export function jumpToOrderList(wanted: OrderJump, kind: OrderKindName = 'short-order') {
  const { keywords, orderStatus, orderLabels, siteId, siteName } = wanted
  const { value: sortField, sort: sortType } =
    orderTabConfig[kind][orderTabIndex(kind, orderStatus)]!.defaultSort
  const fields = { keywords, siteId, siteName, sortField, sortType }
  const store = useListQueryStore()
  // The two lists name the status and label filters differently. A filter that was not asked for
  // is still passed, as undefined.
  if (kind === 'short-order') store.updateSOrderQueryParam({ ...fields, orderStatus, orderLabels })
  else store.updateLOrderQueryParam({ ...fields, status: orderStatus, orderLableList: orderLabels })
  store.updateOrderActiveTab(kind)
  emitEvent('order_loadData')
  return switchTab('/pages/order/order')
}

export const jumpToAllOrders = (kind?: OrderKindName) => jumpToOrderList({ orderLabels: [] }, kind)
