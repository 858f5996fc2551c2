/*
 * Each test draws a card, changes the record behind its back through the test world and then acts
 * on the old card. What is stored or sent must build on the record as it is by then, so that
 * neither side's change is lost. Some tests also hold a request or an answer back, to act a second
 * time while the first is still under way. The state when the card is drawn and the state after it
 * are set on purpose, so the values tell which one was used.
 */
import { expect, test } from './support/app'
import { agree, button, buttonIn, field, lastButton, operate } from './support/controls'
import { takePhoto } from './support/hand-over'
import { openCard } from './support/orders'
import { act, driversWork, workCard } from './support/work-orders'

/** Each time a colleague has changed the record since its card was drawn. */

test("a new voucher joins a colleague's, also one that came while the page was open", async ({ app }) => {
  const { world } = app
  const { id, code } = await world.find('costs', ({ payFileIdList }) => payFileIdList?.length === 1)
  await app.open(`pages/operate-cost/list?code=${code}`, 'finance')
  const card = app.top.locator('.record-card', { hasText: code })
  await expect(card).toBeVisible()
  // Changed after the card was drawn: the form must start from this voucher.
  await world.change('costs', id, { payFileIdList: ['1'] })
  await operate(card, '财务打款凭证')
  await expect(button(app, '删除')).toHaveCount(1)
  // This one comes after the form was opened, so reading the record on opening is not enough. The
  // new voucher must be joined to the list as it is when 确认 is tapped.
  await world.change('costs', id, { payFileIdList: ['1', '2'] })
  const added = await takePhoto(app, button(app, '添加照片'))
  await button(app, '确认').tap()
  await expect(card).toBeVisible()
  expect(await world.find('costs', { id })).toMatchObject({ payFileIdList: ['1', '2', added] })
})

test('a label joins the one that was set just before, though that is still on its way', async ({ app }) => {
  const { world } = app
  const order = await world.find('shortOrders', { orderStatus: 100 })
  // The card is drawn with label 1, which is then taken away. If it came back, the card's old list
  // would have been sent.
  await world.change('shortOrders', order.id, { customLabelList: ['1'] })
  const card = await openCard(app, order)
  await world.change('shortOrders', order.id, { customLabelList: [] })
  const send = await app.holdCall('/addCustomLabel')
  // The options count from 0, so these two are the labels 2 and 3. The second is set while the
  // first is held, and must not be built on a list that lacks it.
  for (const place of [1, 2]) {
    await operate(card, '自定义标签')
    await app.top.locator('.selector').getByRole('option').nth(place).tap()
    await button(app, '确认').tap()
  }
  await send()
  // Polled, as both changes reach the store only some time after the release.
  await expect
    .poll(async () => (await world.find('shortOrders', { id: order.id })).customLabelList)
    .toEqual(['2', '3'])
})

test('a lessee whose new name is still on its way is edited under that name', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 100, orderSource: 1, memberType: 2 })
  const card = await openCard(app, order)
  await buttonIn(card, '修改已选承租人信息').tap()
  await field(app, '承租人').fill('王小明')
  const send = await app.holdCall('/sOrder/editMemberInfo')
  await lastButton(app, '确认').tap()
  await agree(app)
  // The form is asked for again before the first change has gone out. The old name would be all
  // that the record has at this moment.
  await buttonIn(card, '修改承租人信息').tap()
  await send()
  await expect(field(app, '承租人')).toHaveValue('王小明')
})

test('who brings the car stays when at once somebody is named to collect it', async ({ app }) => {
  const { world } = app
  // Nobody is named for either side, so the card shows 未指派 twice.
  const order = await world.find('shortOrders', { orderStatus: 10, orderSource: 1, giveStaffId: undefined })
  await world.change('shortOrders', order.id, { returnStaffId: undefined })
  const card = await openCard(app, order)
  const send = await app.holdCall('/editGiveReturnStaff')
  // The first change is held, so the card still shows both places and the collecting side is the
  // second of them. Both go through the same call, so the later one must carry the name that the
  // earlier one set.
  for (const side of [0, 1]) {
    await card.getByText('未指派').nth(side).tap()
    await app.top.getByRole('option').nth(1).tap()
    await lastButton(app, '确认').tap()
  }
  await send()
  await expect(card.getByText('未指派')).toHaveCount(0)
  const { giveStaffId, returnStaffId } = await world.find('shortOrders', { id: order.id })
  expect([giveStaffId, returnStaffId]).toEqual([expect.any(Number), expect.any(Number)])
})

test('a violation keeps its labels, its reminders and that its lessee does not cooperate', async ({
  app,
}) => {
  const { world } = app
  const { id, violantionCode } = await world.find('violations', { eventStatus: 0 })
  const oldReminder = {
    id: 1,
    description: '已上门',
    createUserName: '张三',
    createTime: '2026-06-17 09:00:00',
  }
  // The state in which the card is drawn: no label, a lessee who cooperates and one reminder.
  await world.change('violations', id, {
    violationLabelIds: undefined,
    cooperateHandleState: 1,
    urgeList: [oldReminder],
  })
  await app.open('pages/asset/car-violation/list')
  const card = app.top.locator('.record-card', { hasText: violantionCode })
  await expect(card).toBeVisible()
  // A colleague sets a label and notes that the lessee does not cooperate. A save from the card's
  // state would undo both.
  await world.change('violations', id, { violationLabelIds: '1', cooperateHandleState: 0 })
  // The card stays as it is.
  await app.next('/V5/violation/getList', { drop: true })
  // The list can't be refreshed, so the label is added from the old card. Option 1 is the second
  // label, and `1,2` is right only if the colleague's 1 was read afresh.
  await operate(card, '添加标签')
  await app.top.locator('.selector').getByRole('option').nth(1).tap()
  await button(app, '确认').tap()
  await expect(app.toast('添加成功')).toBeVisible()

  await operate(card, '催缴')
  await field(app, '催缴说明').fill('已电话通知')
  const reminder = { ...oldReminder, id: 2, description: '已发短信' }
  // The second reminder comes while the form is open, so the new one has to go in front of two and
  // not of one.
  await world.change('violations', id, { urgeList: [reminder, oldReminder] })
  await app.tapAtOnce(button(app, '确认'))
  await expect(app.toast('操作成功')).toBeVisible()
  // The label action and the reminder action each leave alone what the other, or the colleague,
  // has written.
  expect(await world.find('violations', { id })).toMatchObject({
    violationLabelIds: '1,2',
    cooperateHandleState: 0,
    urgeList: [{ description: '已电话通知' }, reminder, oldReminder],
  })
})

test('a second correction of what was put into stock keeps the first', async ({ app }) => {
  const stored = { warehousingCarMileage: 100, warehousingCarOil: 50 }
  const work = await driversWork(app.world, 2, { status: 5, ...stored })
  await app.open(`pages/work/workOrder/list?workOrderCode=${work.workCode}`, 'driver')
  await expect(workCard(app, work)).toBeVisible()
  // Only the mileage changes behind the card, and only the oil is typed. The stored 200 shows that
  // the form did not send back the 100 with which the card was drawn.
  await app.world.change('workOrders', work.id, { warehousingCarMileage: 200 })
  await act(app, work, '修改入库信息')
  await field(app, '入库油(电)量').fill('60')
  await app.tapAtOnce(lastButton(app, '确认'))
  await expect(workCard(app, work)).toBeVisible()
  const corrected = { warehousingCarMileage: 200, warehousingCarOil: 60 }
  expect(await app.world.find('workOrders', { id: work.id })).toMatchObject(corrected)
})

test('a driver sets out with the car that the order has by now, however soon they confirm', async ({
  app,
}) => {
  const { world } = app
  const order = await world.find('shortOrders', { orderStatus: 100, orderSource: 1 })
  const work = await driversWork(world, 1, { status: 3, refType: 1, refId: order.id })
  // A car of the same store, so that the exchange is a plausible one for the order.
  const other = await world.find('cars', ({ id, siteId }) => siteId === order.siteId && id !== order.carId)
  await app.open(`pages/work/workOrder/list?workOrderCode=${work.workCode}`, 'driver')
  await expect(workCard(app, work)).toBeVisible()
  await world.change('shortOrders', order.id, { carId: other.id })
  // The details are held until 确认 has been tapped. The tap must wait for them and not send the car
  // that was known before.
  const release = await app.hold('/workOrderV5/detail')
  const sent = app.call('/workOrderV5/goHandle')
  await act(app, work, '去处理')
  await app.tapAtOnce(lastButton(app, '确认'))
  await release()
  expect(await sent).toMatchObject({ carId: other.id })
})

test('a kind of orders joins the stock sync without taking back the other', async ({ app }) => {
  const { world } = app
  const { id } = await world.find('channelAccounts', { sourceName: '哈啰' })
  await world.change('channelAccounts', id, { syncStore: 1, syncStoreBizList: [] })
  await app.open('pages/order/order-sync/index')
  const card = app.top.locator('.record-card', { hasText: '哈啰' })
  await expect(card).toBeVisible()
  // A colleague switches on the short-term orders, while the card shows neither kind.
  await world.change('channelAccounts', id, { syncStoreBizList: [1] })
  await card.getByRole('checkbox', { name: '长租' }).tap()
  await expect(app.toast('操作成功')).toBeVisible()
  // The card must take over the colleague's choice too, and not only the box that was tapped.
  await expect(card.getByRole('checkbox', { name: '短租' })).toBeChecked()
  expect(await world.find('channelAccounts', { id })).toMatchObject({ syncStoreBizList: [1, 2] })

  // Nobody waits for the first answer before they tap the second; the other half of a double tap turns nothing.
  const release = await app.hold('/channelAccount/changeSyncStoreStatus')
  // From [1, 2], the first two taps switch off one kind each while the answer is held. The third
  // is the other half of a double tap; if it counted, 长租 would be on again and the list would end
  // as [2].
  await card.getByRole('checkbox', { name: '短租' }).tap()
  await card.getByRole('checkbox', { name: '长租' }).tap()
  await card.getByRole('checkbox', { name: '长租' }).tap()
  await release()
  await expect(card.getByRole('checkbox', { checked: true })).toHaveCount(0)
  expect(await world.find('channelAccounts', { id })).toMatchObject({ syncStoreBizList: [] })

  const answer = await app.hold('/channelAccount/changeSyncStoreStatus')
  // Two quick taps on the switch that is on must leave it off, not turn it back.
  for (const _half of [1, 2]) await card.getByRole('switch').tap()
  await answer()
  await expect(card.getByRole('switch')).not.toBeChecked()
})

test('a cancellation is priced for the period that the order has by now', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 100, orderSource: 1 })
  const card = await openCard(app, order)
  // Set after the card was drawn, so a price for the card's old period would be asked for with
  // other times.
  const period = { startTime: '2026-07-01 09:00:00', endTime: '2026-07-03 09:00:00' }
  await app.world.change('shortOrders', order.id, period)
  // Waited for from before the action, as the price is asked for as soon as the cancellation
  // opens.
  const asked = app.call('/sOrder/calcPrice')
  await operate(card, '取消订单')
  expect(await asked).toMatchObject(period)
})
