/*
 * Exercises the drivers' schedule: the counts with the dialog of work orders behind them, the
 * table that loads more as it is scrolled, and the landscape page. busyDay gives one person a
 * known set of work, so that the counts and the order of the codes are foreseeable. Refused
 * answers, held timers and a controlled clock bring about failures and delays at a chosen moment,
 * and the recorded list requests show which pages and dates were asked for.
 */
import { expect, test, type App } from './support/app'
import { workCard } from './support/work-orders'

const schedule = 'pages/driver/driver-schedule/list'
const pageList = '/V5/driverScheduling/pageList'
const orderInfo = '/V5/driverScheduling/getOrderInfo'

const button = (app: App, name: string) => app.top.getByRole('button', { name })
/**
 * Either sign is enough, a stage wider than high or fullscreen, so a false result means that both
 * are gone.
 */
const lyingDown = (app: App) =>
  app.page.evaluate(() => {
    const { clientWidth, clientHeight } = document.querySelector('.stage')!
    return clientWidth > clientHeight || !!document.fullscreenElement
  })

/** Somebody who had no work gets two deliveries and a change today. */
async function busyDay({ world }: App) {
  const person = await world.find('staff', { staffPostName: '司机', siteId: 2 })
  const works = []
  for (const [workType, time] of [
    [1, '13:00'],
    [1, '15:00'],
    [3, '16:00'],
  ] as const) {
    // Work that already belongs to the person is passed over. As each find is reassigned before
    // the next search, the two searches for type 1 give two different work orders.
    const { id } = await world.find(
      'workOrders',
      (work) => work.workType === workType && work.workOperatorId !== person.id,
    )
    // The due times rise within one day, so `codes[0]` and `codes[1]` are the first and second
    // delivery in the dialog, and `codes[2]` is the change.
    const due = { workOperatorId: person.id, status: 3, expectEndTime: `2026-06-17 ${time}:00` }
    works.push(await world.change('workOrders', id, due))
  }
  return { person, codes: works.map((work) => work.workCode) as [string, string, string] }
}

test('a count leads through its work orders, and never shows those of another count', async ({ app }) => {
  const { person, codes } = await busyDay(app)
  const asked = app.calls(pageList)
  await app.open(schedule)
  const row = app.top.getByRole('row').filter({ hasText: person.realname })
  const dialog = app.top.getByRole('dialog')

  await row.getByRole('button', { name: '交车单 - 2' }).tap()
  await expect(dialog).toContainText(new RegExp(`交车单1.*${codes[0]}.*预计取车时间`))
  // The refused step must leave the dialog on the first work order with its number 1; tapping
  // again then leads to the second.
  await app.next(orderInfo, { code: 500, message: '系统繁忙' })
  await button(app, '下一条').tap()
  await expect(app.toast('系统繁忙')).toBeVisible()
  await expect(dialog).toContainText(new RegExp(`交车单1.*${codes[0]}`))
  await button(app, '下一条').tap()
  await expect(dialog).toContainText(new RegExp(`交车单2.*${codes[1]}`))
  await button(app, '关闭').tap()

  // The dialog opens for another count while its details are refused. It may bear the new heading,
  // but not the code left from the deliveries.
  await app.next(orderInfo, { code: 500, message: '查询失败' })
  await row.getByRole('button', { name: '换车单 - 1' }).tap()
  await expect(app.toast('查询失败')).toBeVisible()
  await expect(dialog).toContainText('换车单1')
  await expect(dialog).not.toContainText(codes[1])
  await button(app, '关闭').tap()

  await row.getByRole('button', { name: '换车单 - 1' }).tap()
  await expect(dialog).toContainText('换下车信息')
  await button(app, '去处理').tap()
  await expect(workCard(app, { workCode: codes[2] })).toBeVisible()
  await app.back()
  await expect(row).toBeVisible()
  // One request for the whole test: going to the work order and back doesn't load the list again.
  expect(asked).toEqual([{ startTime: '2026-06-17', endTime: '2026-06-19', pageNumber: 1, pageSize: 10 }])
})

test('scrolling brings further people and days under a name and heading that stay; the filter starts anew', async ({
  app,
}) => {
  const asked = app.calls(pageList)
  await app.open(schedule)
  const grid = app.top.locator('.schedule-table')
  await expect(grid.getByRole('cell').first()).toBeVisible()
  // `scrollTo` stops at the edges, so the large numbers reach the far corner whatever the size of
  // the table.
  await grid.evaluate((view) => view.scrollTo(9999, 9999))
  await expect.poll(() => asked[1]).toMatchObject({ pageNumber: 2 })

  await app.top.getByText('筛选', { exact: true }).tap()
  await button(app, '重置').tap()
  await button(app, '确认筛选').tap()
  await expect.poll(() => asked[2]).toEqual({ pageNumber: 1, pageSize: 10 })
  // Without dates the demo server answers for a week.
  await expect.poll(() => grid.evaluate((view) => view.scrollWidth)).toBe(1020)
  await grid.evaluate((view) => view.scrollTo(9999, 200))
  // The table is scrolled to its last day, the seventh from 2026-06-17, yet the column of names
  // must still be in view.
  for (const name of ['员工姓名', '2026-06-23'])
    await expect(grid.getByRole('columnheader', { name })).toBeInViewport({ ratio: 0.99 })
})

test('the screen lies on its side only while the landscape page is in front', async ({ app }) => {
  await busyDay(app)
  // Installed before the page opens, so that the page's timers run on this clock and `runFor` can
  // move them on.
  await app.page.clock.install({ time: await app.world.now() })
  await app.open(schedule)
  // With the timers held, the page is left before its delayed steps have run. Released afterwards
  // and given three seconds, they must not turn the screen of the page now in front.
  const goOn = await app.holdTimers()
  await button(app, '横屏').tap()
  await expect(button(app, '竖屏')).toBeVisible()
  await app.back()
  await expect(button(app, '横屏')).toBeVisible()
  await goOn()
  await app.page.clock.runFor(3000)
  expect(await lyingDown(app)).toBe(false)
  await expect(app.page.getByText('加载中...')).toBeHidden()

  await button(app, '横屏').tap()
  await expect.poll(() => lyingDown(app)).toBe(true)
  await app.top.locator('.count[role=button]').first().tap()
  await app.top.getByRole('link', { name: '租' }).tap()
  await expect(app.page).toHaveURL(/order\/detail/)
  // The landscape page is still in the history, but the order lies in front of it, so the screen
  // stands upright until the way back.
  await expect.poll(() => lyingDown(app)).toBe(false)

  await app.back()
  await expect.poll(() => lyingDown(app)).toBe(true)
  await button(app, '竖屏').tap()
  await expect.poll(() => lyingDown(app)).toBe(false)
})
