/*
 * Drives the pages for car violations from end to end and checks both what they show and what they
 * send. A test usually prepares records in `app.world`, opens a page, acts on it, and then reads
 * the screen, the recorded requests or the world again. Recorders and prepared answers (`calls`,
 * `call`, `next`, `hold`) have to stand before the tap or the opening that causes the request. The
 * tests with held answers fix the order in which replies arrive, so that a late one can be seen to
 * leave newer input alone.
 */
import type { Violation } from '../demo-server/data/violations'
import { expect, test, type App } from './support/app'
import { confirmAssetFee } from './support/asset-fees'
import { button, operate, pickDate, row } from './support/controls'
import { enterAmount } from './support/fees'
import { addPhoto } from './support/hand-over'
import { chooseFromList } from './support/new-order'

const list = 'pages/asset/car-violation/list'
const form = 'pages/asset/car-violation/components/add'
/**
 * The locator is looked up anew at each use, so a card found once can still be checked after the
 * list has been redrawn or another tab opened.
 */
const cardOf = (app: App, { violantionCode }: Violation) =>
  app.top.locator('.record-card', { hasText: violantionCode })

/** Two cars that are with their lessees now, each with its order. */
async function rentedCars(app: App) {
  // The casts hold only while the world has at least two orders with status 200 whose `carId` is
  // among the cars; with fewer, a test fails where it reads the missing pair.
  const orders = (await app.world.read('longOrders')).filter(({ orderStatus }) => orderStatus === 200)
  const cars = await app.world.read('cars')
  const [first, second] = orders.map((order) => ({ order, car: cars.find(({ id }) => id === order.carId)! }))
  return [first!, second!] as const
}

/**
 * Searches the chooser for the plate and picks the exact match, so a plate that merely contains
 * the wanted one is not tapped. The last check waits until the form shows the plate, which lets a
 * caller choose a second car straight after the first.
 */
async function chooseCar(app: App, licenseNo: string) {
  await row(app, '车牌号').getByRole('button').tap()
  await app.top.locator('.selector input').fill(licenseNo)
  await app.top.locator('.selector input').press('Enter')
  await app.top.locator('.selector').getByText(licenseNo, { exact: true }).tap()
  await button(app, '确认').tap()
  await expect(row(app, '车牌号')).toContainText(licenseNo)
}

test('a violation finds its order, is reminded and handled, and its fee is confirmed', async ({ app }) => {
  const [{ order, car }] = await rentedCars(app)
  // Counts a missing `eventStatus` like 0. It reads the world anew at each call, so the number
  // before and the number after can be compared.
  const waiting = async () =>
    (await app.world.read('violations')).filter(({ eventStatus }) => !eventStatus).length
  const before = await waiting()
  await app.open()
  const homeCard = app.top.getByRole('button', { name: '待处理违章' })
  await expect(homeCard).toContainText(String(before))
  await homeCard.tap()

  await button(app, '新增车辆违章').tap()
  await chooseCar(app, car.licenseNo)
  // The form finds the order by itself once the car is chosen; waiting for its code here keeps the
  // later steps from running ahead of that lookup.
  await expect(row(app, '关联订单号')).toContainText(order.orderCode)
  await chooseFromList(app, '违章城市', '杭州市')
  await enterAmount(app, '罚款', 200)
  // The fraction is deliberate input for the sum checked further down: 200 + 50.5 = 250.5.
  await enterAmount(app, '代办服务费', 50.5)
  await button(app, '确认').tap()
  // The raised count shows that the new record is stored. Only then is the world read, where the
  // record is expected at the front.
  await expect(app.top.getByRole('tab', { name: '未处理' })).toContainText(String(before + 1))
  const violation = (await app.world.read('violations'))[0]!
  const card = cardOf(app, violation)
  await expect(card).toContainText(`${order.memberName} | ${order.memberPhone}`)

  await operate(cardOf(app, violation), '催缴')
  await expect(row(app, '催缴状态')).toContainText('待催缴')
  await row(app, '催缴说明').getByRole('textbox').fill('已电话通知')
  await button(app, '确认').tap()
  await expect(card).toContainText('已催缴')

  await operate(cardOf(app, violation), '处理完成')
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  // The first confirmation has no attachment and must be answered with the message; the second
  // one, after the photo, goes through.
  await button(app, '确认').tap()
  await expect(row(app, '上传附件')).toContainText('请上传附件')
  await addPhoto(app, '上传附件')
  await button(app, '确认').tap()
  await app.top.getByRole('tab', { name: '已处理' }).tap()
  await expect(card).toContainText('已处理')
  // One violation was added and the same one handled, so the number of waiting ones is back where
  // it began.
  expect(await waiting()).toBe(before)

  await operate(cardOf(app, violation), '确认/修改费用')
  await expect(app.top).toContainText('250.5')
  await confirmAssetFee(app)
  await app.back()
  await expect(card).toContainText('已结算')
  await expect(card.getByRole('button', { name: '确认/修改费用' })).toBeHidden()
})

test('tabs and chips exclude each other, and the counts follow the filters alone', async ({ app }) => {
  // Both arrays go on filling as requests are made, and they are set up before the page opens so
  // that its first requests are counted too.
  const lists = app.calls('/V5/violation/getList')
  const counts = app.calls('/V5/violation/handleCount')
  await app.open(`${list}?eventStatus=0&siteId=1&siteName=杭州东站店`)
  // `toEqual` compares the whole query of the latest list request, so a filter that should have
  // been dropped fails the check. `asked({})` thus proves that neither `eventStatus` nor
  // `handlePayStatus` carries a value.
  const asked = (query: object) =>
    expect.poll(() => lists.at(-1)).toEqual({ pageSize: 10, pageNumber: 1, siteIdList: [1], ...query })
  const chip = app.top.getByRole('button', { name: '不配合处理' })
  await asked({ eventStatus: 0 })
  await chip.tap()
  await asked({ handlePayStatus: 3 })
  await expect(app.top.getByRole('tab', { selected: true })).toContainText('全部')
  // A second tap on the same chip takes its filter off again.
  await chip.tap()
  await asked({})
  // The chip is set once more so that the tab has something to displace: the next query must carry
  // `eventStatus` 1 and no `handlePayStatus`.
  await chip.tap()
  await app.top.getByRole('tab', { name: '已处理' }).tap()
  await asked({ eventStatus: 1 })
  // The expected array is built once, with one entry for each list request made so far. The counts
  // must therefore be asked for as often as the list, with the store alone and without tab or
  // chip.
  await expect.poll(() => counts).toEqual(lists.map(() => ({ siteIdList: [1] })))
})

test('labels are replaced as a whole; only an unhandled violation is deleted', async ({ app }) => {
  const violation = await app.world.find('violations', { eventStatus: 0, violationFeeState: 0 })
  // The violation starts as handled, so that the deletion is refused, and with a label, so that
  // there is something to replace.
  await app.world.change('violations', violation.id, { eventStatus: 1, violationLabelIds: '2' })
  await app.open(list)
  const card = cardOf(app, violation)
  await operate(cardOf(app, violation), '删除')
  await expect(app.top.getByRole('alertdialog')).toContainText('不支持删除')
  await button(app, '关闭').tap()

  // The record changes in the world while the list stays open; the deletion at the end must now go
  // through.
  await app.world.change('violations', violation.id, { eventStatus: 0 })
  await operate(cardOf(app, violation), '添加标签')
  await app.top.locator('.selector').getByText('已联系客户').tap()
  await app.top.locator('.selector').getByText('客户有异议').tap()
  await button(app, '确认').tap()
  // `toHaveText` with a string compares the full text, so a label left over beside the new one
  // would fail here.
  await expect(card.locator('.record-tags')).toHaveText('客户有异议')

  await operate(cardOf(app, violation), '删除')
  await app.top.getByRole('dialog').getByRole('button', { name: '删除' }).tap()
  await expect(app.toast('删除成功')).toBeVisible()
  await expect(card).toBeHidden()
})

test("the late order of one car is not linked to the next car's violation", async ({ app }) => {
  const [slow, chosen] = await rentedCars(app)
  await app.open(form)
  // Holds back the answer to the first lookup only: the second car's order appears before `late()`
  // is called. Set any earlier or later, it could catch another request or miss this one.
  const late = await app.hold('/findOrderInTime')
  await chooseCar(app, slow.car.licenseNo)
  await chooseCar(app, chosen.car.licenseNo)
  await expect(row(app, '关联订单号')).toContainText(chosen.order.orderCode)
  // The first car's order arrives now, after the second car's is already on the form, and must
  // change nothing in what is sent.
  await late()
  const sent = app.call('/V5/violation/create')
  await button(app, '确认').tap()
  expect(await sent).toMatchObject({ carId: chosen.car.id, orderId: chosen.order.id })
})

// Each row pairs a deposit with the way the form must send. `payType` 7 is taken over with
// `feeStatus` 2 but becomes -99 with `feeStatus` 1, and `payType` 77 gives null. The null has to
// be sent as such, since `toMatchObject` does not accept a missing field for it.
for (const [fee, violationChargeType] of [
  [{ feeStatus: 1, payType: 7 }, -99],
  [{ feeStatus: 2, payType: 7 }, 7],
  [{ feeStatus: 2, payType: 77 }, null],
] as const)
  test(`from an order whose deposit is ${JSON.stringify(fee)}, the way is ${violationChargeType}`, async ({
    app,
  }) => {
    const [{ order }] = await rentedCars(app)
    // The answer is prepared before the page opens, because the order comes with the address and
    // no tap is needed to ask for its deposit.
    await app.next('/V5/czsOrderInfo/getViolationDepositFee', { result: { violationDepositFee: fee } })
    await app.open(`${form}?origin=long-order&orderId=${order.id}`)
    await expect(row(app, '关联订单号')).toContainText(order.orderCode)
    const sent = app.call('/V5/violation/create')
    await button(app, '确认').tap()
    expect(await sent).toMatchObject({
      orderId: order.id,
      orderType: 3,
      carId: order.carId,
      violationChargeType,
    })
  })

test('the way of a deposit that comes late does not replace the one chosen meanwhile', async ({ app }) => {
  const [{ car, order }] = await rentedCars(app)
  const deposit = { violationDepositFee: { feeStatus: 2, payType: 7 } }
  await app.next('/V5/czsOrderInfo/getViolationDepositFee', { result: deposit })
  await app.open(form)
  // With the lookup held, neither the order nor its deposit can be known while the user picks a
  // way.
  const found = await app.hold('/findOrderInTime')
  await chooseCar(app, car.licenseNo)
  await row(app, '违章押金收取方式').locator('.ve-field-line').tap()
  const sheet = app.top.locator('.ve-popup')
  const cash = sheet.getByRole('option', { name: '现金' })
  await cash.dispatchEvent('click')
  // Waits until the same option is marked as selected; confirming the sheet sooner could take over
  // the earlier choice.
  await cash.and(sheet.getByRole('option', { selected: true })).waitFor()
  await sheet.getByText('确定', { exact: true }).tap()
  await expect(row(app, '违章押金收取方式')).toContainText('现金')
  const sent = app.call('/V5/violation/create')
  // The form is confirmed while the order is still being looked up. The request must wait for it:
  // it carries the order's id, and 6 for the chosen cash instead of the deposit's 7.
  await app.tapAtOnce(button(app, '确认'))
  await found()
  expect(await sent).toMatchObject({ orderId: order.id, violationChargeType: 6 })
})

test("the way of a deposit comes before the company's ways, and goes with its order", async ({ app }) => {
  const [{ order }, other] = await rentedCars(app)
  const deposits = '/V5/czsOrderInfo/getViolationDepositFee'
  await app.next(deposits, { result: { violationDepositFee: { feeStatus: 2, payType: 7 } } })
  // The list of ways is held so that the deposit's way can arrive before the names it is shown by.
  // After `ways()` the row must show that way's name.
  const ways = await app.hold('/V5/violation/getEnums')
  await app.open(form)
  const way = row(app, '违章押金收取方式')
  await chooseCar(app, other.car.licenseNo)
  await expect(row(app, '关联订单号')).toContainText(other.order.orderCode)
  await ways()
  await expect(way).toContainText('微信')

  // The next lookup answers with the first car's order, so a new time changes the order while the
  // car stays the same.
  const found = [{ orderId: order.id, orderNo: order.orderCode, orderType: 3 }]
  await app.next('/V5/carInfo/findOrderInTime', { result: found })
  // The new order's deposit cannot be read. The way taken from the previous order must still go,
  // leaving the row unchosen.
  await app.next(deposits, { code: 500 })
  await pickDate(app, row(app, '违章时间'), '16日')
  await expect(row(app, '关联订单号')).toContainText(order.orderCode)
  await expect(way).toContainText('请选择')

  // A way that was lost is asked for again with the time that stands.
  await app.next(deposits, { result: { violationDepositFee: { feeStatus: 2, payType: 7 } } })
  await pickDate(app, row(app, '违章时间'))
  await expect(way).toContainText('微信')
})

test('a handled violation keeps its order, and is not sent before it has loaded', async ({ app }) => {
  const { id, orderId } = await app.world.find('violations', { eventStatus: 1 })
  // The time is moved to 2020 to show that opening the form does not look for another order: the
  // update must carry the `orderId` the violation had.
  await app.world.change('violations', id, { eventTime: '2020-01-01 10:00:00' })
  await app.next('/fmxLogin/findUserInfo', { code: 500, times: 9 })
  // The detail fails at first, so the form opens without its violation.
  await app.next('/V5/violation/detail', { code: 500, message: '服务繁忙' })
  const updates = app.calls('/V5/violation/update')
  await app.open(`${form}?origin=finish&id=${id}`)
  await expect(app.top.getByText('处理违章')).toBeVisible()
  // This tap must send nothing, as the record is not there yet. The fields fill after it, and the
  // closing check allows exactly one update, the one with the remark.
  await button(app, '确认').tap()
  await expect(row(app, '违章时间')).toContainText('2020-01-01')
  await expect(row(app, '罚款').getByRole('textbox')).toBeDisabled()
  await row(app, '备注').getByRole('textbox').fill('已寄回')
  await button(app, '确认').tap()
  await expect.poll(() => updates).toMatchObject([{ id, orderId, eventStatus: 1, remark: '已寄回' }])
})

test('a settled fee locks its amounts and says why', async ({ app }) => {
  const record = await app.world.find('violations', { eventStatus: 0, handleType: 1 })
  // The flag is added to the answer only, on top of the stored record, so the world itself is
  // unchanged.
  await app.next('/V5/violation/detail', { result: { ...record, existConfirmCostFee: true } })
  await app.open(`${form}?origin=edit&id=${record.id}`)
  await expect(row(app, '代办真实成本').getByRole('textbox')).toBeDisabled()
  await expect(row(app, '罚款').getByRole('textbox')).toBeEnabled()
  // The other party cannot be chosen once the fee is settled: the tap is made, and the checked
  // radio must still be the former one.
  await row(app, '处理方').getByRole('radio', { name: '客户处理' }).tap()
  await expect(row(app, '处理方').getByRole('radio', { checked: true })).toHaveText('租车公司')
  await row(app, '代办真实成本').locator('.ve-tooltip').tap()
  await expect(app.top.getByRole('tooltip')).toContainText('费用已结算')
})

test('the licence page sends both rows with the whole violation, once', async ({ app }) => {
  const { id, violantionCode } = await app.world.find('violations', { handleType: 2, eventStatus: 1 })
  const saves = app.calls('/V5/violation/driveLicenseRecord')
  await app.open(`pages/asset/car-violation/driving-license?id=${id}`)
  await app.top.getByRole('button', { name: '删除' }).waitFor()
  await row(app, '是否归还押金').getByRole('radio', { name: '是' }).tap()
  await enterAmount(app, '押金金额', 500)
  // The timers are stopped before saving, so that nothing the page does by timer afterwards can
  // remove the toast or the disabled button before they are checked.
  await app.holdTimers()
  await button(app, '确认').tap()
  await expect(app.toast('操作成功')).toBeVisible()
  await expect(button(app, '确认')).toBeDisabled()
  // The amount is entered once but belongs in both rows, while the answer 是 sets `depositState` in
  // the return row. Comparing with an array of one entry also proves that there was a single save.
  const rows = [
    { label: '行驶证借出', driveLicenseUseState: 1, depositAmount: 500 },
    { label: '行驶证归还', driveLicenseUseState: 2, depositState: 1, depositAmount: 500 },
  ]
  expect(saves).toMatchObject([{ id, violantionCode, driveLicenseRecordList: rows }])
})
