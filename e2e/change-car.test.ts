/*
 * Changes the car of a running order, started either from the order or from a work order, for
 * short and long terms. The form has three steps that must be passed in sequence: the old car's
 * readings, the new car with its readings and papers, then the fees. A first group of tests runs
 * one script for four combinations and compares the whole request. The others upset the timing, by
 * failing or holding an answer, and check that nothing typed or chosen is lost, and how a
 * channel's refusal is treated.
 */
import { writeAddress } from '../src/platform/routes'
import { expect, test, type App } from './support/app'
import { changeUnderWay, deliveredMileage, leaveOldCar, takeNewCar } from './support/change-car'
import { button, row } from './support/controls'
import { enterAmount } from './support/fees'
import { addPhoto } from './support/hand-over'
import { attachContract } from './support/new-order'
import { runningOrder } from './support/renewal'
import { addFreeCar } from './support/stock'
import { act, workCard } from './support/work-orders'

const toFees = (app: App) => button(app, '下一步 去完善费用信息').tap()

/**
 * The field names of the request by kind of order. The sequence is fixed, because the test unpacks
 * them by position: the old car's mileage and level, then the new car's.
 */
const readings = {
  short: ['endCarMileage', 'endCarOil', 'startCarMileage', 'startCarOil'],
  long: ['returnCarMileage', 'returnFuelNum', 'giveCarMileage', 'giveFuelNum'],
} as const
/**
 * Unpacked by position as well: start, end and length of the rental.
 */
const periods = {
  short: ['startTime', 'endTime', 'rentDays'],
  long: ['expectedUseCarTime', 'expectedReturnCarTime', 'leaseNumberStr'],
} as const

// Each entry gives the kind of order, whether a work order leads to the form, the path that
// receives the change and the name of the plate's field. The long-term change made from the order
// is the one that calls it licenseNo.
for (const [kind, byWorkOrder, path, plate] of [
  ['short', false, '/V5/sOrder/replaceCar', 'carLicenseNo'],
  ['long', false, '/V5/czsOrderInfo/replaceCar', 'licenseNo'],
  ['short', true, '/V5/workOrderV5/finishReplaceCar', 'carLicenseNo'],
  ['long', true, '/V5/workOrderV5/finishReplaceCar', 'carLicenseNo'],
] as const) {
  test(`${kind}-term${byWorkOrder ? ', by work order' : ''}: what is sent and kept`, async ({ app }) => {
    const order = await runningOrder(app.world, kind)
    const { modelId } = await app.world.find('cars', { id: order.carId })
    // The order's original model comes first. An order without one falls back to the model of the
    // car it has now.
    const car = await addFreeCar(app, order.siteId, order.originalModelId ?? modelId)
    const user = await app.world.find('staff', { username: 'demo' })
    const work = byWorkOrder ? await changeUnderWay(app.world, order, car.id) : undefined
    // Recorded before the page opens, so that the check for a single template request covers all
    // three steps.
    const templates = app.calls('/selectBySiteId')
    // A written address begins with a slash, while open is given addresses without one, hence the
    // slice.
    await app.open(
      work
        ? writeAddress(`pages/work/workOrder/form/${kind}Order/change-car`, work).slice(1)
        : `pages/order/${kind}-order/change-car?id=${order.id}`,
    )
    await expect(app.top.getByText('租期：')).toBeVisible()
    // Tapped with nothing filled in, to see that the step holds on to the user and names what is
    // missing.
    await button(app, '下一步 去完善换上车信息').tap()
    await expect(app.top.getByText('请输入换下车里程')).toBeVisible()
    const photo = await addPhoto(app, '换下车照片')
    // Enters a mileage of 1, which is below the mileage at delivery. The request further down must
    // carry the corrected value.
    await leaveOldCar(app, 1)
    await toFees(app)
    await expect(app.top.getByText('请输入换上车里程')).toBeVisible()
    // A work order already names the new car, so the plate is asked for just when the change
    // starts from the order.
    await expect(app.top.getByText('请选择车牌号')).toHaveCount(work ? 0 : 1)
    await takeNewCar(app, work ? undefined : car.licenseNo)
    await row(app, '换车备注').getByRole('textbox').fill('原车空调故障')
    if (kind === 'long') {
      await attachContract(app, '换车合同.pdf')
      await expect(row(app, '合同编号')).toContainText(/\d/)
    }
    await toFees(app)
    await enterAmount(app, '洗车费', 30)
    const sent = app.calls(path)
    // The double click must lead to one request, which the comparison with a one-element array
    // proves.
    await button(app, '完成').dblclick()
    await expect(app.page).not.toHaveURL(/change-car/)

    const [backMileage, backLevel, outMileage, outLevel] = readings[kind]
    const [start, end, length] = periods[kind]
    const text = expect.any(String)
    const contract = { contractFileId: text, contractNo: text }
    expect(templates).toHaveLength(1)
    // Compares whole objects, so an unexpected field fails too. Fields that are undefined count as
    // absent, which lets replaceStaffName apply to work orders alone. The time also depends on the
    // origin: exactly 11:00:00 with a work order, otherwise some moment in the hour from 10:00.
    expect(sent).toEqual([
      {
        id: work?.workId ?? String(order.id),
        orderCarId: order.carUses[0]!.id,
        siteId: order.siteId,
        siteName: text,
        originalModelId: car.modelId,
        originalModelName: text,
        orderSourceName: text,
        [start]: order.startTime,
        [end]: order.endTime,
        [length]: text,
        replaceTime: expect.stringMatching(work ? /^2026-06-17 11:00:00$/ : /^2026-06-17 10:\d\d:\d\d$/),
        replaceStaffId: user.id,
        replaceStaffIdName: user.realname,
        replaceStaffName: work && user.realname,
        carSource: work ? 3 : 1,
        carId: car.id,
        [plate]: car.licenseNo,
        carModelId: car.modelId,
        carModelName: text,
        [backMileage]: deliveredMileage(order),
        [backLevel]: 40,
        returnFileIds: [photo],
        [outMileage]: 800,
        [outLevel]: 95,
        replaceRemark: '原车空调故障',
        orderFee: {
          feeType: 1,
          priceTemplateId: expect.anything(),
          feeDetailList: [
            { feeCategory: 4, type: 0, childrenList: [{ itemName: '洗车费', costType: 10, amount: 30 }] },
          ],
        },
        ...(kind === 'long' && {
          ...contract,
          contractName: '换车合同.pdf',
          contractList: [{ ...contract, contractTypeName: '换车合同', contractFileName: '换车合同.pdf' }],
        }),
      },
    ])
    // Searching by the new car's id as well shows that the order itself has moved to that car.
    const kept = await app.world.find(`${kind}Orders`, { id: order.id, carId: car.id })
    expect(kept.carUses).toMatchObject([
      { endCarOil: 40, returnFileIds: [photo] },
      { carId: car.id, startCarMileage: 800, useStartRemark: '原车空调故障' },
    ])
    // A long order gains one paper of contract type 3, a short one gains none.
    expect(kept.papers.filter(({ contractType }) => contractType === 3)).toHaveLength(kind === 'long' ? 1 : 0)
    if (work) await app.world.find('workOrders', { id: Number(work.workId), status: 4, workSonStatus: 42 })
  })
}

test('a change is completed from the card of its work order, with no paper where contracts are electronic', async ({
  app,
}) => {
  await app.world.set('enterprise', { contractServiceType: [0, 1] })
  const order = await runningOrder(app.world, 'long')
  const { workId } = await changeUnderWay(app.world, order, order.carId!)
  // This time is expected again at the end, as the moment from which the new car is in use.
  const work = await app.world.change('workOrders', Number(workId), { expectEndTime: '2026-06-17 09:00:00' })
  await app.open(`pages/work/workOrder/list?workOrderCode=${work.workCode}`)
  // A colleague has chosen another car since the card was drawn. The form needn't wait for that.
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  await app.world.change('workOrders', work.id, { carId: car.id })
  // The work order's detail is held back, so the first step has to be filled in without it.
  const present = await app.hold('/workOrderV5/detail')
  await act(app, work, '完成换车')
  await expect(app.top.getByText('租期：')).toBeVisible()
  await leaveOldCar(app, deliveredMileage(order))
  await present()
  // No plate is passed. The car comes from the detail released just before, which already names
  // the colleague's choice.
  await takeNewCar(app)
  await toFees(app)
  await expect(app.top.getByText('换车合同')).toBeHidden()
  await button(app, '完成').tap()
  await expect(workCard(app, work)).toContainText('车辆入库')
  const { carUses } = await app.world.find('longOrders', { id: order.id })
  // The second use belongs to the new car and starts at the work order's time, not at the time of
  // the tap.
  expect(carUses[1]).toMatchObject({ carId: car.id, useStartTime: '2026-06-17 09:00:00' })
})

test('whoever is chosen to change the cars stays when it is known who is signed in', async ({ app }) => {
  const order = await runningOrder(app.world, 'short')
  const { realname } = await app.world.find('staff', { username: 'demo' })
  await app.open()
  // Keeps the answer about the signed-in user open until somebody else has been chosen by hand.
  const signedIn = await app.hold('/findUserInfo')
  await app.page.goto(`/#/pages/order/short-order/change-car?id=${order.id}`)
  await row(app, '换车人').locator('.remote-select').tap()
  // Leaves out the signed-in user's name. Choosing that person would hide an overwrite.
  await app.top.getByRole('option').filter({ hasNotText: realname }).first().tap()
  await button(app, '确认').tap()
  await signedIn()
  // Neither the placeholder nor the signed-in user may stand there once the late answer is in.
  await expect(row(app, '换车人')).not.toContainText(new RegExp(`请选择|${realname}`))
})

test('a mileage that is corrected when its step was left already is told', async ({ app }) => {
  const order = await runningOrder(app.world, 'short')
  // With the order's first request failed, the lowest permitted mileage is unknown while 1 is
  // being typed. The correction comes later and has to be announced.
  await app.next('/V5/sOrder/detail', { code: 500, message: '系统繁忙' })
  await app.open(`pages/order/short-order/change-car?id=${order.id}`)
  await leaveOldCar(app, 1)
  await expect(app.toast(`换下车里程不能低于${deliveredMileage(order)}公里，已自动更正`)).toBeVisible()
})

test('an order that comes after its new car doesn’t bring back the model before', async ({ app }) => {
  const order = await runningOrder(app.world, 'short')
  // Needs a model other than the order's own, otherwise the two could not be told apart in the
  // request.
  const model = await app.world.find(
    'models',
    ({ id, tenantModelId }) => tenantModelId && id !== order.originalModelId,
  )
  const car = await addFreeCar(app, order.siteId, model.id)
  await app.next('/V5/sOrder/detail', { code: 500, message: '系统繁忙' })
  await app.open(`pages/order/short-order/change-car?id=${order.id}`)
  // The first request for the order fails, and this holds the next one until the new car has been
  // chosen.
  const detail = await app.hold('/V5/sOrder/detail')
  await leaveOldCar(app, deliveredMileage(order))
  await takeNewCar(app, car.licenseNo)
  await detail()
  await toFees(app)
  const sent = app.call('/V5/sOrder/replaceCar')
  await button(app, '完成').tap()
  // The late order brings its own original model, but the model of the chosen car must win.
  expect(await sent).toMatchObject({ carId: car.id, originalModelId: model.id })
})

test('a toll order is asked about, and the refusals of a channel keep or explain', async ({ app }) => {
  const channel = { orderSource: 2, channelOrderMaintenance: 1, channelType: 4, platformRefuses: true }
  const order = await runningOrder(app.world, 'short', channel)
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  const address = `pages/order/short-order/change-car?id=${order.id}`
  // Used for both rounds, because reloading the page empties the form.
  async function fillIn() {
    await expect(app.top.getByText('后续将不再以渠道平台订单的车辆进行更新')).toBeVisible()
    await leaveOldCar(app, 1)
    await takeNewCar(app, car.licenseNo)
    await toFees(app)
    // The template failed at the second step, and was asked for again.
    await expect(row(app, '洗车费')).toBeVisible()
  }
  await app.next('/V5/tenantCostTemplate/selectBySiteId', { code: 500, message: '模板繁忙' })
  await app.open(address)
  await fillIn()

  const sent = app.calls('/V5/sOrder/replaceCar')
  // Prepared for one answer. The first tap on 完成 therefore brings the question, and the second
  // tap, after cancelling, goes straight on.
  await app.next('/V5/etcOrder/checkExistEtcOrder', { result: { existOrder: true } })
  await button(app, '完成').tap()
  await expect(app.top.getByText('车辆被换下')).toBeVisible()
  await button(app, '取消').tap()
  await button(app, '完成').tap()
  await expect(app.toast('渠道平台操作失败')).toBeVisible()
  await expect(app.page).toHaveURL(/change-car/)
  // The cancelled question sent nothing, so the request that the channel refused is the single
  // one.
  expect(sent).toHaveLength(1)

  // Same order and same refusal, but with a channel type for which the change goes through and the
  // user is told where to look.
  await app.world.change('shortOrders', order.id, { channelType: -3 })
  await app.page.reload()
  await fillIn()
  await button(app, '完成').tap()
  await expect(app.top.getByText(`请前往铁行平台查看${car.licenseNo}`)).toBeVisible()
  await button(app, '我已知晓').tap()
  await expect(app.page).not.toHaveURL(/change-car/)
})
