import { nextTick, ref, unref, type Ref } from 'vue'
import type { ApiResponse, Id, PagedResult, PageQuery } from '@/api/post'
import { useLatest } from './use-latest'

export type LoadStatus = 'loading' | 'nomore'

/** As many cards fill any phone's screen. */
const screenful = 5

const idOf = (row: unknown) => String((row as { id?: unknown }).id)

/**
 * A server list, loaded page by page: `useList(repairPageList, query)`. The query is read afresh for every page; a
 * `pageNumber` in it serves once. `onLoaded` gets all rows so far and the answer they came with.
 */
export function useList<Query extends object, Result extends PagedResult<unknown>>(
  from: (query: Query) => Promise<ApiResponse<Result>>,
  query: Query | Ref<Query>,
  onLoaded?: (rows: Result['data'], result: Result) => void,
) {
  type Row = Result['data'][number]
  const dataSource = ref([]) as Ref<Row[]>
  const loadStatus = ref<LoadStatus>('loading')
  /** The last load has ended without an answer. */
  const loadFailed = ref(false)
  const refreshStatus = ref(false)
  const scrollTop = ref(-1)
  const allTotal = ref(0)

  const latest = useLatest()
  let nextPage = 1
  let rowsRemoved = false
  let starts = 0
  let renewals = 0
  /** The renewal that a row shows, by the row's id. */
  const shown = new Map<string, number>()
  /** The question that the rows answer. */
  let answered: string | undefined
  const question = () => JSON.stringify({ ...unref(query), pageNumber: undefined })

  /** Resolves with nothing when a newer request has been started meanwhile. */
  async function request(wanted?: number) {
    const given = unref(query) as Query & PageQuery
    const { pageNumber: once, ...fields } = given
    const page = wanted || once || nextPage
    if (!wanted && once) given.pageNumber = undefined
    try {
      const answer = await latest(from({ pageSize: 10, ...fields, pageNumber: page } as unknown as Query))
      return answer && { page, result: answer.result }
    } catch (failure) {
      refreshStatus.value = false
      throw failure
    }
  }

  async function load(wanted?: number) {
    const asked = question()
    const answer = await request(wanted)
    if (!answer) return
    const { page, result } = answer
    nextPage = page
    allTotal.value = result.total
    if (page === 1) {
      answered = asked
      // Cards of the old list must not live on in the new one.
      dataSource.value = []
      await nextTick()
      dataSource.value = result.data
      loadStatus.value = 'loading'
    } else {
      dataSource.value.push(...result.data)
    }
    onLoaded?.(dataSource.value, result)
    if (page === 1) {
      void goTop()
      refreshStatus.value = false
    }
    if (nextPage >= result.totalPage) loadStatus.value = 'nomore'
    else nextPage++
  }

  /** Rows taken out in place let others move up into the pages already loaded: those are fetched first. */
  async function fillGapAndLoad(page?: number) {
    const { pageSize = 10 } = unref(query) as PageQuery
    const last = (page || nextPage) - 1
    const first = Math.min(last, Math.floor(dataSource.value.length / pageSize) + 1)
    for (let moved = first; moved <= last; moved++) {
      const answer = await request(moved)
      if (!answer) return
      const listed = new Set(dataSource.value.map(idOf))
      dataSource.value.push(...answer.result.data.filter((row) => !listed.has(idOf(row))))
    }
    rowsRemoved = false
    await load(page)
  }

  let underWay: Promise<void> | undefined

  /** Without a page: the next one. Resolves when the load has ended. */
  function loadData(page?: number): Promise<void> {
    if (page === 1) {
      starts++
      rowsRemoved = false
      // Should it fail, the next load must not go on where the old list ended.
      nextPage = 1
    }
    loadFailed.value = false
    const done = rowsRemoved ? fillGapAndLoad(page) : load(page)
    underWay = done
    const end = (failed: boolean) => {
      if (underWay !== done) return
      underWay = undefined
      loadFailed.value = failed
      // Rows of another tab or search must not stand under the new one's name.
      if (failed && page === 1 && answered !== question()) clear()
    }
    // The user has been told of a failure; callers need not care.
    done.then(
      () => end(false),
      () => end(true),
    )
    return done
  }

  function clear() {
    dataSource.value = []
    loadStatus.value = 'loading'
  }

  /**
   * Renews one row in its place, or takes it away when it no longer fits the query. `narrowed` is added to the query
   * to find it. After a failure the row stays as it is.
   */
  async function renew(id: Id, narrowed: Partial<Query>) {
    const isWanted = (row: Row) => idOf(row) === String(id)
    // A first page that is on its way was asked for before the change.
    if (nextPage === 1) await underWay?.catch(() => undefined)
    if (!dataSource.value.some(isWanted)) return
    const turn = starts
    const renewal = ++renewals
    const answer = await from({ ...unref(query), pageNumber: 1, pageSize: 10, ...narrowed }).catch(
      () => undefined,
    )
    const index = dataSource.value.findIndex(isWanted)
    if (!answer || turn !== starts || index < 0 || renewal < (shown.get(String(id)) ?? 0)) return
    shown.set(String(id), renewal)
    const { data, total } = answer.result
    const renewed = data.find(isWanted)
    if (renewed) dataSource.value[index] = renewed
    else if (total <= data.length) {
      dataSource.value.splice(index, 1)
      rowsRemoved = true
      // What no longer fills the screen can't be scrolled, which is what asks for more.
      if (dataSource.value.length < screenful) reachBottom()
    }
  }

  /** Starts again from page 1; `showRefresher` for a list that was pulled down. */
  function resetRefresh(showRefresher = false) {
    if (showRefresher) refreshStatus.value = true
    allTotal.value = 0
    void loadData(1)
  }

  function reachBottom() {
    // To ask again for what is on its way would only put it off.
    if (underWay || loadStatus.value === 'nomore') return
    loadStatus.value = 'loading'
    void loadData()
  }

  async function goTop() {
    scrollTop.value = -1
    await nextTick()
    scrollTop.value = 0
  }

  return {
    dataSource,
    loadStatus,
    loadFailed,
    refreshStatus,
    scrollTop,
    allTotal,
    loadData,
    resetRefresh,
    reachBottom,
    /** Asks once more for what did not come. */
    retry: () => void loadData(),
    goTop,
    clear,
    renew,
    /** To be set when a page has taken a row out of `dataSource` by itself. */
    updateHotUpdateFlag: (on: boolean) => void (rowsRemoved = on),
  }
}
