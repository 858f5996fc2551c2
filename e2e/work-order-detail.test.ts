/*
 * Checks the detail page of a work order: its tabs for fees, order, changes of car and contracts,
 * and how its log is folded. The first test comes to the page through a card of the list, the
 * second opens its address directly to leave out the status. Both shape the records in the world
 * before the page loads them.
 */
import { writeAddress, queryTexts, type QueryInput } from '../src/platform/routes'
import { expect, test, type App } from './support/app'
import { tab } from './support/controls'
import { orderWithChangedCar } from './support/order-records'
import { act, detailQuery, workCard } from './support/work-orders'

const button = (app: App, name: string) => app.top.getByRole('button', { name })
/**
 * Builds the address from typed query values and cuts off its first character, since `app.open` is
 * given paths that begin with `pages/`.
 */
const openDetail = (app: App, query: QueryInput) =>
  app.open(writeAddress('pages/work/workOrder/detail/index', queryTexts(query)).slice(1))

test("a card leads to its work order, the order's fees, changes of car and contracts", async ({ app }) => {
  const order = await orderWithChangedCar(app.world, 'short')
  const { id } = await app.world.find('workOrders', { workType: 1, status: 5 })
  // The finished work order is pointed at the prepared order, so that the tabs have a change of
  // car to show.
  const work = await app.world.change('workOrders', id, { refType: 1, refId: order.id })
  await app.open(`pages/work/workOrder/list?workOrderCode=${work.workCode}`)
  // Recorded before the tap, because the fees are asked for as soon as the page opens. `toEqual`
  // fixes the whole request, including the single large page.
  const costs = app.call('/V5/cost/list')
  await workCard(app, work).getByText(work.workCode).tap()
  expect(await costs).toEqual({ workCode: work.workCode, pageNumber: 1, pageSize: 9999 })
  await expect(app.top.getByRole('heading', { name: '创建工单' })).toBeVisible()

  await tab(app, '关联订单信息').tap()
  // This work order has `workType` 1, so the delivery is shown and the return is not.
  await expect(app.top.getByText('交车信息')).toBeVisible()
  await expect(app.top.getByText('还车信息')).toBeHidden()
  await tab(app, '费用信息').tap()
  await expect(app.top.locator('.fee-card').first()).toBeVisible()
  await tab(app, '换车记录').tap()
  await button(app, '修改备注').first().tap()
  await app.top.getByPlaceholder('请输入换车备注').fill('空调不制冷')
  await button(app, '确认').tap()
  await expect(app.toast('修改换车备注成功')).toBeVisible()
  await expect(app.top.getByText('空调不制冷')).toBeVisible()
  await expect(app.top.getByRole('dialog')).toBeHidden()

  await app.back()
  // The same page is reached by another button of the card, and must then open on the contracts
  // tab.
  await act(app, work, '合同记录')
  await expect(tab(app, '合同记录')).toHaveAttribute('aria-selected', 'true')
  await expect(tab(app, '普通版电子合同')).toBeVisible()
})

test('the log folds what is longer than 40 letters; without a status no contracts are offered', async ({
  app,
}) => {
  const work = await app.world.find('workOrders', { status: 5 })
  // Two entries lie on either side of the limit: 40 characters stay open, 41 are folded. The taps
  // on 展开 and 查看更多 need exactly one match each, so they would fail if the shorter entry were
  // folded too.
  const log = [40, 41].map((length, id) => ({
    ...work.log[0]!,
    ...{ id, operationsContent: '车'.repeat(length), showRemarkFlag: 1, remark: '注'.repeat(length) },
  }))
  await app.world.change('workOrders', work.id, { log })
  await openDetail(app, { ...detailQuery(work), status: undefined })

  await button(app, '展开').tap()
  await expect(button(app, '收起')).toBeVisible()
  await button(app, '查看更多').tap()
  const dialog = app.page.getByRole('alertdialog')
  await expect(dialog).toContainText('注'.repeat(41))
  await dialog.getByRole('button').tap()

  await tab(app, '关联订单信息').tap()
  // The neighbouring tab is awaited first; a hidden check also passes on tabs that are not drawn
  // yet.
  await expect(tab(app, '换车记录')).toBeVisible()
  await expect(tab(app, '合同记录')).toBeHidden()
})
