/*
 * Takes work orders through their lives in the list and its forms: assigning, accepting, refusing,
 * passing on, starting, storing the car and closing. A test puts a record into the needed state in
 * the world, opens the list as dispatcher or driver, and acts on the record's card. Forms are sent
 * through `confirm`, whose record of requests is compared with the exact body expected. Tests with
 * a held or dropped answer check that one work order's slow or failed request harms neither the
 * user's input nor another card.
 */
import { colleaguesPhone, expect, test, type App } from './support/app'
import { agree, lastButton, row } from './support/controls'
import { enterAmount } from './support/fees'
import { enterReadings } from './support/hand-over'
import { addFreeCar, chooseCar } from './support/stock'
import { act, driversWork, workCard } from './support/work-orders'

const list = 'pages/work/workOrder/list'
const service = '/V5/workOrderV5'

/**
 * The name matches in part and may fit several tabs, of which the last is taken.
 */
const tab = (app: App, name: string) => app.top.getByRole('tab', { name }).last()

/** Picks a row of the chooser behind a form's field. */
async function choose(app: App, label: string, option: string) {
  // Waits for the chooser's address before tapping, so that the option is not sought on the form.
  // The check at the end waits until the form is back with the choice in its field.
  await row(app, label).locator('.remote-select').tap()
  await expect(app.page).toHaveURL(/utils\/selector/)
  await app.top.getByText(option).tap()
  await lastButton(app, '确认').tap()
  await expect(row(app, label)).toContainText(option)
}

/** Taps "确认" twice, and gives what was sent until the page had gone. */
async function confirm(app: App, call: string) {
  const sent = app.calls(`${service}/${call}`)
  // The double tap is itself a test: callers compare the result with an array of one entry, so a
  // form that sent twice would fail.
  await lastButton(app, '确认').dblclick()
  await expect(app.page).toHaveURL(/workOrder\/list/)
  return sent
}

test('a collection is assigned, accepted, started, completed and stored, and the order is returned', async ({
  app,
}) => {
  // Triples the time limit, as the test runs through many pages and two users.
  test.slow()
  const { world } = app
  const driver = await world.find('staff', { username: 'driver' })
  const tolls = await world.read('etcOrders')
  // The order must be in use at the driver's own store and have no entry among `etcOrders`.
  const order = await world.find(
    'shortOrders',
    ({ id, orderStatus, orderSource, siteId }) =>
      orderStatus === 200 &&
      orderSource === 1 &&
      siteId === driver.siteId &&
      !tolls.some(({ orderId }) => orderId === id),
  )
  const { id } = await world.find(
    'workOrders',
    (work) => work.refId === order.id && work.workType === 2 && work.status < 5,
  )
  // Sets the work order back to unassigned whatever state it was found in, so that the test can
  // begin with the dispatcher.
  const work = await world.change('workOrders', id, {
    status: 1,
    workSonStatus: undefined,
    workOperatorId: undefined,
  })

  await app.open(list, 'dispatcher')
  await tab(app, '还车工单').tap()
  await act(app, work, '指派负责人')
  // Confirming without a person must show the message and stay on the form.
  await lastButton(app, '确认').tap()
  await expect(app.top.getByText('请选择负责人')).toBeVisible()
  await choose(app, '指派负责人', driver.realname)
  expect(await confirm(app, 'assignDutyPeople')).toEqual([
    { id, staffId: driver.id, realname: driver.realname },
  ])
  // Once assigned, the card leaves the dispatcher's current view.
  await expect(workCard(app, work)).toBeHidden()

  // The driver works in an app of their own on the same world. It is opened after the assignment,
  // since the list has to find the work order as theirs.
  const phone = await colleaguesPhone(app, 'driver', `${list}?workOrderCode=${work.workCode}`)
  const card = workCard(phone, work)
  await expect(tab(phone, '待指派')).toBeHidden()
  await act(phone, work, '接受')
  await agree(phone)
  await expect(card).toContainText('待开始')
  await act(phone, work, '去处理')
  await agree(phone)
  await expect(card).toContainText('进行中')

  await act(phone, work, '完成取车')
  // The last entry of `carUses` is the car now with the customer, which matters if it was changed;
  // the return is entered 30 above its starting mileage.
  const mileage = order.carUses[order.carUses.length - 1]!.startCarMileage! + 30
  await enterReadings(phone, '还车', mileage)
  await lastButton(phone, '完成还车').tap()
  await expect(card).toContainText('已还车')

  await act(phone, work, '车辆入库')
  // Neither value is sent as typed. The mileage is rounded to a whole number: with a return at
  // 1030, 1034.6 is sent as 1035. The level 0 is raised to 1.
  await enterAmount(phone, '入库里程', mileage + 4.6)
  await enterAmount(phone, '入库油(电)量', 0)
  expect(await confirm(phone, 'carInStorage')).toEqual([
    { id, workType: 2, warehousingCarMileage: mileage + 5, warehousingCarOil: 1 },
  ])
  await expect(card).toContainText('已完成')
  // Completing the collection must also have returned the order itself, in the driver's name.
  expect(await world.find('shortOrders', { id: order.id })).toMatchObject({
    orderStatus: 300,
    returnStaffId: driver.id,
  })

  // Nothing is typed this time: the form has to bring back the stored mileage, so confirming at
  // once sends the same number.
  await act(phone, work, '修改入库信息')
  expect(await confirm(phone, 'updateCarInStorage')).toMatchObject([{ warehousingCarMileage: mileage + 5 }])
})

test('a refusal needs its reason, keeps it when the connection breaks, and shows on the card', async ({
  app,
}) => {
  const work = await driversWork(app.world, 1, { status: 2 })
  const reason = '当天要去机场送另一辆车，赶不回来'
  await app.open(`${list}?workOrderCode=${work.workCode}`, 'driver')
  await act(app, work, '拒绝')
  // An empty reason is stopped by the form with a message.
  await lastButton(app, '确认').tap()
  await expect(app.top.getByText('请填写拒绝原因')).toBeVisible()
  await app.top.locator('textarea').fill(reason)
  // Drops the connection for the next refusal only. The following tap sends again without
  // retyping, so it succeeds only if the dialog kept the text.
  await app.next(`${service}/refuseWork`, { drop: true })
  await lastButton(app, '确认').tap()
  await expect(app.toast('网络错误')).toBeVisible()
  await lastButton(app, '确认').tap()
  await expect(workCard(app, work)).toContainText('已拒绝')
  await workCard(app, work).getByText('查看更多').tap()
  await expect(app.page.getByRole('alertdialog')).toContainText(reason)
})

test('a slow answer to the refusal of one work order does not hold up the next', async ({ app }) => {
  const works = [
    await driversWork(app.world, 1, { status: 2 }),
    await driversWork(app.world, 2, { status: 2 }),
  ] as const
  const sent = app.calls(`${service}/refuseWork`)
  await app.open(list, 'driver')
  // Holds the first refusal; the second gets its answer, as its dialog closes before `release` is
  // called.
  const release = await app.hold(`${service}/refuseWork`)
  for (const work of works) {
    await act(app, work, '拒绝')
    await app.top.locator('textarea').fill('车辆故障')
    await lastButton(app, '确认').tap()
    // The first dialog is still waiting for its answer and has to be cancelled by hand before the
    // next card can be used. The second must close by itself.
    if (work === works[0]) await lastButton(app, '取消').tap()
  }
  await expect(app.top.getByRole('dialog')).toBeHidden()
  // Cancelling does not take back the first refusal: both requests were sent, in the order of the
  // cards.
  expect(sent).toMatchObject(works.map(({ id }) => ({ id })))
  await release()
})

test('each of two work orders that are accepted one upon the other shows it, also when the first answer is the last', async ({
  app,
}) => {
  // The codes share the beginning ZZ, so one search shows both cards at once.
  const first = await driversWork(app.world, 1, { status: 2, workCode: 'ZZ1' })
  const second = await driversWork(app.world, 2, { status: 2, workCode: 'ZZ2' })
  await app.open(`${list}?workOrderCode=ZZ`, 'driver')
  // The first acceptance stays unanswered while the second is made and shown. Its late answer must
  // then update its own card.
  const answer = await app.hold(`${service}/acceptWork`)
  for (const work of [first, second]) {
    await act(app, work, '接受')
    await agree(app)
  }
  await expect(workCard(app, second)).toContainText('待开始')
  await answer()
  await expect(workCard(app, first)).toContainText('待开始')
})

test('after a review the card is its own work order again, without what the server no longer says', async ({
  app,
}) => {
  const { world } = app
  const colleague = await world.find('staff', { username: 'dispatcher' })
  // The proposed colleague is already on the record, which is why the review below sends a person
  // without one being chosen.
  const work = await driversWork(world, 1, { status: 3, workSonStatus: 31, referenceUserId: colleague.id })
  // The search for its number finds this one first.
  const other = await driversWork(world, 2, {
    workCode: `${work.workCode}0`,
    expectEndTime: '2020-01-01 09:00:00',
  })
  await app.open(`${list}?workOrderCode=${work.workCode}`, 'dispatcher')
  // Both codes fit the search, as W1 would find W1 and W10, and the earlier end time puts the
  // other card first. The one under review is therefore the last.
  const card = app.top.locator('.work-order-card').last()
  await card.getByRole('button', { name: '审核改派' }).tap()
  expect(await confirm(app, 'examineReassignment')).toEqual([
    { id: work.id, examineStatus: 1, staffId: colleague.id, realname: colleague.realname },
  ])
  await expect(card.getByRole('button', { name: '去处理' })).toBeVisible()
  // Refreshing the card by its number finds two work orders; it must take its own. The reason for
  // passing on must be gone from it as well.
  await expect(card).not.toContainText(other.workCode)
  await expect(card).not.toContainText('改派原因')
})

test('a request to pass work on may name nobody; refusing it sends no person', async ({ app }) => {
  const dispatcher = await app.world.find('staff', { username: 'dispatcher' })
  const work = await driversWork(app.world, 2, { status: 3, workOperatorId: dispatcher.id })
  await app.open(`${list}?workOrderCode=${work.workCode}`, 'dispatcher')
  await act(app, work, '申请改派')
  // The ampersand would cut the text short if it were put into an address unescaped; it has to
  // reach the request whole and show again in the review.
  await app.top.locator('textarea').fill('时间冲突 & 请假')
  expect(await confirm(app, 'applyForReassignment')).toEqual([
    { id: work.id, reassignmentReason: '时间冲突 & 请假' },
  ])
  await expect(workCard(app, work)).toContainText('待审核改派')

  await act(app, work, '审核改派')
  // Agreeing needs a person, so this confirmation is refused. One is then chosen before switching
  // to 拒绝, to prove that the choice is left out of the refusal.
  await lastButton(app, '确认').tap()
  await expect(app.top.getByText('请选择还车人')).toBeVisible()
  await expect(app.top.getByText('时间冲突 & 请假')).toBeVisible()
  await choose(app, '改派的还车人', dispatcher.realname)
  await app.top.getByText('拒绝', { exact: true }).tap()
  await app.top.locator('textarea').fill('没有人手')
  expect(await confirm(app, 'examineReassignment')).toEqual([
    { id: work.id, examineStatus: 0, refuseReassignmentReason: '没有人手' },
  ])
})

test('a change is created without a car, and needs one to be started', async ({ app }) => {
  test.slow()
  const { world } = app
  const dispatcher = await world.find('staff', { username: 'dispatcher' })
  const changes = (await world.read('workOrders')).filter(({ workType }) => workType === 3)
  // Orders that already have a change are passed over, so that the later search by `refId` and
  // `workType` can only find the one created here.
  const order = await world.find(
    'longOrders',
    ({ id, orderStatus, siteId }) =>
      orderStatus === 200 && siteId === dispatcher.siteId && !changes.some(({ refId }) => refId === id),
  )
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  await app.open(list, 'dispatcher')
  await lastButton(app, '创建换车单').tap()
  // A car cannot be chosen before there is an order; the tap gives a toast instead of opening the
  // chooser.
  await row(app, '车牌号').getByText('请选择').tap()
  await expect(app.toast('请填写必填项')).toBeVisible()
  await app.top.getByText('长租订单').tap()
  await choose(app, '选择订单号', order.orderCode)
  await choose(app, '换车人', dispatcher.realname)
  // The body is compared as a whole, so a car's id in it would fail. The store and the return time
  // come from the chosen order, not from input.
  expect(await confirm(app, 'createReplaceCarWork')).toEqual([
    {
      refType: 2,
      refId: order.id,
      refCode: order.orderCode,
      siteId: order.siteId,
      returnCarTime: order.endTime,
      workOperatorId: dispatcher.id,
      realname: dispatcher.realname,
      expectEndTime: expect.any(String),
      carSource: 1,
    },
  ])
  await expect(tab(app, '换车工单')).toHaveAttribute('aria-selected', 'true')

  const work = await world.find('workOrders', { refId: order.id, workType: 3 })
  await act(app, work, '接受')
  await agree(app)
  // Acceptance moves the card out of the tab it stood in, so it is looked for under 待开始 next.
  await expect(workCard(app, work)).toBeHidden()
  await tab(app, '待开始').tap()
  await act(app, work, '去处理')
  // Here the missing car does stop the form, unlike at creation.
  await lastButton(app, '确认').tap()
  await expect(app.top.getByText('请选择车牌')).toBeVisible()
  await row(app, '车牌号').getByText('请选择', { exact: true }).tap()
  await chooseCar(app, car.licenseNo)
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  expect(await confirm(app, 'goHandle')).toMatchObject([
    {
      id: work.id,
      workType: 3,
      carSource: 1,
      carId: car.id,
      carLicenseNo: car.licenseNo,
      modelId: car.modelId,
    },
  ])
})

test('a delivery gets its car, is started, and is closed by its driver when the order is cancelled', async ({
  app,
}) => {
  test.slow()
  const { world } = app
  const driver = await world.find('staff', { username: 'driver' })
  const order = await world.find('shortOrders', { orderStatus: 10, orderSource: 1, siteId: driver.siteId })
  const { id } = await world.find('workOrders', { refId: order.id, status: 1 })
  // The work order starts out accepted by the driver, and the order names the same person for the
  // delivery.
  const work = await world.change('workOrders', id, { status: 3, workOperatorId: driver.id })
  await world.change('shortOrders', order.id, { giveStaffId: driver.id })
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  await app.open(`${list}?workOrderCode=${work.workCode}`, 'driver')
  // The car is assigned from the card first; the start below then sends its id without another
  // choice.
  await act(app, work, '排车')
  await chooseCar(app, car.licenseNo)
  await expect(workCard(app, work)).toContainText(car.licenseNo)

  await act(app, work, '去处理')
  // The order is cancelled while the form for starting is already open. The start still goes
  // through, and the card then lets the driver close the work order.
  await world.change('shortOrders', order.id, { orderStatus: -100 })
  expect(await confirm(app, 'goHandle')).toEqual([{ id, workType: 1, carId: car.id }])
  await expect(workCard(app, work)).toContainText('进行中')
  await act(app, work, '关闭工单')
  await lastButton(app, '确认').tap()
  await expect(workCard(app, work)).toContainText('已关闭')
})

test("a car from another store needs one of that store's drivers, until it is given up", async ({ app }) => {
  test.slow()
  const { world } = app
  const driver = await world.find('staff', { username: 'driver' })
  const order = await world.find('shortOrders', { orderStatus: 200, orderSource: 1, siteId: driver.siteId })
  // The chooser opens on the first other store.
  const car = await addFreeCar(app, 1, 1)
  await app.open(`pages/work/workOrder/form/createChangeCarWorkOrder?type=order&refType=1&refId=${order.id}`)
  await expect(app.top.getByText('交车车牌号')).toBeVisible()
  // Chosen while the car is still to come from the order's own store. Taking one from another
  // store must empty this field again.
  await choose(app, '换车人', driver.realname)
  await app.top.getByText('跨门店调车').tap()
  await row(app, '车牌号').getByText('请选择').tap()
  await chooseCar(app, car.licenseNo)
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  await expect(row(app, '换车人')).toContainText('请选择')

  // Back with the store's own cars, the same driver can be chosen once more.
  await app.top.getByText('门店车辆').tap()
  await choose(app, '换车人', driver.realname)
})
