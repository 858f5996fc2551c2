/*
 * Makes requests fail and checks that the page offers a retry on the spot, fills in what was
 * lacking and keeps what had been typed. The bad answer is set with `app.next`, the page is
 * brought to the step that asks, and `retry` finds the text to tap. A bad answer is used up by the
 * request it meets, so the repeated one gets the server's own answer. The last test draws the line
 * on the other side: a null result counts as empty and must not offer a retry.
 */
import { expect, test, type App } from './support/app'
import { openAssetFee } from './support/asset-fees'
import { button, field, row } from './support/controls'
import { dueOrder } from './support/hand-over'
import { orderOwing } from './support/settling'

const refused = { code: 500, message: '系统繁忙' }
/**
 * Narrowing it with `within` proves that the offer stands in the right place, and avoids a tap on
 * an ambiguous match should several be shown.
 */
const retry = (app: App, within = app.top) => within.getByText('加载失败，点击重试')

test('a form gets its refused options without losing what was typed', async ({ app }) => {
  await app.next('/V5/sOrder/getEnums', { drop: true })
  await app.open('pages/order/short-order/form/index')
  // Typed while the options are still lacking; the same value has to be there once the retry has
  // brought them.
  await field(app, '联系电话').fill('139')
  await retry(app, row(app, '客户类型')).tap()
  await expect(row(app, '客户类型').getByRole('radio', { checked: true })).toBeVisible()
  await expect(field(app, '联系电话')).toHaveValue('139')
  await expect(retry(app)).toHaveCount(0)
})

test('an open filter page gets the options that its list was refused', async ({ app }) => {
  // Used up by the list as it opens, so the filter page starts without the options and has to
  // offer the retry itself.
  await app.next('/V5/carInsurance/pageData', refused)
  await app.open('pages/asset/car-insure/list')
  await app.top.getByText('筛选').tap()
  await app.top.locator('.ve-picker-inline').first().tap()
  const sheet = app.top.locator('.ve-popup')
  await retry(app, sheet).tap()
  await expect(sheet.getByRole('option', { name: '交强险' })).toBeVisible()
})

test('the pickers of a payment ask again for refused ways and accounts', async ({ app }) => {
  const { fees } = await orderOwing(app.world, 'long', { 洗车费: 60 })
  await app.next('/V5/inExpAccount/getWayByType', refused)
  await app.next('/V5/inExpAccount/getAccountByWayAndType', refused)
  await app.open(`pages/order/long-order/detail/confirmExpenses?idList=[${fees[0]!.id}]`)
  const sheet = app.top.locator('.ve-popup')
  // The account row goes by one of two names, hence the pattern.
  for (const label of ['收款方式', /收款账号|结算主体/]) {
    await row(app, label).locator('.ve-field-line').tap()
    await retry(app, sheet).tap()
    // Nothing is tapped in the list: an option has to be selected already, and 确定 takes it over.
    await sheet.getByRole('option', { selected: true }).waitFor()
    await sheet.getByText('确定', { exact: true }).tap()
    // Both pickers match `sheet`, so the first must be gone before the second is opened.
    await sheet.waitFor({ state: 'detached' })
    await expect(row(app, label)).not.toContainText('请选择')
  }
})

test('a chooser that was refused does not say that there is nothing', async ({ app }) => {
  await app.open('pages/order/short-order/form/index')
  // Set after the page has opened, so that the refusal meets the request of the chooser and not an
  // earlier one.
  await app.next('/V5/siteLease/searchForStaff', refused)
  await row(app, '取车门店').getByRole('button').last().tap()
  await expect(retry(app)).toBeVisible()
  await expect(app.top.getByText('没有数据')).toHaveCount(0)
  await retry(app).tap()
  await expect(app.top.getByRole('option').first()).toBeVisible()
})

test('a chooser whose options the page was refused asks for them itself', async ({ app }) => {
  // Set before the page opens, the other way round from the test above: the page loses the
  // options, and the chooser must fetch them itself.
  await app.next('/V5/czcCustMember/getEnums', refused)
  const { id } = await app.world.find('members')
  await app.open(`pages/market/memberManage/member/components/block?id=${id}`)
  await row(app, '失信类型').locator('.remote-select').tap()
  await retry(app).tap()
  await app.top.getByRole('option').first().tap()
  await button(app, '确认').tap()
  await expect(row(app, '失信类型')).not.toContainText('请选择')
})

test('a hand-over gets its refused fees without losing the readings', async ({ app }) => {
  const { id } = await dueOrder(app.world, 'short', 'give')
  await app.next('/V5/tenantCostTemplate/selectBySiteId', refused)
  await app.open(`pages/order/short-order/give-car?id=${id}`)
  // The reading is typed before the fees are shown and retried, and has to outlast both.
  await field(app, '交车里程').fill('4321')
  await app.top.getByText('交车费用').tap()
  await retry(app).tap()
  await expect(row(app, '费用类型')).toBeVisible()
  await expect(field(app, '交车里程')).toHaveValue('4321')
})

test('a confirmation names no direction before its fee has come', async ({ app }) => {
  const { id } = await openAssetFee(app.world, 1)
  await app.next('/V5/carAssetFee/toConfirm', refused)
  await app.open(`pages/asset/asset-fee/confirm-fee?id=${id}&feeCategory=1`)
  // The failure has to be on the screen before the text is searched; on a page still loading, the
  // missing direction would prove nothing.
  await expect(retry(app)).toBeVisible()
  await expect(button(app, '确认')).toBeVisible()
  // The pattern covers both 收款 and 付款, so neither direction may be named while the fee is unknown.
  await expect(app.top.locator('.container')).not.toContainText(/[收付]款/)
  await retry(app).tap()
  await expect(row(app, /[收付]款方式/)).toBeVisible()
})

test('where there is nothing, the server may say null: that is an empty list and no failure', async ({
  app,
}) => {
  const { id } = await app.world.find('longOrders')
  const detail = `pages/order/long-order/detail/index?id=${id}`
  const violation = await app.world.find('violations')
  const board = '/V5/workbench/databoard'
  const none = { result: null }
  // Null sits one level deeper here: the page object exists and its `data` is null, whereas `none`
  // has no result at all.
  const page = { result: { data: null, total: 0, totalPage: 0 } }
  // Each row gives an address, the endpoint to be answered, the answer, and a text that shows that
  // the page was drawn: either the notice of an empty list or a text that stands there without
  // data.
  for (const [address, path, answer, shown] of [
    [`${detail}&tab=vehicle`, '/V5/czsOrderInfo/replaceList', none, '没有数据'],
    [`${detail}&tab=violation`, '/V5/violation/getList', page, '没有数据'],
    [`${detail}&tab=expense`, '/V5/czsOrderInfo/orderFeeList', none, '实收金额'],
    ['pages/asset/car-repair/list', '/V5/repair/pageList', none, '没有数据'],
    [`pages/asset/car-violation/reminder?id=${violation.id}`, '/V5/violation/urge/list', none, '待催缴'],
    ['pages/index/index', `${board}/orderCount`, none, '车辆出租率变化'],
    ['pages/databoard/index', `${board}/carUseRate`, none, '车辆出租率统计'],
    ['pages/databoard/index', `${board}/selectStoreRevenue`, none, '门店预计收益'],
  ] as const) {
    // The answer is good for two requests, so that a second one to the same endpoint would get
    // null as well.
    await app.next(path, { ...answer, times: 2 })
    await app.open(address)
    await expect(app.top.getByText(shown).first()).toBeVisible()
    // Counted only after the text has appeared, since a page not yet drawn would have no retry
    // either.
    await expect(retry(app)).toHaveCount(0)
  }
})
