/*
 * Plays two rentals through the app, one short-term and one paid in instalments, and checks the
 * amounts along the way. Both begin with beginOrder, which ends on the fees page, then find the
 * new order's card in the list and drive hand-over, return, payment and deposit refund from that
 * card. openCosts leaves the detail page on top, so goBack must follow before the card can be
 * operated again. The expected totals build on one another, so changing one amount shifts the
 * figures after it. Deposits stay out of these totals in both tests and are checked separately.
 */
import type { Locator } from '@playwright/test'
import { expect, test, type App } from './support/app'
import { button, cell, operate, pickDate, row, tab } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'
import { addPhoto, enterReadings, type Kind } from './support/hand-over'
import { createdOrder, fillOrder, goToFees } from './support/new-order'
import { findCard } from './support/orders'
import { chooseCar } from './support/stock'

// Each scenario is a whole rental, some twenty pages.
test.slow()

/**
 * Matches on part of a card's text, so one text can find several cards; a caller that needs a
 * single card adds first() or passes a longer text.
 */
const feeCard = (app: App, text: string) => app.top.locator('.fee-card').filter({ hasText: text })
const formTotal = (app: App) => app.top.locator('.fee-statistic .total')
const goBack = (app: App) => app.top.getByRole('button', { name: '返回' }).tap()

/** Reads amounts as numbers, whatever their separators and unit. */
const expectYuan = (place: Locator, ...amounts: number[]) =>
  expect
    .poll(async () => (await place.allInnerTexts()).map((text) => parseFloat(text.replace(/,/g, ''))))
    .toEqual(amounts)

/**
 * Returns only once the dialog has left the page, so that the next tap can not land on it.
 */
async function answer(app: App, question: string, choice: string) {
  const dialog = app.page.getByRole('alertdialog').filter({ hasText: question })
  await dialog.getByRole('button', { name: choice, exact: true }).tap()
  await dialog.waitFor({ state: 'detached' })
}

/** From the home page to the fees of a new order. */
async function beginOrder(app: App, kind: Kind) {
  await app.open()
  await app.page.locator('.tab-bar').getByText('订单', { exact: true }).tap()
  await tab(app, kind === 'short' ? '短租订单' : '长租订单').tap()
  await app.top.getByRole('button', { name: /代客\s*下单/ }).tap()
  const filled = await fillOrder(app, kind)
  await goToFees(app)
  return filled
}

/**
 * Waits for the plate on the card itself, which shows that the list has taken the assignment over.
 * The s flag lets the status and the plate stand on different lines.
 */
async function assignCar(app: App, card: Locator, licenseNo: string) {
  await operate(card, '排车')
  await chooseCar(app, licenseNo)
  await expect(card).toContainText(new RegExp(`待用车.*${licenseNo}`, 's'))
}

/** Opens the detail from the card, compares its rows, and goes on to the cost tab. */
async function openCosts(app: App, card: Locator, rows: Record<string, string | RegExp> = {}) {
  await card.locator('.model').tap()
  for (const [label, value] of Object.entries(rows)) await expect(cell(app.top, label)).toHaveText(value)
  await tab(app, '费用信息').tap()
}

/**
 * Works only when nothing is left to collect or refund: with open fees or deposits the same button
 * brings up another question, and answer would wait in vain for this one.
 */
async function finish(app: App, card: Locator) {
  await operate(card, '完成')
  await answer(app, '请确认当前订单是否已完成？', '确认')
  await expect(card.locator('.status')).toHaveText('已完成')
}

test('a short-term rental, from the first call to the last yuan', async ({ app }) => {
  /** The summary, and the fees' own cards, which must add up to it. */
  async function expectBooks(total: number, settled: number, open: number) {
    const sum = (name: string) =>
      app.top.locator('.fee-summary dl > div', { hasText: name }).locator('.amount')
    await expectYuan(sum('费用总额'), total)
    await expectYuan(sum('已结算金额'), settled)
    await expectYuan(sum('待结算金额'), open)
    // Deposits are no income, so their cards are left out; with them the sums below would not meet
    // the summary.
    const charges = app.top.locator('.fee-card').filter({ hasNotText: '押金' })
    for (const [label, amount] of Object.entries({ 实结: settled, 未结: open })) {
      // Adds up the amounts of the cards as floating-point numbers, hence the comparison to two
      // decimals. It is polled because the cards may still be loading.
      const added = async () =>
        (await cell(charges, label).allInnerTexts()).reduce((all, text) => all + parseFloat(text), 0)
      await expect.poll(added).toBeCloseTo(amount, 2)
    }
  }

  const { car, model, member } = await beginOrder(app, 'short')
  // The model's price is set apart from the 199.9 agreed for this order, so that the late fee
  // further down shows which of the two it was taken from.
  await app.world.change('models', model.id, { dayPrice: 188.8 })
  await enterAmount(app, '日租价', 199.9)
  // Three days, 120 of insurance and 20 of handling.
  await expectYuan(formTotal(app), 739.7)
  await button(app, '完成').tap()
  const order = await createdOrder(app, 'short')
  const card = await findCard(app, order)
  await expect(card).toContainText('待排车')
  // No car is assigned yet, so the plate is a dash; the same row is compared with the real plate
  // after the hand-over.
  await openCosts(app, card, { 自营订单号: order.orderCode, 联系电话: member.phone, 车牌号: '-' })
  await expectBooks(739.7, 0, 739.7)
  await goBack(app)

  await assignCar(app, card, car.licenseNo)

  await operate(card, '交车')
  await enterReadings(app, '交车', 12000)
  await addPhoto(app, '交车照片')
  await app.top.getByText('交车费用').tap()
  await enterAmount(app, '停车费', 12.35)
  await expectYuan(formTotal(app), 12.35)
  await button(app, '完成交车').tap()
  await expect(card).toContainText(/用车中.*未结算/s)
  await openCosts(app, card, { 车牌号: car.licenseNo, 实际租赁周期: /^2026-06-17 10:/ })
  // The parking fee from the hand-over joins the order's fees: 739.7 + 12.35 = 752.05.
  await expectBooks(752.05, 0, 752.05)
  await goBack(app)

  // Due on the 20th at ten: 21 hours late cost a day.
  await operate(card, '还车')
  await enterReadings(app, '还车', 12400)
  await pickDate(app, row(app, '还车时间'), '21日', '07时')
  // The late day costs the model's 188.8, not the order's 199.9, and brings the total to 752.05 +
  // 188.8 = 940.85.
  await expectYuan(formTotal(app), 188.8)
  await button(app, '完成还车').tap()
  await expect(card).toContainText(/已还车.*未结算/s)
  await openCosts(app, card, { 实际租赁周期: /2026-06-21 07:/, 超时时长: /^2\d小时/ })
  await expectBooks(940.85, 0, 940.85)
  await goBack(app)

  // With fees still open, finishing is refused and the dialog leads to the cost tab instead, where
  // the rent is then paid in part.
  await operate(card, '完成')
  await answer(app, '还有未完成费用', '结算')
  await feeCard(app, '车辆租金').getByRole('button', { name: '结算', exact: true }).tap()
  await chooseOption(app, '结算方式', '微信')
  await enterAmount(app, '本次结算金额', 300.07)
  await button(app, '结算').tap()
  await expect(feeCard(app, '车辆租金')).toContainText('部分结算')
  // A part payment moves money from open to settled and leaves the total alone: 940.85 - 300.07 =
  // 640.78.
  await expectBooks(940.85, 300.07, 640.78)

  // The rest, with the two deposits.
  await button(app, '批量结算').tap()
  // The first tap only opened the selection. Its list must be there before 全选 is tapped, or there
  // would be nothing to select.
  await expect(app.top.getByRole('checkbox', { name: '超时费' })).toBeVisible()
  await app.top.getByRole('checkbox', { name: '全选' }).tap()
  await button(app, '批量结算').tap()
  // 640.78 of open fees and deposits of 2000 and 1500 make 4140.78.
  await expect(app.top.getByText('结算总额：4140.78元')).toBeVisible()
  await chooseOption(app, '结算方式', '现金')
  await button(app, '结算').tap()
  // Once paid in, the deposit is owed back to the lessee and shows as open on a card of its own,
  // while the books without deposits are even.
  await expect(feeCard(app, '退租车押金')).toContainText(/未结\s*2000 元/)
  await expectBooks(940.85, 940.85, 0)
  await goBack(app)
  await expect(card).toContainText('租车押金未退')
  await expect(card).not.toContainText('未结算')

  await operate(card, '押金退款')
  await expect(app.top.getByText(/付款金额： 3,?500 元/)).toBeVisible()
  await chooseOption(app, '付款方式', '现金')
  await button(app, '确认').tap()
  await expect(card).toBeVisible()
  await expect(card).not.toContainText('租车押金未退')

  await finish(app, card)
  await openCosts(app, card)
  await expectBooks(940.85, 940.85, 0)
  // The text 退 finds both refund cards, and their amounts are compared in the order of the page:
  // 2000, then 1500.
  await expectYuan(cell(feeCard(app, '退'), '实结'), 2000, 1500)
})

test('a long-term rental in instalments, from the first call to the last yuan', async ({ app }) => {
  async function expectBooks(total: number, received: number, open: number) {
    const summary = app.top.locator('.fee-summary')
    await expectYuan(summary.locator('.total'), total)
    await expectYuan(cell(summary, '实收金额'), received)
    await expectYuan(cell(summary, '待收金额'), open)
  }
  // The last period takes the odd cent.
  const periods = [3000.03, 3000.03, 3000.04]
  async function expectPlan(...paid: number[]) {
    // Uses the card that is declared further down, so the function must not be called before that
    // line has run. It starts from the list and returns there.
    await operate(card, '账单计划')
    await expectYuan(cell(app.top, '每期应付金额'), ...periods)
    await expectYuan(cell(app.top, '每期实付金额'), ...paid)
    await goBack(app)
  }

  const { car } = await beginOrder(app, 'long')
  await enterAmount(app, '车辆租金', 8000.1)
  // With 900 of insurance and 100 of handling.
  await expectYuan(formTotal(app), 9000.1)
  await button(app, '查看账单计划').tap()
  // The plan is previewed from the form before the order exists; expectPlan reads the same periods
  // later from the saved order.
  await expectYuan(cell(app.top, '每期应付金额'), ...periods)
  await goBack(app)
  await button(app, '完成').tap()
  const order = await createdOrder(app, 'long')
  const card = await findCard(app, order)
  await expect(card).toContainText('待排车')
  await expectPlan(0, 0, 0)

  await assignCar(app, card, car.licenseNo)

  await operate(card, '交车')
  await enterReadings(app, '交车', 12000)
  await addPhoto(app, '交车照片')
  await app.top.getByText('交车费用').tap()
  await enterAmount(app, '停车费', 12.35)
  await button(app, '完成交车').tap()
  await expect(card).toContainText(/用车中.*未确认费用/s)
  await openCosts(app, card, { 自营订单号: order.orderCode, 车牌号: car.licenseNo, 租期: '3个月' })
  await expectBooks(9012.45, 0, 9012.45)

  // The rent has a card for more than one period; the first one carries 3000.03, which the plan
  // then shows as paid for the first period only.
  await feeCard(app, '车辆租金').first().getByRole('button', { name: '确认收款' }).tap()
  await expect(app.top.getByText(/收款金额： 3,?000.03 元/)).toBeVisible()
  await chooseOption(app, '收款方式', '微信')
  await button(app, '确认').tap()
  await expectBooks(9012.45, 3000.03, 6012.42)
  await goBack(app)
  await expectPlan(3000.03, 0, 0)

  // Due with the end of 16 September: ten hours late cost a day.
  await app.world.change('models', car.modelId, { dayPrice: 188.8 })
  await operate(card, '还车')
  await enterReadings(app, '还车', 15000)
  // Only month and day are picked. The hour stays at ten, as the rental period at the end of the
  // test confirms.
  await pickDate(app, row(app, '还车时间'), '09月', '17日')
  await expectYuan(formTotal(app), 188.8)
  await button(app, '完成还车').tap()
  await expect(card).toContainText(/已还车.*未确认费用/s)

  // The rest, with the two deposits.
  await operate(card, '完成')
  await answer(app, '还有未完成费用', '确认费用')
  // The late day raises both the total and the open amount by 188.8: 9012.45 becomes 9201.25, and
  // 6012.42 becomes 6201.22.
  await expectBooks(9201.25, 3000.03, 6201.22)
  await button(app, '合并确认').tap()
  await expect(app.top.getByRole('checkbox', { name: '还车' })).toBeVisible()
  await app.top.getByRole('checkbox', { name: '全选' }).tap()
  await button(app, '合并确认').tap()
  // The open 6201.22 and 7000 of deposits, which are paid back further down.
  await expect(app.top.getByText(/收款金额： 13,?201.22 元/)).toBeVisible()
  await chooseOption(app, '收款方式', '现金')
  await button(app, '确认').tap()
  await expectBooks(9201.25, 9201.25, 0)
  await goBack(app)
  await expect(card).toContainText('租车押金未退')
  await expect(card).not.toContainText('未确认费用')
  await expectPlan(...periods)

  await operate(card, '完成')
  await answer(app, '应退未退', '退押金')
  await expect(app.top.getByText(/付款金额： 7,?000 元/)).toBeVisible()
  await chooseOption(app, '付款方式', '现金')
  // Timers are held while the payment is confirmed and the page is left by hand. When they run
  // afterwards, they must not lead away from the list, where the card still has to be visible.
  const goOn = await app.holdTimers()
  await button(app, '确认').tap()
  await goBack(app)
  await goOn()
  await expect(card).toBeVisible()
  await expect(card).not.toContainText('租车押金未退')

  await finish(app, card)
  await openCosts(app, card, { 实际租赁周期: /^2026-06-17 10:.*2026-09-17 10:/s })
  await expectBooks(9201.25, 9201.25, 0)
  // Neither a receipt nor a refund is left to confirm.
  await expect(app.top.getByRole('button', { name: /^确认[收付]款$/ })).toHaveCount(0)
})
