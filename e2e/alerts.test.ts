/*
 * Follows the alerts of the operations pages from the count on a card, through the list behind it,
 * to the form or dialog that deals with them. Expected numbers are read from the world and
 * compared with what the page shows before and after an action. Where double taps, failures or
 * request contents matter, the tests record the requests first and hold back or replace an answer
 * before acting.
 */
import type { workbenchToDoStatistics } from '../src/api/workbench'
import { expect, test, type App } from './support/app'
import { confirmAssetFee } from './support/asset-fees'
import { lastButton, row } from './support/controls'
import { enterAmount } from './support/fees'
import { addPhoto } from './support/hand-over'
import { runningOrder } from './support/renewal'
import { act, card, choose, pickProjects } from './support/workshop'

const count = (app: App, name: string) => app.top.locator('.count', { hasText: name })
const cards = (app: App) => app.top.locator('.record-card')
/**
 * Asks for the statistics through the world instead of reading the page, which gives the tests a
 * figure to compare the page with.
 */
const counted = async (app: App) =>
  (await app.world.call<typeof workbenchToDoStatistics>('/V5/workbench/toDoStatistics', {})).operate!

test('from "即将保养" a maintenance is created, finished and paid, and the home page counts one less', async ({
  app,
}) => {
  // Triples the test's timeout, because it passes through several forms in one go.
  test.slow()
  const { carId: id, orderCode } = await runningOrder(app.world, 'long')
  // The difference, 19900 - 12000 = 7900, is the number of kilometres expected on the card below.
  const mileages = { totalMileage: 19900, maintainKilometre: 12000 }
  const { licenseNo } = await app.world.change('cars', id!, mileages)
  const shop = await app.world.find('suppliers', { supplierType: 1, status: 1 })
  // Has to be read after the mileages are changed, so that this car is already in the count. If it
  // is 5 here, the list and the home page must both come down to 4.
  const before = (await counted(app)).maintenanceWait!
  const number = () => count(app, '即将保养').locator('.number')

  await app.open()
  await expect(number()).toHaveText(String(before))
  await number().tap()
  await expect(card(app, licenseNo)).toContainText('7900 公里')
  await act(app, licenseNo, '新增保养')
  await expect(row(app, '车牌号')).toContainText(licenseNo)
  await expect(row(app, '关联订单号')).toContainText(orderCode)
  await pickProjects(app, '保养项目', ['更换机油'])
  for (const [name, amount] of [
    ['单价', 280],
    ['数量', 1],
  ] as const)
    await enterAmount(app, name, amount)
  await lastButton(app, '确认').tap()
  await expect(app.page).toHaveURL(/upmaintenance/)
  await expect(cards(app)).toHaveCount(before - 1)

  await app.open('pages/asset/car-maintenance/list')
  await act(app, licenseNo, '开始保养')
  await expect(app.top.getByText('保养状态')).toBeVisible()
  await choose(app, '修理厂', shop.supplierName)
  await lastButton(app, '确认').tap()
  await act(app, licenseNo, '完成保养')
  await expect(app.top.getByText('保养状态')).toBeVisible()
  await addPhoto(app, '上传照片')
  await enterAmount(app, '出厂里程', 19910)
  await lastButton(app, '确认').tap()
  await act(app, licenseNo, '费用信息')
  await confirmAssetFee(app)
  expect((await app.world.find('assetFees', { feeCategory: 1, carId: id })).payment).toBeTruthy()

  await app.open('pages/index/index')
  await expect(number()).toHaveText(String(before - 1))
})

test('each card of a store leads to as many alerts as it counts', async ({ app }) => {
  test.slow()
  const names =
    '车辆油电量异常 车辆里程异常 即将保养 即将年检 交强险即将到期 商业险即将到期 GPS异常 车辆异动 车辆多天未动 车辆待巡检 驶出禁出围栏 驶入禁入围栏'
  // Choosing the store by an open alert makes sure that it has at least one alert to count.
  const { siteId } = await app.world.find('alerts', { kind: 'electricFenceOut', status: 0 })
  await app.open(`pages/index/operates?siteId=${siteId}&siteName=x`)
  // The numbers are read once, without retrying, so the grid must be known before the loop begins.
  await expect(app.top.locator('.count-grid.known')).toBeVisible()
  for (const name of names.split(' ')) {
    const number = Number(await count(app, name).locator('.number').textContent())
    await count(app, name).tap()
    await expect(app.top.getByRole('heading', { name })).toBeVisible()
    // Waits for the end of the list, worded either 没有数据 or 没有更多数据. Without this, an expected count
    // of 0 would pass before any card had arrived.
    await expect(app.top.getByText(/没有(更多)?数据/)).toBeAttached()
    await expect(cards(app), name).toHaveCount(number)
    await app.back()
    // The next pass reads its number from the top page, so the return has to be complete first.
    await expect(app.page).toHaveURL(/index\/operates/)
  }
})

test('the button of a car that is due opens its form with that car', async ({ app }) => {
  // Each entry holds a list page, the button on its cards and the address that the button must
  // lead to. The patterns end in $, so an additional parameter would fail the test.
  for (const [list, name, form] of [
    ['upyearannually', '新增年检', /car-inspect\/components\/add\?origin=operate&carId=\d+$/],
    ['jqinsure', '续保', /form\/continuous\?id=\d+$/],
    ['businessinsure', '新增保险', /form\/index\?pageType=add&insure=1&carId=\d+&pagefrom=home$/],
  ] as const) {
    await app.open(`pages/operate/${list}`)
    const title = await card(app, '车牌号').locator('.header').innerText()
    // Strips the label, so that a header such as 车牌号：浙A12345 leaves 浙A12345 to search for.
    const plate = title.trim().replace('车牌号：', '')
    await act(app, plate, name)
    await expect(app.page).toHaveURL(form)
    await expect(app.top.locator('.ve-form').first()).toBeVisible()
    await expect(app.top).toContainText(plate)
  }
})

test('an alert is handled with a reason, from its card or from its detail', async ({ app }) => {
  const pending = (await counted(app)).carOilError!
  const sent = app.calls('car/oilErrorHandler')
  const dialog = app.page.getByRole('dialog')
  const handle = async (reason: string) => {
    await dialog.getByRole('textbox').fill(reason)
    // The double click tries to send the same reason twice. The recorded requests show later that
    // each reason went out once.
    await dialog.getByRole('button', { name: '确认' }).dblclick()
  }
  await app.open('pages/operate/caroilmileage')
  await act(app, '车牌号', '处理')
  // An empty reason must be stopped in the dialog. A request for it would appear as an extra entry
  // in sent.
  await handle('')
  await expect(dialog).toContainText('请输入处理原因')
  await app.next('/V5/warning/car/oilErrorHandler', { code: 500, message: '系统繁忙' })
  // Holding the answer keeps the request open during both clicks. Calling refuse then lets the
  // prepared error through.
  const refuse = await app.hold('car/oilErrorHandler')
  await handle('洗车')
  await refuse()
  await expect(app.toast('系统繁忙')).toBeVisible()
  // After the failure the dialog is still open with its box emptied, ready for another reason.
  await expect(dialog.getByRole('textbox')).toHaveValue('')
  await handle('调车用油')
  await expect(cards(app)).toHaveCount(pending - 1)
  await expect(app.top.getByRole('tab').first()).toContainText(String(pending - 1))
  // The arrays must have equal length, so this also proves that neither the empty reason nor the
  // second clicks sent anything.
  expect(sent).toMatchObject([{ remark: '洗车' }, { remark: '调车用油' }])

  await cards(app).first().locator('.header').tap()
  await expect(app.top.getByRole('heading', { name: '待处理详情' })).toBeVisible()
  await lastButton(app, '处理').tap()
  await dialog.getByRole('textbox').fill('已核实')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(app.page).toHaveURL(/caroilmileage$/)
  // One alert was handled from its card and one from its detail: a count of 6 is now 4.
  expect((await counted(app)).carOilError).toBe(pending - 2)

  await app.top.getByRole('tab', { name: '已处理' }).tap()
  // The id in the second request, the one that succeeded, finds the handled alert again under the
  // other tab.
  await card(app, String((sent[1] as { id: number }).id)).tap()
  await expect(app.top.getByRole('heading', { name: '已处理详情' })).toBeVisible()
  await expect(app.top.getByText('调车用油')).toBeVisible()
  await expect(lastButton(app, '处理')).toBeHidden()
})

test('another store takes the plate out of the filter, and the handled tab stays', async ({ app }) => {
  const { carId, siteId } = await app.world.find('alerts', { kind: 'carUnmove', status: 1 })
  const { licenseNo } = await app.world.find('cars', { id: carId })
  // The store must differ from the alert's own, or choosing it would change nothing in the filter.
  const other = await app.world.find('stores', (store) => store.id !== siteId && store.siteStatus === 10)
  await app.open(`pages/operate/cardaysnomove?siteId=${siteId}&siteName=本店`)
  await app.top.getByRole('tab', { name: '已处理' }).tap()
  await app.top.getByText('筛选').tap()
  await expect(row(app, '门店')).toContainText('本店')
  await choose(app, '车牌号', licenseNo)
  await choose(app, '门店', other.siteName)
  await expect(row(app, '车牌号')).not.toContainText(licenseNo)
  // Recording starts after the page has loaded its first lists, so what is collected comes from
  // confirming the filter.
  const asked = app.calls('carVehicle/unmoveList')
  await lastButton(app, '确认筛选').tap()
  const query = { siteId: other.id, pageNumber: 1, pageSize: 30 }
  // Polls because the requests follow the tap with a delay. The exact comparison leaves no room
  // for a plate, and the order shows that the handled list, status 1, is asked for first.
  await expect
    .poll(() => asked)
    .toEqual([
      { ...query, handlerStatus: 1 },
      { ...query, handlerStatus: 0 },
    ])
})

test('a box takes a command once, says when it fails, and leads to its car', async ({ app }) => {
  const box = (tboxEquipmentStatus: number) => app.world.find('cars', { tboxEquipmentStatus })
  const [online, offline, inactive] = [await box(1), await box(2), await box(3)]
  const find = async ({ licenseNo }: { licenseNo: string }) => {
    await app.top.getByRole('textbox').fill(licenseNo)
    await lastButton(app, '搜索').tap()
    // An array demands exactly as many cards as entries, so this waits until the search has left a
    // single card. The pattern allows other text around the plate.
    await expect(cards(app)).toHaveText([new RegExp(licenseNo)])
  }
  const sent = app.calls('commandTbox')
  await app.open('pages/asset/car-boxuse/list')
  await find(inactive)
  await expect(cards(app).getByRole('button')).toHaveCount(0)
  await find(offline)
  await lastButton(app, '鸣笛寻车').tap()
  await expect(app.toast('设备离线')).toBeVisible()
  await find(online)
  // The answer is held so that the second click falls while the first command is still under way.
  const answer = await app.hold('commandTbox')
  await lastButton(app, '开门并供电').dblclick()
  await answer()
  await expect(app.toast('操作成功')).toBeVisible()
  // One command for each car: the double click added none, and the inactive box offered no button
  // to send one.
  expect(sent).toEqual([
    { id: offline.id, command: 7 },
    { id: online.id, command: 5 },
  ])

  await lastButton(app, '更多').tap()
  await app.page.getByText('位置', { exact: true }).tap()
  await expect(app.top.getByText('当前位置')).toBeVisible()
  await expect(app.top.locator('.address')).toContainText('杭州')
  await lastButton(app, '导航去此处').tap()
  await app.page.getByText('高德地图').tap()
  await expect(app.page.getByRole('alertdialog')).toContainText('本机未安装指定的地图应用')
})

test('a car without a position is not shown somewhere else', async ({ app }) => {
  await app.open('pages/asset/car-boxuse/show-map?licenseNo=浙A12345')
  await expect(app.top.getByText('未获取到车辆位置')).toBeVisible()
  // Means something because the message above was awaited first. On a page still loading, the
  // heading would be absent anyway.
  await expect(app.top.getByText('当前位置')).toHaveCount(0)
})
