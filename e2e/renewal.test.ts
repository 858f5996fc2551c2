/*
 * Renews running orders, short-term and long-term, and follows each renewal from the form to what
 * is stored. The tests open a form on an order from the test world, move its end, go on to the
 * fees and send. They then compare the request with the stored order, its renewals and its fees.
 * Several hold back or fail an answer on purpose, to see which price, length or typed amount wins.
 * Lists of calls are begun before the tap that they are to record.
 */
import type { carStockCheckCarStock } from '../src/api/car-stock'
import type { czsOrderInfoReletOrder } from '../src/api/renewal'
import { writeAddress } from '../src/platform/routes'
import { expect, test } from './support/app'
import { leaveOldCar, takeNewCar } from './support/change-car'
import { button, field, operate, pickDate, row } from './support/controls'
import { enterAmount } from './support/fees'
import { attachContract, goToFees } from './support/new-order'
import { openCard } from './support/orders'
import { oldEnds, renewalQuery, roots, runningOrder } from './support/renewal'
import { addFreeCar } from './support/stock'

const endRow = '续租后还车时间'
const stockCheck = '/V5/carStock/checkCarStock'

/**
 * Matches a rent line by these three fields and lets it have others.
 */
const rentLine = (amount: number) => expect.objectContaining({ itemName: '车辆租金', amount, type: 1 })
/**
 * What a long-term renewal sends beyond a short-term one. The amount may be any number here, as
 * the rent line is what pins the price.
 */
const terms = { paymentMethod: 2, lnstalmentFirstDate: '2026-06-17', contractAmount: expect.any(Number) }
const contract = {
  contractFileId: expect.any(String),
  contractNo: expect.any(String),
  contractName: '续租.pdf',
}

// prettier-ignore
const renewals = [
  // kind, wheels, shown length, new end, booked fees, further fields
  ['short', ['13日'], '3 天', '2026-07-13 09:30:00', 1, {}],
  ['long', ['12日'], '3天', '2026-07-12 23:59:59', 1, { ...terms, ...contract, paymentScheme: 1, leaseNumberStr: '3天' }],
  ['long', ['09月', '09日'], '2个月', '2026-09-09 23:59:59', 2, { ...terms, ...contract, paymentScheme: 2, leaseNumberStr: '2个月' }],
] as const

// The lengths count from the old end. A short-term order ends on 10 July at 09:30, so the 13th
// makes 3 days and the hour stays. A long-term one ends with the last second of 9 July, so the
// 12th makes 3 days and 9 September 2 months. The two months are paid in instalments and thus book
// two fees.
for (const [kind, wheels, length, endTime, feeCount, further] of renewals) {
  test(`a ${kind}-term renewal by ${length}: what is sent and kept`, async ({ app }) => {
    const order = await runningOrder(app.world, kind)
    await app.open(`pages/order/${kind}-order/relet-order?id=${order.id}`)
    // One day is proposed before anything is picked. The two forms differ in the space before the
    // unit, so the pattern takes both.
    await expect(row(app, endRow)).toContainText(/续租时长：1 ?天/)
    await pickDate(app, row(app, endRow), ...wheels)
    await expect(row(app, endRow)).toContainText(`续租时长：${length}`)
    await field(app, '续租备注').fill('客户出差')
    if (kind === 'long') await attachContract(app, '续租.pdf')
    await goToFees(app)
    // The way of paying is shown only when there is more than one fee: none for one fee, one for
    // two.
    await expect(app.top.getByText('收款方式')).toHaveCount(feeCount - 1)
    await enterAmount(app, '车辆租金', 900)
    const [checked, sent] = [app.calls(stockCheck), app.calls(`${roots[kind]}/reletOrder`)]
    // Tapped twice on purpose: the lists below have a single entry each, so the second tap must
    // neither check nor send again.
    await button(app, '完成').dblclick()
    await expect(app.toast('续租成功')).toBeVisible()
    await expect(app.page).not.toHaveURL(/relet-order/)

    const id = String(order.id)
    // Only the added time is checked for the car, from the old end to the new one, and not the
    // whole order.
    expect(checked).toEqual([
      { refId: id, carId: order.carId, useType: order.kind + 1, startTime: oldEnds[kind], endTime },
    ])
    // `toEqual` takes an undefined field for a missing one, so a long-term renewal must come
    // without a `priceModelId`.
    const orderFee = {
      feeType: 1,
      priceTemplateId: expect.anything(),
      priceModelId: kind === 'short' ? order.originalModelId : undefined,
      feeDetailList: expect.arrayContaining([rentLine(900)]),
    }
    expect(sent).toEqual([{ id, endTime, remark: '客户出差', orderFee, ...further }])
    // Found by the new end, which shows that the order itself was moved along with its renewal.
    const { relets } = await app.world.find(`${kind}Orders`, { id: order.id, endTime })
    const fees = await app.world.read('orderFees')
    expect(fees.filter(({ reletId }) => reletId === relets[0]!.id)).toHaveLength(feeCount)
  })
}

// When a renewal is moved, the check starts at midnight of 10 July for both kinds. For a long-term
// order that is the second after its old end; for a short-term one it is earlier than the 09:30 at
// which the order ended.
for (const [kind, path, endField, endTime, from] of [
  ['short', '/V5/sOrder/updateRelet', 'reletReturnCarDate', '2026-07-15 09:30:00', '2026-07-10 00:00:00'],
  ['long', '/V5/czsOrderInfo/modifyRerent', 'endTime', '2026-07-15 23:59:59', '2026-07-10 00:00:00'],
] as const) {
  test(`a ${kind}-term renewal is moved, after a conflict that was first declined`, async ({ app }) => {
    const order = await runningOrder(app.world, kind)
    const query = await renewalQuery(app.world, kind, order)
    // The first character is cut off, since `open` is given addresses that start with `pages/`.
    await app.open(writeAddress(`pages/order/${kind}-order/components/change-relet`, query).slice(1))
    await expect(row(app, endRow)).toContainText(kind === 'short' ? '续租时长：2 天' : '续租时长：3天')
    await pickDate(app, row(app, endRow), '15日')
    const [checked, sent] = [app.calls(stockCheck), app.calls(path)]
    // The conflict is set up anew for each round, as a prepared answer serves one call. After 取消
    // the form must stay usable, and the one entry in `sent` shows that only 确认 sent something.
    for (const answer of ['取消', '确认']) {
      await app.next(stockCheck, { result: { resultMsg: ['另有订单'] } })
      await button(app, '确定').tap()
      await expect(app.top.getByRole('alertdialog')).toContainText('请确认是否排车？另有订单')
      await button(app, answer).tap()
    }
    await expect(app.toast('修改续租成功')).toBeVisible()
    expect(checked[0]).toMatchObject({ startTime: from, endTime })
    const { relets } = await app.world.find(`${kind}Orders`, { id: order.id, endTime })
    // The remark came in through the address. Its & and # would have cut it short there if they
    // had not been escaped, and here it goes out whole.
    expect(sent).toEqual([{ id: relets[0]!.id, [endField]: endTime, remark: '多用 & 两天 #1' }])
  })
}

test('only the price of the last end counts, and nothing is sent without the template', async ({ app }) => {
  // These two fields make it an order from a channel, for which 完成 first asks about the end of the
  // synchronisation.
  const order = await runningOrder(app.world, 'short', { orderSource: 2, channelOrderMaintenance: 1 })
  const { dayPrice } = await app.world.find('models', { id: order.originalModelId })
  const busy = { code: 500, message: '模板繁忙' }
  // Two failures, so that the template is still missing when the fees are reached. The old fees
  // can be seen there, but 完成 stays disabled; later requests get the template.
  await app.next('/V5/tenantCostTemplate/selectBySiteId', busy)
  await app.next('/V5/tenantCostTemplate/selectBySiteId', busy)
  await app.open(`pages/order/short-order/relet-order?id=${order.id}`)
  await expect(app.toast('模板繁忙')).toBeVisible()
  await button(app, '下一步 去完善费用信息').tap()
  await expect(app.top.getByText(/原费用信息：\s*[1-9]/)).toBeVisible()
  await expect(button(app, '完成')).toBeDisabled()

  await button(app, '上一步').tap()
  // The 10th is the day of the old end, so nothing is added and the shortest length of one hour is
  // not reached.
  await pickDate(app, row(app, endRow), '10日')
  await button(app, '下一步 去完善费用信息').tap()
  await expect(app.top.getByText('续租时长最短为1小时')).toBeVisible()
  // The price is held while the end moves to the 12th and on to the 15th, so an answer for the
  // 12th can come after the choice has changed.
  const late = await app.hold('/V5/sOrder/calcPrice')
  await pickDate(app, row(app, endRow), '12日')
  await pickDate(app, row(app, endRow), '15日')
  await goToFees(app)
  await late()
  // From the 10th to the 15th are 5 days. With 2 days' rent here, the price of the 12th would have
  // won.
  await expect(field(app, '车辆租金')).toHaveValue((dayPrice * 5).toFixed(2))

  // A price of 0 brings up a second question after the one about the channel. Declining the second
  // must stop the whole sending, though the first was confirmed.
  await enterAmount(app, '日租价', 0)
  const sent = app.calls('/V5/sOrder/reletOrder')
  await button(app, '完成').tap()
  await expect(app.page.getByText('不再自动同步渠道信息')).toBeVisible()
  await app.page.getByRole('button', { name: /^确[认定]$/ }).tap()
  await expect(app.page.getByText('金额为0时不生成费项信息')).toBeVisible()
  await app.page.getByRole('button', { name: '取消' }).tap()
  await button(app, '上一步').tap()
  // The form is seen to work again before the list is found empty.
  await expect(row(app, endRow)).toBeVisible()
  expect(sent).toEqual([])
})

test('a length that failed is asked for again, without a new price and before the renewal goes', async ({
  app,
}) => {
  const order = await runningOrder(app.world, 'long')
  const count = '/V5/czsOrderInfo/getMonthDiff'
  // The length fails while the price arrives, so the fees can be filled in without it.
  await app.next(count, { code: 500 })
  await app.next(count, { code: 500 })
  await app.open(`pages/order/long-order/relet-order?id=${order.id}`)
  await expect(app.top.getByLabel('车辆租金').locator('input')).toHaveValue(/^[1-9]/)
  await goToFees(app)
  await enterAmount(app, '车辆租金', 900)
  // Going back and forth is what asks for the length again. The typed 900 must survive this, as
  // the end has not changed and so needs no new price.
  await button(app, '上一步').tap()
  await goToFees(app)
  await expect(app.top).toContainText('续租时长：1天')
  await expect(field(app, '车辆租金')).toHaveValue('900.00')

  await button(app, '上一步').tap()
  // Now the length fails for an end that is new, and here the price does change.
  await app.next(count, { code: 500, times: 2 })
  await pickDate(app, row(app, endRow), '09月', '09日')
  await goToFees(app)
  // The new end's price has taken the place of the agreed one: that must be seen once.
  await button(app, '完成').tap()
  await expect(app.toast('填写内容已自动更正，请核对后再提交')).toBeVisible()
  const sent = app.call('/czsOrderInfo/reletOrder')
  await button(app, '完成').tap()
  // The length had failed since the end was moved, yet it is in the request: it was asked for once
  // more before the renewal was sent.
  expect(await sent).toMatchObject({ leaseNumberStr: '2个月', paymentScheme: 2 })
})

test('a rent that is typed while the price is on its way, or was refused, holds over it', async ({ app }) => {
  const order = await runningOrder(app.world, 'short')
  const price = '/V5/sOrder/calcPrice'
  // Held back so that 900 is typed before any price has come.
  const late = await app.hold(price)
  await app.open(`pages/order/short-order/relet-order?id=${order.id}`)
  await button(app, '下一步 去完善费用信息').tap()
  await enterAmount(app, '车辆租金', 900)
  await late()
  // The day price shows that the answer has arrived. Without this wait the next line could pass
  // too early, before anything had a chance to overwrite the 900.
  await expect(field(app, '日租价')).toHaveValue(/[1-9]/)
  await expect(field(app, '车辆租金')).toHaveValue('900.00')

  await button(app, '上一步').tap()
  // The same with a refusal: the price for the 15th fails, and the rent is typed in its place.
  await app.next(price, { code: 500 })
  await pickDate(app, row(app, endRow), '15日')
  await goToFees(app)
  await enterAmount(app, '车辆租金', 800)
  await button(app, '上一步').tap()
  // Begun after the refusal, so it records only what the return to the fees asks for. That must be
  // nothing, or a late price could replace the 800.
  const asked = app.calls(price)
  await goToFees(app)
  const sent = app.call('/sOrder/reletOrder')
  await button(app, '完成').tap()
  expect(await sent).toMatchObject({ orderFee: { feeDetailList: expect.arrayContaining([rentLine(800)]) } })
  expect(asked).toEqual([])
})

test('a running order is renewed, the renewal changed and deleted, and its car exchanged', async ({
  app,
}) => {
  const order = await runningOrder(app.world, 'short')
  // The exchange at the end needs a free car of the same model at the same store.
  const spare = await addFreeCar(app, order.siteId, order.originalModelId!)
  const feesNamed = async (feeNameId: number) =>
    (await app.world.read('orderFees')).filter(
      (fee) => fee.orderId === order.id && fee.feeNameId === feeNameId,
    )
  // Asks the stock check about all of July and cuts the end out of each line it reports: 16
  // letters from position 17, such as `2026-07-11 09:30`. An empty list means that nothing
  // occupies the car in that month.
  async function takenUntil(carId?: number) {
    const period = { startTime: '2026-07-01 00:00:00', endTime: '2026-08-01 00:00:00' }
    const { resultMsg } = await app.world.call<typeof carStockCheckCarStock>(stockCheck, {
      carId,
      useType: 11,
      ...period,
    })
    return resultMsg?.map((line) => line.slice(17, 33))
  }

  const card = await openCard(app, order)
  await operate(card, '订单续租')
  await expect(row(app, endRow)).toContainText('续租时长：1 天')
  await goToFees(app)
  await button(app, '完成').tap()
  await expect(card).toContainText('07-11 09:30')
  // One day on from the 10th, and a single line: the renewal lengthens the order's stay in the
  // stock plan and adds no second one.
  expect(await takenUntil(order.carId)).toEqual(['2026-07-11 09:30'])
  expect(await feesNamed(2)).toHaveLength(1)

  await card.getByText(order.orderCode).tap()
  await app.top.getByText('续租记录', { exact: true }).tap()
  await button(app, '修改续租').tap()
  await expect(row(app, endRow)).toContainText('续租时长：1 天')
  await pickDate(app, row(app, endRow), '14日')
  await button(app, '确定').tap()
  await expect(app.page).toHaveURL(/detail\/index/)
  await expect(app.top.getByText('2026-07-14 09:30').first()).toBeVisible()
  // The end replaces that of the 11th and is not added to it.
  expect(await takenUntil(order.carId)).toEqual(['2026-07-14 09:30'])

  await button(app, '删除续租').tap()
  await button(app, '确认').tap()
  await expect(button(app, '删除续租')).toBeHidden()
  // Without the renewal the car is free from the old end on, and the fee that came with it has
  // gone too.
  expect(await takenUntil(order.carId)).toEqual(['2026-07-10 09:30'])
  expect(await feesNamed(2)).toEqual([])

  // The card of the list lies beneath the detail page and is used again.
  await app.back()
  await operate(card, '订单换车')
  await expect(app.top.getByText('租期：')).toBeVisible()
  await leaveOldCar(app, 1)
  await takeNewCar(app, spare.licenseNo)
  await goToFees(app)
  await enterAmount(app, '洗车费', 30)
  await button(app, '完成').tap()
  await expect(card).toContainText(spare.licenseNo)
  // The old car is free for the whole month; the new one is taken until the order's end, which the
  // exchange leaves alone.
  expect([await takenUntil(order.carId), await takenUntil(spare.id)]).toEqual([[], ['2026-07-10 09:30']])
  expect(await feesNamed(9)).toMatchObject([{ lines: [{ itemName: '洗车费', amount: 30 }] }])
})

test('an instalment plan is changed, shortened and lengthened without losing an item', async ({ app }) => {
  const order = await runningOrder(app.world, 'long')
  // Items carry positive amounts. It is the `costType` that tells a discount, 20, from a charge,
  // 10.
  const item = (itemName: string, amount: number, costType = 10) => ({ itemName, amount, costType })
  // Made by a direct call, as the form is not what is tested here. Three months from 9 July give
  // three instalments, and 9000 + 450 - 150 is the contract's 9300. Each instalment has a third:
  // 3000 rent, 150 seat, 50 discount.
  await app.world.call<typeof czsOrderInfoReletOrder>('/V5/czsOrderInfo/reletOrder', {
    id: order.id,
    endTime: '2026-10-09 23:59:59',
    contractAmount: 9300,
    paymentScheme: 2,
    paymentMethod: 2,
    lnstalmentFirstDate: '2026-06-01',
    orderFee: {
      feeType: 1,
      feeDetailList: [
        { ...item('车辆租金', 9000), type: 1, feeCategory: 0 },
        { feeCategory: 1, childrenList: [item('儿童座椅', 450)] },
        { feeCategory: 2, childrenList: [item('门店优惠', 150, 20)] },
      ],
    },
  })
  const periods = async () =>
    (await app.world.read('orderFees')).filter((fee) => fee.orderId === order.id && fee.feeNameId === 2)
  await app.open(`pages/order/long-order/edit-stages-fees?id=${(await periods())[0]!.id}`)
  const total = app.top.getByText('修改后租车总费用')
  const card = (number: number) => app.top.locator('.ve-card', { hasText: `续租费-第${number}期` })
  async function enter(number: number, name: string, amount: number) {
    const field = card(number).getByRole('group', { name, exact: true }).getByRole('textbox')
    await field.fill(String(amount))
    await field.blur()
  }
  await expect(total).toContainText('9300')
  await expect(card(1)).toContainText('减免金额')
  // The first instalment would come to 3000 + 150 - 4000 = -850, which must be refused.
  await enter(1, '门店优惠', 4000)
  await button(app, '确认').tap()
  await expect(app.top.getByText('每期应收金额需大于0')).toBeVisible()
  await enter(1, '门店优惠', 100)
  // The second card is folded, and its fields can be reached only when it is open.
  await card(2).getByText('展开').tap()
  await enter(2, '车辆租金', 2000)

  await button(app, '删除本期').tap()
  await app.page.getByRole('alertdialog').getByRole('button').last().tap()
  // With the third instalment gone, 3000 + 150 - 100 and 2000 + 150 - 50 are left: 3050 + 2100 =
  // 5150.
  await expect(total).toContainText('5150')
  await button(app, '添加新期数').tap()
  await expect(card(3)).toContainText('未收款')
  // Sent too early on purpose: the new instalment has neither a date nor an amount, and its card
  // must name both.
  await button(app, '确认').tap()
  await expect(card(3)).toContainText(/请选择应付款日.*请输入金额/)
  await pickDate(app, row(app, '应收款日'), '09月')
  await enter(3, '车辆租金', 1000)

  await button(app, '查看详情').tap()
  // The sums run over all three instalments: rent 3000 + 2000 + 1000, seat 150 + 150, discount 100
  // + 50, in all 6150.
  await expect(app.top).toContainText(
    /修改后租车费用信息.*车辆租金\s*6000 元.*儿童座椅300 元.*门店优惠-150 元.*费用合计：\s*6150/,
  )
  await app.back()
  await button(app, '确认').tap()
  await expect(app.toast('修改成功')).toBeVisible()
  // The new instalment has its rent only; the others keep the items that nobody touched, with the
  // discount as a positive amount.
  expect((await periods()).map(({ lines }) => lines.map(({ amount }) => amount))).toEqual([
    [3000, 150, 100],
    [2000, 150, 50],
    [1000],
  ])
})
