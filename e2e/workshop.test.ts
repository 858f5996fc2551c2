/*
 * Plays the work of a car workshop in the browser: maintenances, repairs and inspections are
 * created, moved on, edited and closed, and the requests the app sends are compared with what is
 * expected. Each test finds or changes its records through app.world, opens a page, and acts
 * through the helpers in support. Requests are watched with app.call or app.calls, which must be
 * set up before the tap that sends them. app.next decides a coming answer, and app.hold keeps one
 * back until the function it gives is called.
 */
import type { FileChooser } from '@playwright/test'
import type { Repair } from '../demo-server/data/repairs'
import type { carInfoDetail } from '../src/api/car'
import type { workbenchToDoStatistics } from '../src/api/workbench'
import { expect, test, type App } from './support/app'
import { confirmAssetFee } from './support/asset-fees'
import { lastButton, row } from './support/controls'
import { enterAmount } from './support/fees'
import { addPhoto, takePhoto } from './support/hand-over'
import { addFreeCar } from './support/stock'
import { act, card, choose, pickProjects } from './support/workshop'

/** Taps "确认" twice, and gives what was sent until the list was back. */
async function confirm(app: App, path: string) {
  // Watching starts before the tap, and the array goes on filling while the page returns to the
  // list. Callers compare it with an array of one element, so a second request from the second tap
  // fails the test.
  const sent = app.calls(path)
  await lastButton(app, '确认').dblclick()
  await expect(app.page).toHaveURL(/\/list/)
  return sent
}

test('a maintenance is created, started and finished, and the car is due later', async ({ app }) => {
  test.slow()
  const { siteId, modelId } = await app.world.find('cars')
  const { id, licenseNo } = await addFreeCar(app, siteId, modelId)
  // Both mileages come back in the save request below, 20000 as entranceKilometre and 12000 as
  // lastTimeKilometre.
  await app.world.change('cars', id, { totalMileage: 20000, maintainKilometre: 12000 })
  const car = () => app.world.call<typeof carInfoDetail>('/V5/carInfo/detail', { id })
  const shop = await app.world.find('suppliers', { supplierType: 1, status: 1 })

  await app.open('pages/asset/car-maintenance/list')
  await lastButton(app, '新增车辆保养').tap()
  await choose(app, '车牌号', licenseNo, true)
  await pickProjects(app, '保养项目', ['更换机油', '四轮定位'])
  const oil = app.top.getByRole('region', { name: '更换机油' })
  // In floating point 0.1 * 3 gives 0.30000000000000004. The request must say exactly 0.3, both
  // for the line and for the total, so these values show whether the amount is rounded.
  for (const [name, value] of Object.entries({ 单价: '0.1', 数量: '3' })) {
    const field = oil.getByRole('group', { name }).getByRole('textbox')
    await field.fill(value)
    await field.blur()
  }
  // Tapping 四轮定位 a second time takes it off again, while 更换防冻液 is added. The oil line stays with
  // its price, so two lines are sent and not three.
  await pickProjects(app, '保养项目', ['四轮定位', '更换防冻液'])
  await expect(app.top.getByRole('region', { name: '更换防冻液' })).toBeVisible()
  expect(await confirm(app, 'carMaintenance/save')).toMatchObject([
    {
      ...{ status: 0, carId: id, siteId, entranceKilometre: 20000, lastTimeKilometre: 12000 },
      detailList: [{ maintenanceName: '更换机油', materialPrice: 0.3 }, { maintenanceName: '更换防冻液' }],
      maintenanceAmount: 0.3,
    },
  ])

  await act(app, licenseNo, '开始保养')
  await expect(app.top.getByText('保养状态')).toBeVisible()
  // Confirming without a repair shop must leave the form open and mark the row. Only then is a
  // shop chosen and the same button used again.
  await lastButton(app, '确认').tap()
  await expect(row(app, '修理厂')).toContainText('请选择修理厂')
  await choose(app, '修理厂', shop.supplierName)
  expect(await confirm(app, 'carMaintenance/edit')).toMatchObject([{ status: 1 }])
  // The car's own record has to follow the maintenance: operateStatus is 30 once it has started
  // and 20 after it is finished.
  expect(await car()).toMatchObject({ operateStatus: 30 })

  await act(app, licenseNo, '完成保养')
  await expect(app.top.getByText('保养状态')).toBeVisible()
  await addPhoto(app, '上传照片')
  await enterAmount(app, '出厂里程', 20010)
  // The form proposes a next mileage by itself, here 8000 above the 20010 just entered.
  await expect(row(app, '下一次保养里程').getByRole('textbox')).toHaveValue('28010')
  // One kilometre below the 20010 at which the car leaves, so it is refused with a toast. The
  // 25000 entered afterwards is accepted and replaces the proposed 28010.
  await enterAmount(app, '下一次保养里程', 20009)
  await lastButton(app, '确认').tap()
  await expect(app.toast('下一次保养里程需大于出厂里程，请重新输入')).toBeVisible()
  await enterAmount(app, '下一次保养里程', 25000)
  const sent = await confirm(app, 'carMaintenance/edit')
  expect(sent).toMatchObject([{ status: 2 }])

  await expect(card(app, licenseNo).getByRole('button')).toHaveText(['费用信息', '编辑'])
  // The date is not fixed in the test. Whatever the form sent is what the car must hold
  // afterwards.
  const { estimatedTime } = sent[0] as { estimatedTime: string }
  expect(await car()).toMatchObject({
    operateStatus: 20,
    totalMileage: 20010,
    estimatedKilometre: 25000,
    estimatedTime,
  })

  await act(app, licenseNo, '费用信息')
  await confirmAssetFee(app)
  await expect(app.top.locator('.fee-card')).toContainText(/已结算.*更换机油\s*0.3/)
})

test('a car with an open maintenance is refused; one on a long rental brings its order', async ({ app }) => {
  // The maintenance needs an order as well as status 0, because the second half of the test
  // expects that order to be filled in.
  const busy = await app.world.find('maintenances', (row) => row.status === 0 && row.orderId)
  const { licenseNo } = await app.world.find('cars', { id: busy.carId })
  const order = await app.world.find('longOrders', { id: busy.orderId })
  await app.open('pages/asset/car-maintenance/form/index?pageType=create')
  await choose(app, '车牌号', licenseNo, true)
  await app.page.getByRole('alertdialog').filter({ hasText: '已存在待保养' }).getByRole('button').tap()
  await expect(row(app, '车牌号')).not.toContainText(licenseNo)

  // The same car is tried again once its maintenance no longer has status 0, so the refusal
  // depended on that status and not on the car.
  await app.world.change('maintenances', busy.id, { status: 7 })
  await choose(app, '车牌号', licenseNo, true)
  await expect(row(app, '关联订单号')).toContainText(order.orderCode)
  await expect(row(app, '承租人信息')).toContainText(order.memberName!)

  // Whoever is offered as its lessee has had this car.
  const hadIt = (await app.world.read('longOrders')).filter(({ carUses }) =>
    carUses.some(({ carId }) => carId === busy.carId),
  )
  await row(app, '承租人信息').locator('.remote-select').tap()
  // The Set counts a lessee with several orders for this car once, as the list of options must.
  await expect(app.top.getByRole('option')).toHaveCount(new Set(hadIt.map(({ memberId }) => memberId)).size)
})

test('another lessee does not keep the order of the one before, even if theirs can not be looked up', async ({
  app,
}) => {
  const order = await app.world.find('longOrders', { orderStatus: 200 })
  const car = await app.world.find('cars', { id: order.carId })
  const other = await app.world.find('longOrders', (row) => row.memberId && row.memberId !== order.memberId)
  // With the same carUses, the other order has had this car too, which puts its lessee among those
  // offered for it.
  await app.world.change('longOrders', other.id, { carUses: order.carUses })
  await app.open('pages/asset/car-repair/form/index?pageType=create')
  await choose(app, '车牌号', car.licenseNo, true)
  await expect(row(app, '承租人信息')).toContainText(order.memberName!)

  // Set only after the first lessee has appeared, so that the failure meets the lookup for the
  // second lessee and not the one for the car.
  await app.next('/V5/carInfo/findOrder', { code: 500 })
  await choose(app, '承租人信息', `${other.memberName} ${other.memberPhone}`)
  const sent = app.call('repair/create')
  await lastButton(app, '确认').tap()
  expect(await sent).toMatchObject({ memberId: other.memberId })
  // A failed lookup must leave the order out. Keeping the earlier one would tie the new lessee to
  // somebody else's order.
  expect(await sent).not.toHaveProperty('orderId')
})

test('the late orders of a car are not linked to the car that was chosen after it', async ({ app }) => {
  const order = await app.world.find('longOrders', { orderStatus: 200 })
  const rented = await app.world.find('cars', { id: order.carId })
  const free = await addFreeCar(app, rented.siteId, rented.modelId)
  await app.open('pages/asset/car-repair/form/index?pageType=create')
  // Each hold takes one findOrder request, in the order they are made: the first for the rented
  // car, the second for the free one.
  const [ofRented, ofFree] = [await app.hold('/carInfo/findOrder'), await app.hold('/carInfo/findOrder')]
  await choose(app, '车牌号', rented.licenseNo, true)
  await choose(app, '车牌号', free.licenseNo, true)
  // The answers arrive in reverse, the free car's first. A form that simply took the last answer
  // would now link the rented car's order to the free car.
  await ofFree()
  await ofRented()

  const sent = app.call('repair/create')
  await lastButton(app, '确认').tap()
  expect(await sent).toMatchObject({ carId: free.id, status: 0 })
  expect(await sent).not.toHaveProperty('orderId')
})

test('a project that has left the list keeps its line when another is picked', async ({ app }) => {
  const { id, detailList } = await app.world.find('maintenances', { status: 0 })
  // A copy of a real line under a project that the picker does not offer, so picking cannot find
  // it again and has to carry it over as it is.
  const gone = { ...detailList[0]!, maintenanceProjectId: 99, maintenanceName: '旧项目', materialPrice: 80 }
  await app.world.change('maintenances', id, { detailList: [gone] })
  await app.open(`pages/asset/car-maintenance/form/index?pageType=edit&id=${id}`)
  await pickProjects(app, '保养项目', ['四轮定位'])
  await expect(app.top.getByRole('region', { name: '四轮定位' })).toBeVisible()
  const sent = app.call('carMaintenance/edit')
  await lastButton(app, '确认').tap()
  expect(await sent).toMatchObject({ detailList: [{ maintenanceName: '四轮定位' }, gone] })
})

test('a repair sent with the next touch has the projects just picked, and the order of the car just chosen', async ({
  app,
}) => {
  const order = await app.world.find('longOrders', { orderStatus: 200 })
  const rented = await app.world.find('cars', { id: order.carId })
  const free = await addFreeCar(app, rented.siteId, rented.modelId)
  await app.open('pages/asset/car-repair/form/index?pageType=create')
  await choose(app, '车牌号', free.licenseNo, true)
  const sent = app.calls('repair/create')
  // The first attempt fails on purpose. The form stays open, and the second half can send again
  // from it.
  await app.next('/V5/repair/create', { code: 500, message: '系统繁忙' })
  await row(app, '维修项目').tap()
  await app.top.getByRole('checkbox', { name: '更换轮胎' }).tap()
  await app.atRest()
  // Both clicks are made inside the page, because the steps of a test would leave time between
  // them. The second one must come as soon as the form is back on top.
  await app.page.evaluate(async () => {
    const confirm = () =>
      document.querySelector<HTMLElement>('.page:not(.covered, .leaving) .ve-bottom-box button')
    const ofPicker = confirm()!
    ofPicker.click()
    // Until the picker has gone, the selector finds its button or none. Looking again at each
    // frame lets the click fall on the first frame in which the form's own button is found.
    while (!confirm() || confirm() === ofPicker) await new Promise(requestAnimationFrame)
    confirm()!.click()
  })
  await expect(app.toast('系统繁忙')).toBeVisible()

  await row(app, '品牌').getByRole('textbox').fill('远行')
  const found = await app.hold('/carInfo/findOrder')
  await choose(app, '车牌号', rented.licenseNo, true)
  // The order of the rented car is still held back when the form is confirmed. The request may go
  // out only after the answer, since it must contain orderId.
  await app.tapAtOnce(lastButton(app, '确认'))
  await found()
  const tyre = { repairItem: '更换轮胎' }
  await expect
    .poll(() => sent)
    .toMatchObject([{ detailList: [tyre] }, { detailList: [{ ...tyre, maker: '远行' }], orderId: order.id }])
})

test('what is added while a finished maintenance still loads does not replace its photos', async ({
  app,
}) => {
  const { id, fileIdList } = await app.world.find('maintenances', { status: 2 })
  const early = (chooser: FileChooser) => chooser.setFiles('public/static/images/id_card1.png')
  const detail = await app.hold('/V5/carMaintenance/detail')
  await app.open(`pages/asset/car-maintenance/form/index?pageType=finish&id=${id}`)
  const add = row(app, '上传照片').getByRole('button', { name: '添加照片' })
  await add.scrollIntoViewIfNeeded()
  // If the tap during loading did open a file chooser, this would put a picture in, and the list
  // of photos at the end would show it.
  app.page.on('filechooser', early)
  await app.tapAtOnce(add)
  await row(app, '备注').getByRole('textbox').pressSequentially('early')
  // What is typed before the detail has arrived must not be taken, or the loaded record and the
  // input would mix.
  await expect(row(app, '备注').getByRole('textbox')).toHaveValue('')
  await detail()
  // Removed before takePhoto, so that the early picture cannot answer the chooser meant for the
  // real one.
  app.page.off('filechooser', early)

  const added = await takePhoto(app, add)
  const sent = app.calls('carMaintenance/edit')
  await lastButton(app, '确认').tap()
  // The photos already stored come first and the new one after them; with the early picture the
  // list would be one longer.
  await expect.poll(() => sent).toMatchObject([{ id, fileIdList: [...fileIdList!, added] }])
})

test('failed loads overwrite nothing, and a maintenance can end without a next mileage', async ({ app }) => {
  const { id, detailList } = await app.world.find('maintenances', { status: 1 })
  await app.next('/V5/carMaintenance/detail', { code: 500, message: '系统繁忙' })
  await app.next('/fmxLogin/findUserInfo', { code: 500, message: '系统繁忙' })
  await app.open(`pages/asset/car-maintenance/form/index?pageType=end&id=${id}`)
  await expect(app.toast('系统繁忙')).toBeVisible()
  const sent = app.calls('carMaintenance/edit')
  // After the failed load this tap sends no edit, as the single request expected at the end
  // proves. The form's content shows after it.
  await lastButton(app, '确认').tap()
  await expect(app.top.getByText('保养状态')).toBeVisible()

  // Now the list of projects fails while the record is there. The detailList sent at the end must
  // still be the stored one, not an empty one.
  await app.next('/V5/maintenanceParam/getAllList', { code: 500, message: '项目繁忙' })
  await row(app, '保养项目').tap()
  await expect(app.toast('项目繁忙')).toBeVisible()
  await lastButton(app, '确认').tap()

  await enterAmount(app, '出厂里程', 300)
  // An emptied next mileage is allowed and is sent as an empty string, not as zero or as the
  // proposed value.
  await row(app, '下一次保养里程').getByRole('textbox').fill('')
  await row(app, '下一次保养里程').getByRole('textbox').blur()
  await addPhoto(app, '上传照片')
  await lastButton(app, '确认').tap()
  await expect.poll(() => sent).toMatchObject([{ id, status: 2, estimatedKilometre: '', detailList }])
})

test('a waiting repair is closed once, and the home page counts one less', async ({ app }) => {
  const { id, siteId, carId } = await app.world.find('repairs', { status: 0 })
  const { licenseNo } = await app.world.find('cars', { id: carId })
  // Asks the server anew at each call, so the counts before and after the closing can be compared.
  const waiting = async () =>
    (await app.world.call<typeof workbenchToDoStatistics>('/V5/workbench/toDoStatistics', { siteId }))
      .operate!.repairWait!
  const before = await waiting()
  const asked = app.call('repair/pageList')
  await app.open(`pages/asset/car-repair/list?status=待维修&siteId=${siteId}&siteName=门店`)
  // The words in the address become numbers in the request: 待维修 turns into statusList [0].
  expect(await asked).toMatchObject({ statusList: [0], siteIdList: [siteId] })

  const sent = app.calls('repair/close')
  await act(app, licenseNo, '关闭')
  await app.page.getByRole('alertdialog').getByRole('button', { name: '确认' }).dblclick()
  await expect(card(app, licenseNo)).toBeHidden()
  expect(sent).toEqual([{ id }])
  expect(await waiting()).toBe(before - 1)
})

test('a slow answer for one repair neither holds up the next nor closes its question', async ({ app }) => {
  // The Map keeps one repair for each car, so the three taken from it belong to different cars and
  // can be told apart by licence number.
  const cars = new Map((await app.world.read('repairs')).map((repair) => [repair.carId, repair]))
  const repairs = [...cars.values()].slice(0, 3)
  for (const { id } of repairs) await app.world.change('repairs', id, { status: 0 })
  const sent = app.calls('repair/close')
  await app.open('pages/asset/car-repair/list?status=待维修')
  const dialog = app.page.getByRole('alertdialog')
  const ask = async ({ carId }: Repair) =>
    act(app, (await app.world.find('cars', { id: carId })).licenseNo, '关闭')

  const release = await app.hold('repair/close')
  await ask(repairs[0]!)
  await dialog.getByRole('button', { name: '确认' }).tap()
  // Cancelling puts the question away while the first request is still held. The second repair is
  // then closed in full before the first has its answer.
  await dialog.getByRole('button', { name: '取消' }).tap()
  await ask(repairs[1]!)
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toBeHidden()
  expect(sent).toHaveLength(2)
  await ask(repairs[2]!)
  // The late answer belongs to the first repair, but the question now open is about the third and
  // has to stay.
  await release()
  await expect(dialog).toBeVisible()
})

test('an inspection is finished with fees and papers, and keeps its order when edited', async ({ app }) => {
  test.slow()
  const { id, carId, orderId } = await app.world.find(
    'inspections',
    (row) => row.inspectionStatus === 0 && row.orderId,
  )
  const { licenseNo } = await app.world.find('cars', { id: carId })
  await app.open('pages/asset/car-inspect/list')
  await act(app, licenseNo, '开始年检')
  await expect(app.top.getByText('年检状态')).toBeVisible()
  expect(await confirm(app, 'inspection/start')).toMatchObject([{ id }])

  await act(app, licenseNo, '年检完成')
  await expect(app.top.getByText('年检状态')).toBeVisible()
  // 0.1 + 0.2 is 0.30000000000000004 in floating point, yet the sum sent must be exactly 0.3.
  for (const [name, amount] of Object.entries({ 检测费: 0.1, 代办费: 0.2 })) {
    await lastButton(app, '添加费用').tap()
    await row(app, '费用名称').getByRole('textbox').fill(name)
    await enterAmount(app, '金额', amount)
  }
  await lastButton(app, '确认').tap()
  await expect(row(app, '上传年检单')).toContainText('请上传年检单')
  await addPhoto(app, '上传年检单')
  expect(await confirm(app, 'inspection/end')).toMatchObject([{ inspectionAmount: 0.3 }])

  await act(app, licenseNo, '费用信息')
  await expect(app.top.locator('.fee-card')).toContainText('检测费')
  await app.back()
  // The lookup now offers order 1, which is not the inspection's own. Saving must still send the
  // stored orderId, so the edit form may not replace it.
  await app.next('/V5/carInfo/findOrder', { result: [{ orderId: 1, orderNo: 'CZ1', orderType: 3 }] })
  await act(app, licenseNo, '编辑')
  await expect(app.top.getByText('年检状态')).toBeVisible()
  await expect(lastButton(app, '添加费用')).toBeHidden()
  expect(await confirm(app, 'inspection/save')).toMatchObject([{ id, businessOrderId: orderId }])
})
