import { ref, shallowRef } from 'vue'
import { fmxLoginUserInfo } from '@/api/login'
import type { OrderStatisticsCounts } from '@/api/order'
import type { Id } from '@/api/post'
import { useLatest } from '@/hooks/use-latest'
import { useList } from '@/hooks/use-list'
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
    updateHotUpdateFlag,
  } = useList(pageList, asked)

  const tabCounts = shallowRef<OrderStatisticsCounts>({})
  const labelCounts = shallowRef<OrderStatisticsCounts>({})
  const latestTabs = useLatest()
  const latestLabels = useLatest()

  async function count(fields: OrderListQuery, counts: typeof tabCounts, latest: typeof latestTabs) {
    // The user has been told of a failure; the old numbers stay.
    const answer = await latest(findStatistics(fields)).catch(() => undefined)
    if (answer) counts.value = answer.result
  }

  function countAgain(changes: OrderFilterChange[] = []) {
    const all = !changes.length
    // A number tells what its label would find, whichever labels are on.
    const fields = { ...asked.value, [kind.query.labels]: undefined }
    if (all || changes.includes('orderKeywords')) {
      void count({ ...fields, [kind.query.status]: undefined }, tabCounts, latestTabs)
    }
    if (all || changes.some((change) => change !== 'orderLabels')) {
      void count(fields, labelCounts, latestLabels)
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
    countAgain(changes)
    const loaded = await loadData(1).then(
      () => true,
      () => false,
    )
    void readUser()
    if (turn !== starts) return false
    starting.value = false
    return loaded
  }

  const find = (id: Id) => rows.value.findIndex((row) => sameValue(row.id, id))

  /** Renews the card of one order, or takes it away when the order no longer fits the query. */
  async function hotUpdate(record: OrderRecord) {
    countAgain()
    const keywords = record[kind.fields.code] || record.channelOrderCode
    if (!keywords || find(record.id) < 0) return
    const turn = starts
    const answer = await pageList({ ...asked.value, pageNumber: 1, pageSize: 10, keywords }).catch(
      () => undefined,
    )
    const index = find(record.id)
    if (!answer || turn !== starts || index < 0) return
    const { data, total } = answer.result
    const renewed = data.find((row) => sameValue(row.id, record.id))
    if (renewed) rows.value[index] = renewed
    else if (total <= data.length) {
      rows.value.splice(index, 1)
      updateHotUpdateFlag(true)
    }
  }

  /** Changes fields of an order's card in place. */
  function patch(id: Id, fields: Partial<OrderRecord>) {
    Object.assign(rows.value[find(id)] ?? {}, fields)
  }

  return {
    query,
    rows,
    loadStatus,
    loadFailed,
    reachBottom,
    retry,
    starting,
    start,
    hotUpdate,
    patch,
    tabCounts,
    labelCounts,
    employeeId,
    isAdminRole,
  }
}
