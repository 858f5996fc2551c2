/*
 * Checks where a notice takes the user, with every module that `noticeNavigate` calls replaced by
 * mocks. `navigate` runs one notice under a given set of rights and boils the recorded calls down
 * to one line, which the tests compare. The case table is used twice, once with the needed right
 * and once with all the others. Mock calls are wiped before each test, and again wherever a test
 * navigates twice and needs a fresh record.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { noticeRead, type NoticePayload } from '@/api/notice'
import { showModal } from '@/platform/feedback'
import { openPage, topPage, type Page } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { hasPermission } from './http'
import { jumpToOrderList } from './order-jumps'
import { noticeNavigate } from './notice-navigate'

// Has to return a promise, since the code under test chains `.catch` on the result.
vi.mock('@/api/notice', () => ({ noticeRead: vi.fn(async () => undefined) }))
vi.mock('@/platform/feedback', () => ({ showModal: vi.fn() }))
vi.mock('@/platform/pages', () => ({ openPage: vi.fn(), topPage: vi.fn() }))
vi.mock('@/platform/storage', () => ({ setStorage: vi.fn() }))
vi.mock('./http', () => ({ hasPermission: vi.fn() }))
vi.mock('./order-jumps', () => ({ jumpToOrderList: vi.fn() }))

/**
 * Only `route.path` is read from the top page, so the cast stands in for the rest of a `Page`.
 */
const standOn = (path: string) => vi.mocked(topPage).mockReturnValue({ route: { path } } as Page)

// The way to the message centre waits on a 300 ms timer, which fake timers let `navigate` run at
// once. Clearing forgets calls but keeps implementations, so `noticeRead` still returns its
// promise.
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  standOn('pages/index/index')
})
afterEach(() => void vi.useRealTimers())

/** What the notice did, as one line. */
function navigate(type: unknown, notice: NoticePayload, rights: string[]) {
  vi.mocked(hasPermission).mockImplementation((code) => rights.includes(code!))
  // The cast lets a test pass a type that is no number, such as '1' or undefined.
  noticeNavigate(type as number, notice)
  vi.runAllTimers()
  // An order jump is looked for first: it goes through the mocked `jumpToOrderList`, so no
  // `openPage` call is recorded for it.
  const jump = vi.mocked(jumpToOrderList).mock.lastCall
  if (jump) return `${jump[1]} ${JSON.stringify(jump[0])}`
  const opened = vi.mocked(openPage).mock.lastCall
  if (!opened) return ''
  // Fields without a value are left out, so type 21 about several work orders, whose `statusList`
  // is undefined, gives the bare path. Values are joined unencoded, which is why 'A&1' appears as
  // it is.
  const query = Object.entries(opened[1] ?? {}).filter(([, value]) => value !== undefined)
  return [opened[0], query.map(([name, value]) => `${name}=${value}`).join('&')].filter(Boolean).join('?')
}

const [short, long] = ['zeltapp:order:short-order', 'zeltapp:order:long-order']
/**
 * A `batch` of 0 makes the notice about a single order, found by its code; with 1 the filter of
 * its type applies.
 */
const one = { batch: 0, code: 'A&1', orderType: 1 }
const several = { batch: 1, code: 'A&1', orderType: 2 }
const account = { sourceId: 4, accountId: 9, account: '138 & 139' }
const work = '/pages/work/workOrder/list'

/**
 * Each row holds the type, the notice, the one right that it needs and the line expected from
 * `navigate`.
 */
const cases: [type: number, notice: NoticePayload, right: string, target: string][] = [
  [1, one, short, 'short-order {"keywords":"A&1"}'],
  [1, several, long, 'long-order {"orderStatus":"100"}'],
  [3, several, long, 'long-order {"orderStatus":"10"}'],
  [4, { batch: 1, orderType: 1 }, short, 'short-order {"orderLabels":["今日交车"]}'],
  [5, { batch: 1 }, long, 'long-order {"orderLabels":["今日还车"]}'],
  [6, {}, long, 'long-order {"orderLabels":["逾期未交"]}'],
  [7, several, long, 'long-order {"orderLabels":["逾期未还"]}'],
  [8, several, long, 'long-order {"orderLabels":["合同签署中(付费版)"]}'],
  [19, several, long, 'long-order {"orderLabels":["车辆冲突"]}'],
  [2, one, 'zeltapp:order-sync', '/pages/order/order-sync-record/index'],
  [11, several, 'zelapp:1:operation:caroilview', '/pages/operate/caroilmileage'],
  [12, several, 'zelapp:1:operation:mileageview', '/pages/operate/carmileage'],
  [13, several, 'zelapp:1:operation:insureCompulsoryview', '/pages/operate/jqinsure'],
  [14, several, 'zelapp:1:operation:insureBusinessview', '/pages/operate/businessinsure'],
  [15, several, 'zelapp:1:operation:imaintenanceWaitview', '/pages/operate/upmaintenance'],
  [16, several, 'zelapp:1:operation:inspectionWaitview', '/pages/operate/upyearannually'],
  [17, one, 'zeltapp:car-repair', '/pages/asset/car-repair/list?status=待维修'],
  [18, one, 'zeltapp:car-violation', '/pages/asset/car-violation/list?eventStatus=0'],
  [20, several, 'zeltapp:work-order', `${work}?statusList=1`],
  [24, several, 'zeltapp:work-order', `${work}?statusList=3`],
  ...[21, 22, 23, 25].map((type) => [type, several, 'zeltapp:work-order', work] as never),
  ...[20, 21, 22, 23, 24, 25].map(
    (type) => [type, one, 'zeltapp:work-order', `${work}?workOrderCode=A&1`] as never,
  ),
  ...[26, 27, 28, 29].map(
    (type) => [type, several, 'zeltapp:operate-cost', '/pages/operate-cost/list?code=A&1'] as never,
  ),
  [
    30,
    account,
    'zeltapp:inventory-occupy-record',
    '/pages/order/inventory-occupy-record/index?sourceId=4&accountId=9&account=138 & 139&syncStatus=0',
  ],
  [33, {}, 'zeltapp:sync-ota-price', '/pages/sync-ota-price/list'],
  [
    34,
    { orderType: 1, orderId: 7 },
    short,
    '/pages/order/short-order/detail/index?id=7&tab=expense&orderId=7&bizType=1',
  ],
  [
    34,
    { orderType: 2, orderId: 7 },
    long,
    '/pages/order/long-order/detail/index?id=7&tab=expense&orderId=7&bizType=2',
  ],
  [
    34,
    { orderType: 3, orderId: 7 },
    'zeltapp:car-violation.fee',
    '/pages/asset/asset-fee/list?feeCategory=4&businesId=7&orderId=7&bizType=3&tabIndex=0',
  ],
]

test.each(cases)('type %i with %o needs "%s" and opens %s', (type, notice, right, target) => {
  expect(navigate(type, notice, [right])).toBe(target)
  expect(showModal).not.toHaveBeenCalled()

  // Without this the jump or page of the first run would still be the last call, and the refusal
  // would seem to lead there.
  vi.clearAllMocks()
  // Holding every other right in the table must not help. The filter removes each repeat of the
  // needed code too, as many rows share one.
  const others = cases.map(([, , code]) => code).filter((code) => code !== right)
  expect(navigate(type, notice, others)).toBe('/pages/info/list')
  expect(showModal).toHaveBeenCalledWith({
    title: '提示',
    content: '暂未分配查看权限',
    showCancel: false,
  })
})

// The table is a Map with number keys, so the text '1' finds no entry, unlike the number 1.
// Without a target there is nothing to refuse, hence no dialog.
test.each([9, 10, 31, 32, '1', undefined])('type %o only opens the message centre', (type) => {
  expect(navigate(type, one, [short])).toBe('/pages/info/list')
  expect(showModal).not.toHaveBeenCalled()
})

// `noticeType` 2 is dealt with before the table is asked, so type 1 without its right still shows
// the text.
test('a message opens as text, whatever its type and the rights', () => {
  expect(navigate(1, { ...one, noticeType: 2, msgId: 5 }, [])).toBe('/pages/info/detail?id=5')
  expect(noticeRead).toHaveBeenCalledWith({ id: 5 })
})

// The centre is not opened on top of itself. Type 9 has no target and stays silent; type 33 has
// one, so its missing right is still told. Neither notice has a `msgId`, so nothing is marked as
// read.
test('with the message centre in front only the refusal shows', () => {
  standOn('pages/info/list')
  expect(navigate(9, {}, [])).toBe('')
  expect(showModal).not.toHaveBeenCalled()
  expect(navigate(33, {}, [])).toBe('')
  expect(showModal).toHaveBeenCalledOnce()
  expect(noticeRead).not.toHaveBeenCalled()
})

test('a synchronisation hands its filter on; a failed read mark holds nobody up', () => {
  // A rejection that nobody caught would make the test run fail, so this also proves that the code
  // swallows it.
  vi.mocked(noticeRead).mockRejectedValueOnce({ errMsg: 'request:fail' })
  const filter = { startTime: '2026-03-08 00:00:00', sourceId: 4, otaType: 1, status: 3 }
  navigate(2, { ...filter, msgId: 5, code: 'x' }, ['zeltapp:order-sync'])
  // Just the four filter fields are stored; `msgId` and `code` stay behind.
  expect(setStorage).toHaveBeenCalledWith('pushOrderSync', filter)
  expect(openPage).toHaveBeenCalledWith('/pages/order/order-sync-record/index')
})
