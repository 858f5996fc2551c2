/*
 * Exercises the fees of rental orders: settling in part, singly or together, paying back,
 * cancelling an order and watching a QR payment. `orderOwing` prepares an order whose fees have
 * given amounts, where a negative one is money to be returned to the customer, and the tests then
 * act on the fee cards or open a settlement page directly. Much depends on timing, so answers and
 * timers are held back, the user does something in between, and only then are they released. The
 * checks look at the amounts on the cards as well as at the bodies sent.
 */
import { expect, test, type App } from './support/app'
import { button, field, row } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'
import { openCard } from './support/orders'
import { orderOwing } from './support/settling'

const feeCard = (app: App, name: string) => app.top.locator('.fee-card').filter({ hasText: name })
/**
 * Exact, because 结算 is also part of 撤销结算, and both can be found on the card of a partly settled
 * fee.
 */
const operate = (app: App, fee: string, name: string) =>
  feeCard(app, fee).getByRole('button', { name, exact: true }).tap()
/**
 * Limited to the dialog, since the card behind it can have a button with the same name, such as
 * 删除.
 */
const dialogButton = (app: App, name: string) => app.top.getByRole('dialog').getByRole('button', { name })

async function openCosts(app: App, kind: 'short' | 'long', items: Record<string, number>, as?: string) {
  // The fees have to exist before the page opens on its cost tab. `items` maps the name of a fee
  // to its amount in yuan, and the returned record gives access to the ids that the bodies must
  // contain.
  const owing = await orderOwing(app.world, kind, items)
  await app.open(`pages/order/${kind}-order/detail/index?id=${owing.order.id}&tab=expense`, as)
  return owing
}

test('a fee is settled in part, once, and after a refusal; then revoked, changed and deleted', async ({
  app,
}) => {
  const { order, fees } = await openCosts(app, 'short', { 洗车费: 100 })
  // Settling goes by the id of a line within the fee, not by the id of the fee itself.
  const id = fees[0]!.lines[0]!.id
  const sent = app.calls('/confirmFee')
  await operate(app, '洗车费', '结算')
  await chooseOption(app, '结算方式', '微信')
  // One cent above the 100 yuan owed. The form refuses it without asking the server, which is why
  // `sent` holds only the two later requests.
  await enterAmount(app, '本次结算金额', 100.01)
  await button(app, '结算').tap()
  await expect(app.toast('本次结算金额需小于等于未结金额')).toBeVisible()

  await enterAmount(app, '本次结算金额', 40)
  // The server refuses the first valid attempt. The amount and the way have to survive this, so
  // that the second tap sends the same body again.
  await app.next('/V6/orderFee/confirmFee', { code: 500, message: '请稍后再试' })
  await button(app, '结算').tap()
  await expect(app.toast('请稍后再试')).toBeVisible()
  // With the timers held, the page stays open after success, and it can be seen that its button is
  // already disabled.
  const leave = await app.holdTimers()
  await button(app, '结算').tap()
  await expect(app.toast('确认成功')).toBeVisible()
  await expect(button(app, '结算')).toBeDisabled()
  await leave()
  // 40 of 100 yuan are settled and 60 remain. The `s` flag lets the dots run across line breaks in
  // the card's text.
  await expect(feeCard(app, '洗车费')).toContainText(/部分结算.*实结\s*40 元.*未结\s*60 元/s)
  // `actualAmount` is the whole fee of 100, while `settlementAmount` is the part of 40 settled
  // now. 微信 goes out as the string 7.
  const body = {
    orderId: order.id,
    actualAmount: 100,
    paymentWay: '7',
    orderFeeList: [{ id, settlementAmount: 40 }],
  }
  expect(sent).toMatchObject([body, body])
  await operate(app, '洗车费', '结算')
  // A further settlement starts with what is left, 100 - 40, written with two decimals.
  await expect(field(app, '本次结算金额')).toHaveValue('60.00')
  await app.back()

  await operate(app, '洗车费', '撤销结算')
  await expect(app.top.getByRole('dialog')).toContainText('未对账总额：40元')
  await dialogButton(app, '确认').tap()
  // Revoking gives back the 40 yuan, so the full 100 are open again, and the fee can be changed
  // and deleted.
  await expect(feeCard(app, '洗车费')).toContainText(/未结\s*100 元/)
  await operate(app, '洗车费', '修改金额')
  await enterAmount(app, '修改为', 88.8)
  await dialogButton(app, '确认').tap()
  await expect(feeCard(app, '洗车费')).toContainText('总额：88.8 元')
  await operate(app, '洗车费', '删除')
  await dialogButton(app, '删除').tap()
  await expect(app.toast('删除成功')).toBeVisible()
  await expect(feeCard(app, '洗车费')).toHaveCount(0)
})

test('the accountant may settle a fee, but not delete it', async ({ app }) => {
  await openCosts(app, 'short', { 洗车费: 100 }, 'finance')
  // `toHaveText` compares the whole text, so one more operation in this list would make the test
  // fail.
  await expect(feeCard(app, '洗车费').locator('.ve-operate-list')).toHaveText('结算')
})

test('fees that are settled together by QR code lead back to the cost tab when the customer has paid', async ({
  app,
}) => {
  await openCosts(app, 'short', { 洗车费: 100, 油费返还: -30 })
  // The same label appears on three buttons in a row: here it opens the choice of fees, there it
  // first complains that nothing is chosen, and then leads on to the settlement.
  await button(app, '批量结算').tap()
  await expect(app.top.getByText('操作说明：')).toBeVisible()
  await button(app, '批量结算').tap()
  await expect(app.toast('请选择费项')).toBeVisible()
  for (const name of ['洗车费', '油费返还']) await app.top.getByRole('checkbox', { name }).tap()
  await button(app, '批量结算').tap()
  // 100 to collect less 30 to return leaves 70, which is also the amount of the single bill
  // checked at the end.
  await expect(app.top.getByText('结算总额：70元')).toBeVisible()
  await chooseOption(app, '结算方式', '聚合支付')
  await expect(row(app, '结算主体')).toContainText('聚合支付商户')
  // The holds catch three successive queries for the payment's result. Two are let through before
  // the payment is expected, so the page has to go on asking.
  const [unpaid, stillUnpaid] = [await app.hold('/pay/getPayResult'), await app.hold('/pay/getPayResult')]
  const paid = await app.hold('/pay/getPayResult')
  await button(app, '结算').tap()
  await expect(app.top.getByRole('img', { name: '收款码' })).toBeVisible()
  await unpaid()
  await stillUnpaid()
  // Held just before the last answer, so that 支付成功 stays on screen long enough to be checked;
  // releasing the timers then lets the page return to the cost tab.
  const countDown = await app.holdTimers()
  await paid()
  await expect(app.top.getByText('支付成功')).toBeVisible()
  await countDown()
  await expect(feeCard(app, '洗车费')).toContainText(/已结算.*聚合支付/s)
  await app.top.getByText('三方支付账单').tap()
  await expect(app.top.locator('.ve-card').first()).toContainText(/账单金额：70 元\s*已支付/)
})

test('a total that turns into a payment drops the QR code, whichever list of ways comes last', async ({
  app,
}) => {
  const { fees } = await orderOwing(app.world, 'short', { 洗车费: 100, 油费返还: -30 })
  // An array inside a template is joined with commas, so the query reads like `[1,2]`. These are
  // ids of lines, not of fees.
  await app.open(
    `pages/order/short-order/detail/settlement?idList=[${fees.map(({ lines }) => lines[0]!.id)}]`,
  )
  await chooseOption(app, '结算方式', '聚合支付')
  const amount = app.top.getByRole('group', { name: '本次结算金额' }).first().getByRole('textbox')
  // The held list of ways is let through only after the total has changed its sign, so a late
  // arrival gets the chance to bring 聚合支付 back.
  const slow = await app.hold('/getWayByType')
  await amount.fill('90')
  await amount.blur()
  const sent = app.calls('/confirmFee')
  // The total falls from 70 to 10 - 30 = -20: instead of collecting money, the settlement now pays
  // it out. With 90 it was still 60 to collect.
  await amount.fill('10')
  // Tapped right after typing, while 聚合支付 may still look chosen. The way has to be cleared and
  // nothing may be sent.
  await app.tapAtOnce(button(app, '结算'))
  await expect(row(app, '结算方式')).toContainText('请选择')
  await slow()
  expect(sent).toEqual([])
  await row(app, '结算方式').getByRole('button').last().tap()
  // Waiting for 微信 makes sure that the list is there before the absence of 聚合支付 is checked.
  await expect(app.top.getByRole('option', { name: '微信' })).toBeVisible()
  await expect(app.top.getByRole('option', { name: '聚合支付' })).toHaveCount(0)
})

test('a filter that the server did not answer is taken back', async ({ app }) => {
  await openCosts(app, 'short', { 洗车费: 100, 油费返还: -30 })
  async function filterBy(option: string) {
    await button(app, '收支类型').tap()
    await app.top.locator('.ve-dropdown-item').getByText(option).tap()
    // The list has to be closed before the next step, as it lies over the cards and the reset
    // button.
    await expect(app.top.locator('.ve-dropdown-item')).toBeHidden()
  }
  await filterBy('付款')
  await expect(feeCard(app, '洗车费')).toHaveCount(0)
  await expect(feeCard(app, '油费返还')).toBeVisible()
  await button(app, '重置').tap()
  await expect(feeCard(app, '洗车费')).toBeVisible()
  // Only the next request for the fees fails. The same filter worked a moment ago, so what differs
  // now is just the answer.
  await app.next('/V6/sOrder/orderFeeDetailList', { code: 500, message: '请稍后再试' })
  await filterBy('付款')
  await expect(app.toast('请稍后再试')).toBeVisible()
  // The reset button is marked as active while a filter applies. After the failure it must not
  // claim one that the shown cards don't follow.
  await expect(button(app, '重置')).not.toHaveClass(/active/)
})

test('a long-term fee waits for its QR code until that is cancelled; then all fees are confirmed together', async ({
  app,
}) => {
  const { order, fees } = await openCosts(app, 'long', { 洗车费: 100, 油费返还: -30 })
  await operate(app, '洗车费', '确认收款')
  await chooseOption(app, '收款方式', '聚合支付')
  await expect(row(app, '结算主体')).toContainText('聚合支付商户')
  // The timers stay held while the QR page is open and being left. Once released, they run on the
  // cost tab and must not disturb it.
  const goOn = await app.holdTimers()
  await button(app, '确认').tap()
  await expect(app.top.getByRole('img', { name: '收款码' })).toBeVisible()
  await app.back()
  await goOn()
  await operate(app, '洗车费', '取消收款')
  // The waiting receipt can be undone as long as it isn't paid; the page shows what it covers, and
  // the fee then counts as unconfirmed again.
  await expect(app.top.getByText('其他费用: 100 元')).toBeVisible()
  await button(app, '确认取消').tap()
  await expect(feeCard(app, '洗车费')).toContainText('待确认')

  await button(app, '合并确认').tap()
  // Both fees are listed under the same name 其他费用 here, so they are counted instead of being told
  // apart.
  await expect(app.top.getByRole('checkbox', { name: '其他费用' })).toHaveCount(2)
  await app.top.getByRole('checkbox', { name: '全选' }).tap()
  await button(app, '合并确认').tap()
  await chooseOption(app, '收款方式', '现金')
  const sent = app.call('/V5/czsOrderFee/confirm')
  await button(app, '确认').tap()
  // `arrayContaining` accepts the ids in whatever order the page collects them. 现金 goes out as the
  // string 6.
  expect(await sent).toMatchObject({
    idList: expect.arrayContaining(fees.map(({ id }) => id)),
    orderId: order.id,
    customerName: order.memberName,
    costType: 10,
    paymentWay: '6',
  })
  for (const name of ['洗车费', '油费返还']) await expect(feeCard(app, name)).toContainText('已结算')
})

test('leaving the QR page during its countdown goes back once', async ({ app }) => {
  const { refId } = await app.world.find('paymentBills', { bizType: 1, payStatus: 0 })
  // The fake clock has to be installed before the page loads, so that the page's timers use it and
  // five seconds can pass at once.
  await app.page.clock.install()
  await app.open(`pages/order/short-order/detail/index?id=${refId}&tab=expense`)
  // Makes the next query report a cancelled bill, which starts the countdown that leads back.
  await app.next('/pay/getPayResult', { result: { resultCode: 300, msg: '' } })
  const countDown = await app.holdTimers()
  await button(app, '收款码').tap()
  await expect(app.top.getByText('支付失败，账单已取消')).toBeVisible()
  await app.back()
  await expect(button(app, '批量结算')).toBeVisible()
  // By now the user has left by hand. If the countdown were still alive, it would go back a second
  // time within the five seconds and leave the order.
  await countDown()
  await app.page.clock.runFor(5000)
  await expect(button(app, '批量结算')).toBeVisible()
})

test('a refund without a page to return to stays on screen and cannot be sent again', async ({ app }) => {
  const { fees } = await orderOwing(app.world, 'short', { 油费返还: -30 })
  await app.page.clock.install()
  // This page takes ids of fees, unlike the settlement page, which takes ids of lines. It is
  // opened directly, so there is no earlier page in the app to return to.
  await app.open(`pages/order/short-order/detail/confirmExpenses?idList=[${fees[0]!.id}]`)
  // The stored -30 is shown as a payment of 30, and it is also sent without its sign.
  await expect(app.top.getByText('付款金额： 30 元')).toBeVisible()
  await expect(row(app, '客户收款账号')).toBeVisible()
  const { account, bank } = await app.world.find('paymentAccounts', { way: 7, type: 1 })
  await chooseOption(app, '付款方式', '微信')
  await chooseOption(app, '付款账号', `${account}_${bank}`)
  // Changing to cash after an account was chosen has to drop that account: the body below carries
  // an empty one.
  await chooseOption(app, '付款方式', '现金')
  const sent = app.call('/V5/orderFee/confirm')
  await button(app, '确认').tap()
  // The time of payment was not touched, so it is expected to be the fee's own time of creation.
  expect(await sent).toMatchObject({ actualAmount: 30, account: '', paymentTime: fees[0]!.createTime })
  await expect(app.toast('确认成功')).toBeVisible()
  await expect(app.page.getByRole('alert')).toBeHidden()
  // Gives a delayed return or a renewed button five seconds to appear. The button has to stay
  // disabled, or the refund could be paid twice.
  await app.page.clock.runFor(5000)
  await expect(button(app, '确认')).toBeDisabled()
})

test('a quoted refund stays as it is when its field is merely touched', async ({ app }) => {
  const { id } = await app.world.find('shortOrders', { orderStatus: 100, orderSource: 1 })
  await app.next('/V5/sOrder/calcPrice', { result: { refundAmount: 299.5, breachAmount: 10 } })
  await app.open(`pages/order/short-order/detail/cancel-order?id=${id}`)
  // Only focuses the field. The quoted 299.5 has to stay as it is, although a typed amount is
  // rounded to whole yuan, as 20.5 becomes 21 below.
  await row(app, '可退款总额').getByRole('textbox').tap()
  await enterAmount(app, '违约金', 20.5)
  const sent = app.call('/V5/sOrder/cancel')
  await button(app, '确认').tap()
  expect(await sent).toEqual({ id: String(id), refundAmount: 299.5, breachAmount: 21 })
})

test('a cancellation that is confirmed before its price has come waits for it, and for staff to see it', async ({
  app,
}) => {
  const { id } = await app.world.find('shortOrders', { orderStatus: 100, orderSource: 1 })
  // Holds the quote, while the next statement fixes what it will say: 300 to refund and 10 for the
  // breach.
  const price = await app.hold('/V5/sOrder/calcPrice')
  await app.next('/V5/sOrder/calcPrice', { result: { refundAmount: 300, breachAmount: 10 } })
  await app.open(`pages/order/short-order/detail/cancel-order?id=${id}`)
  // Typed before the quote has come, so it must win over the quoted 10, while the untouched refund
  // is filled in with 300.
  await field(app, '违约金').fill('50')
  await app.tapAtOnce(button(app, '确认'))
  await price()
  // The first confirmation is not sent, because staff have not yet seen the refund; they have to
  // confirm again.
  await expect(app.toast('金额已自动填入，请核对后再提交')).toBeVisible()
  const sent = app.call('/V5/sOrder/cancel')
  await button(app, '确认').tap()
  expect(await sent).toEqual({ id: String(id), refundAmount: 300, breachAmount: 50 })
})

test('an order is cancelled even when its quote failed', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 100, orderSource: 1 })
  const card = await openCard(app, order)
  await app.next('/V5/sOrder/calcPrice', { code: 500, message: '计价失败' })
  await card.getByRole('button', { name: '更多' }).tap()
  await app.top.getByText('取消订单').tap()
  await expect(app.toast('计价失败')).toBeVisible()
  await enterAmount(app, '违约金', 50)
  const sent = app.call('/V5/sOrder/cancel')
  await button(app, '确认').tap()
  // Without a quote there is no refund to name, so the body has no `refundAmount` at all rather
  // than a zero that nobody entered.
  expect(await sent).toEqual({ id: String(order.id), breachAmount: 50 })
  await expect(card).toContainText('已取消')
})

test("the help's contents lead to an entry of the other tab", async ({ app }) => {
  await app.open('pages/order/short-order/detail/func-explain')
  await button(app, '目录').tap()
  // The entry belongs to a tab that isn't necessarily open: the page has to switch to 功能说明 and
  // also scroll to the entry.
  await app.top.getByText('手动添加退款').tap()
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('功能说明')
  await expect(app.top.locator('#explain-9')).toBeInViewport()
})

test('what is settled after the user went back shows where they are: with the fees, in the choice of several, on the card', async ({
  app,
}) => {
  // Three fees, one for each place to which the user goes back: the list of fees, the choice of
  // several and the order's card.
  const { order } = await orderOwing(app.world, 'short', { 洗车费: 100, 清洁费: 50, 拖车费: 70 })
  const card = await openCard(app, order)
  await card.locator('.model').tap()
  await app.top.getByRole('tab', { name: '费用信息' }).tap()

  async function settleAndLeave(pagesBack: number) {
    await chooseOption(app, '结算方式', '微信')
    // The settlement's request is held until the pages are left, so the result always comes after
    // the page that asked for it is gone.
    const send = await app.holdCall('/V6/orderFee/confirmFee')
    await button(app, '结算').tap()
    for (let pages = 0; pages < pagesBack; pages++) await app.back()
    return send()
  }
  await operate(app, '洗车费', '结算')
  await settleAndLeave(1)
  await expect(feeCard(app, '洗车费')).toContainText('已结算')

  await button(app, '批量结算').tap()
  const choice = app.top.getByRole('checkbox', { name: '清洁费' })
  await choice.tap()
  await button(app, '批量结算').tap()
  await settleAndLeave(1)
  // A settled fee can't be chosen again, so its checkbox has to vanish from the page to which the
  // user returned.
  await expect(choice).toBeHidden()
  await app.back()

  await operate(app, '拖车费', '结算')
  // Recording starts before the pages are left, because the first renewal is caused by leaving the
  // fees.
  const renewals = app.calls('/V5/sOrder/pageList')
  // Two steps back, through the fees to the list with the card.
  await settleAndLeave(2)
  await expect(card).toBeVisible()
  // Once when the fees were left, and once when they had changed.
  await expect.poll(() => renewals.length).toBe(2)
})
