import { defineStore } from 'pinia'
import { reactive, ref } from 'vue'
import type { OrderKindName } from '@/config/order-labels'

export type OrderTab = OrderKindName
export type ListQuery = Record<string, unknown>

/** The order lists hold the two records and read them for every page, so they are changed in place, never replaced. */
function refill(record: ListQuery, fields: ListQuery) {
  const given = { ...fields }
  for (const name of Object.keys(record)) record[name] = undefined
  Object.assign(record, given)
}

const shortStart = { sortField: 'orderStatus', sortType: 'asc' }
const longStart = { sortField: 'status', sortType: 'asc' }

export const useListQueryStore = defineStore('listQueryStore', () => {
  const orderActiveTab = ref<OrderTab>('short-order')
  const sOrderQueryParam = reactive<ListQuery>({ ...shortStart })
  const lOrderQueryParam = reactive<ListQuery>({ ...longStart })

  return {
    orderActiveTab,
    sOrderQueryParam,
    lOrderQueryParam,
    updateOrderActiveTab: (tab: OrderTab) => void (orderActiveTab.value = tab),
    updateSOrderQueryParam: (fields: ListQuery) => refill(sOrderQueryParam, fields),
    updateLOrderQueryParam: (fields: ListQuery) => refill(lOrderQueryParam, fields),
    /** The active tab stays. */
    clear() {
      refill(sOrderQueryParam, shortStart)
      refill(lOrderQueryParam, longStart)
    },
  }
})
