/*
 * Exercises requests together with the stores, option caches, file links and environment switch,
 * from the call to the toast, page or stored state that results. Before each test a blank
 * component is mounted and a session signed in; `next` then sets how a coming request to a path is
 * answered. Stores, caches and localStorage outlive a single test, so tests that count requests or
 * need a default empty the state concerned first.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { dictGetInfo } from '@/api/dictionaries'
import { fmxLoginUserInfo } from '@/api/login'
import { feedback, hideToast } from '@/platform/feedback'
import { openPages } from '@/platform/pages'
import { useListQueryStore } from '@/stores/modules/list-query'
import { useUserInfoStore } from '@/stores/modules/user'
import { next, signIn } from '../../testing/demo'
import { mount } from '../../testing/mount'
import { clearCache, dictCache, dictToOptions, enumCache, loadDicts, loadEnums } from './dictionaries'
import { globalData, restoreEnvironment, switchEnvironment } from './global-data'
import { hasPermission, refusalText } from './http'
import { appendFileTicket, fileOpenUrl, fillOpenUrls } from './upload-tool'

const userInfo = '/fmxLogin/userInfo'
const Blank = { render: () => null }

beforeEach(async () => {
  vi.restoreAllMocks()
  await mount(Blank)
  await signIn()
  hideToast()
})

/**
 * Turns a rejection into a value and a success into undefined. The rejection is handled from the
 * start, so a call can be left pending while the test goes on.
 */
const failureOf = (call: Promise<unknown>) =>
  call.then(
    () => undefined,
    (failure: unknown) => failure,
  )

test.each([
  ['a refusal', { code: 500, message: '车辆已被占用' }, '车辆已被占用'],
  ['a refusal without a text', { code: 500 }, '请求错误'],
  ['a broken connection', { drop: true }, '网络错误，换个网络试试'],
  ['a server that is down', { status: 502 }, undefined],
])('%s rejects and says so', async (_, override, toast) => {
  await next(userInfo, override)
  const failure = await failureOf(fmxLoginUserInfo())
  expect(failure).toBeTruthy()
  // Three outcomes are told apart: the server's own message, an empty text for a coded refusal
  // without one, and undefined when no coded answer came at all.
  expect(refusalText(failure)).toBe(
    'message' in override ? override.message : 'code' in override ? '' : undefined,
  )
  expect(feedback.toast?.title).toBe(toast)
  // The override serves one request only, so the same call now succeeds.
  expect((await fmxLoginUserInfo()).result.realname).toBe('周明远')
})

test('a session that is over leaves the login page alone, without a word, and the rights as they were', async () => {
  const store = useUserInfoStore()
  store.permissons = ['zeltapp:order:short-order']
  await store.setEpDetail()
  expect(store.epServiceIncludeShortOrder).toBe(true)
  await next(userInfo, { code: 9000 })
  await next('/main/indexInfo', { code: 9000 })
  // Two requests learn at about the same time that the session is over, and together they must
  // leave just one login page open. `setIndexInfo` catches its own failure and needs no
  // `failureOf`.
  await Promise.all([failureOf(fmxLoginUserInfo()), store.setIndexInfo()])
  await vi.waitFor(() => expect(openPages().map((page) => page.route.path)).toEqual(['pages/login/login']))
  expect(feedback.toast).toBeUndefined()
  expect(store).toMatchObject({ profile: undefined, enterpriseDetail: {}, epServiceIncludeShortOrder: false })
  // Parsed twice because the store turns its state into text and `setStorage` turns that text into
  // JSON again. The profile is missing from the result since JSON.stringify drops undefined
  // fields.
  const stored = JSON.parse(JSON.parse(localStorage.getItem('userInfoStore')!) as string) as object
  expect(stored).toEqual({ permissons: ['zeltapp:order:short-order'], indexInfo: {}, enterpriseDetail: {} })
  expect([hasPermission('zeltapp:order:short-order'), hasPermission('other'), hasPermission('')]).toEqual([
    true,
    false,
    true,
  ])
})

test('a late answer about a session that is over does not end the next one', async () => {
  const store = useUserInfoStore()
  // The delay lets `setProfile` below put the next session in place before the 9000 arrives.
  await next(userInfo, { code: 9000, delay: 300 })
  const late = failureOf(fmxLoginUserInfo())
  store.setProfile({ ticket: 'next', role: [] })
  expect(await late).toBeTruthy()
  expect(store.profile?.ticket).toBe('next')
})

test('the company is asked for once, unless the stored answer will not do', async () => {
  const store = useUserInfoStore()
  const sent = vi.spyOn(window, 'fetch')
  // An empty record has no keys, so the first call must ask the server; the second finds keys and
  // returns what is stored.
  store.enterpriseDetail = {}
  await store.setEpDetail()
  await store.setEpDetail()
  expect(sent).toHaveBeenCalledTimes(1)
  await store.setEpDetail(false)
  expect(sent).toHaveBeenCalledTimes(2)
  sent.mockRestore()

  // The profile is cleared while the request is under way. It then differs from the one
  // `setEpDetail` noted at its start, so the answer is returned to the caller but not kept in the
  // store.
  const late = store.setEpDetail(false)
  store.clearProfile()
  await late
  expect(store.enterpriseDetail).toEqual({})
})

test('rights that come late are not those of the next user', async () => {
  const store = useUserInfoStore()
  // Not awaited yet: the call has already noted the old profile when the next one replaces it, so
  // its answer is dropped and 'own' stays.
  const late = store.setUserPermission()
  store.setProfile({ ticket: 'next', role: [] })
  store.permissons = ['own']
  await late
  expect(store.permissons).toEqual(['own'])
})

test.each([
  ['iPhone', 2],
  ['Android', 1],
])('requests name their version of the interface, and the kind of phone: %s', async (agent, kind) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  const sent = vi.spyOn(window, 'fetch')
  await fmxLoginUserInfo()
  expect(sent.mock.lastCall![1]!.headers).toMatchObject({ 'api-version': '5.0', 'client-type': String(kind) })
})

test('a list query is changed in place: its holders see the new fields and nothing of the old', () => {
  const store = useListQueryStore()
  // Holds the reactive record itself, as a list page would. If the store replaced the record
  // instead of refilling it, the later checks on `held` would see stale fields.
  const held = store.sOrderQueryParam
  store.updateSOrderQueryParam({ keywords: '浙A' })
  expect(held).toEqual({ keywords: '浙A', sortField: undefined, sortType: undefined })
  // `toEqual` treats an undefined field like a missing one, so this shows separately that old
  // fields are set to undefined and not deleted.
  expect(Object.keys(held)).toContain('sortField')
  store.updateOrderActiveTab('long-order')
  store.clear()
  expect(held).toMatchObject({ keywords: undefined, sortField: 'orderStatus', sortType: 'asc' })
  expect(store.orderActiveTab).toBe('long-order')
})

test('options are read as numbers where they can be, and enabled only when the server says so', () => {
  // Number(null) is 0, so a null value becomes option 0, and an item without `isEnabled` is
  // disabled.
  const item = (value: string | null, isEnabled?: number | string) => ({ value, name: 'x', isEnabled })
  const options = dictToOptions([item('10', 1), item('ab', '1'), item('', 0), item(null)])
  expect(options.map(({ value, disabled }) => [value, disabled])).toEqual([
    [10, false],
    ['ab', false],
    [0, true],
    [0, true],
  ])
  expect(dictToOptions(null)).toEqual([])
})

test('option lists load once for all who ask, and again after a failure or a logout', async () => {
  clearCache(enumCache)
  const sent = vi.spyOn(window, 'fetch')
  const filled = await Promise.all(
    [1, 2].map(() => new Promise((resolve) => void loadEnums('shortOrderDict', resolve))),
  )
  expect(sent).toHaveBeenCalledTimes(1)
  // Identity matters here: both callbacks and later callers get the one shared record, so whatever
  // fills it reaches every form that holds it.
  expect(filled[0]).toBe(filled[1])
  expect(filled[0]).toBe(loadEnums('shortOrderDict'))
  expect(Object.keys(loadEnums('shortOrderDict'))).toContain('feeStatusEnum')

  await next('/V5/carStock/getEnums', { code: 500 })
  const callback = vi.fn()
  loadEnums('carStockDict', callback)
  await vi.waitFor(() => expect(enumCache.carStockDict).toBeUndefined())
  expect(callback).not.toHaveBeenCalled()
  sent.mockRestore()
})

test('only the dictionaries that are missing are asked for', async () => {
  clearCache(dictCache)
  const code = 'short_order_custom_label'
  loadDicts([code])
  await vi.waitFor(() => expect(dictCache[code]).toBeTruthy())
  const sent = vi.spyOn(window, 'fetch')
  // One code is cached by now and one is not; the request body must name only the second.
  loadDicts([code, 'equipment_brand'])
  await vi.waitFor(() => expect(dictCache.equipment_brand).toBeTruthy())
  const bodies = sent.mock.calls.map(([, init]) => JSON.parse(String(init!.body)) as object)
  expect(bodies).toEqual([{ codeList: ['equipment_brand'], includeDisabled: 1 }])
  sent.mockRestore()
  expect((await dictGetInfo({ codeList: [] })).code).toBe(200)
})

test('links to files name the session', () => {
  useUserInfoStore().setProfile({ ticket: 'T', role: [] })
  const file = (fileName?: string) => fileOpenUrl({ fileIdStr: '7', fileName })
  const link = `${globalData.requestUrl}/uploadFile/image/7`
  const end = '?ticket=T&service-code=H5'
  // The link ends in what follows the last dot, in lower case: 'front.JPG' gives .jpg. A name
  // without a dot is used whole, no name adds nothing, and characters such as "/" and "?" are
  // encoded so that they can't cut the path short.
  expect(['车 照.front.JPG', 'README', undefined, 'a.x/y?'].map(file)).toEqual([
    `${link}.jpg${end}`,
    `${link}.readme${end}`,
    `${link}${end}`,
    `${link}.x%2Fy%3F${end}`,
  ])
  expect(appendFileTicket('http://a/b?c=1')).toBe('http://a/b?c=1&ticket=T&service-code=H5')
  // The first record keeps its own address and gains the ticket; the second has none, so its link
  // is built from the file id.
  const answer = { code: 200, result: [{ fileIdStr: '7', openUrl: 'http://a/b' }, { fileIdStr: '7' }] }
  expect(fillOpenUrls(answer).result.map((record) => record.openUrl)).toEqual([
    `http://a/b${end}`,
    `${link}${end}`,
  ])
})

test('the chosen environment serves the next request and the next start', () => {
  localStorage.removeItem('env_v')
  restoreEnvironment()
  expect(globalData).toMatchObject({ env: 'prod', requestUrl: `${location.origin}/prod/api` })
  switchEnvironment('test02')
  // Restoring again reads the choice back from storage, which shows that it would survive a
  // restart.
  restoreEnvironment()
  expect(globalData).toMatchObject({ env: 'test02', requestUrl: `${location.origin}/test02/api` })
  // The inner quotes make this valid JSON, so it parses and is turned down as an unknown
  // environment name. The direct write is seen because `setStorage` leaves no copy in memory once
  // localStorage has accepted a value.
  localStorage.setItem('env_v', '"nowhere"')
  restoreEnvironment()
  expect(globalData.env).toBe('prod')
})
