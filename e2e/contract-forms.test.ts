/*
 * Makes, corrects and refuses rental contracts through their forms, and compares the result with
 * the stored contracts and orders. Orders and contracts are first found, or put into the needed
 * state, in the simulated server. Refusals are arranged one request at a time, so a repeated tap
 * on the same button shows whether the form can recover. Where a request must not go out, a list
 * of calls is started beforehand and checked afterwards.
 */
import { expect, test, type App } from './support/app'
import { row } from './support/controls'
import { chooseFromList } from './support/new-order'
import { addFreeCar, chooseCar } from './support/stock'

const forms = 'pages/order/contract-content'
const create = '/V5/zeltContract/manualCreateQysContract'
const running = { orderStatus: 200, orderSource: 1, memberType: 2 }
/**
 * An answer saying that a template lacks its seal. Its two names are joined in the message: 短租 and
 * 租车合同 give 请先上传短租租车合同模板的公司印章.
 */
const seal = { resultErrorCode: 9999, templateName: '短租', templateTypeName: '租车合同' }

/**
 * The last match is taken because several pages or dialogs may hold a button of the same name, and
 * the one added later comes last in the document. The exact name keeps 确认 from matching longer
 * labels.
 */
const tap = (app: App, name: string) => app.page.getByRole('button', { name, exact: true }).last().tap()
const input = (app: App, label: string) => row(app, label).locator('input').first()

test('an ordinary contract is made by hand and corrected, and its order stays as it was', async ({ app }) => {
  // Triples the time limit, as this test goes through creation and correction in one run.
  test.slow()
  const order = await app.world.find('shortOrders', running)
  const store = await app.world.find('stores', ({ id }) => id !== order.siteId)
  // The car stands in the other store but has the order's model, so it can be chosen after the
  // contract's store is changed.
  const car = await addFreeCar(app, store.id, order.originalModelId!)
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=contract&contractIndex=0`)
  await tap(app, '手动生成电子合同')
  await input(app, '交车里程').fill('12345')
  // A look at the other type of contract takes no reading away.
  await app.top.getByRole('radio', { name: '续租合同' }).tap()
  await expect(input(app, '交车里程')).toBeHidden()
  await app.top.getByRole('radio', { name: '租车合同' }).tap()
  await expect(input(app, '交车里程')).toHaveValue('12345')
  const creations = app.calls(create)
  // Two quick taps must make one contract: the array compared below has a single entry, and a
  // second request would break the match.
  await app.top.getByRole('button', { name: '确认', exact: true }).dblclick()
  await expect(app.toast('生成合同成功')).toBeVisible()
  expect(creations).toMatchObject([
    {
      orderType: 1,
      orderCode: order.orderCode,
      id: null,
      operationType: 0,
      payType: 0,
      startCarMileageContract: 12345,
    },
  ])

  const { id } = await app.world.find(
    'contracts',
    ({ content }) => content?.startCarMileageContract === 12345,
  )
  await app.open(`${forms}/edit-contract?id=${id}&orderType=1&contractType=1`)
  await expect(input(app, '交车里程')).toHaveValue('12345')
  await row(app, '取车门店').getByRole('button').last().tap()
  await app.top.locator('.selector').getByText(store.siteName, { exact: true }).tap()
  await tap(app, '确认')
  await tap(app, '确定')
  await input(app, '证件号').fill('33-01')
  await input(app, '租车费').fill('')
  // Three rows are refused at once: 33-01 contains a hyphen, the change of store has left no car
  // chosen, and the rent is blank.
  await tap(app, '确认')
  await expect(row(app, '证件号')).toContainText('支持数字、英文')
  await expect(row(app, '车牌号')).toContainText('请选择车辆')
  await expect(row(app, '租车费')).toContainText('请输入')

  await input(app, '证件号').fill('E1234')
  await input(app, '租车费').fill('300.5')
  await row(app, '车牌号').locator('.ve-field-line').tap()
  await chooseCar(app, car.licenseNo)
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  // Used up by the first confirmation, which shows the seal message. The second one then succeeds
  // with the form's content unchanged.
  await app.next('/V5/zeltContract/updateFreeContract', { result: seal })
  await tap(app, '确认')
  await expect(app.toast('请先上传短租租车合同模板的公司印章，再生成电子合同')).toBeVisible()
  const sent = app.call('/updateFreeContract')
  await tap(app, '确认')
  await expect(app.toast('合同更新成功')).toBeVisible()
  // Tests the names of the fields sent, not their values: none may contain member, itude (as in
  // latitude and longitude), carModelId or contractType.
  expect(
    Object.keys((await sent) as object).filter((key) => /member|itude|carModelId|contractType/.test(key)),
  ).toEqual([])
  const { content } = await app.world.find('contracts', { id })
  expect(content).toMatchObject({ cardNumber: 'E1234', siteId: store.id, carLicenseNo: car.licenseNo })
  // The 300.5 typed above is stored as the whole number 301.
  expect(content!.contractFee![0]).toEqual({ name: '租车费', value: 301 })
  // The contract now names another car, while the order must keep its own.
  expect(await app.world.find('shortOrders', { id: order.id })).toMatchObject({ carId: order.carId })
})

test('a long-term renewal of less than a month is refused until a longer period is picked', async ({
  app,
}) => {
  const order = await app.world.find('longOrders', { orderStatus: 200 })
  const { id } = await app.world.find('contracts', { payType: 0, contractStatus: 2 })
  const { siteId, carId, carSource, startTime, endTime } = order
  // Gives the contract a period of 20 days and no full month, which the form has to refuse before
  // a longer period is picked.
  await app.world.change('contracts', id, {
    orderId: order.id,
    content: { siteId, carId, carSource, startTime, endTime, rentDays: '20天', leaseMonths: 0 },
  })
  await app.open(`${forms}/edit-contract?id=${id}&orderType=2&contractType=2`)
  await expect(row(app, '预计续租周期')).toContainText('20 天')
  await tap(app, '确认')
  await expect(row(app, '预计续租周期')).toContainText('续租周期最小时间范围为1个月')

  await tap(app, '三个月')
  await expect(row(app, '预计续租周期')).toContainText(/3 个?月/)
  const sent = app.call('/updateFreeContract')
  await tap(app, '确认')
  expect(await sent).toMatchObject({
    startTime: '2026-06-17 00:00:00',
    rentDays: expect.stringMatching(/^3个?月/),
  })
})

test('each failure of a creation is explained, and a wrong name leads to the order', async ({ app }) => {
  // The order must be running and have at least one renewal, since a renewal contract is made from
  // it.
  const order = await app.world.find(
    'shortOrders',
    ({ orderStatus, relets }) => orderStatus === 200 && relets[0],
  )
  await app.open(`${forms}/contract-info?id=${order.id}&orderType=2&contractPayType=0`)
  await expect(input(app, '交车里程')).toBeVisible()

  // While the renewal's content is missing, the button asks for it again.
  const creations = app.calls(create)
  await app.next('/V5/zeltContract/getContractData', { code: 500, message: '系统繁忙' })
  await app.top.getByRole('radio', { name: '续租合同' }).tap()
  await expect(app.toast('系统繁忙')).toBeVisible()
  await tap(app, '确认')
  await expect(app.top.getByText('续租费')).toBeVisible()
  // The tap on 确认 fetched the content, as the visible 续租费 shows, and created nothing.
  expect(creations).toEqual([])

  // The order of the cases matters: the first two buttons leave the form open for the next try,
  // while 前往修改 goes to the order form and so has to come last.
  for (const [result, text, button] of [
    [seal, '请先上传短租租车合同模板的公司印章，再生成电子合同', '我已知晓'],
    [{ createErrorCode: 1002, createErrorReason: '签章服务繁忙' }, '签章服务繁忙', '关闭'],
    [{ createErrorCode: 1001 }, '已通过实名认证的姓名', '前往修改'],
  ] as const) {
    await app.next(create, { result })
    await tap(app, '确认')
    await expect(app.page.getByText(text)).toBeVisible()
    await tap(app, button)
    await expect(app.page.getByText(text)).toBeHidden()
  }
  await expect(app.page).toHaveURL(new RegExp(`short-order/form/edit\\?id=${order.id}$`))
  // The first request shows that the renewal type was sent, and that an untouched mileage goes out
  // as null rather than zero.
  expect(creations[0]).toMatchObject({ contractType: 2, startCarMileageContract: null })
})

test('who has gone back while a contract was made is told why there is none', async ({ app }) => {
  const order = await app.world.find('shortOrders', running)
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=contract&contractIndex=0`)
  for (const [result, text] of [
    [seal, '请先上传短租租车合同模板的公司印章'],
    [{ createErrorCode: 1002, createErrorReason: '签章服务繁忙' }, '签章服务繁忙'],
  ] as const) {
    await tap(app, '手动生成电子合同')
    await expect(input(app, '交车里程')).toBeVisible()
    await app.next(create, { result })
    // The failure is arranged and also held, so that it arrives after the user has gone back. The
    // toast must then appear on the order page, from which the next round starts.
    const answer = await app.hold(create)
    await tap(app, '确认')
    await app.back()
    await answer()
    await expect(app.toast(text)).toBeVisible()
  }
})

test("a company's contact is saved only over the record that has loaded", async ({ app }) => {
  const { id, clientName } = await app.world.find('clients')
  const updates = app.calls('/clientInfo/update')
  await app.next('/V5/clientInfo/detail', { code: 500, message: '系统繁忙' })
  await app.open(`${forms}/contract-verify?isOrderType=1&id=${id}`)
  await expect(app.toast('系统繁忙')).toBeVisible()
  // With no record loaded, this tap reads the record again instead of saving. The name that
  // appears proves the reading, and the single update expected at the end proves that nothing was
  // saved here.
  await tap(app, '确认')
  await expect(input(app, '企业联系人姓名')).not.toHaveValue('')

  // Ten digits, one short of the eleven required, so the form must refuse it.
  await input(app, '联系人手机号').fill('1380000000')
  await tap(app, '确认')
  await expect(app.top.getByText('仅支持数字，长度11位')).toBeVisible()
  await input(app, '联系人手机号').fill('13800000000')
  await tap(app, '确认')
  await expect(app.toast('保存成功，请重新点击生成电子合同')).toBeVisible()
  expect(updates).toMatchObject([{ id, clientName, mobile: '13800000000' }])
})

test("a channel's plate is matched to an own car, and then the contract can be made", async ({ app }) => {
  const order = await app.world.find('shortOrders', { ...running, orderSource: 2 })
  const plate = { channelCarLicenseNo: '沪C00001', accountId: order.accountId }
  // Takes the own car away from the order and leaves the channel's plate, so that the plate must
  // be matched before a contract can be made.
  await app.world.change('shortOrders', order.id, { ...plate, carId: undefined, memberPhone: '13800000000' })
  const car = await app.world.find('cars')
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=contract&contractIndex=1`)
  // Waits for either a record or the empty notice, so that the contract tab has loaded before its
  // button is tapped.
  await expect(app.top.locator('.record-card, .ve-empty').first()).toBeVisible()
  await tap(app, '手动生成电子合同')
  await expect(row(app, '渠道车牌号')).toContainText(plate.channelCarLicenseNo)
  await chooseFromList(app, '商户车牌号', car.licenseNo)

  const saved = app.call('/license/save')
  // Awaited after the save: the second tap on the button must meet the reloaded order, which now
  // has a car.
  const reloaded = app.page.waitForResponse(/contractRecord/)
  await tap(app, '确认')
  expect(await saved).toEqual({ ...plate, channelModelName: order.channelModelName, relationCarId: car.id })
  await reloaded
  // The same button that first led to the matching of plates now opens the contract form, with the
  // matched car on it.
  await tap(app, '手动生成电子合同')
  await expect(app.page).toHaveURL(/contract-info/)
  await expect(app.top.getByText(car.licenseNo)).toBeVisible()
})
