/*
 * Tools, cards, notices and shares of the data board are followed one after another, and the page
 * behind each must load without faults. `followLinks` sets up its listeners once per test and
 * returns `follow`, which takes a step and gives the total of the list that the new page asked
 * for. That total is compared with the number on the card, or must at least not be 0. After a link
 * has been followed, `leave` has to bring the starting page back before the next one can be
 * tapped.
 */
import type { Request } from '@playwright/test'
import { accounts } from '../demo-server/data/staff'
import type { NoticeRecord, noticeUserList } from '../src/api/notice'
import type { ApiResponse } from '../src/api/post'
import { followRequests } from './support/addresses'
import { expect, test, type App } from './support/app'
import { tapPushedNotice } from './support/notices'
import { chooseFromList } from './support/new-order'
import { listedOrder, openCard } from './support/orders'
import { collectFaults, faultsOnScreen } from './support/page-faults'

/** What each account is offered: one of its tools, one of its cards, and a tool that is kept from it. */
const offers: Record<string, { tool: string; card?: string; withheld?: string }> = {
  demo: { tool: '车辆管理', card: '待处理违章' },
  dispatcher: { tool: '司机排班', card: '待维修车辆' },
  clerk: { tool: '会员管理', card: '今日交车', withheld: '工单管理' },
  finance: { tool: '运营成本', card: '支出单等待付款', withheld: '库存管理' },
  driver: { tool: '工单管理', withheld: '车辆违章' },
}

/** Where the notices of each type lead, below "pages/". */
const noticeTargets: [types: number[], route: string | RegExp][] = [
  [[1, 3, 4, 5, 6, 7, 8, 19], 'order/order'],
  [[2], 'order/order-sync-record/index'],
  [[11], 'operate/caroilmileage'],
  [[12], 'operate/carmileage'],
  [[13], 'operate/jqinsure'],
  [[14], 'operate/businessinsure'],
  [[15], 'operate/upmaintenance'],
  [[16], 'operate/upyearannually'],
  [[17], 'asset/car-repair/list'],
  [[18], 'asset/car-violation/list'],
  [[20, 21, 22, 23, 24, 25], 'work/workOrder/list'],
  [[26, 27, 28, 29], 'operate-cost/list'],
  [[30], 'order/inventory-occupy-record/index'],
  [[33], 'sync-ota-price/list'],
  [[34], /order\/(short|long)-order\/detail\/index|asset\/asset-fee\/list/],
]

/** `follow` takes a step, requires a sound page behind it, and tells how many records that page's list has found. */
function followLinks(app: App) {
  // Called before the first page opens, so that the requests and errors of that page are noticed
  // too.
  const { errors, refusals } = collectFaults(app.page)
  const settled = followRequests(app.page)
  let asked: Request[] = []
  app.page.on('request', (request) => asked.push(request))

  return async function follow(name: string, step: () => Promise<unknown>) {
    // Requests of the page before must be over when `asked` is emptied, or a late one could pass
    // for the list of the next page.
    await settled()
    asked = []
    const from = await app.top.getAttribute('data-route')
    await step()
    // The route has to change first; otherwise the checks below could look at the old page, still
    // in front and without faults.
    await expect(app.top, name).not.toHaveAttribute('data-route', from!)
    await settled()
    await expect.poll(() => app.page.evaluate(faultsOnScreen), name).toEqual([])
    // `errors` belongs to the whole test: what goes wrong between two steps, as in `leave`, comes
    // out at the next `follow`.
    expect([...errors, ...(await refusals())], name).toEqual([])
    // A request for a list is known by the `pageNumber` in its body, and the last one counts,
    // since a page may ask more than once. Without such a request the result is undefined, which
    // passes `not.toBe(0)` but fails a comparison with a card's number.
    const lists = asked.filter((request) => request.postData()?.includes('"pageNumber"'))
    const last = (await (await lists.pop()?.response())?.json()) as
      ApiResponse<{ total?: number }> | undefined
    return last?.result.total
  }
}

/** Leaves the page in front: the orders tab for the home page, any other for the page beneath. */
async function leave(app: App) {
  const route = (await app.top.getAttribute('data-route'))!
  const tab = route === 'pages/order/order'
  await (tab ? app.page.getByRole('button', { name: '首页' }) : app.top.getByLabel('返回').first()).tap()
  // Waits until the page is gone, so that the next `follow` takes the right route as its start.
  await expect(app.top).not.toHaveAttribute('data-route', route)
}

/** Follows each card of a grid to a list of as many records as it counts, and gives their names. */
async function followCards(app: App, follow: ReturnType<typeof followLinks>) {
  const grid = app.top.locator('.count-grid.known').first()
  await expect(grid).toBeVisible()
  const names = await grid.locator('.name').allTextContents()
  // `nth(index)` relies on one button per name, in the same order. The number is read before the
  // tap, while the card is still in front. `expect.soft` notes a mismatch and goes on, so one run
  // can report several cards.
  for (const [index, name] of names.entries()) {
    const card = grid.getByRole('button').nth(index)
    const number = Number(await card.locator('.number').textContent())
    expect.soft(await follow(name, () => card.tap()), name).toBe(number)
    await leave(app)
  }
  return names
}

for (const { username } of accounts) {
  // An account without an entry in `offers` makes this line throw, so a new account needs its own
  // row there.
  const { tool, card, withheld } = offers[username]!

  test(`every tool of ${username} opens its page`, async ({ app }) => {
    test.slow()
    const follow = followLinks(app)
    await app.open('pages/index/tool', username)
    const tools = app.top.locator('.tool .name')
    await expect(tools.getByText(tool)).toBeVisible()
    const names = await tools.allTextContents()
    // Where `withheld` is undefined this passes by itself, as no name equals undefined.
    expect(names).not.toContain(withheld)
    for (const name of names) {
      // The exact match keeps a short name from also finding a longer one that contains it.
      const found = await follow(name, () => tools.getByText(name, { exact: true }).tap())
      expect.soft(found, name).not.toBe(0)
      await leave(app)
    }
  })

  if (card)
    test(`every card of ${username} lists as many records as it counts`, async ({ app }) => {
      test.slow()
      const follow = followLinks(app)
      await app.open('', username)
      await expect(app.top.locator('.count-grid.known').first()).toBeVisible()
      // The administrator looks at the whole company, the others at a store.
      if (username !== 'demo') {
        await app.top.locator('.site').tap()
        await app.top.getByRole('radio').nth(1).tap()
        // The choice of a store has a route of its own, so `follow` can check the way back like
        // any other step and wait until the requests have settled.
        await follow('store', () => app.top.getByRole('button', { name: '确认' }).tap())
      }
      const names = []
      for (const kind of await app.top.getByRole('tab', { name: '租待办事项' }).all()) {
        await kind.tap()
        names.push(...(await followCards(app, follow)))
      }
      const allAlerts = app.top.locator('.alerts').getByRole('button', { name: '全部' })
      // `count()` gives 0 at once instead of waiting for the button, so an account without it
      // skips this part.
      if (await allAlerts.count()) {
        await follow('all alerts', () => allAlerts.tap())
        names.push(...(await followCards(app, follow)))
      }
      expect(names).toContain(card)
    })

  test(`every notice of ${username} leads to what it is about`, async ({ app }) => {
    test.slow()
    const follow = followLinks(app)
    const query = { noticeType: 1, pageNumber: 1, pageSize: 99 }
    const { data } = await app.world.call<typeof noticeUserList>('/V5/notice/userList', query, username)
    // Gives the route of the first row that lists the type, or undefined. Used as a filter below,
    // it drops the notices whose type has no row.
    const targetOf = ({ type }: NoticeRecord) => noticeTargets.find(([types]) => types.includes(type))?.[1]
    const notices = data.filter(targetOf)
    expect(notices).not.toEqual([])
    // For this account each type in the table needs at least one notice, or its row would go
    // untried. Comparing sets leaves aside how many notices share a type.
    if (username === 'demo')
      expect(new Set(notices.map(({ type }) => type))).toEqual(
        new Set(noticeTargets.flatMap(([types]) => types)),
      )

    await app.open('', username)
    for (const notice of notices) {
      const { title, bizDataJson: payload } = notice
      const found = await follow(title, () => tapPushedNotice(app, payload!))
      // A string need only occur somewhere in the route, which is why the table can leave out
      // `pages/`. The pattern for type 34 allows several pages.
      expect.soft(await app.top.getAttribute('data-route'), title).toMatch(targetOf(notice)!)
      if (payload!.code) await expect.soft(app.top, title).toContainText(payload!.code)
      expect.soft(found, title).not.toBe(0)
      await leave(app)
    }
  })
}

test('each share of the data board lists as many cars as it counts', async ({ app }) => {
  const follow = followLinks(app)
  await app.open('pages/databoard/index')
  for (const status of ['租赁中', '空闲可租', '运维中', '已借出']) {
    await app.top.locator('.car-occupy').getByRole('button', { name: status }).tap()
    const link = app.top.getByRole('dialog').getByRole('button', { name: '车辆总数' })
    // `exec` gives an array with the one match, which `Number` turns into its value: ['12']
    // becomes 12. Text without digits gives null, and so 0.
    const number = Number(/\d+/.exec(await link.innerText()))
    expect(await follow(status, () => link.tap()), status).toBe(number)
    await expect(app.top.getByRole('tab', { name: status })).toHaveAttribute('aria-selected', 'true')
    await leave(app)
    // The dialog is still open on return. The tap goes to a corner of the mask, away from the
    // dialog, so that the next share can be reached.
    await app.top.locator('.ve-popup.shown .mask').tap({ position: { x: 10, y: 10 } })
  }
})

test("a change of car that is asked for on an order's card is not offered there again", async ({ app }) => {
  const order = await listedOrder(app, { orderStatus: 200 }, (row) => row.changeCarOrderFlag && row.carId)
  const driver = await app.world.find('staff', { siteId: Number(order.siteId), staffPostName: '司机' })
  const card = await openCard(app, { orderCode: order.orderCode! })
  const more = card.locator('.ve-operate-list .more')
  await more.tap()
  await app.top.getByText('新增换车单').tap()
  await chooseFromList(app, '换车人', driver.realname)
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(app.top).toHaveAttribute('data-route', 'pages/order/order')
  await more.tap()
  // Shows first that the menu is open; with a closed menu the next check would pass for nothing.
  await expect(app.top.getByText('作废订单')).toBeVisible()
  await expect(app.top.getByText('新增换车单')).toBeHidden()
})
