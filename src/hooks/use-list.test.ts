/*
 * Runs `useList` against an array that plays the server, and checks which pages it asks for and
 * which rows it ends up with. Each test makes its own server, whose `asked` keeps the queries in
 * order and whose `hold` delays or fails a coming request, so a hold must be taken before the call
 * it is meant for. Loads that `reachBottom` or `resetRefresh` start give no promise back; `settle`
 * waits for them.
 */
import { reactive, ref } from 'vue'
import { expect, test } from 'vitest'
import type { PageQuery } from '@/api/post'
import { useList } from './use-list'

interface Order {
  id: number | string
}
type OrderQuery = PageQuery & { keywords?: string }

const orders = (count: number): Order[] => Array.from({ length: count }, (_, index) => ({ id: index + 1 }))
const ids = (rows: Order[]) => rows.map((row) => Number(row.id))

/** Answers like the server; `hold` keeps the next answer back until it is called. */
function createServer(rows: Order[]) {
  const asked: OrderQuery[] = []
  const held: { until: Promise<unknown> }[] = []
  return {
    asked,
    rows,
    hold() {
      let release!: (failure?: unknown) => void
      const until = new Promise((resolve, reject) => {
        release = (failure) => (failure ? reject(failure) : resolve(undefined))
      })
      held.push({ until })
      return release
    },
    async pageList(query: OrderQuery) {
      asked.push(query)
      const { pageNumber = 1, pageSize = 10 } = query
      // The page is cut before the wait, so a held answer shows the rows as they were when it was
      // asked for. Holds are used up in the order they were taken, one per request.
      const data = rows.slice((pageNumber - 1) * pageSize, pageNumber * pageSize)
      const result = { data, total: rows.length, totalPage: Math.ceil(rows.length / pageSize), sum: 7 }
      await held.shift()?.until
      return { code: 200, result }
    },
  }
}

/**
 * A timer fires only after the pending promise callbacks, `nextTick` among them, so a load that
 * nothing holds back has ended by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

test('loads page after page until the last one', async () => {
  const server = createServer(orders(25))
  const seen: [number, number][] = []
  const query = ref<OrderQuery>({ keywords: '粤B' })
  const list = useList(server.pageList, query, (rows, result) => seen.push([rows.length, result.sum]))

  await list.loadData(1)
  expect(ids(list.dataSource.value)).toEqual(ids(orders(10)))
  expect([list.loadStatus.value, list.allTotal.value, list.scrollTop.value]).toEqual(['loading', 25, 0])

  // Two pages are left after the first; the third round finds 'nomore' and sends nothing, so
  // `asked` stays at three queries.
  for (let time = 0; time < 3; time++) {
    list.reachBottom()
    await settle()
  }
  expect(ids(list.dataSource.value)).toEqual(ids(orders(25)))
  expect(list.loadStatus.value).toBe('nomore')
  expect(server.asked).toEqual([1, 2, 3].map((pageNumber) => ({ pageSize: 10, keywords: '粤B', pageNumber })))
  expect(seen).toEqual([
    [10, 7],
    [20, 7],
    [25, 7],
  ])

  query.value = { keywords: '沪A' }
  list.resetRefresh()
  await settle()
  expect(server.asked[3]).toEqual({ pageSize: 10, keywords: '沪A', pageNumber: 1 })
  expect([list.dataSource.value.length, list.loadStatus.value]).toEqual([10, 'loading'])
})

test('a page number in the query serves once, and its page size replaces the usual one', async () => {
  const server = createServer(orders(25))
  const query = reactive<OrderQuery>({ pageNumber: 2, pageSize: 5 })
  const list = useList(server.pageList, query)
  // Page 2 comes from the query, which loses it as the request goes out; the next page is then 3,
  // of 5 in all.
  await list.loadData()
  await list.loadData()
  expect(server.asked.map(({ pageNumber, pageSize }) => [pageNumber, pageSize])).toEqual([
    [2, 5],
    [3, 5],
  ])
  expect(query.pageNumber).toBeUndefined()
})

test('without rows there is nothing more', async () => {
  const list = useList(createServer([]).pageList, {})
  await list.loadData(1)
  expect([list.dataSource.value, list.loadStatus.value]).toEqual([[], 'nomore'])
})

test('a reload wins over a page that was still on its way', async () => {
  const server = createServer(orders(25))
  const list = useList(server.pageList, {})
  await list.loadData(1)
  const release = server.hold()
  // Page 2 takes the hold, so the reload after it goes through freely. When page 2 is released it
  // is no longer the newest request, and its rows are dropped.
  list.reachBottom()
  list.resetRefresh(true)
  expect(list.refreshStatus.value).toBe(true)
  await settle()
  release()
  await settle()
  expect(ids(list.dataSource.value)).toEqual(ids(orders(10)))
  expect(list.refreshStatus.value).toBe(false)
})

test('a failure keeps the rows, and the next try asks for the same page', async () => {
  const server = createServer(orders(15))
  const list = useList(server.pageList, {})
  await list.loadData(1)
  const fail = server.hold()
  list.reachBottom()
  fail({ errMsg: 'timeout' })
  await settle()
  expect([list.dataSource.value.length, list.loadStatus.value]).toEqual([10, 'loading'])
  // Once more while it is on its way changes nothing.
  list.reachBottom()
  list.reachBottom()
  await settle()
  expect(ids(list.dataSource.value)).toEqual(ids(orders(15)))
  expect(server.asked.map(({ pageNumber }) => pageNumber)).toEqual([1, 2, 2])

  // Refused before the request exists, but `resetRefresh` takes it up in the same turn, so the
  // rejection doesn't go unhandled. The query is unchanged, hence the 15 rows stay.
  server.hold()({ errMsg: 'timeout' })
  list.resetRefresh(true)
  await settle()
  expect([list.dataSource.value.length, list.refreshStatus.value]).toEqual([15, false])
  // The old rows may answer another question: nothing may be added to them.
  expect(list.loadFailed.value).toBe(true)
  // The failed reload had put the next page back to 1, so this replaces the 15 rows with the first
  // 10.
  list.retry()
  await settle()
  expect(ids(list.dataSource.value)).toEqual(ids(orders(10)))
})

test('rows of another question go when the new first page fails', async () => {
  const server = createServer(orders(15))
  const query = ref<OrderQuery>({})
  const list = useList(server.pageList, query)
  await list.loadData(1)
  query.value = { keywords: '沪A' }
  server.hold()({ errMsg: 'timeout' })
  // The rows answer the query without keywords; as the failed load asked with them, the list is
  // cleared.
  list.resetRefresh()
  await settle()
  expect([list.dataSource.value, list.loadFailed.value]).toEqual([[], true])
})

test('rows that moved up because one vanished are neither skipped nor repeated', async () => {
  const server = createServer(orders(35))
  const list = useList(server.pageList, {})
  await list.loadData(1)
  await list.loadData()

  server.rows.splice(3, 1)
  list.dataSource.value.splice(3, 1)
  // The list may know an id as text.
  list.dataSource.value[18]!.id = '20'
  list.updateHotUpdateFlag(true)
  // 19 rows remain and page 3 is next, so page 2 (19 / 10 rounded down, plus 1) is read again. It
  // now brings 12 to 21, of which only 21 is new; page 3 then goes on with 22.
  list.reachBottom()
  await settle()
  list.reachBottom()
  await settle()
  expect(ids(list.dataSource.value)).toEqual(ids(server.rows))
  expect(server.asked.map(({ pageNumber }) => pageNumber)).toEqual([1, 2, 2, 3, 4])
})

test('rows taken away one after another make room for the next ones, down to the last', async () => {
  const server = createServer(orders(32))
  const none = { code: 200, result: { data: [], total: 0, totalPage: 0, sum: 0 } }
  const pageList = async (query: OrderQuery) => (query.keywords ? none : server.pageList(query))
  const list = useList(pageList, {})
  await list.loadData(1)
  await list.loadData()

  const seen = new Set<number>()
  // After the 16th row 4 are left, fewer than a screenful of 5, so `renew` itself asks for more.
  // Pages 1 and 2 are read again and add 21 to 32; page 3 is empty and ends the list.
  for (let row = list.dataSource.value[0]; row; row = list.dataSource.value[0]) {
    seen.add(Number(row.id))
    server.rows.shift()
    await list.renew(row.id, { keywords: 'accepted' })
    await settle()
  }
  expect([seen.size, list.loadStatus.value]).toEqual([32, 'nomore'])
})

test('a row shows the answer to the newest question about it, in whatever order they come', async () => {
  const server = createServer(orders(2))
  const list = useList(server.pageList, {})
  await list.loadData(1)
  const state = () => (list.dataSource.value[0] as { state?: string }).state
  // Puts a new object in place of the old one: changing that one would show through in answers
  // already cut.
  const change = (name: string) => (server.rows[0] = { id: 1, state: name } as Order)

  const [first, second] = [server.hold(), server.hold()]
  change('assigned')
  void list.renew(1, {})
  await settle()
  change('delivered')
  void list.renew(1, {})
  await settle()
  second()
  await settle()
  first()
  await settle()
  expect(state()).toBe('delivered')

  // Rows that were asked for before the change must not bring the old state back.
  const load = server.hold()
  // Its page is cut with 'delivered' still in it. `renew` waits for that first page before it
  // asks, and so ends with 'returned'.
  list.resetRefresh()
  change('returned')
  void list.renew(1, {})
  await settle()
  load()
  await settle()
  expect(state()).toBe('returned')
})
