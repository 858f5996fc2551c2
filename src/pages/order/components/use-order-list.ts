import { computed, ref, shallowRef } from 'vue'
import { fmxLoginUserInfo } from '@/api/login'
import type { OrderStatisticsCounts } from '@/api/order'
import type { Id } from '@/api/post'
import { useCounts } from '@/hooks/use-counts'
import { useList } from '@/hooks/use-list'
import { onEvent } from '@/platform/events'
import { useListQueryStore } from '@/stores/modules/list-query'
import { sameValue } from '@/vehicle-ui/same-value'
import type { OrderKind, OrderListQuery, OrderRecord } from '@/api/order-kinds'

/** What the user has changed; it decides which numbers must be asked for again. */
export type OrderFilterChange = 'orderKeywords' | 'orderStatus' | 'orderSort' | 'orderLabels'

/** The orders of one kind that fit the query, page by page, with the numbers for tabs and labels. */
export function useOrderList(kind: OrderKind) {
  const store = useListQueryStore()
  const query: OrderListQuery = kind.name === 'short-order' ? store.sOrderQueryParam : store.lOrderQueryParam
  /** What the rows answer: a text that is typed but not yet searched for does not count. */
  const asked = shallowRef<OrderListQuery>({})
  const { pageList, findStatistics } = kind.calls
  const {
    dataSource: rows,
    loadStatus,
    loadFailed,
    loadData,
    reachBottom,
    retry,
    renew,
  } = useList(pageList, asked)

  const ofTabs = useCounts<OrderStatisticsCounts>()
  const ofLabels = useCounts<OrderStatisticsCounts>()

  function countAgain(changes: OrderFilterChange[] = []) {
    const all = !changes.length
    // A number tells what its label would find, whichever labels are on.
    const fields = { ...asked.value, [kind.query.labels]: undefined }
    if (all || changes.includes('orderKeywords')) {
      void ofTabs.count(findStatistics({ ...fields, [kind.query.status]: undefined }))
    }
    if (all || changes.some((change) => change !== 'orderLabels')) {
      void ofLabels.count(findStatistics(fields))
    }
  }

  const employeeId = ref<Id>('')
  const isAdminRole = ref(false)

  async function readUser() {
    const answer = await fmxLoginUserInfo().catch(() => undefined)
    if (!answer) return
    employeeId.value = answer.result.employeeId
    isAdminRole.value = answer.result.roles.includes('管理员')
  }

  /** The first page is on its way. */
  const starting = ref(false)
  let starts = 0

  /**
   * Starts again from the first page; without `changes` every number is asked for too. Resolves true when the new rows
   * are there, and false after a failure or when another start has overtaken this one.
   */
  async function start(changes?: OrderFilterChange[]) {
    const turn = ++starts
    starting.value = true
    asked.value = { ...query }
    // The cards are what the user waits for: they are asked for first.
    const loading = loadData(1)
    countAgain(changes)
    const loaded = await loading.then(
      () => true,
      () => false,
    )
    void readUser()
    if (turn !== starts) return false
    starting.value = false
    return loaded
  }

  /** Renews the card of one order, or takes it away when the order no longer fits the query. */
  async function hotUpdate(record: OrderRecord) {
    countAgain()
    const keywords = record[kind.fields.code] || record.channelOrderCode
    if (keywords) await renew(record.id, { keywords })
  }

  const rowOf = (id: Id) => rows.value.find((row) => sameValue(row.id, id))

  onEvent('order_feesChanged', (id) => {
    const row = rowOf(id)
    if (row) void hotUpdate(row)
  })

  /** Changes fields of an order's card in place. */
  function patch(id: Id, fields: Partial<OrderRecord>) {
    Object.assign(rowOf(id) ?? {}, fields)
  }

  return {
    query,
    /** As text, to tell whether the user has looked for something else. */
    question: () => JSON.stringify(asked.value),
    rows,
    loadStatus,
    loadFailed,
    reachBottom,
    /** Where the first page did not come, the numbers are missing too. */
    retry: () => (rows.value.length ? retry() : void start()),
    starting,
    start,
    hotUpdate,
    patch,
    tabCounts: computed(() => ofTabs.counts.value ?? {}),
    labelCounts: computed(() => ofLabels.counts.value ?? {}),
    employeeId,
    isAdminRole,
  }
}
