/*
 * Has the frames of two large grids measured while they are swiped in both directions. Both runs
 * take the same path: read the clock of the app's world, build an answer around it, put that in
 * place of the server's with a route, open the page, wait until it has come to rest and hand it to
 * `tellFrames`. The size of the grids thus depends on the numbers here and not on what the server
 * holds.
 */
import { dateText, day, hour, timeText } from '../../demo-server/core/clock'
import { tellFrames } from './frames'
import { openPhone, type Bench } from './phone'

const [down, up, later, earlier] = [{ y: -300 }, { y: 300 }, { x: -250 }, { x: 250 }]
const bothWays = [down, down, later, later, down, down, later, later, up, up, earlier, earlier]

/** A large store in its high season: three hundred cars, each with a new customer every four days. */
export async function stockGrid(bench: Bench) {
  const phone = await openPhone(bench)
  const { app, page } = phone
  const now = await app.world.now()
  const time = (hours: number) => timeText(now + hours * hour)
  // Booking `id` starts 96 hours after the one before and lasts 72, so a day lies free between two
  // customers. The 25 bookings fill 25 * 96 = 2400 hours, the period that the page is opened with
  // below.
  const carUseDate = Array.from({ length: 25 }, (_, id) => ({
    ...{ id, type: 1, typeSet: [1, 10], useType: 2, useTypeName: '短租', orderStatusName: '待用车' },
    ...{
      fromTime: time(id * 96),
      toTime: time(id * 96 + 72),
      clientName: '韩佳怡',
      memberPhone: '18664290851',
    },
  }))
  const list = Array.from({ length: 20 }, (_, id) => ({
    id,
    modelName: `车型${id}`,
    carList: Array.from({ length: 15 }, (_, car) => ({
      carId: id * 15 + car,
      licenseNo: `浙A${id}X${car}`,
      carUseDate,
    })),
  }))
  await page.route('**/carStock/getListV2', (route) =>
    route.fulfill({ json: { code: 200, result: { list } } }),
  )
  const period = JSON.stringify({ siteId: 1, startTime: time(0), endTime: time(2400) })
  await app.open(`pages/asset/stock/car-stock/selector?data_json=${encodeURIComponent(period)}`)
  await page.locator('.fly-bar').first().waitFor()
  await page.locator('.ve-toast').waitFor({ state: 'hidden' })

  await tellFrames('the stock grid', phone, '.stock-table', bothWays)
}

/** A hundred drivers over the four months that the filter allows. */
export async function driversGrid(bench: Bench) {
  const phone = await openPhone(bench)
  const { app, page } = phone
  const now = await app.world.now()
  const counts = { giveCarOrderNum: 2, returnCarOrderNum: 1, changeCarOrderNum: 0 }
  const everydayData = Array.from({ length: 122 }, (_, index) => ({
    dateStr: dateText(now + index * day),
    week: '周三',
    ...counts,
  }))
  const data = Array.from({ length: 100 }, (_, staffId) => ({
    ...{ staffId, staffName: `司机${staffId}`, staffPostName: '司机', status: 1, statusName: '在职' },
    ...{ siteInfoList: ['滨江天街店', '杭州东站店'], everydayData, ...counts },
  }))
  // Stands before the page is opened, so that its first request is answered here. With `totalPage`
  // 1 the hundred drivers are the whole list.
  await page.route('**/driverScheduling/pageList', (route) =>
    route.fulfill({ json: { code: 200, result: { data, total: data.length, totalPage: 1 } } }),
  )
  await app.open('pages/driver/driver-schedule/list')
  // No other driver's name contains this text: 司机10 has a 1 before its 0.
  await page.getByText('司机0').waitFor()
  await page.getByText('加载中...').waitFor({ state: 'hidden' })
  await tellFrames("the drivers' grid", phone, '.schedule-table', bothWays)
}
