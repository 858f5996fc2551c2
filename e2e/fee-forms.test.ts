/*
 * Drives the fee forms through a real page against the demo server and checks three things: what
 * the form shows, the body it sends, and often what the server then holds. A test picks an order
 * or fee from the server's data, opens the page for it, and works the fields by their labels.
 * Canned answers, holds and recorders are set up before the action that triggers the request,
 * because one set up later would miss it. Much of the effort goes into answers that fail or come
 * late while staff are already typing or confirming.
 */
import type { Id } from '../src/api/post'
import { expect, test, type App } from './support/app'
import { button, field, row } from './support/controls'
import { chooseFee, enterAmount, storedFee } from './support/fees'
import { chooseFromList, fillOrder, goToFees } from './support/new-order'

const total = (app: App) => app.top.locator('.fee-statistic .total')
const answer = (app: App, question: string, choice: string) =>
  row(app, question).getByRole('radio', { name: choice }).tap()

/**
 * Listening starts before the tap, since the request can leave at once. Awaiting this function
 * also waits for the request, so a form that refuses to send makes the test time out instead of
 * passing.
 */
async function confirm(app: App, path: string) {
  const body = app.call(path)
  await button(app, '确认').tap()
  return body
}

const bookedLines = async (app: App, feeId: Id) =>
  (await app.world.find('orderFees', { id: Number(feeId) })).lines.map(({ itemName, amount }) => [
    itemName,
    amount,
  ])

test('fees are added to a short-term order once, and a refusal keeps them', async ({ app }) => {
  const { id } = await app.world.find('shortOrders', { orderStatus: 200, orderSource: 1 })
  // The list fills as requests go out. Starting it before the page opens lets the comparison
  // further down cover the whole visit, including taps that should send nothing.
  const sent = app.calls('/sOrder/addOrderCost')
  await app.open(`pages/order/short-order/add-fees?id=${id}`)
  await chooseFee(app, '额外费用')
  await enterAmount(app, '洗车费', 40.5)
  await button(app, '添加费用').tap()
  // A fee row has been added but not named, so the form must refuse. That nothing left here shows
  // later, when the recorder holds two bodies and not three.
  await button(app, '确认').tap()
  await expect(row(app, '费用名称')).toContainText('请选择费用')

  await chooseFee(app, '优惠费')
  await enterAmount(app, '门店优惠', 10)
  // 40.5 charged less the discount of 10 gives 30.5.
  await expect(total(app)).toHaveText('30.5')
  await button(app, '查看明细').tap()
  await expect(app.top.locator('.ve-popup dl > div')).toHaveText(['额外费用40.5 元', '优惠费用-10 元'])
  await button(app, '查看明细').tap()

  // One failure is queued. The form has to keep both fees, as the next tap sends the same body
  // without anything being typed again.
  await app.next('/V5/sOrder/addOrderCost', { code: 500, message: '系统繁忙' })
  await button(app, '确认').tap()
  await expect(app.toast('系统繁忙')).toBeVisible()
  // Two quick taps must count as one. Together with the refused attempt that makes two recorded
  // bodies; a third would mean the fees were sent twice.
  await button(app, '确认').dblclick()
  await expect(app.page).toHaveURL(new RegExp(`detail/index\\?id=${id}&orderId=${id}&bizType=1&tab=expense$`))
  const fee = { feeType: 1, priceTemplateId: expect.any(Number) }
  // The discount travels as a plain 10, although the details showed it as -10. The two fees differ
  // in feeCategory and costType instead.
  const body = {
    id: String(id),
    orderFeeList: [
      {
        ...fee,
        feeNameId: 3,
        feeDetailList: [{ type: 1, feeCategory: 4, itemName: '洗车费', amount: 40.5, costType: 10 }],
      },
      {
        ...fee,
        feeNameId: 11,
        feeDetailList: [{ type: 1, feeCategory: 2, itemName: '门店优惠', amount: 10, costType: 20 }],
      },
    ],
  }
  expect(sent).toEqual([body, body])
  // The order may have had fees before, so the last two are the ones just added.
  const booked = (await app.world.read('orderFees')).filter(({ orderId }) => orderId === id).slice(-2)
  expect(booked).toMatchObject([{ feeNameId: 3 }, { feeNameId: 11 }])
})

// The first word picks the data collection and the page, the second the part of the API that takes
// the fees.
for (const [kind, module] of [
  ['short', 'sOrder'],
  ['long', 'czsOrderInfo'],
] as const) {
  test(`a ${kind}-term fee that is named before its template has come is whole afterwards`, async ({
    app,
  }) => {
    const { id } = await app.world.find(`${kind}Orders`, { orderStatus: 200 })
    await app.next('/V5/tenantCostTemplate/selectBySiteId', { drop: true })
    const asked = app.call('/selectBySiteId')
    await app.open(`pages/order/${kind}-order/add-fees?id=${id}&workOrderId=12`)
    // Waiting for the dropped request ensures that the fee is chosen while the form has no
    // template.
    await asked
    await chooseFee(app, '其他费用')
    const sent = app.calls('/addOrderCost')
    // No amount has been entered, so this tap must not send anything, which the empty recorder
    // confirms two lines on.
    await button(app, '确认').tap()
    await enterAmount(app, '停车费', 15)
    expect(sent).toEqual([])
    // A numeric priceTemplateId proves that the template was fetched after all and joined to the
    // fee chosen before it.
    expect(await confirm(app, `/${module}/addOrderCost`)).toMatchObject({
      workOrderId: '12',
      orderFeeList: [{ feeNameId: 4, priceTemplateId: expect.any(Number), feeDetailList: [{ amount: 15 }] }],
    })
  })
}

test('a refund offers what was settled; edited, it keeps its own amounts and adds none', async ({ app }) => {
  // The refund needs a rent with several lines that all have settlements. The inner test returns a
  // count, so a line with none yields 0 and rules the fee out.
  const rent = await storedFee(
    app.world,
    'short',
    1,
    ({ feeType, lines }) =>
      feeType === 1 && lines.length > 1 && lines.every(({ settlements }) => settlements.length),
  )
  await app.open(`pages/order/short-order/add-fees?id=${rent.orderId}`)
  const offer = await app.hold('/selectGroupFee')
  await chooseFee(app, '退款')
  // Confirm is tapped while the offer is still held. The amounts then arrive unseen by staff, so
  // the form asks for a check instead of sending.
  await app.tapAtOnce(button(app, '确认'))
  await offer()
  await expect(app.toast('金额已自动填入，请核对后再提交')).toBeVisible()
  const refundOfRent = row(app, '退款-车辆租金').getByRole('textbox')
  await expect(refundOfRent).toHaveValue(rent.lines[0]!.amount.toFixed(2))
  // The offered amounts are emptied so that the 20 typed next is the whole refund. The booked
  // lines at the end show that emptied ones are left out.
  for (const field of await app.top.locator('.settled').getByRole('textbox').all()) await field.fill('')
  await enterAmount(app, '退款-车辆租金', 20)
  await confirm(app, '/addOrderCost')
  await expect(app.toast('添加费用成功')).toBeVisible()

  const refund = (await app.world.read('orderFees')).filter(({ orderId }) => orderId === rent.orderId).pop()!
  // Passing through a blank page unloads the app, so the edit form cannot lean on anything still
  // in memory.
  await app.page.goto('about:blank')
  const asked = app.call('/selectGroupFee')
  await app.open(`pages/order/short-order/edit-fees?id=${refund.id}`)
  expect(await asked).toEqual({ id: rent.orderId })
  await expect(row(app, '已退')).toContainText('20 元')
  await expect(total(app)).toHaveText('-20')
  await enterAmount(app, '其他退款', 5)
  await confirm(app, '/orderFee/modify')
  await expect(app.toast('修改成功')).toBeVisible()
  expect(await bookedLines(app, refund.id)).toEqual([
    ['退款-车辆租金', 20],
    ['其他退款', 5],
  ])
})

test('a rent is edited only when it has come, and follows its daily price even on a slow network', async ({
  app,
}) => {
  const fee = await storedFee(app.world, 'short', 1, ({ feeType }) => feeType === 1)
  await app.next('/V5/orderFee/detail', { code: 500, message: '系统繁忙' })
  const sent = app.calls('/orderFee/modify')
  await app.open(`pages/order/short-order/edit-fees?id=${fee.id}`)
  await expect(app.toast('系统繁忙')).toBeVisible()
  // The fee's details have failed to load, so there is nothing to edit yet and this tap must not
  // send a change.
  await button(app, '确认').tap()
  await field(app, '日租价').fill('')
  await button(app, '确认').tap()
  await expect(row(app, '日租价')).toContainText('请输入金额')
  expect(sent).toEqual([])

  await app.next('/V5/sOrder/calcRate', { result: { rate: 30.5 } })
  const rate = await app.hold('/V5/sOrder/calcRate')
  await field(app, '日租价').fill('2000.1')
  // The new rent is still being worked out, so this tap may not send. It takes a second one, after
  // the filled-in amount has been seen.
  await button(app, '确认').tap()
  await rate()
  await expect(app.toast('金额已自动填入，请核对后再提交')).toBeVisible()
  // 2000.1 a day times the canned rate of 30.5 is 61003.05, which also shows that the cents
  // survive the multiplication.
  await expect(field(app, '车辆租金')).toHaveValue('61003.05')
  await button(app, '确认').tap()
  await expect(app.toast('修改成功')).toBeVisible()
  const { lines } = await app.world.find('orderFees', { id: fee.id })
  expect(lines[0]).toMatchObject({ id: fee.lines[0]!.id, amount: 61003.05, unitPrice: 2000.1 })
  // The other lines must come through with their ids and amounts unchanged.
  expect(lines.slice(1)).toMatchObject(fee.lines.slice(1).map(({ id, amount }) => ({ id, amount })))
})

test('a rent that is typed while the daily price is worked out holds over it', async ({ app }) => {
  const { id } = await storedFee(app.world, 'short', 1, ({ feeType }) => feeType === 1)
  await app.open(`pages/order/short-order/edit-fees?id=${id}`)
  const rate = await app.hold('/V5/sOrder/calcRate')
  await enterAmount(app, '日租价', 2000)
  await field(app, '车辆租金').fill('77777')
  const sent = app.call('/orderFee/modify')
  // One tap is enough here, unlike in the test before: the late rate finds a rent typed by hand,
  // leaves 77777 alone, and so nothing new needs checking.
  await app.tapAtOnce(button(app, '确认'))
  await rate()
  const rent = expect.objectContaining({ amount: 77777, unitPrice: 2000 })
  expect(await sent).toMatchObject({ feeDetailList: expect.arrayContaining([rent]) })
})

test("at another store an amount stays with its fee, and what that store doesn't offer is not charged", async ({
  app,
}) => {
  const template = '/V5/tenantCostTemplate/selectBySiteId'
  const fees = (...names: string[]) => ({
    result: { id: 1, tenantPriceFeeList: names.map((feeName) => ({ feeType: 3, feeName, payType: 0 })) },
  })
  await app.open('pages/order/short-order/form/index')
  const { store } = await fillOrder(app, 'short')
  await goToFees(app)
  await button(app, '儿童座椅').tap()
  await enterAmount(app, '儿童座椅', 60)
  await button(app, '上一步').tap()
  const other = await app.world.find('stores', ({ id }) => id !== store.id)
  await chooseFromList(app, '取车门店', other.siteName)
  await app.next(template, fees('差价调整', '停车费'))
  // The other store's template is held back, so both amounts are typed before it arrives. It must
  // then match them by fee name, not by position.
  const late = await app.hold(template)
  await button(app, '下一步 去完善费用信息').tap()
  await enterAmount(app, '停车费', 15)
  await field(app, '差价调整').fill('30')
  await late()
  await expect(field(app, '差价调整')).toHaveValue('30.00')
  await expect(field(app, '停车费')).toHaveValue('15.00')
  await expect(button(app, '儿童座椅')).toHaveCount(0)
  await expect(row(app, '租车押金')).toHaveCount(0)
  // 30 and 15 make 45. The 60 for the child seat is gone, as this store's template does not list
  // it.
  await expect(total(app)).toHaveText('45')
})

test("a return's fee says what becomes of the deposits", async ({ app }) => {
  const fee = await storedFee(app.world, 'long', 7)
  const held = {
    carDepositAmount: 300,
    customDepositAmount: 0,
    carDepositStatus: 30,
    illegalDepositStatus: 10,
  }
  const unpaid = { ...fee.lines[0]!, itemName: '洗车费', amount: 120, settlements: [] }
  await app.world.change('orderFees', fee.id, { lines: [unpaid] })
  await app.next('/V5/sOrderDeposit/queryActiveAmount', { result: held })
  // The first change is refused so that the same form, with its answers, can be altered and sent
  // again.
  await app.next('/V5/czsOrderFee/modify', { code: 500, message: '系统繁忙' })
  await app.open(`pages/order/long-order/edit-fees?id=${fee.id}`)
  await answer(app, '是否租车押金抵扣', '是')
  await answer(app, '租车押金是否转违章押金', '是')
  await field(app, '退押金备注').fill('客户同意')
  const use = { depositDeductFlag: 1, backDepositRemark: '客户同意' }
  // The fee of 120 is taken from the car deposit of 300, and the remaining 180 moves on to the
  // other deposit.
  expect(await confirm(app, '/czsOrderFee/modify')).toMatchObject({
    czsOrderFeeList: [
      { ...use, id: fee.id, depositDeductAmount: 120, changeDepositFlag: 1, changeDepositAmount: 180 },
    ],
  })

  // 800 is more than the deposit, so the deduction stops at 300 and nothing remains to move. The
  // earlier yes to that question must then go out as 0.
  await enterAmount(app, '洗车费', 800)
  await expect(row(app, '租车押金是否转违章押金')).toBeHidden()
  expect(await confirm(app, '/czsOrderFee/modify')).toMatchObject({
    czsOrderFeeList: [{ ...use, depositDeductAmount: 300, changeDepositFlag: 0, changeDepositAmount: 0 }],
  })
})

test('an open long-term rent is turned into instalments', async ({ app }) => {
  const fee = await storedFee(app.world, 'long', 1)
  // The settlements are removed from the lines first, which makes this the open rent that the test
  // needs.
  await app.world.change('orderFees', fee.id, {
    lines: fee.lines.map((line) => ({ ...line, settlements: [] })),
  })
  await app.open(`pages/order/long-order/edit-fees?id=${fee.id}`)
  await answer(app, '是否分期', '分期付款')
  await expect(row(app, '月租价（标准）')).toBeHidden()
  expect(await confirm(app, '/czsOrderFee/modify')).toMatchObject({
    czsOrderFeeList: [{ paymentScheme: 2, paymentMethod: 2, lnstalmentFirstDate: expect.any(String) }],
  })
  await expect(app.toast('修改成功')).toBeVisible()
  expect(await app.world.find('orderFees', { orderId: fee.orderId, feeNameId: 1 })).toHaveProperty(
    'instalment',
  )
})
