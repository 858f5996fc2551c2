/*
 * Tests the home page from sign-in on: the store filter, the to-do numbers and the lists behind
 * them, alerts, tools, rights, and the dialogs that open by themselves. The tests compare what the
 * page shows with the requests it makes, since a number can look right and still belong to another
 * store. Small helpers find a card by its name and switch the store. Where late answers, a lost
 * network or a restart matter, the test holds answers, goes offline or reloads the page.
 */
import type { Notice } from '../demo-server/data/notices'
import { expect, test, type App } from './support/app'
import { leaveUnread, messagesOf } from './support/notices'

const statistics = '/V5/workbench/toDoStatistics'

/** The card of that name, and its number. */
const card = (app: App, name: string) => app.top.getByRole('button').filter({ hasText: name })
const number = (app: App, name: string) => card(app, name).locator('.number')
const site = (app: App) => app.top.locator('.site')
const home = (app: App) => app.page.getByRole('button', { name: '首页' }).tap()

/**
 * Waiting for the store's name at the end means that callers go on from the home page with the new
 * store in place.
 */
async function choose(app: App, store: string) {
  await site(app).tap()
  await app.top.getByRole('radio', { name: store }).tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(site(app)).toHaveText(store)
}

/** Signs in with some rights only. */
async function openWith(app: App, kept: (right: string) => boolean) {
  // The rights come from the demo session, under the key as the server spells it, so a test just
  // has to say which of them remain.
  const menus = (await (await app.page.request.get('/demo/session')).json()) as { permissons: string[] }
  const rights = menus.permissons.filter(kept)
  // A page is opened first so that the app signs in and stores its user, which is then altered.
  await app.open('pages/my/more')
  await app.page.evaluate((permissons) => {
    // The stored user is JSON inside a JSON string. It has to be unpacked twice and packed twice,
    // or the app could not read it back.
    const user = JSON.parse(JSON.parse(localStorage.userInfoStore as string) as string) as object
    localStorage.userInfoStore = JSON.stringify(JSON.stringify({ ...user, permissons }))
  }, rights)
  // An address without a hash loads the app anew, so it starts from the reduced rights.
  await app.page.goto('/')
  await app.atRest()
}

test('the chosen store filters the home page and is there again after a restart', async ({ app }) => {
  const { id: siteId, siteName } = await app.world.find('stores')
  await app.open()
  await expect(site(app)).toHaveText('全部门店')
  // The number is read once below, without retries, so the test first waits until it has moved off
  // 0.
  await expect(number(app, '待排车辆')).not.toHaveText('0')
  const all = Number(await number(app, '待排车辆').innerText())

  await site(app).tap()
  await expect(app.top.getByRole('radio', { name: '全部门店' })).toBeChecked()
  await app.top.getByPlaceholder('请输入').fill('没有这家店')
  await app.top.getByRole('button', { name: '搜索' }).tap()
  await expect(app.top.getByText('没有数据')).toBeVisible()
  // Confirming an empty search result must not choose anything, so the store page stays open.
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(app.page).toHaveURL(/pages\/index\/store/)
  await app.back()

  const changes = app.calls('/site/changeHomeSite')
  const counts = app.calls(statistics)
  await choose(app, siteName)
  // A change of store asks for the statistics twice, and both requests must name the new store.
  // Taking the last two leaves out any that came before.
  await expect.poll(() => counts.slice(-2)).toEqual([{ siteId }, { siteId }])
  expect(changes).toEqual([{}, {}])
  // A dash would turn into NaN, which is not less than any number, so the poll goes on until a
  // real count arrives.
  await expect.poll(async () => Number(await number(app, '待排车辆').innerText())).toBeLessThan(all)

  await app.page.reload()
  await expect(site(app)).toHaveText(siteName)
})

test('a card opens the orders that it counts, and counts one less when one is dealt with', async ({
  app,
}) => {
  // The store is taken from an order with status 10, so the card has at least one order to count
  // there.
  const { siteId } = await app.world.find('shortOrders', { orderStatus: 10 })
  const { siteName } = await app.world.find('stores', { id: siteId })
  await app.open()
  await choose(app, siteName)
  await expect(number(app, '待排车辆')).not.toHaveText('0')
  const waiting = Number(await number(app, '待排车辆').innerText())

  const list = app.call('/sOrder/pageList')
  await card(app, '待排车辆').tap()
  expect(await list).toMatchObject({ orderStatus: 10, siteId, sortField: 'startTime' })
  const tab = app.top.getByRole('tab', { name: /^待排车/ })
  await expect(tab).toHaveAttribute('aria-selected', 'true')
  // The list must agree with the card: the tab shows the same number that was read on the home
  // page.
  await expect(tab).toHaveText(new RegExp(`^待排车\\s*${waiting}$`))

  // The text can occur on several cards or on pages kept in the background, so the first visible
  // one is taken.
  await app.top.getByText('更多', { exact: true }).locator('visible=true').first().tap()
  await app.page.getByText('作废订单').tap()
  await app.page.getByRole('dialog').getByRole('button', { name: '确认' }).tap()
  await expect(app.toast('操作成功')).toBeVisible()
  await home(app)
  // The test does not reload, so the page has to fetch its numbers again when it is shown.
  await expect(number(app, '待排车辆')).toHaveText(String(waiting - 1))

  const labelled = app.call('/sOrder/pageList')
  await card(app, '今日交车').tap()
  expect(await labelled).toMatchObject({ orderLabels: ['今日交车'], siteId })
  await expect(app.top.getByRole('tab', { name: /^全部/ })).toHaveAttribute('aria-selected', 'true')

  await home(app)
  await app.top.getByRole('tab', { name: '长租待办事项' }).tap()
  // The long-term list takes its labels under another key than the short-term one, orderLableList
  // instead of orderLabels.
  const long = app.call('/czsOrderInfo/pageList')
  await card(app, '逾期未还').tap()
  expect(await long).toMatchObject({ orderLableList: ['逾期未还'], siteId })
})

test('of two stores chosen quickly, the numbers of the second stay; none are made up', async ({ app }) => {
  const answer = (waitPlatoon: number) => ({ shortOrder: { waitPlatoon }, czsOrder: {}, operate: {} })
  await app.open()
  await expect(number(app, '待排车辆')).not.toHaveText('0')
  // Both statistics requests of a store change need the canned answer, hence two times, and the
  // hold covers the same two.
  await app.next(statistics, { times: 2, result: answer(111) })
  const late = await app.hold(statistics, 2)
  await choose(app, '杭州东站店')
  // Not even the numbers of before stand under the new name.
  await expect(number(app, '待排车辆')).toHaveText('0')
  await app.next(statistics, { times: 2, result: answer(222) })
  await choose(app, '萧山机场店')
  await expect(number(app, '待排车辆')).toHaveText('222')
  // The first store's 111 arrives after the second store's 222 is on screen, and has to be thrown
  // away.
  await late()
  await expect(number(app, '待排车辆')).toHaveText('222')

  await app.next(statistics, { times: 2, code: 500, message: '系统繁忙' })
  await choose(app, '西湖黄龙店')
  // A failed request shows a dash. A 0 would claim that nothing is waiting, and 222 would be the
  // other store's number.
  await expect(number(app, '待排车辆')).toHaveText('-')
})

test('alerts: five of those that are wanted, all of them on their page, each with its store', async ({
  app,
}) => {
  // The configuration may be asked for more than once during the test, so the answer is queued
  // generously.
  await app.next('/V5/enterpriseWarnConfig/getWarnConfig', { times: 9, result: { oilErrorStatus: 0 } })
  await app.open()
  await expect(card(app, '交强险即将到期')).toBeVisible()
  await expect(card(app, '商业险即将到期')).toBeHidden()
  await expect(card(app, '车辆油电量异常')).toBeHidden()
  await choose(app, '杭州东站店')
  await card(app, '待处理违章').tap()
  // The store travels in the address, encoded, and the patterns end with a dollar sign so that
  // nothing may follow.
  const store = `siteId=1&siteName=${encodeURIComponent('杭州东站店')}`
  await expect(app.page).toHaveURL(new RegExp(`car-violation/list\\?eventStatus=0&${store}$`))
  await app.back()

  await app.top.getByRole('button', { name: '全部' }).first().tap()
  await expect(app.top.locator('.count')).toHaveCount(16)
  // The alert switched off in the configuration is missing on the home page only; the full page
  // still lists it.
  await expect(card(app, '车辆油电量异常')).toBeVisible()
  for (const [name, address] of [
    ['待维修车辆', `car-repair/list\\?status=${encodeURIComponent('待维修')}&${store}$`],
    ['支出单等待付款', `operate-cost/list\\?${store}&tag=2$`],
    ['驶出禁出围栏', `operate/outfence\\?${store}$`],
  ] as const) {
    await card(app, name).tap()
    await expect(app.page).toHaveURL(new RegExp(address))
    await app.back()
    // The full list must be back before the next card is tapped.
    await expect(app.page).toHaveURL(/index\/operates/)
  }
})

test('everybody sees what they have a right to', async ({ app }) => {
  // The pattern is anchored at both ends, so it removes these exact rights and leaves longer ones
  // that begin the same way.
  await openWith(app, (right) => !/^zeltapp:(order:short-order1|order:long-order|stock)$/.test(right))
  await expect(app.top.getByRole('tab')).toHaveText(['长租待办事项'])
  // The long-term tab is still there, but the right to open its orders was removed, so the tap
  // ends in a message.
  await card(app, '待排车辆').tap()
  await expect(app.toast('暂无查看权限')).toBeVisible()
  await expect(app.top.locator('.tool')).toHaveText(['订单同步', '车辆违章', '运营成本', '工单管理'])
  await app.top.locator('.home-card', { hasText: '常用工具' }).getByRole('button', { name: '全部' }).tap()
  await expect(app.top.locator('.tool')).toHaveCount(19)
  await expect(app.top.getByRole('button', { name: '打开微信小程序' })).toBeVisible()
  await app.top.getByText('归还车辆').tap()
  await expect(app.page).toHaveURL(/car-return\/list$/)

  // This single right is not enough for any part of the home page, so a notice stands in place of
  // its tabs and cards.
  await openWith(app, (right) => right === 'zeltapp:order:short-order.view')
  await expect(app.top.getByText('暂无权限')).toBeVisible()
  await expect(app.top.getByRole('tab')).toHaveCount(0)
  await expect(app.top.getByText('全部', { exact: true })).toHaveCount(0)
})

test('without a network the page says so, and comes back when asked', async ({ app, context }) => {
  await app.open()
  await expect(number(app, '待排车辆')).not.toHaveText('0')
  await context.setOffline(true)
  const retry = app.top.getByRole('button', { name: '重新加载' })
  await expect(app.top.getByText('暂无网络,请重新加载')).toBeVisible()
  await expect(card(app, '待排车辆')).toBeHidden()
  const counts = app.calls(statistics)
  // Trying again while still offline must change nothing and send nothing.
  await retry.tap()
  await context.setOffline(false)
  // The network is back, but the page waits to be asked and does not reload by itself.
  await expect(retry).toBeVisible()
  expect(counts).toEqual([])
  await retry.tap()
  await expect(card(app, '待排车辆')).toBeVisible()
  await expect(site(app)).toBeVisible()
  expect(counts.length).toBeGreaterThan(0)
})

test('greetings once; a notice that opens by itself counts as read', async ({ app }) => {
  const read = app.calls('/V5/notice/read')
  const [other, pushed, following] = (await messagesOf(app)) as [Notice, Notice, Notice]
  // Emptying appPositionList keeps this notice from opening by itself. It stays unread and is the
  // one new message counted after the reload.
  await app.world.change('notices', other.id, { appPositionList: [] })
  await app.world.change('notices', pushed.id, { title: '值班安排', appPositionList: [2] })
  await app.world.change('notices', following.id, { title: '消防检查' })
  await leaveUnread(app, other, pushed, following)
  await app.open('', 'demo', false)
  const notice = app.page.getByRole('dialog').filter({ hasText: '值班安排' })
  await expect(notice).toBeVisible()
  // While the greeting is up, the tab bar is hidden; accepting it brings the bar back.
  await expect(app.page.getByRole('button', { name: '订单', exact: true })).toBeHidden()
  await app.page.getByRole('button', { name: '收下祝福' }).tap()
  await expect(app.page.getByRole('button', { name: '订单', exact: true })).toBeVisible()
  // Nobody has touched the notice yet, so opening by itself was enough to mark it as read. Moving
  // on to the next one makes it two.
  await expect.poll(() => read.length).toBe(1)

  await notice.getByRole('button', { name: '下一条' }).tap()
  const next = app.page.getByRole('dialog').filter({ hasText: '消防检查' })
  await expect(next).toBeVisible()
  await expect.poll(() => read.length).toBe(2)
  await next.getByRole('button', { name: '关闭' }).tap()
  await expect(next).toBeHidden()

  await app.page.reload()
  // Three were left unread and two have been shown, which leaves one.
  await expect(app.top.getByText('有1条新消息')).toBeVisible()
  await expect(app.page.getByRole('button', { name: '收下祝福' })).toBeHidden()
  await app.top.getByText('有1条新消息').tap()
  await expect(app.page).toHaveURL(/pages\/info\/list$/)
})

test('the newest notice opens until it is read, an older one once a day', async ({ app }) => {
  const [newest, second, third, fourth] = (await messagesOf(app)).map(({ id }) => id)
  // Builds a page of the list with all notices unread. The newest gets no position, so it does not
  // open itself and the older ones have their turn.
  const rows = (...ids: (number | undefined)[]) => ({
    data: ids.map((id) => ({ id, userStatus: 0, appPositionList: id === newest ? [] : [2] })),
    total: ids.length,
    totalPage: 1,
  })
  const shown = app.calls('/V5/notice/userNoticeDetail')
  const lists = app.calls('/V5/notice/userList')
  const list = (result: object) => app.next('/V5/notice/userList', { result })
  const closed = async () => {
    await app.top.getByRole('button', { name: '关闭' }).tap()
    await expect(app.page.getByRole('dialog')).toBeHidden()
  }
  /** Away and back: the page is shown anew. */
  const show = async () => {
    // The count is taken before leaving, so coming back must cause exactly one more request.
    // Waiting for rest afterwards gives a notice time to open, which matters where none should.
    const asked = lists.length
    await app.page.getByRole('button', { name: '我的' }).tap()
    await expect(app.page).toHaveURL(/pages\/my\/my$/)
    await home(app)
    await expect.poll(() => lists.length).toBe(asked + 1)
    await app.atRest()
  }

  await list(rows(newest, second))
  await app.open()
  await expect.poll(() => lists.length).toBe(1)
  await list(rows(second))
  await show()
  await closed()
  // Two lists have been answered by now, but just one notice has been fetched for display.
  expect(shown).toEqual([{ id: second, status: 0, needAppPush: 1 }])

  // Pulled down, the page forgets what it has shown today.
  await list(rows(newest, third))
  await app.top.locator('.cards').evaluate((view) => {
    // Touches are built by hand. When the finger lifts, none is left on the screen, so touchend
    // carries an empty list and gives the point in changedTouches alone.
    const touch = (type: string, y: number) => {
      const at = new Touch({ identifier: 1, target: view, clientX: 100, clientY: y })
      const touches = type === 'touchend' ? [] : [at]
      view.dispatchEvent(
        new TouchEvent(type, { touches, changedTouches: [at], bubbles: true, cancelable: true }),
      )
    }
    // Moving from 200 to 400 in two steps makes a pull of 200 pixels downwards.
    touch('touchstart', 200)
    touch('touchmove', 300)
    touch('touchmove', 400)
    touch('touchend', 400)
  })
  await closed()
  expect(shown[1]).toMatchObject({ id: third })
  await list(rows(newest, fourth))
  await show()
  // The third notice has used up today's turn for older ones, so the fourth stays closed and no
  // further details are fetched.
  expect(shown).toHaveLength(2)
})

test('an optional update can be put off for the day; only then come the notices', async ({ app }) => {
  // The version is set on the server before the app opens, as the offer has to be there from the
  // start.
  await app.page.request.post('/demo/version', { data: { version: '4.7.8', status: 1 } })
  const lists = app.calls('/V5/notice/userList')
  await app.open()
  const dialog = app.page.getByRole('dialog')
  await expect(dialog).toContainText('最新版本：v4.7.8')
  // While the update is being offered, the notices are not even asked for, so two dialogs cannot
  // compete.
  expect(lists).toEqual([])
  await dialog.getByRole('button', { name: '下次再说' }).tap()
  await expect(dialog).toBeHidden()
  await expect.poll(() => lists.length).toBe(1)
  expect(await app.stored('day_tip')).toBe(1)

  await app.page.reload()
  // The offer was put off for the day, so after the reload the notices are asked for without it.
  await expect.poll(() => lists.length).toBe(2)
  await expect(dialog).toBeHidden()
  expect(await app.stored('updateNow')).toBe(1)
})

test('signed out, the app starts at the login page and asks for nothing', async ({ app }) => {
  const calls = app.calls('')
  await app.page.goto('/')
  await expect(app.page).toHaveURL(/pages\/login\/login$/)
  // The next address differs in its hash, which alone would not load the app again. The blank page
  // in between forces a fresh start, this time straight at the home page.
  await app.page.goto('about:blank')
  await app.page.goto('/#/pages/index/index')
  await expect(app.page).toHaveURL(/pages\/login\/login$/)
  expect(calls.filter(Boolean)).toEqual([])
})
