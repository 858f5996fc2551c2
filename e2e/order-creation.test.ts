/*
 * Fills in the forms for short- and long-term orders, from the customer, period and store to the
 * fees, and checks what is sent and stored. `fillOrder` and `goToFees` cover the usual way
 * through, and the tests change one thing on that way: an answer that is late or fails, an input
 * that is altered again, or another order handled in between. Requests are recorded or held before
 * the step that sends them. A few tests at the end deal with the price calendar and the paper
 * contracts of an existing order.
 */
import { expect, test, type App } from './support/app'
import { agree, button, field, operate, pickDate, row, tab } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'
import { takePhoto } from './support/hand-over'
import {
  attachContract,
  chooseDays,
  chooseFromList,
  createdOrder,
  createOrder,
  enterCustomer,
  fillOrder,
  goToFees,
  offer,
} from './support/new-order'
import { tapPushedNotice } from './support/notices'
import { findCard } from './support/orders'
import { chooseCar } from './support/stock'

/**
 * Leads from the first page of the form to its fees. The tests also read its state: it is disabled
 * as long as the form is incomplete.
 */
const next = '下一步 去完善费用信息'

/**
 * Flattens the order's fees into pairs of name and amount in stored order, so a comparison with
 * `toEqual` also checks the sequence. An order without fees gives an empty array.
 */
async function bookedLines(app: App, orderId: number) {
  const fees = (await app.world.read('orderFees')).filter((fee) => fee.orderId === orderId)
  return fees.flatMap(({ lines }) => lines.map(({ itemName, amount }) => [itemName, amount]))
}

test('a short-term order is priced, adjusted, and made once', async ({ app }) => {
  await app.open('pages/order/short-order/form/index')
  // Both recorders are set up before the form is filled in, so that their lengths show every quote
  // and every attempt to create the order.
  const quotes = app.calls('/sOrder/calcPrice')
  const bodies = app.calls('/sOrder/createOrder')
  await expect(button(app, next)).toBeDisabled()
  const { model, member, store } = await fillOrder(app, 'short')
  // Three digits are refused, but the number is optional: emptied again, it goes out as null.
  await row(app, '紧急联系人手机号').getByRole('textbox').fill('139')
  await button(app, next).tap()
  await expect(app.top.getByText('请输入正确格式的紧急联系人手机号')).toBeVisible()
  await row(app, '紧急联系人手机号').getByRole('textbox').fill('')
  await goToFees(app)
  // `fillOrder` is expected to have chosen three days, so the rent is three times the model's day
  // price. With the typed 199.9 it becomes 599.70.
  await expect(field(app, '车辆租金')).toHaveValue((model.dayPrice * 3).toFixed(2))
  await enterAmount(app, '日租价', 199.9)
  await expect(field(app, '车辆租金')).toHaveValue('599.70')

  // What doesn't touch the price keeps the typed amounts.
  await button(app, '上一步').tap()
  await row(app, '订单备注').getByRole('textbox').fill('要儿童座椅')
  await goToFees(app)
  await expect(field(app, '车辆租金')).toHaveValue('599.70')
  // One quote for two visits to the fees. A second one would have replaced the typed price with
  // the model's.
  expect(quotes).toMatchObject([{ type: 1, modelId: model.id, siteId: store.id, sendServiceFlag: 0 }])

  // A zero brings up the question below each time 完成 is tapped, and no line for 手续费 may be booked.
  await enterAmount(app, '手续费', 0)
  // The first request that is really sent loses its connection; the one after it has to create the
  // order.
  await app.next('/V5/sOrder/createOrder', { drop: true })
  // 取消 sends nothing, the first 确定 is lost and the second succeeds, which makes two bodies for
  // three rounds. Each round waits for its dialog to be gone, so that the next one can't tap the
  // old dialog.
  for (const answer of ['取消', '确定', '确定']) {
    await button(app, '完成').tap()
    const question = app.page.getByRole('alertdialog').filter({ hasText: '请注意，金额为0时不生成费项信息' })
    await question.getByRole('button', { name: answer }).tap()
    await question.waitFor({ state: 'detached' })
  }
  const order = await createdOrder(app, 'short')
  expect(bodies).toHaveLength(2)
  expect(bodies[1]).toMatchObject({
    memberId: member.id,
    emergencyContactPhone: null,
    carDeposit: 2000,
    orderFee: { feeType: 1, priceModelId: model.id },
  })
  // 599.7 is 3 × 199.9. The other lines are the amounts with which the form came, and 手续费 is
  // absent because it was set to 0.
  expect(await bookedLines(app, order.id)).toEqual([
    ['车辆租金', 599.7],
    ['基础保险', 120],
    ['租车押金', 2000],
    ['违章押金', 1500],
  ])
  // In JavaScript `[^]` matches every character including line breaks, so the remark may stand on
  // a later line than the state.
  await expect(await findCard(app, order)).toContainText(/待排车[^]*要儿童座椅/)
})

test('an order whose maker went back before the answer is in the list, and the dialog in which they type stays', async ({
  app,
}) => {
  await app.open('pages/order/order')
  await app.top.getByRole('button', { name: /代客\s*下单/ }).tap()
  const { member } = await fillOrder(app, 'short')
  await goToFees(app)
  // The order is on its way when the user goes back, and its answer comes only after they have
  // begun to type in a dialog on the list.
  const answer = await app.hold('/sOrder/createOrder')
  await button(app, '完成').tap()
  await app.back()
  await operate(app.top.locator('.order-item').first(), '作废订单')
  const remark = app.top.getByPlaceholder('请输入备注')
  await remark.fill('重复下单')
  await answer()
  await expect(app.toast('创建成功')).toBeVisible()
  // Short-term orders are stored with the newest last, so `pop` takes the one just created.
  const order = (await app.world.read('shortOrders')).pop()!
  expect(order.memberId).toBe(member.id)
  await expect(app.top.locator('.order-item', { hasText: order.orderCode })).toBeVisible()
  // The list was renewed to show the new order, but this must not rebuild the open dialog and lose
  // what was typed.
  await expect(remark).toHaveValue('重复下单')
})

test('what staff enter for another order, while a new one is being filled in, stays out of the new one', async ({
  app,
}) => {
  // A store whose rules bar returns at some other store, and the first of the barred ones. The
  // same barred store is later chosen in the new order and cleared in the other order's contract.
  const strict = await app.world.find('stores', (store) => store.rules.noReturnAt.length)
  const barred = await app.world.find('stores', { id: strict.rules.noReturnAt[0] })
  const contract = await app.world.find(
    'contracts',
    ({ payType, contractStatus }) => !payType && contractStatus === 2,
  )
  const contracts = await app.world.read('contracts')
  // The order must have no contract yet, so that the one moved to it below is the only one offered
  // for change.
  const other = await app.world.find(
    'shortOrders',
    (order) =>
      order.orderStatus === 200 &&
      order.memberType === 2 &&
      !contracts.some(({ orderId }) => orderId === order.id),
  )
  // Without the front of the licence, the order's page shows 未上传证件, which is the way to the
  // upload.
  await app.world.change('members', other.memberId!, { driverFrontFileId: undefined })
  const { id: orderId, siteId, startTime, endTime } = other
  const content = { siteId, returnSiteId: barred.id, returnSiteName: barred.siteName, startTime, endTime }
  // Ties the contract to the other order and gives it the barred return store, so that a change of
  // its pick-up store has something to clear.
  await app.world.change('contracts', contract.id, { orderId, content })

  await app.open('pages/order/short-order/form/index')
  await fillOrder(app, 'short')
  await chooseFromList(app, '还车门店', barred.siteName)

  // The notice opens the other order on top of the form, which stays underneath with its entries.
  // Whatever the two share could now leak from one to the other.
  await tapPushedNotice(app, { type: 34, orderId, orderType: 1 })
  await tab(app, '订单详情').tap()
  await button(app, '未上传证件').tap()
  const front = await takePhoto(app, button(app, '正页'))
  await button(app, '确认上传').tap()
  await expect(button(app, '未上传证件')).toBeHidden()
  await app.world.find('members', { id: other.memberId!, driverFrontFileId: front })
  await tab(app, '合同记录').tap()
  await button(app, '修改合同').tap()
  await row(app, '取车门店').getByRole('button').last().tap()
  // This store doesn't allow returns at the barred one, so the contract's return store has to be
  // cleared.
  await app.top.getByText(strict.siteName, { exact: true }).tap()
  await button(app, '确认').tap()
  await agree(app)
  await expect(row(app, '还车门店')).not.toContainText(barred.siteName)
  // Two steps back, from the contract and from the order, lead to the half-filled form.
  await app.back()
  await app.back()

  // The form keeps its own return store, although the same store was just cleared in the contract.
  await expect(row(app, '还车门店')).toContainText(barred.siteName)
  await goToFees(app)
  const sent = app.call('/sOrder/createOrder')
  await button(app, '完成').tap()
  const body = await sent
  expect(body).toMatchObject({ returnSiteId: barred.id })
  // The photo belongs to the other order's customer and must not appear in this body.
  expect(body).not.toMatchObject({ driverFrontFileId: front })
})

test("a channel's order for somebody new has online fees; without a model the rent is typed", async ({
  app,
}) => {
  // Has to be set before the form opens, so that it offers orders from a channel.
  await app.world.set('enterprise', { channelOrderMaintenance: 1 })
  await app.open('pages/order/short-order/form/index')
  await enterCustomer(app, '13900001234', '周新')
  await chooseDays(app, 2)
  await chooseFromList(app, '取车门店', (await offer(app)).store.siteName)
  await chooseOption(app, '订单来源', '渠道订单')
  await expect(app.top.getByText('订单排车')).toBeHidden()
  await chooseOption(app, '订单渠道', '携程')
  // An order from a channel needs the channel's own number as well, so the way to the fees stays
  // closed until one is typed.
  await expect(button(app, next)).toBeDisabled()
  await row(app, '渠道单号').getByRole('textbox').fill('X1')
  await goToFees(app)
  await expect(app.top.getByText('查看价格日历')).toBeHidden()
  // No model was chosen, so no price could fill in the rent. The empty field is marked, and the
  // form is not sent.
  await button(app, '完成').tap()
  await expect(row(app, '车辆租金')).toContainText('请输入金额')
  await enterAmount(app, '日租价', 150)
  const body = app.call('/sOrder/createOrder')
  await button(app, '完成').tap()
  // `feeType` is 2 for an order from a channel, where the ordinary one above has 1.
  expect(await body).toMatchObject({ channelOrderCode: 'X1', orderFee: { feeType: 2 } })
  const order = await createdOrder(app, 'short')
  // Two days at the typed 150 yuan give 300, and nothing else is booked.
  expect(await bookedLines(app, order.id)).toEqual([['车辆租金', 300]])
  // The phone number was unknown before; creating the order also created the member to whom it
  // belongs.
  expect(await app.world.find('members', { phone: '13900001234' })).toMatchObject({ id: order.memberId })
})

test("a company's order: a car that is taken gives the period back, and a door service that is dropped its fee", async ({
  app,
}) => {
  const { store, model, car } = await offer(app)
  // Makes the store offer delivery to the customer's door, whose fee comes and goes below.
  await app.world.change('stores', store.id, { rules: { ...store.rules, onsiteService: true } })
  const rival = await app.world.find('shortOrders', { orderStatus: 100 })
  const taken = { startTime: '2026-06-19 10:00:00', endTime: '2026-06-22 10:00:00' }
  // Books the car for another order. One day still fits beside this booking, while four days run
  // into it.
  await app.world.change('shortOrders', rival.id, { carId: car.id, ...taken })
  const member = await app.world.find('members', ({ clientId, memberStatus }) => clientId && !memberStatus)
  const client = await app.world.find('clients', { id: member.clientId! })

  await app.open('pages/order/short-order/form/index')
  await app.top.getByRole('radio', { name: '企业客户' }).tap()
  await chooseFromList(app, '客户公司名称', client.clientName)
  await row(app, '承租人').locator('.ve-field-line').tap()
  // The lessee is chosen among the company's people by phone number.
  await app.top.getByRole('option', { name: member.phone }).tap()
  await button(app, '确认').tap()
  await chooseDays(app, 1)
  await chooseFromList(app, '取车门店', store.siteName)
  await row(app, '车牌号').locator('.ve-field-line').tap()
  await chooseCar(app, car.licenseNo)
  await expect(row(app, '车型')).toContainText(model.modelName)
  await chooseDays(app, 4)
  // Declining the question keeps the car and gives up the new period, so the form is incomplete
  // until a free period is chosen.
  await app.page.getByRole('alertdialog').getByRole('button', { name: '取消' }).tap()
  await expect(button(app, next)).toBeDisabled()
  await chooseDays(app, 1)

  await app.top.getByRole('radio', { name: '上门送车' }).tap()
  await app.top.getByPlaceholder('请输入上门送车地址').fill('东站')
  await goToFees(app)
  await expect(field(app, '送车上门费')).toHaveValue('30.00')
  await button(app, '上一步').tap()
  // Collecting the car at the store has to take the 30 yuan for delivery out of the fees again,
  // and out of what is booked.
  await app.top.getByRole('radio', { name: '到店取车' }).tap()
  await goToFees(app)
  const sent = app.calls('/sOrder/createOrder')
  // Clicked twice, but `sent` has to contain a single body.
  await button(app, '完成').dblclick()
  const order = await createdOrder(app, 'short')
  expect(sent).toMatchObject([{ memberType: 1, clientId: client.id, memberId: member.id, carId: car.id }])
  expect((await bookedLines(app, order.id)).map(([name]) => name)).not.toContain('送车上门费')
})

test('a long-term order is made with its car, its paper contract and the previewed instalments', async ({
  app,
}) => {
  await app.open('pages/order/long-order/form/index')
  const { car } = await fillOrder(app, 'long')
  await row(app, '车牌号').locator('.ve-field-line').tap()
  await chooseCar(app, car.licenseNo)
  // The contract's number can't be fetched this time. A contract without a number doesn't count,
  // so the form stays closed until the file is cleared and attached again.
  await app.next('/V5/czsOrderInfo/getContractNo', { code: 500 })
  await attachContract(app, '草稿.pdf')
  await expect(button(app, next)).toBeDisabled()
  await app.top.getByRole('button', { name: '清空当前合同' }).tap()
  await attachContract(app, '合同.pdf')
  await goToFees(app)
  // The rent is only part of the sum: 9000 is sent as the contract's amount, which is what three
  // instalments of 3,000 add up to.
  await enterAmount(app, '车辆租金', 8000)
  await button(app, '查看账单计划').tap()
  // With an array, `toHaveText` also checks the number of elements: there have to be exactly three
  // cards.
  await expect(app.top.locator('.ve-card')).toHaveText(Array(3).fill(/待付款.*3,000 元/))
  await app.back()

  const sent = app.call('/czsOrderInfo/createOrder')
  await button(app, '完成').tap()
  const body = (await sent) as object
  expect(body).toMatchObject({
    contractAmount: 9000,
    contractName: '合同.pdf',
    paymentScheme: 2,
    carId: car.id,
  })
  // These names belong to the form's own state and must not be sent along.
  for (const field of ['contractList', 'timeRange', 'leaseMonths', 'leaseNumberStr']) {
    expect(body).not.toHaveProperty(field)
  }
  const order = await createdOrder(app, 'long')
  expect(order).toMatchObject({ orderStatus: 100, papers: [{ contractFileName: '合同.pdf' }] })
  // Reads the plan of the stored order, whose instalments have to agree with the preview.
  await app.open(`pages/order/long-order/detail/bill-plan?mode=view&id=${order.id}`)
  await expect(app.top.locator('.ve-card')).toHaveText(Array(3).fill(/期数：\d期.*3,000 元.*0 元/))
})

// Registers the same test for both kinds of order; only the path of the form and the data that
// `fillOrder` enters differ.
for (const kind of ['short', 'long'] as const) {
  test(`no ${kind}-term order goes out before its store's fee template has come`, async ({ app }) => {
    const sent = app.calls('/createOrder')
    const template = '/V5/tenantCostTemplate/selectBySiteId'
    await app.open(`pages/order/${kind}-order/form/index`)
    const { store } = await fillOrder(app, kind)
    // The first visit loads the template of the first store. Only after the change of store can an
    // outdated template be mistaken for the right one.
    await goToFees(app)
    await button(app, '上一步').tap()
    const other = await app.world.find('stores', ({ id }) => id !== store.id)
    await chooseFromList(app, '取车门店', other.siteName)
    // Prepared after the store was changed, so that it meets the request made by tapping on to the
    // fees.
    await app.next(template, { code: 500, message: '模板读取失败' })
    await button(app, next).tap()
    await expect(app.toast('模板读取失败')).toBeVisible()
    await expect(button(app, '完成')).toBeDisabled()
    // `tap` would wait for the button to become enabled. A dispatched event skips that wait, so
    // this tries the click in spite of the disabled state.
    await button(app, '完成').dispatchEvent('click')

    await button(app, '上一步').tap()
    // Going to the fees once more asks for the template again, this time with success.
    await goToFees(app)
    // The model went with the store, and its prices with it.
    await expect(field(app, '租车押金')).toHaveValue('0.00')
    expect(sent).toEqual([])
  })
}

test('a phone that is changed on the way to the fees does not leave the order without a lessee', async ({
  app,
}) => {
  await app.open('pages/order/short-order/form/index')
  await fillOrder(app, 'short')
  // The look-up of the new number is held, so the tap on the next button falls into the time when
  // the old lessee is still shown.
  const lookUp = await app.hold('/V5/czcCustMember/findByPhone')
  await row(app, '联系电话').getByRole('textbox').fill('19900001234')
  await button(app, next).tap()
  await lookUp()
  // Nobody is known under the new number. The form has to wait for that answer, ask for a lessee
  // and not go on to the fees.
  await expect(row(app, '承租人').getByText('请输入承租人')).toBeVisible()
  await expect(button(app, '完成')).toBeHidden()
})

test('a lessee who is lost while the order is priced leads back from its fees', async ({ app }) => {
  await app.open('pages/order/short-order/form/index')
  await fillOrder(app, 'short')
  const sent = app.calls('/sOrder/createOrder')
  // Both requests are held so that they can be answered in a chosen order: the price first, which
  // opens the fees, and the lessee afterwards.
  const [quote, lookUp] = [
    await app.hold('/V5/sOrder/calcPrice'),
    await app.hold('/V5/czcCustMember/findByPhone'),
  ]
  await button(app, next).tap()
  await field(app, '联系电话').fill('19900001234')
  // Leaving the field starts the look-up, which otherwise would not be under way when the fees
  // appear.
  await field(app, '联系电话').blur()
  await quote()
  // Tapped before the look-up has answered. The form must wait, send nothing and return to the
  // page where the lessee is entered.
  await app.tapAtOnce(button(app, '完成'))
  await lookUp()
  await expect(row(app, '承租人').getByText('请输入承租人')).toBeVisible()
  await expect(button(app, '完成')).toBeHidden()
  expect(sent).toEqual([])
})

test('a period that is picked and confirmed in one go is first counted, and again after a failure', async ({
  app,
}) => {
  await app.open('pages/order/long-order/form/index')
  await fillOrder(app, 'long')
  const count = '/V5/czsOrderInfo/getMonthDiff'
  const period = row(app, '预计租赁周期')
  const late = await app.hold(count)
  await pickDate(app, period.locator('.end'), '06月', '20日')
  // The length of the new period is still being counted when the form is confirmed. The late count
  // shows that it is under a month, and the form must not have moved on by then.
  await app.tapAtOnce(button(app, next))
  await late()
  await expect(period).toContainText('租赁周期最小时间范围为1个月')

  // The count fails after the end is moved to August. Going on to the fees has to ask again, or
  // the lease would be shown without its length.
  await app.next(count, { code: 500 })
  await pickDate(app, period.locator('.end'), '08月')
  await goToFees(app)
  await expect(app.top).toContainText('租期：2个月4天')
})

test('a store that dispatches drivers gets the delivery of a new order as a work order', async ({ app }) => {
  const store = await app.world.find('stores')
  // Keeps the store's other rules and only switches on the dispatching of drivers, which turns the
  // delivery into a work order.
  await app.world.change('stores', store.id, { rules: { ...store.rules, dispatch: true } })
  await app.open('pages/order/long-order/form/index')
  const { order } = await createOrder(app, 'long')
  expect(await app.world.find('workOrders', { refId: order.id })).toMatchObject({ workType: 1 })
})

test('the price calendar shows whole yuan for three months, across the end of a year', async ({ app }) => {
  const { id } = await app.world.find('models')
  // 199.9 has to appear as ¥199: the calendar cuts the decimals off, where rounding would give
  // ¥200.
  await app.world.change('models', id, { dayPrice: 199.9 })
  await app.open(`pages/order/price-calendar?priceModelId=${id}&start=2026-11-18 09:00:00`)
  // November has 30 days, and each one is priced, including those before the start on the 18th.
  await expect(app.top.locator('.day:not(.disabled) .price')).toHaveText(Array(30).fill('¥199'))
  await expect(button(app, '上个月')).toBeHidden()
  await button(app, '下个月').tap()
  // Two steps lead from November 2026 to January 2027, the third and last month, where the button
  // for going on disappears.
  await button(app, '下个月').tap()
  await expect(app.top.getByText('2027年01月')).toBeVisible()
  await expect(button(app, '下个月')).toBeHidden()
})

test("an order's paper contracts are cleared and attached", async ({ app }) => {
  // An order with two papers is needed, the first of them with a scan that can be cleared.
  const { id, papers: before } = await app.world.find(
    'longOrders',
    ({ papers }) => papers[0]?.contractFileId && papers.length === 2,
  )
  // The second paper loses its scan, so it is free to take the new file.
  const withoutScan = { ...before[1]!, contractFileId: null, contractFileName: null }
  await app.world.change('longOrders', id, { papers: [before[0]!, withoutScan] })
  await app.open(`pages/order/long-order/view-contract?id=${id}`)
  await expect(button(app, '汽车租赁合同.pdf')).toBeVisible()
  await app.top.getByRole('button', { name: '清空当前合同' }).tap()
  await attachContract(app, '续租.pdf')
  // The number arrives separately from the file, so this waits for it before the change is
  // confirmed.
  await expect(row(app, '合同编号')).toContainText('HT')
  await button(app, '确认').tap()
  await expect(app.toast('修改成功')).toBeVisible()
  const { papers } = await app.world.find('longOrders', { id })
  // The cleared first paper stays in the list without a file, and the new file goes to the second
  // one instead of adding a third.
  expect(papers.map(({ contractFileName }) => contractFileName)).toEqual([null, '续租.pdf'])
})
