/*
 * Checks that a jump to the order list replaces the stored query, picks the tab, fires the reload
 * event and switches to the orders page. The Pinia store and the events are real; only the page
 * switch is mocked.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { OrderKindName } from '@/config/order-labels'
import { onEvent } from '@/platform/events'
import { switchTab } from '@/platform/pages'
import { useListQueryStore } from '@/stores/modules/list-query'
import { jumpToAllOrders, jumpToOrderList, type OrderJump } from './order-jumps'

vi.mock('@/platform/pages', () => ({ switchTab: vi.fn() }))
// A fresh store for each test, so no query carries over.
beforeEach(() => setActivePinia(createPinia()))

const given = (query: object) =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== undefined))

// The long orders' query has its own field names: `orderStatus` arrives as `status`, `orderLabels`
// as `orderLableList`.
test.each<[OrderJump, OrderKindName, object]>([
  [
    { orderStatus: 10, siteId: 3 },
    'short-order',
    { orderStatus: 10, siteId: 3, sortField: 'startTime', sortType: 'asc' },
  ],
  [
    { orderLabels: ['今日交车'] },
    'short-order',
    { orderLabels: ['今日交车'], sortField: 'orderStatus', sortType: 'asc' },
  ],
  [
    { orderStatus: '300', orderLabels: ['续租'] },
    'long-order',
    { status: '300', orderLableList: ['续租'], sortField: 'realReturnCarTime', sortType: 'desc' },
  ],
])('%o opens the %s list on that alone', (jump, kind, query) => {
  const store = useListQueryStore()
  // Filters left from earlier use, none of which may survive the jump.
  store.updateSOrderQueryParam({ keywords: '张', giveStaffNameLike: '王' })
  store.updateLOrderQueryParam({ keywords: '张', modelId: 5 })
  const reload = vi.fn()
  const stop = onEvent('order_loadData', reload)
  void jumpToOrderList(jump, kind)
  // Unsubscribed without awaiting the jump, so the event has to fire synchronously.
  stop()
  expect(given(kind === 'short-order' ? store.sOrderQueryParam : store.lOrderQueryParam)).toEqual(query)
  expect(store.orderActiveTab).toBe(kind)
  expect(reload).toHaveBeenCalledOnce()
  expect(switchTab).toHaveBeenCalledWith('/pages/order/order')
})

test('after an order was made, all of its kind are listed', () => {
  void jumpToAllOrders('long-order')
  // The empty label list stays, as `given` drops only undefined.
  expect(given(useListQueryStore().lOrderQueryParam)).toEqual({
    orderLableList: [],
    sortField: 'status',
    sortType: 'asc',
  })
})
