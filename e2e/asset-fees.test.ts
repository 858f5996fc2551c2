/*
 * Takes the fees of cars, maintenances, repairs, inspections and violations through adding,
 * changing and settling. Most tests look up a fee in the world, or create a car with a purchase
 * plan, then work in the fee pages and compare the summaries, cards and requests with sums that
 * can be checked by hand. Prepared answers stand in for a failed load, a partly paid fee or an
 * unusual line. Payments go through the shared helpers, and later steps rely on the earlier ones
 * having been settled.
 */
import type { carInfoDetail } from '../src/api/car'
import type { carAssetFeeToConfirm } from '../src/api/car-asset-fee'
import type { carInfoModify } from '../src/api/car-register'
import { expect, test, type App } from './support/app'
import { confirmAssetFee, confirmVehicleFee, openAssetFee, payByTransfer } from './support/asset-fees'
import { lastButton, row } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'

/**
 * If several cards contain the text, the last one in the page is taken.
 */
const card = (app: App, text: string) => app.top.locator('.ve-card', { hasText: text }).last()
const summary = (app: App) => app.top.locator('.fee-summary')

/** A car bought for 1,000: 100 down, and three instalments of 300. */
async function carInInstalments(app: App) {
  // Borrows the store and the model of an existing car, so the new one refers to records that
  // exist.
  const { siteId, modelId } = await app.world.find('cars')
  await app.world.call<typeof carInfoModify>('/V5/carInfo/modify', {
    ...{ licenseNo: '浙A7F001', vin: 'LSV00000000000001', siteId, modelId, source: 1 },
    contractCarPurchaseEditVo: {
      ...{ contractAmount: 1000, initialAmount: 100, supplierId: 8006 },
      ...{ useInstallment: 1, lnstalmentNum: 3, lnstalmentFirstDate: '2026-05-10' },
    },
  })
  // The car was sent without an id, so its plate is what finds it again.
  return app.world.find('cars', { licenseNo: '浙A7F001' })
}

test("a car's instalments are confirmed in their order, singly and together with its other fees", async ({
  app,
}) => {
  test.slow()
  const { id } = await carInInstalments(app)
  // What is being typed before the page's first answer stays.
  const feeDetailList = [{ costType: 1, amount: 5 }]
  await app.next('/V5/carAssetFee/getCarAssetFeeDetailDtoById', { result: { feeDetailList } })
  // Held until 0.1 has been typed. The answer brings an amount of 5, which must not replace it.
  const load = await app.hold('/getCarAssetFeeDetailDtoById')
  await app.open(`pages/asset/car-manager/add-fee?carId=${id}&operateType=0`)
  await row(app, '金额').getByRole('textbox').fill('0.1')
  await load()
  await lastButton(app, '添加费用').tap()
  await enterAmount(app, '金额', 0.2)
  await lastButton(app, '确认添加').tap()
  await expect(app.toast('添加费用成功')).toBeVisible()

  await app.open(`pages/asset/car-manager/fee-info?id=${id}`)
  // Plain JavaScript adds 0.1 and 0.2 to 0.30000000000000004, so the sum has to be brought back to
  // 0.3.
  await expect(summary(app)).toContainText(/其他总金额\s*0.3 元/)
  // The down payment is still open, so the first instalment cannot be confirmed yet.
  await card(app, '购置费第1期').getByText('确认对账').tap()
  await expect(app.toast('不支持跨期确认对账')).toBeVisible()
  await confirmVehicleFee(app)
  // With the down payment settled, 1000 - 100 = 900 remains.
  await expect(summary(app)).toContainText(/车辆待付\s*900 元/)

  await lastButton(app, '合并确认').tap()
  await expect(app.top).toHaveAttribute('data-route', 'pages/asset/car-manager/merge-confirmation')
  // Chooses the second instalment and the added fee but leaves out the first instalment, which is
  // refused as a skipped period.
  for (const name of ['购置费第2期', '车辆购置补充费']) await card(app, name).tap()
  await lastButton(app, '合并确认').tap()
  await expect(app.toast('不支持跳期确认')).toBeVisible()
  await card(app, '购置费第1期').tap()
  await lastButton(app, '合并确认').tap()
  // Set up before paying, so that the request cannot pass unnoticed.
  const confirmed = app.call('/V5/carAssetFee/confirmCarAssetFee')
  await payByTransfer(app)
  // Two instalments and the added fee: 300 + 300 + 0.3 = 600.3.
  expect(await confirmed).toMatchObject({ actualAmount: 600.3, customerType: '1', customerId: 8006 })
  // The added fee is not part of this figure, so 900 - 600 = 300, the third instalment.
  await expect(summary(app)).toContainText(/车辆待付\s*300 元/)

  // The option with the value 0 is a choice, and a second tap takes it back.
  for (const shown of [0, 5]) {
    // The first pass chooses 收款, which fits no fee here. The second clears the choice and brings
    // back five cards: the down payment, three instalments and the added fee.
    await app.top.getByText('收支类型').tap()
    await app.top.getByText('收款', { exact: true }).tap()
    await expect(app.top.locator('.fee-card')).toHaveCount(shown)
  }
})

test('a plan gains an instalment and loses its down payment, and the contract follows', async ({ app }) => {
  const { id } = await carInInstalments(app)
  await app.open(`pages/asset/car-manager/fee-info?id=${id}`)
  await lastButton(app, '修改费用').tap()
  await card(app, '期数：首款').getByRole('button', { name: '删除' }).tap()
  await lastButton(app, '添加新期数').tap()
  // The fourth period is still blank, so a further one is refused until it has been filled in. The
  // blank one is then deleted again.
  await lastButton(app, '添加新期数').tap()
  await expect(app.toast('请录入第4期应付款日和每期应付金额')).toBeVisible()
  await card(app, '期数：第4期').getByRole('button', { name: '删除' }).tap()

  const amount = row(app, '每期应付金额').getByRole('textbox')
  // Text that is not a number must stop at the field, before the dialog that compares the old plan
  // with the new.
  await amount.fill('三百')
  await lastButton(app, '确认修改').tap()
  await expect(app.top.getByText('请输入正确的金额')).toBeVisible()
  await amount.fill('350.5')
  await lastButton(app, '确认修改').tap()
  const dialog = app.top.getByRole('dialog')
  // The old plan comes first and the new one after it. Without the down payment and with one
  // instalment at 350.5, the total is 350.5 + 300 + 300 = 950.5.
  await expect(dialog).toContainText(/首款： 100 元.*首款： 删除.*总金额： 1000 元.*总金额： 950.5 元/)
  await dialog.getByText('确认', { exact: true }).tap()

  await expect(summary(app)).toContainText(/车辆应付\s*950.5 元/)
  const { contractCarPurchaseEditVo } = await app.world.call<typeof carInfoDetail>('/V5/carInfo/detail', {
    id,
  })
  // The contract itself must carry the new total, not just the list of fees.
  expect(contractCarPurchaseEditVo).toMatchObject({ contractAmount: 950.5, lnstalmentNum: 3 })
})

test('a maintenance gets a fee of picked projects, which is paid', async ({ app }) => {
  const { id } = await app.world.find('maintenances', { status: 0 })
  await app.open(`pages/asset/asset-fee/list?feeCategory=1&businesId=${id}`)
  await lastButton(app, '添加费用').tap()
  const pick = async (name: string) => {
    await app.top.getByText('选择保养内容').tap()
    await app.top.getByRole('checkbox', { name, exact: true }).tap()
    await lastButton(app, '确认').tap()
    // Waits until the chosen project has a row of its own, since the amounts typed next belong to
    // it.
    await expect(app.top.getByText(`保养项目:${name}`, { exact: true })).toBeVisible()
  }
  await pick('更换机油')
  await enterAmount(app, '单价', 0.1)
  await enterAmount(app, '数量', 3)
  await pick('四轮定位')

  // The folded row without an amount opens for its message.
  await lastButton(app, '收起').tap()
  await lastButton(app, '确认添加').tap()
  await expect(row(app, '总价').getByText('请输入')).toBeVisible()
  await enterAmount(app, '总价', 0.6)
  // 0.1 × 3 = 0.3 for the first project and 0.6 for the second make 0.9. Floating point alone
  // would not give 0.3 exactly.
  await expect(app.top.locator('.sum')).toHaveText(/合计：\s*0.9\s*元/)
  await lastButton(app, '确认添加').tap()

  await expect(card(app, '四轮定位')).toContainText('0.9')
  // Of what is due, a part may have been paid elsewhere.
  const path = '/V5/carAssetFee/toConfirm'
  const idList = [(await app.world.find('assetFees', ({ payment }) => !payment)).id]
  // Fetches the real answer first, so the prepared one differs from it in a single field.
  const due = await app.world.call<typeof carAssetFeeToConfirm>(path, { idList })
  await app.next(path, { result: { ...due, receivedNotAmount: -0.4 } })
  await card(app, '四轮定位').getByRole('button', { name: '确认付款' }).tap()
  // The outstanding amount of -0.4 is shown without its sign, as a payment of 0.4.
  await expect(lastButton(app, '确认').locator('..')).toContainText('付款金额： 0.4 元')
  // Leaves without paying. The prepared answer is used up, so the confirmation below works with
  // the real amount.
  await app.back()
  await confirmAssetFee(app)
  await expect(card(app, '四轮定位')).toContainText('已结算')
})

test("a borrowed car's single fee is changed and paid", async ({ app }) => {
  // Takes a fee without a payableNum, so the car has one amount to change instead of a plan.
  const { carId } = await openAssetFee(app.world, 6, (fee) => !fee.payableNum)
  await app.open(`pages/asset/car-manager/fee-info?id=${carId}`)
  await lastButton(app, '修改费用').tap()
  await expect(row(app, '收支类型')).toBeVisible()
  // Filling fails if the locator finds several boxes, so this also relies on the form having just
  // one.
  await app.top.getByRole('textbox').fill('4321.5')
  await lastButton(app, '确认修改').tap()
  await expect(summary(app)).toContainText(/车辆待付\s*4,321\.5/)
  await confirmVehicleFee(app)
  await expect(summary(app)).toContainText(/车辆待付\s*0 元/)
})

test("the lines of a car's fee go by their own names, whatever they stand for", async ({ app }) => {
  // The category and the item name differ on purpose: the table must show 上牌服务 and not fall back
  // to 购置费.
  const line = { type: 0, feeCategoryName: '购置费', itemName: '上牌服务', amount: 300 }
  const fee = { id: 1, feeName: '首款', totalAmount: 300, feeDetailList: [line] }
  const { id } = await app.world.find('cars')
  await app.next('/V5/carAssetFee/purchaseFeeDetails', { result: { carAssetFeeList: [fee] } })
  await app.open(`pages/asset/car-manager/fee-info?id=${id}`)
  await expect(app.top.locator('.fee-table')).toContainText('上牌服务')
})

test('a deleted row takes its error with it', async ({ app }) => {
  const { id } = await app.world.find('inspections')
  const errors = app.top.getByText('请输入', { exact: true })
  await app.open(`pages/asset/asset-fee/edit-fee?feeCategory=3&businesId=${id}&addorEdit=0`)
  await lastButton(app, '新增费用').tap()
  await lastButton(app, '新增费用').tap()
  await row(app, '费用名称').getByRole('textbox').fill('代办')
  await enterAmount(app, '金额', 80)
  await lastButton(app, '确认添加').tap()
  // One row was filled in, and the two messages belong to the blank one, for its name and its
  // amount.
  await expect(errors).toHaveCount(2)
  await app.top.getByRole('button', { name: '删除' }).first().tap()
  // Both messages must go with the deleted row and not pass to the one that stays.
  await expect(errors).toHaveCount(0)
})

test('a fee that failed to load is not emptied by its button', async ({ app }) => {
  const { id } = await openAssetFee(app.world, 2)
  // Makes the first load fail, so the form stands there without the fee's lines.
  await app.next('/V5/carAssetFee/getCarAssetFeeDetailDtoById', { code: 500, message: '系统繁忙' })
  const saved = app.calls('/V5/carAssetFee/batchUpdateCarAssetFee')
  await app.open(`pages/asset/asset-fee/edit-fee?id=${id}&businesId=${id}&feeCategory=2&addorEdit=1`)
  await expect(app.toast('系统繁忙')).toBeVisible()
  await lastButton(app, '确认修改').tap()
  // The button fetches the lines that were missing instead of saving. Waiting for them gives a
  // mistaken save time to show up in the record below.
  await expect(app.top.getByText('维修项目:').first()).toBeVisible()
  expect(saved).toEqual([])
})

test("a violation's fine is changed, and collected by QR code", async ({ app }) => {
  test.slow()
  const fee = await openAssetFee(app.world, 4, ({ feeNameId }) => feeNameId === 55)
  await app.open(`pages/asset/asset-fee/list?feeCategory=4&businesId=${fee.businesId}`)
  await card(app, '代办费用').getByText('修改费用').tap()
  // Waits for the stored fine to arrive, so that a late answer cannot overwrite what is typed
  // next.
  await expect(row(app, '罚款').getByRole('textbox')).not.toHaveValue('')
  await enterAmount(app, '罚款', 200.1)
  await enterAmount(app, '代办费用', 50.2)
  await lastButton(app, '确认修改').tap()

  // The card shows the sum of both lines, 200.1 + 50.2 = 250.3.
  await expect(card(app, '代办费用')).toContainText('250.3')
  await card(app, '代办费用').getByText('确认收款').tap()
  await chooseOption(app, '收款方式', '聚合支付')
  await expect(row(app, '结算主体')).toContainText('聚合支付商户')
  // With the timers stopped, the QR code page stays open long enough to examine the page beneath
  // it.
  const goOn = await app.holdTimers()
  await lastButton(app, '确认').tap()
  await expect(app.page).toHaveURL(/qrcode/)
  // The form lies covered under the QR code, and its button must stay disabled there, so the same
  // fee is not confirmed a second time.
  await expect(
    app.page.locator('.page.covered').last().locator('button', { hasText: '确认' }).last(),
  ).toBeDisabled()
  await goOn()
  // Once the timers run again, the page returns to the list by itself, which gets up to a minute.
  await expect(app.page).toHaveURL(/asset-fee\/list/, { timeout: 60_000 })
  await expect(card(app, '代办费用')).toContainText('已结算')
  // The violation takes over the fine alone, without the 50.2 for handling.
  expect(await app.world.find('violations', { id: fee.businesId })).toMatchObject({ eventAmount: 200.1 })
})
