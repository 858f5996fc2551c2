/*
 * Checks what the operations on an order's card ask, send and change, mostly for short-term orders
 * and once for a long-term one. A test usually picks an order from the app's world by its state,
 * opens its card and taps an operation. Server behaviour is steered in two ways: next sets the
 * coming reply of a path, and hold keeps replies back until the function it returns is called,
 * which gives the test time to tap something else. calls and call collect the request bodies, so
 * they have to be set up before the tap that sends them.
 */
import type { ShortOrderInfo } from '../src/api/short-order'
import { expect, test, type App } from './support/app'
import { agree, buttonIn, operate, question } from './support/controls'
import { findCard, listedOrder, openCard } from './support/orders'

const dialog = (app: App) => app.page.getByRole('dialog')

/** An order that the store took itself. */
const ownOrder = (app: App, orderStatus: number) =>
  app.world.find('shortOrders', { orderStatus, orderSource: 1 })

/** Its car is handed over at the counter, not by a driver's work order. */
const atCounter = (order: ShortOrderInfo) => order.isCarHouseKeepOpen === 0 && order.autoCancelOperate === 1

test('a waiting order offers its delivery first', async ({ app }) => {
  // The predicate matters as much as the status: the expected buttons are those of an order whose
  // car is handed over at the counter.
  const order = await listedOrder(app, { orderStatus: 100, orderSource: 1 }, atCounter)
  const card = await openCard(app, order)
  // Compares the complete list of buttons and their order, so an added or moved button fails here.
  await expect(card.locator('.buttons button')).toHaveText(['结算\\修改费用', '修改订单', '交车'])
  await buttonIn(card, '交车').tap()
  await expect(app.page).toHaveURL(new RegExp(`short-order/give-car\\?id=${order.id}$`))
  expect(await app.stored('order_operate_record')).toMatchObject({ orderStatusName: '待用车' })
})

test('an order with open fees is settled before it is finished', async ({ app }) => {
  const order = await listedOrder(app, { orderStatus: 300, orderSource: 1, orderLabels: ['未结算'] })
  const card = await openCard(app, order)
  await buttonIn(card, '完成').tap()
  await expect(question(app)).toContainText('当前订单还有未完成费用，请先完成费用收/付款，再进行完成操作')
  await buttonIn(question(app), '结算').tap()
  // The answer leads straight to the expense tab of the detail, not to its first tab.
  await expect(app.page).toHaveURL(new RegExp(`short-order/detail/index\\?id=${order.id}&tab=expense$`))
})

test('a card asks nothing of staff who have opened another page meanwhile', async ({ app }) => {
  const card = await openCard(app, await ownOrder(app, 300))
  // Both operations wait for the server before they ask anything, and that gap is what this test
  // stretches.
  for (const [operation, path] of [
    ['完成', '/sOrder/finishCheck'],
    ['生成电子合同', '/enterprise/detail'],
  ] as const) {
    // The reply is kept back until the detail page is open, so it arrives when the card that asked
    // for it is no longer in front.
    const release = await app.hold(path)
    await operate(card, operation)
    await card.getByText('承租人', { exact: true }).tap()
    await expect(app.page).toHaveURL(/short-order\/detail/)
    await release()
    await expect(question(app)).toHaveCount(0)
    await app.back()
    // The late reply must not have left a popup waiting on the list either.
    await expect(app.top.locator('.ve-popup')).toHaveCount(0)
    await expect(app.page).toHaveURL(/order\/order$/)
  }
})

test('a voided order leaves the list; until the server agrees, the dialog keeps what was typed', async ({
  app,
}) => {
  const order = await ownOrder(app, 100)
  const card = await openCard(app, order)
  // Collects the refused request as well as the accepted one; the final check skips the first
  // entry for that reason.
  const sent = app.calls('/sOrder/invalidOrder')
  await operate(card, '作废订单')
  const remark = dialog(app).getByPlaceholder('请输入备注')
  await remark.fill('重复下单')
  // Refuses one request only. The dialog has to stay open with its remark so that the staff member
  // can try again without typing it anew.
  await app.next('/V5/sOrder/invalidOrder', { code: 500, message: '订单正在结算' })
  await buttonIn(dialog(app), '确认').tap()
  await expect(app.toast('订单正在结算')).toBeVisible()
  await expect(remark).toHaveValue('重复下单')

  // In this test agree is the function that releases the held reply and hides the imported helper
  // of the same name.
  const agree = await app.hold('/V5/sOrder/invalidOrder')
  const confirm = dialog(app).locator('.ok')
  await confirm.tap()
  // A second tap while the first request is on its way must send nothing: after the refused call,
  // exactly one more is expected.
  await confirm.tap()
  await agree()
  await expect(app.toast('操作成功')).toBeVisible()
  await expect(card).toHaveCount(0)
  expect(sent.slice(1)).toEqual([{ id: order.id, invalidRemark: '重复下单' }])
})

test('praise is asked for, and the card takes it over at once', async ({ app }) => {
  const order = await ownOrder(app, 300)
  // Starts without any mark, so that praise is offered first. The second round of the loop
  // withdraws what the first one gave.
  await app.world.change('shortOrders', order.id, { marks: [] })
  const card = await openCard(app, order)
  for (const [operation, asked, done, praised] of [
    ['订单好评', '确认好评?', '好评成功', true],
    ['取消好评', '确认取消好评?', '取消好评成功', false],
  ] as const) {
    await operate(card, operation)
    await expect(question(app)).toContainText(asked)
    await buttonIn(question(app), '确定').tap()
    await expect(app.toast(done)).toBeVisible()
    // With visible set to false this expects the mark to be gone, so one line serves both rounds.
    await expect(card.getByText('已好评')).toBeVisible({ visible: praised })
  }
})

test('a car that only 铁行 knows is matched before it is handed over', async ({ app }) => {
  const order = await listedOrder(app, { orderStatus: 100, channelType: -3 }, atCounter)
  // Without these two ids the order has no car of the store's own, which is what brings up the
  // notice instead of the hand-over page.
  await app.world.change('shortOrders', order.id, { carId: undefined, originalModelId: undefined })
  const card = await openCard(app, order)
  await buttonIn(card, '交车').tap()
  await expect(dialog(app)).toContainText('完成当前渠道订单车辆的匹配，再进行交车操作')
  await buttonIn(dialog(app), '我已知晓').tap()
  await expect(dialog(app)).toBeHidden()
  // Closing the notice leaves the staff on the list; the hand-over does not begin.
  await expect(app.page).toHaveURL(/pages\/order\/order$/)
})

test('of several cars the wrong one is named before its plate is corrected', async ({ app }) => {
  const card = await openCard(app, await ownOrder(app, 200))
  await app.next('/V5/sOrder/replaceList', {
    result: {
      orderCarInfoList: [
        { id: 11, licenseNo: '浙A11111' },
        { id: 22, licenseNo: '浙A22222' },
      ],
    },
  })
  await operate(card, '修改车牌号')
  // Confirmed with no car chosen: a toast asks for one and the dialog stays, so the choice can
  // still be made.
  await buttonIn(dialog(app), '确认').tap()
  await expect(app.toast('请选择修改的车辆')).toBeVisible()
  await dialog(app).getByRole('radio', { name: '浙A22222' }).tap()
  await buttonIn(dialog(app), '确认').tap()
  await expect(app.page).toHaveURL(/car-stock\/selector/)
  // Takes the part of the address behind the first question mark, since the choice travels to the
  // car selector as JSON in data_json.
  const query = new URLSearchParams(app.page.url().split('?')[1])
  // The id belongs to the second plate, the one that was chosen, and not to the first in the list.
  expect(JSON.parse(query.get('data_json')!)).toMatchObject({ oldOrderCarId: 22, isEditLicenseNo: true })
})

test('the late cars of one order do not take the place of another’s, which are being chosen from', async ({
  app,
}) => {
  const path = '/V5/sOrder/replaceList'
  await app.open('pages/order/order')
  await app.top.getByRole('tab', { name: /^用车中/ }).tap()
  const release = await app.hold(path)
  for (const [index, plate] of ['浙A11111', '浙A22222'].entries()) {
    // Both cars of an order get the same plate, so the text of the radios tells whose answer is on
    // show: 浙A11111 for the first order, 浙A22222 for the second.
    const orderCarInfoList = [11, 22].map((id) => ({ id, licenseNo: plate }))
    await app.next(path, { result: { orderCarInfoList } })
    await operate(app.top.locator('.order-item:visible').nth(index), '修改车牌号')
  }
  await release()
  // Both answers are in by now. Two radios with the second plate mean that the first order's cars
  // neither replaced nor joined them.
  await expect(dialog(app).getByRole('radio')).toHaveText(['浙A22222', '浙A22222'])
})

test('of several operations that were tapped while the server was slow, the last one asks', async ({
  app,
}) => {
  await app.open('pages/order/order')
  await app.top.getByRole('tab', { name: /^已还车/ }).tap()
  // Limited to cards that show 完成 directly, because the second half of the test taps that button
  // on them.
  const cards = app.top.locator('.order-item:visible', { has: app.page.getByText('完成', { exact: true }) })
  const company = await app.hold('/enterprise/detail')
  // The contract waits for the company's data, while voiding the second card's order is asked for
  // in the meantime and must win.
  await operate(cards.first(), '生成电子合同')
  await operate(cards.nth(1), '作废订单')
  await company()
  await expect(dialog(app)).toHaveText(/作废订单/)
  await buttonIn(dialog(app), '取消').tap()

  const path = '/V5/sOrder/finishCheck'
  // The same reply serves all three checks below. With both flags false nothing stands in the way,
  // and the app asks whether to finish.
  await app.next(path, { result: { feeFlag: false, depoistFlag: false }, times: 3 })
  const checked = app.calls(path)
  const check = await app.hold(path, 3)
  // Taps the first card, the second, then the first again, while all three checks are held back.
  // Only the last tap may lead to a question.
  for (const place of [0, 1, 0]) await buttonIn(cards.nth(place), '完成').tap()
  await check()
  await expect(question(app)).toHaveCount(1)
  const finished = app.call('/V5/sOrder/finish')
  await agree(app)
  // The order that is finished has to be the one from the third check; the second card's order,
  // checked in between, is left alone.
  expect(await finished).toEqual(checked[2])
})

test('a long-term order is cancelled with its refund and its penalty', async ({ app }) => {
  await app.open('pages/order/order')
  await app.top.getByRole('tab', { name: '长租订单' }).tap()
  await app.top
    .getByRole('tab', { name: /^待排车/ })
    .last()
    .tap()
  const card = await findCard(app, await app.world.find('longOrders', { orderStatus: 10 }))
  // The late penalty of a dialog that was closed again holds up no other tap.
  const penalty = await app.hold('/czsOrderInfo/calcPrice')
  await operate(card, '取消订单')
  await buttonIn(dialog(app), '取消').tap()
  await operate(card, '取消订单')
  await expect(dialog(app)).toBeVisible()
  await penalty()
  const amounts = dialog(app).getByPlaceholder('请输入', { exact: true })
  // The penalty is filled in by the server's reply. Typing before it has arrived would risk that
  // the reply overwrites the typed amount.
  await expect(amounts.nth(1)).not.toHaveValue('')
  await amounts.nth(1).fill('100.6')
  // The field takes whole yuan: what it makes of the cents is not sent unseen.
  await buttonIn(dialog(app), '确认').tap()
  await expect(app.toast('填写内容已自动更正，请核对后再提交')).toBeVisible()
  // 100.6 has become 101. The first tap on 确认 only showed this correction; the second one sends
  // it.
  await expect(amounts.nth(1)).toHaveValue('101')
  const sent = app.call('/czsOrderInfo/cancel')
  await buttonIn(dialog(app), '确认').tap()
  expect(await sent).toMatchObject({ refundAmount: expect.any(Number) as unknown, breachAmount: 101 })
  await expect(app.toast('操作成功')).toBeVisible()
  await expect(card).toHaveCount(0)
})

test('a lessee who is typed and confirmed in one go is saved as the member that they are', async ({
  app,
}) => {
  const order = await ownOrder(app, 100)
  // Takes a member with another name than the order's lessee, as otherwise the card would show the
  // expected name from the start.
  const { id, memberName, phone } = await app.world.find(
    'members',
    (member) => member.memberName !== order.memberName,
  )
  const card = await openCard(app, order)
  await buttonIn(card, '修改承租人信息').tap()
  // Holds the look-up of the phone, so that 确认 is tapped before anyone knows whose number it is.
  const lookUp = await app.hold('/V5/czcCustMember/findByPhone')
  await dialog(app).getByRole('group', { name: '联系电话' }).getByRole('textbox').fill(phone)
  const sent = app.call('/sOrder/editMemberInfo')
  await buttonIn(dialog(app), '确认').tap()
  await lookUp()
  // Saving has waited for the look-up: name and id were never typed and can only come from its
  // reply.
  expect(await sent).toMatchObject({ memberPhone: phone, memberName, memberId: id })
  await expect(app.toast('保存成功')).toBeVisible()
  await expect(card).toContainText(memberName)
  await expect(dialog(app)).toBeHidden()
})

test('no lessee is saved while it is unknown whose phone it is, nor for an order that did not load', async ({
  app,
}) => {
  const card = await openCard(app, await ownOrder(app, 100))
  // Without the order's details the dialog must not open at all, since there would be nothing
  // reliable to edit.
  await app.next('/V5/sOrder/detail', { code: 500, message: '订单繁忙' })
  await buttonIn(card, '修改承租人信息').tap()
  await expect(app.toast('订单繁忙')).toBeVisible()
  await expect(dialog(app)).toBeHidden()

  const saved = app.calls('/sOrder/editMemberInfo')
  await buttonIn(card, '修改承租人信息').tap()
  // Two failures are needed: one for the look-up on leaving the field, one for the look-up that 确认
  // repeats.
  await app.next('/V5/czcCustMember/findByPhone', { code: 500, message: '查询失败', times: 2 })
  const phone = dialog(app).getByRole('group', { name: '联系电话' }).getByRole('textbox')
  await phone.fill('19900001234')
  await phone.blur()
  await expect(app.toast('查询失败')).toBeVisible()
  // The wait is set up before the tap, so that a quick response is not missed.
  const asked = app.page.waitForResponse('**/czcCustMember/findByPhone')
  await buttonIn(dialog(app), '确认').tap()
  await asked
  await expect(phone).toHaveValue('19900001234')

  // Asked again, the server does not know the phone: its owner's name is still to be typed.
  await expect(buttonIn(dialog(app), '确认')).toBeEnabled()
  await buttonIn(dialog(app), '确认').tap()
  await expect(dialog(app)).toContainText('请输入承租人')
  // Covers the failed look-ups and the missing name alike: none of these taps may have sent a
  // save.
  expect(saved).toEqual([])
})

test('the work orders of an order lead to their list', async ({ app }) => {
  // An empty or absent list of work orders gives no truthy length, so such orders are passed over;
  // the last check reads the first entry.
  const order = await listedOrder(app, { orderStatus: 200 }, ({ workOrderList }) => workOrderList?.length)
  const card = await openCard(app, order)
  await operate(card, '查看关联工单')
  await app.top.getByRole('link').first().tap()
  await expect(app.page).toHaveURL(
    new RegExp(`workOrder/list\\?workOrderCode=${order.workOrderList![0]!.workOrderNo}$`),
  )
})
