/*
 * Checks the list of orders: which requests it sends, which cards it shows, and how it recovers
 * from failed or late replies. The helpers read the list from the page, with cards known by their
 * order code, while calls records the requests that should or should not go out. Pages hold ten
 * cards, and scrolling to the end fetches the next one, so counts of 10 and 20 tell how many pages
 * have arrived. Several tests compare the number of requests as strictly as the content, because a
 * needless second request is treated as a failure.
 */
import { expect, test, type App } from './support/app'
import { pullDown } from './support/controls'
import { listedOrder, openCard } from './support/orders'

const cards = (app: App) => app.top.locator('.order-item:visible')
/**
 * Matches the beginning of the label only, because a status tab can carry its count behind the
 * name.
 */
const tab = (app: App, label: string) => app.top.getByRole('tab', { name: new RegExp(`^${label}`) })
/**
 * Expects an order code in the text and throws if there is none, so a card without a code fails
 * the test at once.
 */
const codeOf = (text: string) => /[DC]Z\d{10}/.exec(text)![0]
const codes = async (app: App) => (await cards(app).allTextContents()).map(codeOf)
const position = (app: App) => app.top.locator('.page-scroll').evaluate((view) => view.scrollTop)

/**
 * The default distance is far beyond any list and the browser stops at the end; a negative one
 * scrolls back up.
 */
const scroll = (app: App, by = 1e6) =>
  app.top.locator('.page-scroll').evaluate((view, distance) => view.scrollBy(0, distance), by)

test('the tab loads its first page once; a status tab brings its own order', async ({ app }) => {
  await app.open('pages/my/my')
  const pages = app.calls('/sOrder/pageList')
  const counts = app.calls('/sOrder/findStatistics')
  await app.page.locator('.tab-bar').getByRole('button', { name: '订单' }).tap()
  await expect(cards(app)).toHaveCount(10)
  // Compares the whole array, so both a second request and an extra field in the first would fail.
  expect(pages).toEqual([{ pageSize: 10, sortField: 'orderStatus', sortType: 'asc', pageNumber: 1 }])
  expect(counts).toHaveLength(2)

  await tab(app, '待用车').tap()
  await expect(app.top.getByRole('button', { name: '预取时间正序' })).toBeVisible()
  await expect(cards(app).first()).toContainText('待用车')
  // Changing the tab adds exactly one page request. It is sorted by start time, where the
  // unfiltered list is sorted by status.
  expect(pages.slice(1)).toEqual([expect.objectContaining({ orderStatus: '100', sortField: 'startTime' })])
  expect(counts.slice(2)).toEqual([expect.objectContaining({ orderStatus: '100' })])
})

test('an order is found by its number, plate, lessee and phone', async ({ app }) => {
  const order = await listedOrder(app, { orderStatus: 100, orderSource: 1 })
  await app.open('pages/order/order')
  await tab(app, '待用车').tap()
  await expect(cards(app).first()).toContainText('待用车')
  for (const word of [order.orderCode, order.carLicenseNo!, order.memberName!, order.memberPhone!]) {
    await app.top.getByPlaceholder('订单号/车牌号').fill(word)
    // Listens before the tap, as the request could otherwise be gone already.
    const page = app.call('/sOrder/pageList')
    await app.top.getByRole('button', { name: '搜索' }).tap()
    expect(await page).toMatchObject({ keywords: word, orderStatus: '100' })
    await expect(cards(app).filter({ hasText: order.orderCode })).toHaveCount(1)
    // No card without the word may remain, so the result is really narrowed and does not merely
    // contain the order.
    await expect(cards(app).filter({ hasNotText: word })).toHaveCount(0)
  }
})

test('built behind the home page, the tab asks only for the card that is tapped there', async ({ app }) => {
  const pages = app.calls('/sOrder/pageList')
  await app.open()
  // The order list already exists beneath the home page here; that alone must not cause a page
  // request.
  await app.page.locator('.page.covered .order-list').waitFor({ state: 'attached' })
  await app.top.getByText('全部门店').tap()
  await app.top.getByText('滨江天街店').tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await app.top.getByText('今日交车').tap()
  await expect(app.top.getByRole('button', { name: /^今日交车/, pressed: true })).toBeInViewport()
  await expect(app.top.locator('.order-item, .ve-empty').first()).toBeVisible()
  // The array must have this one entry: the request carries both the chosen store and the tapped
  // label, and no unfiltered one came before it.
  expect(pages).toMatchObject([{ siteId: expect.any(Number) as unknown, orderLabels: ['今日交车'] }])
})

test('a text that is typed but not searched for does not narrow the next page', async ({ app }) => {
  await app.open('pages/order/order')
  await expect(cards(app)).toHaveCount(10)
  await app.top.getByPlaceholder('订单号/车牌号').fill('张')
  // The next page must continue the list as it was last searched, so the typed but unsent text may
  // not appear in its request.
  const page = app.call('/sOrder/pageList')
  await scroll(app)
  expect(await page).not.toHaveProperty('keywords')
})

test('the answer to an old filter never replaces that of the new one', async ({ app }) => {
  await app.open('pages/order/order')
  await expect(cards(app)).toHaveCount(10)
  // Holds the reply for 待用车, while the later request for 用车中 is answered normally and so overtakes
  // it.
  const late = await app.hold('/V5/sOrder/pageList')
  await tab(app, '待用车').tap()
  await expect(app.top.getByText('正在加载', { exact: true })).toBeVisible()
  // As a tap that came just before the overlay, which takes all later ones.
  await tab(app, '用车中').dispatchEvent('click')
  await expect(cards(app).first()).toContainText('用车中')
  await late()
  // The old reply has arrived by now and must have been dropped; a single card with another status
  // would show that it was not.
  await expect(cards(app).filter({ hasNotText: '用车中' })).toHaveCount(0)
  await expect(app.top.getByText('正在加载', { exact: true })).toBeHidden()
})

test('each kind of order keeps its rows and its place', async ({ app }) => {
  await app.open('pages/order/order')
  await expect(cards(app)).toHaveCount(10)
  await scroll(app)
  await expect(cards(app)).toHaveCount(20)
  // Moves away from the end, so that the remembered place is neither the top nor the bottom of the
  // list.
  await scroll(app, -300)
  const [place, listed] = [await position(app), await codes(app)]
  await app.top.getByRole('tab', { name: '长租订单' }).tap()
  await expect(cards(app)).toHaveCount(10)
  expect(await position(app)).toBe(0)
  // Recording starts only now, after the long-term list has loaded, so that any entry would come
  // from switching back.
  const again = app.calls('/sOrder/pageList')
  await app.top.getByRole('tab', { name: '短租订单' }).tap()
  await app.atRest()
  expect(await codes(app)).toEqual(listed)
  expect(await position(app)).toBe(place)
  expect(again).toEqual([])
})

test('an order that leaves the tab takes its card along; every other order shows once', async ({ app }) => {
  await app.open('pages/order/order')
  await tab(app, '待排车').tap()
  await expect(cards(app).first()).toContainText('待排车')
  // The tab's own count serves as the expected length; after the order is voided, one less is
  // expected.
  const total = Number(/\d+/.exec((await tab(app, '待排车').textContent())!)![0])
  await scroll(app)
  await expect(cards(app)).toHaveCount(20)

  // The thirteenth card belongs to the second page, so the order disappears from the middle of
  // what is already loaded.
  const gone = cards(app).nth(12)
  const code = codeOf((await gone.textContent())!)
  await gone.getByRole('button', { name: '更多' }).last().tap()
  await app.top.getByRole('button', { name: '作废订单' }).tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(cards(app)).toHaveCount(19)

  // Repeats until the end of the list is reported. Scrolling up first makes the next scroll down a
  // real movement, which is needed to ask for another page.
  await expect(async () => {
    await scroll(app, -200)
    await scroll(app)
    expect(await app.top.getByText('没有更多数据了').isVisible()).toBe(true)
  }).toPass()
  // With one order gone, the remaining ones move up on the server. A plain third page would begin
  // with the former 22nd order and miss the 21st, while loading pages again could show orders
  // twice. Length and set together rule out both.
  const shown = await codes(app)
  expect(shown).toHaveLength(total - 1)
  expect(new Set(shown).size).toBe(total - 1)
  expect(shown).not.toContain(code)
  await expect(tab(app, '待排车')).toContainText(String(total - 1))
})

test('another staff member is named on the card at once', async ({ app }) => {
  // Takes an order without delivery staff, so that the first 未指派 on its card is the one for the
  // delivery.
  const order = await app.world.find('shortOrders', {
    orderStatus: 10,
    orderSource: 1,
    giveStaffId: undefined,
  })
  const card = await openCard(app, order)
  await card.getByText('未指派').first().tap()
  const change = app.call('/sOrder/editGiveReturnStaff')
  const staff = app.top.getByRole('option').nth(1)
  // Keeps only the leading Chinese characters of the option, which is the part that the card is
  // expected to show.
  const name = /^[\u4e00-\u9fff]+/.exec((await staff.textContent())!.trim())![0]
  await app.top.getByRole('button', { name: '确认' }).tap()
  // Confirming without a choice has to leave the options open.
  await expect(staff).toBeVisible()
  await staff.tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  expect(await change).toHaveProperty('giveStaffId')
  await expect(card).toContainText(name)
})

test('when the company can not be read, pulling the page down tries again', async ({ app }) => {
  await app.next('/enterprise/detail', { code: 500, message: '系统繁忙' })
  await app.open('pages/order/order')
  await expect(app.toast('系统繁忙')).toBeVisible()
  // The page itself is usable although the company could not be read; only the orders are absent
  // until the list is pulled down.
  await expect(app.top.getByRole('button', { name: '代客 下单' })).toBeVisible()
  await expect(cards(app)).toHaveCount(0)

  await pullDown(app)
  await expect(cards(app)).toHaveCount(10)
})

test('pulling the list down by an order number does not copy it', async ({ app }) => {
  await app.open('pages/order/order')
  const { x, y } = (await cards(app).first().locator('.code').first().boundingBox())!
  const pages = app.calls('/sOrder/pageList')
  // Begins the pull just inside the box of the order code, where a plain tap would copy the
  // number.
  await pullDown(app, { x: x + 20, y: y + 5 })
  await expect(cards(app)).toHaveCount(10)
  // Exactly one reload: the gesture counts as a pull and as nothing else.
  expect(pages).toHaveLength(1)
  await expect(app.toast('已复制')).toHaveCount(0)
})

test('when the company can not be read, the tab says so and a tap tries again', async ({ app }) => {
  // Here the request is dropped instead of being answered with an error code, and the tab offers a
  // text to tap.
  await app.next('/enterprise/detail', { drop: true })
  await app.open('pages/order/order')
  await app.top.getByText('加载失败，点击重试').tap()
  await expect(cards(app).first()).toBeVisible()
})

test('what a user may not see is not there', async ({ app }) => {
  await app.open('pages/order/order', 'driver')
  await expect(app.top.getByText('暂未菜单权限')).toBeVisible()
  await expect(app.top.getByRole('button', { name: '代客 下单' })).toBeHidden()

  // Fetches a complete demo session, so that it differs from a real login only by the permissions
  // removed below.
  const session = (await (await app.page.request.get('/demo/session?as=demo')).json()) as {
    permissons: string[]
  }
  session.permissons = session.permissons.filter((code) => !code.startsWith('zeltapp:order:short-order'))
  // The session is turned into JSON twice: the stored value is a JSON string whose content is the
  // session's own JSON. The reload that follows makes the app start from it.
  await app.page.evaluate(
    (text) => localStorage.setItem('userInfoStore', JSON.stringify(text)),
    JSON.stringify(session),
  )
  await app.page.reload()
  await expect(cards(app).first()).toContainText('CZ')
  // The pattern fits both kinds of order, so a remaining tab for short-term orders would make the
  // list longer than one.
  await expect(app.top.getByRole('tab', { name: /租订单/ })).toHaveText(['长租订单'])
})
