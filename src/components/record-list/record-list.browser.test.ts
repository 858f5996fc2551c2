/*
 * Mounts the record list in a browser over an in-memory source that serves ten records a page,
 * notes each query it gets and can be made to fail. The tests scroll, drag, tap tabs, search and
 * filter, then compare the queries noted with the cards drawn. Since a query is noted before the
 * source answers or fails, the notes also show repeated and failed requests.
 */
import { h, shallowRef } from 'vue'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { drag } from '../../../testing/drag'
import { mount } from '../../../testing/mount'
import { told } from '../../../testing/told'
import { emitEvent } from '@/platform/events'
import { setAppShown } from '@/platform/page-stack'
import type { FilterField } from '../filter-navbar/filter-field'
import RecordList from './index.vue'

interface RepairQuery {
  status?: number
  keyword?: string
  shopId?: number
  siteName?: string
  entranceStart?: string
  entranceEnd?: string
  id?: number
  pageNumber?: number
}

/**
 * The date range fills two props but counts as one filter, and siteName may not be left empty when
 * the filters are confirmed.
 */
const filters: FilterField<RepairQuery>[] = [
  { prop: ['entranceStart', 'entranceEnd'], label: '入厂时间', type: 'daterange-picker' },
  { prop: 'shopId', label: '修理厂', type: 'radio', attrs: { options: [{ value: 3, label: '顺通' }] } },
  { prop: 'siteName', label: '门店', attrs: { required: true } },
]
/**
 * shopId is the same in both tabs, so it does not tell them apart: a filter may set it without
 * changing the tab that activeTabOf finds. A tap on either tab empties it.
 */
const tabs = [
  { label: '全部', query: { status: undefined, shopId: undefined } },
  { label: '维修中', query: { status: 1, shopId: undefined } },
]

async function mountList(count: number, given: Record<string, unknown> = {}) {
  const asked: RepairQuery[] = []
  const network = { down: false }
  const repairs = Array.from({ length: count }, (_, index) => ({ id: index + 1 }))
  const from = async (query: RepairQuery) => {
    // The copy fixes the query as it was at this moment, and JSON drops undefined fields, so an
    // emptied field is missing from the notes.
    asked.push(JSON.parse(JSON.stringify(query)) as RepairQuery)
    if (network.down) throw { errMsg: 'timeout' }
    // Page 2 of 11 records starts at 10 and holds one. Without a pageNumber the start is NaN and
    // the slice is empty, so renewing a card needs one too.
    const start = (query.pageNumber! - 1) * 10
    // A query without an id compares each id with itself and so keeps every record.
    const found = repairs.filter(({ id }) => id === (query.id ?? id))
    // Cloned, so that the list holds objects of its own and a later change to `repairs` reaches it
    // only through a new query.
    const data = structuredClone(found.slice(start, start + 10))
    return { code: 200, result: { data, total: found.length, totalPage: Math.ceil(found.length / 10) } }
  }
  const list = shallowRef<{ renew(id: number, narrowed: RepairQuery): Promise<void> }>()
  const { element } = await mount(
    RecordList as never,
    { from, tabs, search: 'keyword', ref: (made: never) => (list.value = made), ...given },
    {
      // The fixed height makes ten cards at least 1200px tall, which gives the list something to
      // scroll.
      card: ({ record }: { record: { id: number } }) =>
        h('p', { class: 'repair', style: 'height: 120px' }, record.id),
    },
  )
  const cards = () => [...element.querySelectorAll('.repair')].map((card) => Number(card.textContent))
  return {
    list,
    repairs,
    element,
    asked,
    network,
    cards,
    scroller: element.querySelector<HTMLElement>('.cards')!,
  }
}

test('further cards come by scrolling, and a pull starts again at the top', async () => {
  const { asked, network, cards, scroller } = await mountList(11)
  await expect.poll(cards).toHaveLength(10)
  await expect.element(page.getByText('正在加载...')).toBeInTheDocument()
  // Set before the scroll, so that the request for page 2 is the one that fails.
  network.down = true
  scroller.scrollTo(0, 9999)
  // The source notes the query and throws in the same run, so once two are noted the second has
  // failed and the network may come back.
  await expect.poll(() => asked).toHaveLength(2)
  network.down = false
  await drag(scroller, { y: -100 })
  await expect.poll(cards).toHaveLength(11)
  await expect.element(page.getByText('没有更多数据了')).toBeVisible()

  scroller.scrollTo(0, 0)
  await drag(scroller, { y: 200 })
  await expect.poll(cards).toHaveLength(10)
  // The failed page 2 is asked for again, not skipped, and the pull at the top starts over with
  // page 1.
  expect(asked.map(({ pageNumber }) => pageNumber)).toEqual([1, 2, 2, 1])
  expect(scroller.scrollTop).toBe(0)
})

test('tabs, search and events ask again from the first page', async () => {
  const causes: string[] = []
  const onLoad = (_query: RepairQuery, cause: string) => causes.push(cause)
  const { element, asked, cards } = await mountList(0, { reloadOn: ['loadData', 'refreshData'], onLoad })
  await expect.element(page.getByText('没有数据')).toBeVisible()
  await page.getByRole('tab', { name: '维修中' }).click()
  const box = page.getByRole('search').getByRole('textbox')
  await userEvent.fill(box, '浙A')
  await page.getByRole('button', { name: '搜索' }).click()
  emitEvent('refreshData')
  // What is typed counts only with a tap on "搜索".
  await userEvent.fill(box, '浙B')
  await page.getByRole('tab', { name: '全部' }).click()
  const first = { pageSize: 10, pageNumber: 1 }
  // The event repeats the current query unchanged. The last tap empties status but keeps the
  // keyword 浙A that was searched for, not the 浙B that was merely typed.
  expect(asked).toEqual([
    first,
    { ...first, status: 1 },
    { ...first, status: 1, keyword: '浙A' },
    { ...first, status: 1, keyword: '浙A' },
    { ...first, keyword: '浙A' },
  ])
  // One cause for each of the five queries above, in the same order.
  expect(causes).toEqual(['open', 'tab', 'search', 'event', 'tab'])
  expect([cards(), element.querySelector('.filter')]).toEqual([[], null])
})

// The counterpart of the test before: here the typed text goes out with a tap on a tab, without a
// tap on "搜索".
test('with searchTyped, what the box shows goes with the next first page', async () => {
  const { asked } = await mountList(0, { searchTyped: true })
  await userEvent.fill(page.getByRole('search').getByRole('textbox'), '浙B')
  await page.getByRole('tab', { name: '维修中' }).click()
  expect(asked[1]).toMatchObject({ status: 1, keyword: '浙B' })
})

test('the first tab is asked for and counted, again at each return; the given query stays as it was', async () => {
  const query = { shopId: 3 }
  let waiting = 4
  const { asked } = await mountList(0, {
    query,
    tabs: [
      { label: '待维修', query: { status: 0 }, count: 'waiting' },
      { label: '全部', query: {} },
    ],
    // Opening gets 4 and the return gets 5, so the badge tells whether it was counted anew. A tap
    // on a tab leaves the number as it is.
    counts: async (_query: RepairQuery, cause: string) => ({
      result: { waiting: cause === 'tab' ? 0 : waiting++ },
    }),
    reloadOn: 'show',
  })
  const tab = page.getByRole('tab', { name: '待维修' })
  await expect.element(tab).toHaveTextContent('待维修 4')
  // Hiding and showing the app stands for the user's return, which `reloadOn: 'show'` answers with
  // a new query.
  setAppShown(false)
  setAppShown(true)
  await expect.element(tab).toHaveTextContent('待维修 5')
  await page.getByRole('tab', { name: '全部' }).click()
  const first = { pageSize: 10, pageNumber: 1, shopId: 3 }
  expect(asked).toEqual([{ ...first, status: 0 }, { ...first, status: 0 }, first])
  expect(query).toEqual({ shopId: 3 })
})

test('a card is renewed or taken away alone: the others are not built anew', async () => {
  const { list, repairs, element, cards, scroller } = await mountList(12)
  await expect.poll(cards).toHaveLength(10)
  scroller.scrollTo(0, 9999)
  await expect.poll(cards).toHaveLength(12)
  const drawn = () => [...element.querySelectorAll('.repair')]
  // Card 1 is left out, as it will be taken away; the nodes of cards 2 to 12 must survive.
  const [, ...others] = drawn()

  await list.value!.renew(2, { id: 2 })
  // The source no longer finds repair 1, so renewing it removes its card, whereas card 2 above was
  // found and stays.
  repairs.shift()
  await list.value!.renew(1, { id: 1 })
  await expect.poll(cards).toHaveLength(11)
  // Compares the nodes by identity, because a card built anew would look the same. With card 1
  // gone, index 0 is card 2 in both lists.
  expect(drawn().filter((card, index) => card !== others[index])).toEqual([])
})

test('filters are counted, and a reset keeps the tab', async () => {
  const query = { status: 1, entranceStart: '2026-03-01 00:00:00', siteName: '东站店' }
  const { element, asked } = await mountList(3, { filters, query })
  const count = () => element.querySelector('.count')?.textContent
  const repairing = page.getByRole('tab', { name: '维修中' })
  const confirm = () => page.getByRole('button', { name: '确认筛选' }).click()
  // The date range and the store count; status belongs to the tab and does not.
  expect(count()).toBe('2')

  await page.getByText('筛选').click()
  await page.getByText('顺通').click()
  await confirm()
  await expect.poll(count).toBe('3')
  expect(asked[1]).toMatchObject({ ...query, shopId: 3, pageNumber: 1 })
  await expect.element(repairing).toHaveAttribute('aria-selected', 'true')

  await page.getByText('筛选').click()
  await page.getByRole('button', { name: '重置' }).click()
  await confirm()
  await told('门店必填')
  await userEvent.fill(page.getByPlaceholder('请输入').last(), '西湖店')
  await confirm()
  await expect.poll(count).toBe('1')
  // This is the third query, so the confirmation refused for want of a store sent none. The reset
  // emptied the date and shopId but left the tab's status.
  expect(asked[2]).toEqual({ pageSize: 10, status: 1, siteName: '西湖店', pageNumber: 1 })
  await expect.element(repairing).toHaveAttribute('aria-selected', 'true')
})
