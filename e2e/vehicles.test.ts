/*
 * Drives the car manager's list, form and detail pages, and checks the outcome on screen, in the
 * calls sent and in the demo server's data. Several tests make a car of their own with freeCar, so
 * that changing it disturbs no other record. Prepared or held answers and recorders of calls are
 * set up before the tap that triggers the call; set up later, they would miss it.
 */
import { expect, test, type App } from './support/app'
import { confirmVehicleFee } from './support/asset-fees'
import { agree, field, lastButton, operate, pickDate, question, row } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'
import { takePhoto } from './support/hand-over'
import { chooseFromList } from './support/new-order'
import { addFreeCar } from './support/stock'
import { card } from './support/workshop'

const base = 'pages/asset/car-manager'

/**
 * Relies on the refusing button standing first in the question.
 */
const decline = (app: App) => question(app).getByRole('button').first().tap()

/**
 * Works on whichever policy shows these rows, so it is called right after a policy is opened or
 * added.
 */
async function fillPolicy(app: App) {
  await chooseFromList(app, '保险公司', '人保财险杭州分公司')
  for (const end of ['.start', '.end']) await pickDate(app, row(app, '有效期').locator(end))
}

/**
 * The new car is a copy of an existing one, so a test passes in fields every value it depends on.
 * The car is read again at the end to include those changes.
 */
async function freeCar(app: App, fields: object = {}) {
  const { siteId, modelId } = await app.world.find('cars')
  const { id } = await addFreeCar(app, siteId, modelId)
  await app.world.change('cars', id, fields)
  return app.world.find('cars', { id })
}

test('a car is registered with papers, policies and instalments, paid for in part, gets a new plate and is disposed of', async ({
  app,
}) => {
  // Triples the time limit, as this one test walks through a car's whole life.
  test.slow()
  const { siteName } = await app.world.find('stores')
  // A model without tenantModelId isn't among the company's own yet, which is why it is reached
  // through "新增车型" below.
  const { modelName } = await app.world.find('models', (model) => !model.tenantModelId)
  await app.open(`${base}/list`)
  await lastButton(app, '新增车辆').tap()
  await expect(row(app, '车型')).toBeVisible()
  // Confirming the empty form must bring up the errors. getByText doesn't match placeholder
  // attributes, so the texts below have to be rendered on the page.
  await lastButton(app, '确认').tap()
  await expect(row(app, '合同总金额').getByText('请输入', { exact: true })).toBeVisible()
  await expect(row(app, '车架号-车辆识别代码').getByText('请输入', { exact: true })).toBeVisible()

  await row(app, '车型').locator('.ve-field-line').tap()
  await app.top.getByText('新增车型').tap()
  await app.top.getByText(modelName).tap()
  await lastButton(app, '确认').tap()
  await expect(row(app, '车型')).toContainText(modelName)
  await chooseFromList(app, '归属门店', siteName)
  await chooseFromList(app, '汽车销售', '浙江元通汽车销售有限公司')
  await enterAmount(app, '合同总金额', 120000)
  await enterAmount(app, '首付金额', 24000)
  await pickDate(app, row(app, '首期付款日'))

  await lastButton(app, '查看账单计划').tap()
  await expect(app.top.getByText('期数：第12期')).toBeAttached()
  await app.back()

  await takePhoto(app, app.top.getByText('上传行驶证正页'))
  await lastButton(app, '图片识别').tap()
  await expect(app.toast('图片识别完毕')).toBeVisible()
  // The plate comes from the recognised photo; from here on it identifies the car's card.
  const licenseNo = await field(app, '车牌号').inputValue()

  // An error in a folded policy opens its card.
  await app.top.getByText('交强险保险单').tap()
  await lastButton(app, '添加交强险').tap()
  await app.top.getByText('交强险保险单', { exact: true }).tap()
  await lastButton(app, '确认').tap()
  await expect(row(app, '有效期').getByText('请选择', { exact: true })).toBeVisible()
  await fillPolicy(app)
  await lastButton(app, '添加商业险').tap()
  await fillPolicy(app)
  await chooseOption(app, '承保险种', '第三者责任险')
  await enterAmount(app, '保险费', 1865.5)

  const sent = app.calls('/V5/carInfo/modify')
  // Two quick clicks must register the car once. The count is checked only after the list shows
  // the car, when the form has done its work.
  await lastButton(app, '确认').dblclick()
  await expect(card(app, licenseNo)).toContainText('空闲可租')
  expect(sent).toHaveLength(1)

  await card(app, licenseNo).getByText(licenseNo).first().tap()
  await expect(app.top).toContainText('24000 元')
  await lastButton(app, '商业险信息').tap()
  await expect(app.top).toContainText(/第三者责任险.*1,865\.5/)
  await app.back()
  await expect(app.page).toHaveURL(/detail\/index/)
  await app.back()

  await card(app, licenseNo).getByText('费用信息').tap()
  await confirmVehicleFee(app)
  // Of the total of 120,000 the first payment of 24,000 is settled, which leaves 96,000.
  await expect(app.top).toContainText(/车辆待付\s*96,000/)
  await app.back()

  await operate(card(app, licenseNo), '更换车牌号')
  await field(app, '需要更换的车牌号').fill('浙A88K88')
  await lastButton(app, '确认').tap()
  await operate(card(app, '浙A88K88'), '处置')
  // Makes the check before disposal object, so that the user is asked first and the disposal goes
  // on only after agreeing.
  await app.next('/V5/carInfo/updateDisposalCheck', { result: { prompt: '还有未付款项' } })
  await lastButton(app, '确认').tap()
  await expect(question(app)).toContainText('还有未付款项')
  await agree(app)
  await expect(app.toast('已处置')).toBeVisible()
  await expect(card(app, '浙A88K88')).toHaveCount(0)
  // The car leaves the list but stays in the data, with operateStatus 40.
  expect(await app.world.find('cars', { licenseNo: '浙A88K88' })).toMatchObject({ operateStatus: 40 })
})

test('a borrowed car may not take a returned plate; it is given back, and deleted only with the tick', async ({
  app,
}) => {
  const { licenseNo } = await freeCar(app, { source: 2, vin: 'LBORROWED00000001' })
  // In this data operateStatus 50 marks a car that was given back; its plate is the one to collide
  // with.
  const returned = await app.world.find('cars', { operateStatus: 50 })
  const changes = app.calls('/V5/carInfo/changeLicenseNo')
  await app.open(`${base}/list`)
  await operate(card(app, licenseNo), '更换车牌号')
  await field(app, '需要更换的车牌号').fill(returned.licenseNo)
  await lastButton(app, '确认').tap()
  await expect(question(app)).toContainText('当前车牌号在归还车辆中已存在')
  await agree(app)
  await lastButton(app, '关闭').tap()
  // Even after agreeing to the question no change of plate may have been sent.
  expect(changes).toEqual([])

  await card(app, licenseNo).getByText('归还', { exact: true }).tap()
  await lastButton(app, '提交').tap()
  await expect(app.page).toHaveURL(/car-manager\/list/)
  await expect(card(app, licenseNo)).toHaveCount(0)

  await app.open('pages/asset/car-return/list')
  await card(app, licenseNo).getByText('删除').tap()
  // The first attempt is made without the tick and must only bring the reminder; the second, with
  // it, deletes the car.
  await lastButton(app, '确认').tap()
  await expect(app.toast('请阅读上述风险并完成勾选')).toBeVisible()
  await app.top.getByText('我已阅读并知晓风险').tap()
  await lastButton(app, '确认').tap()
  await expect(card(app, licenseNo)).toHaveCount(0)
})

test('a new plate costs the car its devices but not its mileage, and the detail shows it', async ({
  app,
}) => {
  const devices = { tboxEquipmentStatus: 1, etcEquipmentActivation: 1, etcWorkStatus: 1 }
  const { id, licenseNo } = await freeCar(app, { ...devices, totalMileage: 52000, vin: 'LDEVICES000000001' })
  await app.open(`${base}/detail/index?id=${id}`)
  // Whether the company fits devices is asked again once that matters.
  await app.next('/enterprise/detail', { code: 500, message: '系统繁忙' })
  await lastButton(app, '编辑').tap()
  await expect(field(app, '车辆当前行驶里程')).toHaveValue('52000')
  await app.top.getByText('行驶证信息').tap()
  const sent = app.calls('/V5/carInfo/modify')
  // What the server says with an HTTP error is shown too, and the form can be sent again.
  await app.next('/V5/carInfo/modify', { status: 500, message: '车辆服务异常' })
  // The first round declines and the second agrees. At the start of the second, the checks prove
  // that declining sent nothing and put the old plate back. Agreeing then sends the form, which
  // meets the prepared HTTP error.
  for (const answer of [decline, agree]) {
    expect(sent).toEqual([])
    await expect(field(app, '车牌号')).toHaveValue(licenseNo)
    await field(app, '车牌号').fill('浙A66K66')
    await app.tapAtOnce(lastButton(app, '确认'))
    await answer(app)
    // Without this wait the next round could act on the question that is still closing.
    await question(app).waitFor({ state: 'detached' })
  }
  await expect(app.toast('车辆服务异常')).toBeVisible()
  // Sending again asks no second question, as the new plate was already agreed to.
  await lastButton(app, '确认').tap()
  await expect(app.top.locator('.service-head')).toContainText('浙A66K66')
  const car = await app.world.find('cars', { id })
  // The device states fall from 1 to -1, while the mileage keeps its 52000.
  expect(car).toMatchObject({ totalMileage: 52000, tboxEquipmentStatus: -1, etcWorkStatus: -1 })
})

test('a car that ends with its old plate and colour keeps its devices', async ({ app }) => {
  const devices = { tboxEquipmentStatus: 1, etcEquipmentActivation: 1, etcWorkStatus: 1, etcCardNo: '3301' }
  const { id, licenseNo } = await freeCar(app, { ...devices, vin: 'LDEVICES000000002' })
  await app.open(`${base}/form/index?id=${id}`)
  await app.top.getByText('行驶证信息').tap()
  await field(app, '车牌号').fill('浙A66K66')
  // Leaving the plate field is what raises the question about the devices; here it is agreed to
  // before the old plate is typed back in.
  await field(app, '发动机号').tap()
  await agree(app)
  await field(app, '车牌号').fill(licenseNo)
  const sent = app.call('/V5/carInfo/modify')
  await app.tapAtOnce(lastButton(app, '确认'))
  // The devices must be sent with their first values, although the loss of them was agreed to in
  // between.
  expect(await sent).toMatchObject({ licenseNo, ...devices })
})

test('a model chosen while another is still added stands, and a deleted photo fills in nothing', async ({
  app,
}) => {
  // Both searches start at once: "own" has a tenantModelId, "other" has none.
  const [own, other] = [true, false].map((isOwn) =>
    app.world.find('models', ({ tenantModelId }) => !!tenantModelId === isOwn),
  )
  const [{ modelName }, { modelName: added }] = [await own!, await other!]
  await app.open(`${base}/form/index`)
  // The answer to adopting the other model is held back until the company's own model has been
  // chosen.
  const adopted = await app.hold('/V5/carModelTenant/save')
  await row(app, '车型').locator('.ve-field-line').tap()
  await app.top.getByText('新增车型').tap()
  await app.top.getByText(added).tap()
  await lastButton(app, '确认').tap()
  await app.top.getByText(modelName, { exact: true }).tap()
  await lastButton(app, '确认').tap()
  await expect(row(app, '车型')).toContainText(modelName)
  await adopted()
  // The late answer must not replace the later choice.
  await expect(row(app, '车型')).toContainText(modelName)

  await app.top.getByText('行驶证信息').tap()
  await takePhoto(app, app.top.getByText('上传行驶证正页'))
  // Holding the recognition leaves time to delete the photo first; its result then belongs to no
  // photo and must leave the plate empty.
  const read = await app.hold('/ocr/resolveDrivingLicense')
  await lastButton(app, '图片识别').tap()
  await lastButton(app, '删除').tap()
  await agree(app)
  await read()
  await expect(field(app, '车牌号')).toHaveValue('')
})

test('the chooser marks every GPS device of a car, and a mere look at them unbinds none', async ({ app }) => {
  // Only devices with status 0 are taken, so that none is borrowed from another car.
  const unbound = (await app.world.read('gpsDevices')).filter(({ status }) => status === 0)
  const vehicleIdList = unbound.slice(0, 2).map(({ id }) => id)
  const { id } = await freeCar(app, { vehicleIdList, vin: 'LTRACKED000000001' })
  await app.open(`${base}/form/index?id=${id}`)
  // The separator appears only when several names are joined, so it stands for both devices being
  // shown.
  await expect(row(app, 'GPS设备')).toContainText(' | ')
  await row(app, 'GPS设备').locator('.ve-field-line').tap()
  await expect(app.top.getByRole('option', { selected: true })).toHaveCount(2)
  // Confirms the chooser without touching the selection; the ids sent later must be the same two.
  await lastButton(app, '确认').tap()
  await expect(row(app, 'GPS设备')).toContainText(' | ')
  const sent = app.call('/V5/carInfo/modify')
  await lastButton(app, '确认').tap()
  expect(await sent).toMatchObject({ vehicleIdList })
})

test('a scan of the contract whose upload broke off outlasts a change of source', async ({ app }) => {
  await app.open(`${base}/form/index`)
  await app.next('/uploadFile/commonUpload', { drop: true })
  await row(app, '上传合同').getByRole('button').tap()
  const chooser = app.page.waitForEvent('filechooser')
  await lastButton(app, '图片').tap()
  await (await chooser).setFiles('public/static/images/id_card1.png')
  // The source changes while the failed scan is still waiting for its retry, which must then find
  // the chosen file again.
  await app.top.getByRole('radio', { name: '借调' }).tap()
  await row(app, '上传合同').getByText('上传失败，重试').tap()
  await expect(row(app, '上传合同')).toContainText('id_card1')
})

test('payments lock the contract, which comes back with its source', async ({ app }) => {
  const car = await app.world.find('cars', { source: 1 })
  const amount = field(app, '合同总金额')
  // A single fee in the answer is enough to count as a payment and lock the contract's amounts.
  await app.next('/V5/carAssetFee/purchaseFeeDetails', {
    result: { carAssetFeeList: [{ feeCategory: 0, costType: 1 }] },
  })
  await app.open(`${base}/form/index?id=${car.id}`)
  await expect(amount).toBeDisabled()

  await app.top.getByRole('radio', { name: '借调' }).tap()
  await expect(question(app)).toContainText('已确认的费用及流水状态变更为已作废')
  await agree(app)
  // The lock belongs to the purchase contract: the borrowing fee starts empty and can be edited.
  await expect(field(app, '借调费')).toBeEnabled()
  await expect(field(app, '借调费')).toHaveValue('')

  await app.top.getByRole('radio', { name: '购买' }).tap()
  await expect(question(app)).toContainText('原付款计划将自动删除')
  await agree(app)
  // Going back to a purchase restores the lock as well, and the contract is sent just as it was
  // stored before the test began.
  await expect(amount).toBeDisabled()
  const sent = app.call('/V5/carInfo/modify')
  await lastButton(app, '确认').tap()
  expect(await sent).toMatchObject({ contractCarPurchaseEditVo: car.contractCarPurchaseEditVo })
})

test("a contract's money stays locked until its payments could be loaded", async ({ app }) => {
  const car = await app.world.find('cars', { source: 1 })
  const amount = field(app, '合同总金额')
  await app.next('/V5/carAssetFee/purchaseFeeDetails', { code: 500, message: '系统繁忙' })
  await app.open(`${base}/form/index?id=${car.id}`)
  await expect(app.toast('系统繁忙')).toBeVisible()
  await expect(amount).toBeDisabled()
  // A null result is a successful load without payments, so the retry unlocks the amount that the
  // failure kept locked.
  await app.next('/V5/carAssetFee/purchaseFeeDetails', { result: null })
  await app.top.getByText('加载失败，点击重试').tap()
  await expect(amount).toBeEnabled()
})

test('after a failed load the links still lead to this car’s records', async ({ app }) => {
  // Taking the car from a repair ensures that it has records to lead to.
  const { carId } = await app.world.find('repairs')
  await app.next('/V5/carInfo/detail', { code: 500, message: '稍后再试' })
  await app.open(`${base}/detail/index?id=${carId}&from=car-disposal`)
  await expect(lastButton(app, '维修记录')).toBeVisible()
  await expect(lastButton(app, '编辑')).toHaveCount(0)
  const asked = app.call('/V5/repair/pageList')
  await lastButton(app, '维修记录').tap()
  // The id is text here, as it comes from the page's address and not from the detail that failed
  // to load.
  expect(await asked).toMatchObject({ carId: String(carId) })
})

test('a refused change of model can be confirmed again', async ({ app }) => {
  const car = await freeCar(app)
  // One of the company's own models, and not the car's present one, so that the change can be seen
  // in the data.
  const model = await app.world.find('models', ({ id, tenantModelId }) => tenantModelId && id !== car.modelId)
  await app.open(`${base}/list`)
  await operate(card(app, car.licenseNo), '更换车型')
  await chooseFromList(app, '修改车型为', model.modelName)
  await lastButton(app, '确认').tap()
  // Set once the question is open, so the refusal meets the first agreement. The question has to
  // stay for the second, which goes through.
  await app.next('/V5/carInfo/carChangeModel', { code: 500, message: '稍后再试' })
  await agree(app)
  await expect(app.toast('稍后再试')).toBeVisible()
  await agree(app)
  await expect(app.page).toHaveURL(/car-manager\/list/)
  expect(await app.world.find('cars', { id: car.id })).toMatchObject({ modelId: model.id })
})
