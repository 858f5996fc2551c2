/*
 * Checks the data board and its card on the home page: what a choice of store, organization or
 * period asks the server for, and which answer ends up on the screen. Made-up answers go to the
 * endpoints under one common path, so that a shown figure can be traced to its source. Lookups
 * stay within a named section, since texts such as 全部门店 occur in more than one. Answers are also
 * held, released late or refused, to show that figures belong to the names chosen last.
 */
import { expect, test, type App } from './support/app'

const path = (name: string) => `/V5/workbench/databoard/${name}`
const section = (app: App, name: string) => app.top.getByRole('region', { name })

/**
 * `shown` is the text that the picker bears at the moment, so after a first choice it is the name
 * of that store. The last line waits for the new name, not for the new figures.
 */
async function chooseStore(app: App, name: string, shown: string, store: string) {
  await section(app, name).getByText(shown).tap()
  await app.top.getByText(store).tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(section(app, name).getByText(store)).toBeVisible()
}

test("the home page's card leads to the board of its store, and on to the free cars", async ({ app }) => {
  const { id, siteName } = await app.world.find('stores')
  await app.open()
  const card = app.top.locator('.databoard')
  await card.locator('.area-trend-chart').scrollIntoViewIfNeeded()
  await expect(card.locator('.drawn canvas')).toBeVisible()
  // The total of 0 and the missing `czOrder` are both expected as dashes, and `addCount: -3` as a
  // 3 without its sign. `times` lets the same answer serve repeated requests.
  const result = { orderCount: 0, shortOrder: { today: 7, addCount: -3 }, czOrder: null }
  await app.next(path('orderCount'), { result, times: 9 })
  await app.top.locator('.site').tap()
  await app.top.getByRole('radio', { name: siteName }).tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(card).toContainText(/- 单.*\(今日\)短租订单： 7单较前一日： 3单 长租订单： -单较前一日： -单/)

  // 12 cars out of 30 make the expected 出库率 of 40%. The group 已丢失 is sent along with the same
  // figures, but the section must leave it out.
  const cars = { count: 30, carSeriesInfoDto: [{ seriesName: '朗逸', count: 30 }] }
  await app.next(path('carStockStatistics'), {
    result: {
      carCountDto: [{ siteName, outboundCount: 12, ...cars }],
      carOccupancyRate: ['空闲可租', '已丢失'].map((name) => ({ name, rate: 60, ...cars })),
    },
  })
  const ofStore = ['carStockStatistics', 'selectStoreRevenue', 'orderRevenue', 'orderCountDetail']
  // The five waits begin before the tap, as the requests go out while the board opens. The store's
  // id arrives here as a string; a store picked on the board itself is expected as a number in the
  // next test.
  const asked = Promise.all(['briefReport', ...ofStore].map((name) => app.call(path(name))))
  await card.getByRole('button', { name: '全部' }).tap()
  expect(await asked).toMatchObject([{ type: 2, orgId: '' }, ...ofStore.map(() => ({ siteId: String(id) }))])
  const stock = section(app, '库存统计')
  await expect(stock).toContainText(/12\/30辆\s*出库率: 40%/)
  await expect(stock).not.toContainText('已丢失')

  await stock.getByText('空闲可租：60% - 共 30 辆').tap()
  const sheet = app.top.getByRole('dialog')
  await expect(sheet).toContainText(/朗逸\s*30 辆/)
  await sheet.getByText('车型维度统计').tap()
  await expect(sheet).toContainText('没有数据~')
  await sheet.getByRole('button', { name: '车辆总数：30辆' }).tap()
  // The closing `&` keeps an id such as 1 from matching 10.
  await expect(app.page).toHaveURL(new RegExp(`car-manager/list\\?operateStatus=20&siteId=${id}&`))
})

test('a choice reloads its own section, and only the newest answer counts', async ({ app }) => {
  const { id, siteName } = await app.world.find('stores')
  await app.open('pages/databoard/index')
  const revenue = section(app, '订单收益统计')
  await expect(revenue.getByRole('row').nth(1)).toBeVisible()
  await revenue.locator('.channel-trend-chart').scrollIntoViewIfNeeded()
  await expect(revenue.locator('.drawn canvas')).toBeVisible()
  await revenue.getByRole('tab', { name: '车型收益排行' }).tap()
  await expect(revenue.getByRole('columnheader')).toHaveText([
    '排行',
    '车型',
    '收益(元)',
    '订单量(单)',
    '客单价(元)',
  ])

  // Recording starts after the first load, so that load isn't among the requests compared at the
  // end.
  const [own, other] = [app.calls(path('orderRevenue')), app.calls(path('orderCountDetail'))]
  const ranking = (seriesName: string) => ({
    series: [{ seriesName, totalAmount: 1200.5, count: 2, amount: 600.25 }],
  })
  // The answer named 迟到 belongs to the change of period and is held back. The change of store then
  // gets 朗逸, so the older answer arrives last and must be dropped.
  await app.next(path('orderRevenue'), { result: ranking('迟到') })
  const release = await app.hold(path('orderRevenue'))
  await revenue.getByText('近1个月').tap()
  await app.top.getByText('确定').tap()
  await expect(revenue.getByRole('tab', { selected: true })).toHaveText('车系收益排行')
  await app.next(path('orderRevenue'), { result: ranking('朗逸') })
  await chooseStore(app, '订单收益统计', '全部门店', siteName)
  await expect(revenue.getByRole('cell')).toHaveText(['1', '朗逸', '1,200.5', '2', '600.25'])
  await release()
  // Opening a picker and cancelling it gives the page time to take in the late answer, and must
  // not send a request of its own.
  await revenue.getByText('全部渠道').tap()
  await app.top.getByText('取消').tap()
  await expect(revenue).not.toContainText('迟到')
  // The figures of all stores must not stand under one store's name.
  await revenue.locator('.scroller').tap()
  await expect(revenue.getByRole('tooltip')).toHaveCount(0)

  await chooseStore(app, '订单收益统计', siteName, '全部门店')
  // Under the same filters an answer without points leaves the chart as it was.
  await app.next(path('orderRevenue'), { result: null })
  await revenue.getByText('近1个月').tap()
  await app.top.getByText('确定').tap()
  await expect(revenue.getByRole('cell')).toHaveCount(0)
  await revenue.locator('.scroller').tap()
  await expect(revenue.getByRole('tooltip')).toContainText('自营：')
  // Four choices, four requests: the period under all stores, one store, all stores again, and the
  // period once more. That gives the ids '', id, '', ''. The other section was asked for nothing.
  expect(own).toEqual(['', id, '', ''].map((siteId) => ({ incomeDateType: 2, siteId, channelType: '' })))
  expect(other).toEqual([])

  const stock = section(app, '库存统计')
  await stock.locator('.scroller').scrollIntoViewIfNeeded()
  await stock.locator('.drawn .scroller').tap({ position: { x: 10, y: 100 } })
  await expect(app.top.getByRole('dialog')).toContainText(siteName)
})

test("no figures stand under another store's or organization's name, however slow the answer, or refused", async ({
  app,
}) => {
  const { siteName } = await app.world.find('stores')
  const { orgName } = await app.world.find('organizations')
  await app.open()
  const today = app.top.locator('.databoard .total')
  // A digit has to be there first; otherwise the dash below could simply mean that nothing had
  // loaded yet.
  await expect(today).toHaveText(/\d/)
  await app.next(path('orderCount'), { code: 500, times: 2 })
  await app.top.locator('.site').tap()
  await app.top.getByRole('radio', { name: siteName }).tap()
  await app.top.getByRole('button', { name: '确认' }).tap()
  await expect(app.top.locator('.site')).toHaveText(siteName)
  await expect(today).toHaveText(/^-/)

  await app.open('pages/databoard/index')
  const overview = section(app, '总览')
  const income = overview.locator('.figure', { hasText: '总收入' }).locator('.amount')
  await expect(income).toHaveText(/[1-9]/)
  const late = await app.hold(path('briefReport'))
  await chooseStore(app, '总览', '全部机构', orgName)
  // While the answer is held, the income stands at 0 instead of the former organization's figure.
  // A digit from 1 to 9 then shows that the new one has come.
  await expect(income).toHaveText(/^0/)
  await late()
  await expect(income).toHaveText(/[1-9]/)

  const rate = section(app, '车辆出租率统计')
  const chart = rate.locator('.scroller')
  await rate.scrollIntoViewIfNeeded()
  await chart.tap()
  await expect(rate.getByRole('tooltip')).toContainText('出租率')
  await app.next(path('carUseRate'), { code: 500 })
  await chooseStore(app, '车辆出租率统计', '全部门店', siteName)
  // After the refusal a tap must not bring up the former store's rate. `chart` is a locator and is
  // looked up at each use, so it also serves after the retry.
  await chart.tap()
  await expect(rate.getByRole('tooltip')).toHaveCount(0)
  await rate.getByText('加载失败，点击重试').tap()
  await chart.tap()
  await expect(rate.getByRole('tooltip')).toContainText('出租率')
})

test('whoever may not see the board has no card, and nothing is asked for it', async ({ app }) => {
  const asked = app.calls(path('orderCount'))
  // A request that the home page makes in any case. Once it has gone out, the missing card and the
  // empty list no longer mean that the page just hasn't started.
  const counted = app.call('/V5/enterpriseWarnConfig/getWarnConfig')
  await app.open('', 'driver')
  await counted
  await expect(app.top.getByText('数据看板')).toHaveCount(0)
  expect(asked).toEqual([])
})
