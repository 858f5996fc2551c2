import type { Locator } from '@playwright/test'
import { expect, test, type App } from './support/app'

const anyId: unknown = expect.any(Number)

const codeOf = async (card: Locator) => /[DC]Z\d{10}/.exec((await card.textContent())!)![0]
const dialog = (app: App) => app.page.getByRole('dialog')
const question = (app: App) => app.page.getByRole('alertdialog')
const button = (within: Locator, name: string) => within.getByRole('button', { name, exact: true })

/** The first card in a state (and of a channel, or with a button) as the tab lists them. */
async function openCard(app: App, status: string, having: { text?: string; operation?: string } = {}) {
  await app.open('pages/order/order')
  await app.top.getByRole('tab', { name: new RegExp(`^${status}`) }).tap()
  await expect(app.top.locator('.status').first()).toHaveText(status)
  let cards = app.top.locator('.order-item')
  if (having.text) cards = cards.filter({ hasText: having.text })
  if (having.operation) cards = cards.filter({ has: button(app.page.locator('.buttons'), having.operation) })
  const code = await codeOf(cards.first())
  return app.top.locator('.order-item').filter({ hasText: code })
}

/** The remark of an order has a "更多" of its own. */
const menu = (card: Locator) => button(card, '更多').last()

async function operate(app: App, card: Locator, operation: string) {
  await menu(card).tap()
  await button(app.page.locator('.operate-more'), operation).tap()
}

test('a waiting order offers its delivery first', async ({ app }) => {
  const card = await openCard(app, '待用车', { text: '线下', operation: '交车' })
  await expect(card.locator('.buttons button')).toHaveText(['结算\\修改费用', '修改订单', '交车'])
  await button(card, '交车').tap()
  await expect(app.page).toHaveURL(/short-order\/give-car\?id=\d+$/)
  expect(await app.stored('order_operate_record')).toMatchObject({ orderStatusName: '待用车' })
})

test('an order with open fees is settled before it is finished', async ({ app }) => {
  const card = await openCard(app, '已还车', { text: '未结算', operation: '完成' })
  await button(card, '完成').tap()
  await expect(question(app)).toContainText('当前订单还有未完成费用，请先完成费用收/付款，再进行完成操作')
  await button(question(app), '结算').tap()
  await expect(app.page).toHaveURL(/short-order\/detail\/index\?id=\d+&tab=expense$/)
})

test('a voided order leaves the list; until the server agrees, the dialog keeps what was typed', async ({
  app,
}) => {
  const card = await openCard(app, '待用车')
  const sent = app.calls('/sOrder/invalidOrder')
  await operate(app, card, '作废订单')
  const remark = dialog(app).getByPlaceholder('请输入备注')
  await remark.fill('重复下单')
  await app.next('/V5/sOrder/invalidOrder', { code: 500, message: '订单正在结算' })
  await button(dialog(app), '确认').tap()
  await expect(app.toast('订单正在结算')).toBeVisible()
  await expect(remark).toHaveValue('重复下单')

  await app.next('/V5/sOrder/invalidOrder', { delay: 400 })
  const confirm = dialog(app).locator('.ok')
  await confirm.tap()
  await confirm.tap()
  await expect(app.toast('操作成功')).toBeVisible()
  await expect(card).toHaveCount(0)
  expect(sent.slice(1)).toEqual([{ id: anyId, invalidRemark: '重复下单' }])
})

test('praise is asked for, and the card takes it over at once', async ({ app }) => {
  const card = await openCard(app, '已还车')
  const praised = await card.getByText('已好评').isVisible()
  const [operation, next] = praised ? ['取消好评', '订单好评'] : ['订单好评', '取消好评']
  await operate(app, card, operation)
  await expect(question(app)).toContainText(praised ? '确认取消好评?' : '确认好评?')
  await button(question(app), '确定').tap()
  await expect(app.toast(`${operation.replace('订单', '')}成功`)).toBeVisible()
  await expect(card.getByText('已好评')).toBeVisible({ visible: !praised })
  await menu(card).tap()
  await expect(button(app.page.locator('.operate-more'), next)).toBeVisible()
})

test('a car that only 铁行 knows is matched before it is handed over', async ({ app }) => {
  const card = await openCard(app, '待用车', { text: '暂无车型', operation: '交车' })
  await button(card, '交车').tap()
  await expect(dialog(app)).toContainText('完成当前渠道订单车辆的匹配，再进行交车操作')
  await button(dialog(app), '我已知晓').tap()
  await expect(dialog(app)).toBeHidden()
  await expect(app.page).toHaveURL(/pages\/order\/order$/)
})

test('of several cars the wrong one is named before its plate is corrected', async ({ app }) => {
  const card = await openCard(app, '用车中')
  await app.next('/V5/sOrder/replaceList', {
    result: {
      orderCarInfoList: [
        { id: 11, licenseNo: '浙A11111' },
        { id: 22, licenseNo: '浙A22222' },
      ],
    },
  })
  await operate(app, card, '修改车牌号')
  await button(dialog(app), '确认').tap()
  await expect(app.toast('请选择修改的车辆')).toBeVisible()
  await dialog(app).getByRole('radio', { name: '浙A22222' }).tap()
  await button(dialog(app), '确认').tap()
  await expect(app.page).toHaveURL(/car-stock\/selector/)
  const query = new URLSearchParams(app.page.url().split('?')[1])
  expect(JSON.parse(query.get('data_json')!)).toMatchObject({ oldOrderCarId: 22, isEditLicenseNo: true })
})

test('a long-term order is cancelled with its refund and its penalty', async ({ app }) => {
  await app.open('pages/order/order')
  await app.top.getByRole('tab', { name: '长租订单' }).tap()
  await app.top
    .getByRole('tab', { name: /^待排车/ })
    .last()
    .tap()
  const card = app.top.locator('.order-item:visible').first()
  await expect(card).toContainText('待排车')
  const code = await codeOf(card)
  await operate(app, card, '取消订单')
  const amounts = dialog(app).getByPlaceholder('请输入', { exact: true })
  await expect(amounts.nth(1)).not.toHaveValue('')
  await amounts.nth(1).fill('100.6')
  const sent = app.call('/czsOrderInfo/cancel')
  await button(dialog(app), '确认').tap()
  expect(await sent).toMatchObject({ refundAmount: anyId, breachAmount: 101 })
  await expect(app.toast('操作成功')).toBeVisible()
  await expect(app.top.locator('.order-item').filter({ hasText: code })).toHaveCount(0)
})

test('a lessee who is typed and confirmed in one go is saved as the member that they are', async ({
  app,
}) => {
  const card = await openCard(app, '待用车', { text: '线下' })
  const others = app.top.locator('.order-item').filter({ hasNotText: await codeOf(card) })
  const [, name = '', phone = ''] = /承租人([\u4e00-\u9fff]+)(1\d{10})/.exec(
    (await others.filter({ hasNotText: '*' }).first().textContent())!,
  )!
  await button(card, '修改承租人信息').tap()
  await app.next('/V5/czcCustMember/findByPhone', { delay: 300 })
  await dialog(app).getByRole('group', { name: '联系电话' }).getByRole('textbox').fill(phone)
  const sent = app.call('/sOrder/editMemberInfo')
  await button(dialog(app), '确认').tap()
  expect(await sent).toMatchObject({
    memberPhone: phone,
    memberName: name,
    memberId: anyId,
  })
  await expect(app.toast('保存成功')).toBeVisible()
  await expect(card).toContainText(name)
  await expect(dialog(app)).toBeHidden()
})

test('no lessee is saved while it is unknown whose phone it is, nor for an order that did not load', async ({
  app,
}) => {
  const card = await openCard(app, '待用车', { text: '线下' })
  await app.next('/V5/sOrder/detail', { code: 500, message: '订单繁忙' })
  await button(card, '修改承租人信息').tap()
  await expect(app.toast('订单繁忙')).toBeVisible()
  await expect(dialog(app)).toBeHidden()

  const saved = app.calls('/sOrder/editMemberInfo')
  await button(card, '修改承租人信息').tap()
  await app.next('/V5/czcCustMember/findByPhone', { code: 500, message: '查询失败', times: 2 })
  const phone = dialog(app).getByRole('group', { name: '联系电话' }).getByRole('textbox')
  await phone.fill('19900001234')
  await phone.blur()
  await expect(app.toast('查询失败')).toBeVisible()
  const asked = app.page.waitForResponse('**/czcCustMember/findByPhone')
  await button(dialog(app), '确认').tap()
  await asked
  await expect(phone).toHaveValue('19900001234')

  // Asked again, the server does not know the phone: its owner's name is still to be typed.
  await expect(button(dialog(app), '确认')).toBeEnabled()
  await button(dialog(app), '确认').tap()
  await expect(dialog(app)).toContainText('请输入承租人')
  expect(saved).toEqual([])
})

test('the work orders of an order lead to their list', async ({ app }) => {
  const card = await openCard(app, '用车中', { text: '悟空' })
  await operate(app, card, '查看关联工单')
  await app.top.getByRole('link').first().tap()
  await expect(app.page).toHaveURL(/workOrder\/list\?workOrderCode=GD\d+$/)
})
