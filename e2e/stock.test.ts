/*
 * Tests the stock pages end to end: giving an order a car from its card or from the grid, holding
 * and releasing a car, filtering, and choosing a model. A test usually takes an order from the
 * demo world, adds a free car that fits it, acts on the page and then checks the toast, the grid
 * or the calls that were sent. Collectors, held answers, held timers and prepared failures have to
 * be in place before the tap that they concern. Where a tap opens another page, app.top stands for
 * the page in front, so the same locator can mean a different page after each move.
 */
import type { Order } from '../demo-server/data/orders'
import type { carStockAddTempUse } from '../src/api/car-stock'
import { expect, test, type App } from './support/app'
import { buttonIn, operate, question, row } from './support/controls'
import { openCard } from './support/orders'
import { addFreeCar, chooseCar, plateInGrid } from './support/stock'

/**
 * Strings go into the query as they are, and anything else as JSON: { info: { carId: 5 } } becomes
 * info=%7B%22carId%22%3A5%7D. Putting a string through JSON as well would wrap times such as
 * startTime in quotes.
 */
const stockPage = (name: string, query: Record<string, unknown>) =>
  `pages/asset/stock/${name}?${Object.entries(query)
    .map(
      ([key, value]) =>
        `${key}=${encodeURIComponent(typeof value === 'string' ? value : JSON.stringify(value))}`,
    )
    .join('&')}`

/**
 * Occupies the car through the world's own call, not through the page, so a grid that is already
 * open has to load again before it shows the hold. A whole order can be passed, as only its two
 * times are read.
 */
const hold = (app: App, carId: number, { startTime, endTime }: Pick<Order, 'startTime' | 'endTime'>) =>
  app.world.call<typeof carStockAddTempUse>('/V5/carStock/addTempUse', {
    carId,
    fromTime: startTime,
    toTime: endTime,
  })

const daysOf = (app: App, car: { licenseNo: string }) => app.top.getByLabel(car.licenseNo)

/**
 * Days count from 0 at the left edge of the car's row and are 72 pixels wide. Day 2 is tapped at x
 * = 2 * 72 + 30 = 174, inside its column from 144 to 216. This counts from the row's own edge, so
 * the grid should not have been scrolled sideways.
 */
async function tapDay(app: App, car: { licenseNo: string }, day: number) {
  // A tap that meets the loading toast is tried again with the grid scrolled, and then misses its day.
  await daysOf(app, car).waitFor()
  // Checked after the row is there, since the toast is also hidden before loading has begun.
  await expect(app.top.locator('.ve-toast')).toBeHidden()
  await daysOf(app, car).tap({ position: { x: day * 72 + 30, y: 15 } })
}

async function chooseFilter(app: App, label: string, option: string) {
  await app.top.getByRole('group', { name: label }).locator('.remote-select').tap()
  // Without this wait the option's text could be looked for on the page that is being left.
  await expect(app.page).toHaveURL(/utils\/selector/)
  await app.top.getByText(option, { exact: true }).tap()
  await app.top.getByRole('button', { name: /^确[认定]$/ }).tap()
}

test('an order gets a car from its card, once, and a taken one only on purpose', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 10, orderSource: 1 })
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  // Takes the car for exactly the order's period, so that the stock check is bound to find a
  // conflict and ask.
  await hold(app, car.id, order)
  const card = await openCard(app, order)
  const sent = app.calls('/sOrder/platoonCar')
  await buttonIn(card, '排车').tap()
  await buttonIn(app.top, '确认').tap()
  await expect(app.toast('请先选择车辆')).toBeVisible()

  await chooseCar(app, car.licenseNo)
  await expect(question(app)).toContainText(/临时占用.*请确认是否排车？/)
  await buttonIn(question(app), '取消').tap()
  await expect(question(app)).toBeHidden()
  // The car is not chosen again: cancelling the question must keep the choice.
  await buttonIn(app.top, '确认').tap()
  // With timers held, the page does not leave after its success toast, which gives time for a
  // second click.
  const leave = await app.holdTimers()
  await buttonIn(question(app), '确认').tap()
  await expect(app.toast('排车成功')).toBeVisible()
  // A dispatched event skips the checks of tap(), which would wait as long as something covers the
  // button.
  await app.top.locator('.ve-bottom-box button').dispatchEvent('click')
  await leave()
  await expect(card).toContainText('待用车')
  await expect(card).toContainText(car.licenseNo)
  // toEqual allows one entry only, so neither the cancelled question nor the extra click may have
  // sent an assignment.
  expect(sent).toEqual([{ id: order.id, carId: car.id, carSource: 1, type: 1 }])
})

test("a car that an order's card was given late does not slip into the form that is open by then", async ({
  app,
}) => {
  const order = await app.world.find('shortOrders', { orderStatus: 10, orderSource: 1 })
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  const card = await openCard(app, order)
  await buttonIn(card, '排车').tap()
  // Delays what follows the toast until the user has gone back and opened another form, where the
  // late car could end up.
  const endToast = await app.holdTimers()
  await chooseCar(app, car.licenseNo)
  await expect(app.toast('排车成功')).toBeVisible()
  await app.back()
  await app.top.getByRole('button', { name: /代客\s*下单/ }).tap()
  await expect(row(app, '车牌号')).toBeVisible()
  await endToast()
  // The next check expects something not to be there, and would pass too early if the released
  // timers had not yet had their effect.
  await app.atRest()
  await expect(row(app, '车牌号')).not.toContainText(car.licenseNo)
  await app.back()
  // The assignment itself still counts; only its late result must stay out of the new form.
  await expect(card).toContainText('待用车')
})

test('a channel that refuses another car is heard, and the chooser stays usable', async ({ app }) => {
  const order = await app.world.find(
    'shortOrders',
    ({ orderStatus, carId, channelType }) =>
      orderStatus === 100 && carId && channelType && channelType !== -3,
  )
  await app.world.change('shortOrders', order.id, { platformRefuses: true, channelOrderMaintenance: 2 })
  const present = await app.world.find('cars', { id: order.carId })
  const car = await addFreeCar(app, order.siteId, present.modelId)
  await operate(await openCard(app, order), '订单改排')
  await expect(plateInGrid(app, present.licenseNo)).toContainText('当前车辆')
  // The car that the order already has does not count as a choice, so the request to choose one
  // comes up again.
  await chooseCar(app, present.licenseNo)
  await expect(app.toast('请先选择车辆')).toBeVisible()
  await chooseCar(app, car.licenseNo)
  await expect(app.toast('渠道平台操作失败')).toBeVisible()

  await app.world.change('shortOrders', order.id, { platformRefuses: false })
  // Confirms without choosing again: the refused car must still be selected in the chooser.
  await buttonIn(app.top, '确认').tap()
  await expect(app.toast('改排成功')).toBeVisible()
  await expect(app.top.locator('.order-item')).toContainText(car.licenseNo)
})

test('the plate of a returned 铁行 order is corrected here only, after a question and without a check', async ({
  app,
}) => {
  const order = await app.world.find('shortOrders', {
    orderStatus: 300,
    channelType: -3,
    channelOrderMaintenance: 1,
  })
  const car = await addFreeCar(app, order.siteId, 1)
  const checks = app.calls('/checkCarStock')
  await operate(await openCard(app, order), '修改车牌号')
  await chooseCar(app, car.licenseNo)
  await expect(app.page.getByRole('dialog')).toContainText('请确认是否只在澜帆修改车牌号？')
  await buttonIn(app.page.getByRole('dialog'), '确认').tap()
  await expect(app.top.locator('.order-item')).toContainText(car.licenseNo)
  // Read after the new plate is shown, so a stock check made on the way would be in the list by
  // now.
  expect(checks).toEqual([])
})

test('a car from another store: the filter follows the source, and "重置" locks the store again', async ({
  app,
}) => {
  const order = await app.world.find('shortOrders', { orderStatus: 10, orderSource: 1 })
  const other = await app.world.find(
    'stores',
    (store) => store.id !== order.siteId && store.siteStatus === 10,
  )
  const car = await addFreeCar(app, other.id, 1)
  await buttonIn(await openCard(app, order), '排车').tap()
  await expect(app.top.locator('.stock-table')).toBeVisible()
  await app.top.getByText('筛选').tap()
  await app.top.getByRole('radio', { name: '跨门店调车' }).tap()
  await buttonIn(app.top, '确认筛选').tap()
  // With another store as the source, a store has to be named before the filter is accepted.
  await expect(app.toast('门店必填')).toBeVisible()
  await chooseFilter(app, '门店', other.siteName)
  // Only the next list fails, so the tap on the retry text below gets a real answer.
  await app.next('/V5/carStock/getListV2', { code: 500 })
  await buttonIn(app.top, '确认筛选').tap()
  // The cars of the order's own store must not be offered as another store's.
  const retry = app.top.getByText('加载失败，点击重试')
  await expect(retry).toBeVisible()
  await expect(app.top.locator('.day-grid .car')).toHaveCount(0)
  await retry.tap()
  await expect(plateInGrid(app, car.licenseNo)).toBeVisible()

  await app.top.getByText('筛选').tap()
  const storeChooser = app.top.getByRole('group', { name: '门店' }).locator('.remote-select')
  await expect(storeChooser).toContainText(other.siteName)
  await buttonIn(app.top, '重置').tap()
  // Resetting returns to the order's own store, where there is no store to choose.
  await expect(storeChooser).toBeHidden()
  // Leaves the filter without confirming, so the grid still lists the other store's cars although
  // the filter was reset.
  await app.back()

  // Begun before the car is chosen and awaited after it, or the call could be over before anyone
  // listens.
  const sent = app.call('/sOrder/platoonCar')
  await chooseCar(app, car.licenseNo)
  // The source goes along with the car: 3 for this one from another store, where the first test
  // expects 1 for a car of the order's own store.
  expect(await sent).toMatchObject({ carId: car.id, carSource: 3 })
})

test('a car is held and released, singly and for a period', async ({ app }) => {
  const car = await addFreeCar(app, 1, 1)
  await app.open(stockPage('car-stock/car', { data_json: { ...car, carId: car.id } }))
  const bars = daysOf(app, car).locator('.fly-bar')
  // Opens one of the two time fields and confirms its wheels. Without a day it accepts the time
  // that the wheels offer by themselves.
  const pick = async (field: string, day?: string) => {
    await app.top.getByText(field, { exact: true }).tap()
    const wheels = app.top.locator('.ve-popup')
    if (day) {
      await wheels.getByRole('option', { name: day }).tap()
      // The wheel needs a moment to settle, and confirming earlier could take the day it showed
      // before.
      await expect(wheels.getByRole('option', { name: day, selected: true })).toBeVisible()
    }
    await buttonIn(wheels, '确认').tap()
    // Both fields use the same kind of popup, so the first must be gone before the next is opened.
    await expect(wheels).toHaveCount(0)
  }
  // Confirms once with nothing filled in, to see the message in `missing`, and only then sets the
  // period. The final 确认 is left to the caller, because a hold also gets a remark first.
  async function fillPeriod(action: string, missing: string) {
    await tapDay(app, car, 2)
    await buttonIn(app.top, action).tap()
    await buttonIn(app.top, '确认').tap()
    await expect(app.top.getByText(missing)).toBeVisible()
    await pick('开始时间')
    await pick('结束时间', '18日')
  }

  await fillPeriod('临时占用', '请选择占用时间')
  await app.top.locator('textarea').fill('车展')
  await buttonIn(app.top, '确认').tap()
  await expect(app.toast('临时占用成功')).toBeVisible()
  await expect(bars).toHaveText([/占用\s06\/17 .* - 06\/18/])

  // Day 1 lies under the bar that was just made, so the tap opens the hold with its remark instead
  // of a free day.
  await tapDay(app, car, 1)
  await expect(app.page.getByRole('dialog')).toContainText('车展')
  await buttonIn(app.top, '释放库存').tap()
  await buttonIn(question(app), '确认').tap()
  await expect(app.page.getByRole('dialog')).toBeHidden()
  await expect(app.top.getByText('无占用车辆(1)')).toBeVisible()

  await hold(app, car.id, { startTime: '2026-06-17 12:00:00', endTime: '2026-06-17 18:00:00' })
  // Makes the grid load again, as the hold above was made past the page.
  await buttonIn(app.top, '今天').tap()
  await expect(bars).toHaveCount(1)
  await fillPeriod('批量释放库存', '请选择释放周期')
  await buttonIn(app.top, '确认').tap()
  await expect(app.top.getByText('无占用车辆(1)')).toBeVisible()
})

test('from the grid a car goes to an order of that day; a refusal by 铁行 is told', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 10, orderSource: 1 })
  await app.world.change('shortOrders', order.id, { startTime: '2026-06-18 09:00:00' })
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  const assign = async () => {
    await app.top.locator('.platoon-order', { hasText: order.orderCode }).getByRole('radio').tap()
    await buttonIn(app.top, '确认').tap()
  }
  await app.open(stockPage('car-stock/car', { data_json: { ...car, carId: car.id } }))
  await tapDay(app, car, 1)
  await buttonIn(app.top, '排车').tap()
  await assign()
  await expect(daysOf(app, car)).toContainText(`短租-待用车`)

  const second = await addFreeCar(app, order.siteId, car.modelId)
  // The order keeps the car from the first half, so the second assignment is a change of car,
  // which is what the refusal speaks of.
  const ofTiexing = { orderSource: 2, channelType: -3, channelOrderMaintenance: 1, platformRefuses: true }
  await app.world.change('shortOrders', order.id, ofTiexing)
  const info = {
    startDate: '2026-06-18',
    carId: second.id,
    licenseNo: second.licenseNo,
    carModelId: car.modelId,
  }
  await app.open(stockPage('car-stock/platoon-car', { info }))
  await assign()
  await expect(app.page.getByRole('dialog')).toContainText(
    `更换车辆失败！请前往铁行平台查看${second.licenseNo}`,
  )
})

test('chosen tags outlive a look at the models, and a slow answer never covers a newer one', async ({
  app,
}) => {
  await app.open('pages/asset/stock/index')
  const chip = (name: string) => app.top.getByRole('button', { name })
  const asked = app.calls('/getListV2')
  await chip('携程').waitFor()
  await chip('订单占用').tap()
  await chip('线下').tap()
  // Tapping 线下 takes away the pressed state of 订单占用, so there is a choice of tags to be kept.
  await expect(chip('订单占用')).toHaveAttribute('aria-pressed', 'false')
  await app.top.getByRole('tab', { name: '车型库存' }).tap()
  await app.top.getByRole('tab', { name: '车辆库存' }).tap()
  await expect(chip('携程')).toHaveAttribute('aria-pressed', 'true')
  await expect(app.top.locator('.ve-toast')).toBeHidden()
  // pop() takes the newest call, the one made after the return from the models, so it shows which
  // tags were still in force.
  expect(asked.pop()).toMatchObject({ typeList: ['104', '105', '102', '103', '106', '107', '108'] })

  // Holds the answer for the next month, so that the one for today overtakes it.
  const slow = await app.hold('/V5/carStock/getListV2')
  await chip('下一月').tap()
  // Dispatched because a tap would wait for the loading toast of the held request to go away.
  await chip('今天').dispatchEvent('click')
  await slow()
  // The late month must not replace the 14 days that belong to 今天.
  await expect(app.top.locator('.day-grid .day')).toHaveCount(14)
})

test('a store or a grid that did not come is asked for again by a tap', async ({ app }) => {
  // Both failures are prepared before the page opens, since it asks for them while loading.
  for (const path of ['/V5/siteLease/searchForStaff', '/V5/carStock/getListV2'])
    await app.next(path, { code: 500 })
  await app.open('pages/asset/stock/index')
  await app.top.getByText('加载失败，点击重试').tap()
  // Looked for inside the grid, because this second retry concerns the list and no longer the
  // store.
  await app.top.locator('.car-stock').getByText('加载失败，点击重试').tap()
  await expect(app.top.locator('.day-grid .car').first()).toBeVisible()
})

test('of many cars only those in sight are drawn, beside their own plates', async ({ app }) => {
  const cars = []
  // Added one after another, so that the order in the array is the order in which they were made.
  for (let count = 0; count < 60; count++) cars.push(await addFreeCar(app, 1, 15))
  const last = cars[59]!
  await hold(app, last.id, { startTime: '2026-10-06 10:00:00', endTime: '2026-10-07 10:00:00' })
  const period = { siteId: 1, modelId: 15, startTime: '2026-06-30 10:00:00', endTime: '2027-06-30 10:00:00' }
  await app.open(stockPage('car-stock/selector', { data_json: period }))
  await expect(plateInGrid(app, cars[0]!.licenseNo)).toBeVisible()
  await expect(app.top.locator('.corner')).toContainText('6月')
  // The browser cuts 99999 down to the furthest point both ways, which brings up the last car and
  // the latest days together.
  await app.top.locator('.stock-table').evaluate((grid) => grid.scrollTo(99999, 99999))
  await expect(daysOf(app, last)).toContainText('10/06 10:00')
  await expect(plateInGrid(app, last.licenseNo)).toBeVisible()
  await expect(app.top.locator('.corner')).toContainText('10月')
  // Sixty cars were added, so 30 rows show that the others are left out of the page.
  await expect(app.top.locator('.plate-column .row')).toHaveCount(30)
  const [plate, days] = [
    await plateInGrid(app, last.licenseNo).boundingBox(),
    await daysOf(app, last).boundingBox(),
  ]
  // x = 0 means that the plates stay at the left edge while the days scroll, and the equal y that
  // plate and days share one line.
  expect([plate!.x, plate!.y]).toEqual([0, days!.y])
})

test('a model that is fully booked in the order’s period is chosen only on purpose', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 10 })
  await app.world.change('shortOrders', order.id, { originalModelId: 15 })
  await addFreeCar(app, order.siteId, 15)
  const { siteId, startTime, endTime } = order
  await app.open(stockPage('model-stock/selector', { siteId, startTime, endTime, modelId: 15 }))
  // The pattern starts at the beginning, so its lookahead rules out 超卖 anywhere after it. The list
  // shows 1/1 without a warning, and only confirming brings up the question.
  await expect(app.top.locator('.car-model-item')).toHaveText([/^(?!.*超卖).*库存：1\/1/])
  await buttonIn(app.top, '确认').tap()
  await expect(question(app)).toContainText(`订单周期为: ${startTime}-${endTime}您选择的车型已超卖`)
  await buttonIn(question(app), '取消').tap()

  // With the car added above this makes 10, the number of plates expected below.
  for (let count = 0; count < 9; count++) await addFreeCar(app, siteId, 15)
  await app.top.getByText('筛选').tap()
  await buttonIn(app.top, '重置').tap()
  await buttonIn(app.top, '确认筛选').tap()
  // A second model proves that the list has loaded again without the limits it was opened with.
  await expect(app.top.locator('.car-model-item').nth(1)).toBeVisible()
  // Found by its chosen state, which has to outlast the reset for this step and for the last 确认.
  await buttonIn(app.top.locator('.car-model-item.chosen'), '查看更多').tap()
  await expect(app.top.locator('.plate')).toHaveCount(10)
  await app.back()
  await buttonIn(app.top, '确认').tap()
  // With enough cars the page closes at once; a question would have kept it open.
  await expect(app.page).not.toHaveURL(/model-stock/)
})
