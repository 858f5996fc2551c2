import { gzipSync } from 'node:zlib'
import type { CDPSession, Page } from 'playwright'
import { build, preview } from 'vite'
import { dateText, day, hour, timeText } from '../demo-server/core/clock'
import { readAddresses, stepsOf, titleOf, walk, type AddressRow } from '../e2e/support/addresses'
import { startApp } from '../e2e/support/app'
import { feeRow } from '../e2e/support/fees'
import { fillOrder, goToFees } from '../e2e/support/new-order'
import { launchBrowser, newPhone, passGreetings } from './browser'
import { root } from './setup.mjs'

// npm run bench: how fast the built app is at phone size with the processor slowed four times. Machines differ, so
// compare the figures of one run only.
process.chdir(root)
const port = Number(process.env.PORT) || 20000 + (process.pid % 20000)
process.env.PORT = String(port)
process.env.OUT_DIR = `.out/bench-${port}`
await build({ logLevel: 'error' })
const server = await preview({ logLevel: 'error' })
const address = `http://localhost:${port}`

const browser = await launchBrowser()
const tell = (what: string, aim: string, now: string) =>
  console.log(`${what.padEnd(68)}  ${aim.padEnd(12)}  ${now}`)
const ms = (time: number) => `${Math.round(time)} ms`
const median = (list: number[]) => [...list].sort((a, b) => a - b)[Math.floor(list.length / 2)]!

interface Phone {
  page: Page
  tools: CDPSession
}

async function openPhone(signedIn = true): Promise<Phone> {
  const page = await newPhone(browser, { baseURL: address, reducedMotion: 'no-preference' })
  const context = page.context()
  const tools = await context.newCDPSession(page)
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  if (signedIn) {
    const session = await (await fetch(`${address}/demo/session`)).text()
    await context.addInitScript(
      (text) => localStorage.setItem('userInfoStore', JSON.stringify(text)),
      session,
    )
    await context.addInitScript(passGreetings)
  }
  return { page, tools }
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** A bare touch: to look for the element among hundreds of cards, as a locator does, costs more than what is measured. */
async function touch(tools: CDPSession, [x, y]: Place) {
  await tools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
  await pause(50)
  await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

type Place = [x: number, y: number]
const placeOf = (page: Page, selector: string) =>
  page.evaluate((wanted): Place => {
    const { left, top, width, height } = document.querySelector(wanted)!.getBoundingClientRect()
    return [left + width / 2, top + height / 2]
  }, selector)

/** From the tap until the first frame is drawn in which one of the stage's parts fits the selector. */
async function timeTap({ page, tools }: Phone, place: Place, shows: string) {
  await page.evaluate((wanted) => {
    const parts = [...document.getElementsByClassName('stage')][0]!.children
    const state = window as unknown as { tapTime?: Promise<number> }
    state.tapTime = new Promise((resolve) => {
      addEventListener(
        'click',
        (event) => {
          const look = () =>
            requestAnimationFrame(
              [...parts].some((part) => part.matches(wanted))
                ? () => resolve(performance.now() - event.timeStamp)
                : look,
            )
          look()
        },
        { capture: true, once: true },
      )
    })
  }, shows)
  await touch(tools, place)
  return page.evaluate(() => (window as unknown as { tapTime: Promise<number> }).tapTime)
}

async function benchStart() {
  const { page } = await openPhone(false)
  // What is fetched once the page stands, for what the user may do next, keeps nobody waiting.
  await page.addInitScript(() => {
    const state = window as unknown as { before?: string[] }
    const look = () => {
      if (!document.querySelector('.page button')) return requestAnimationFrame(look)
      state.before = performance.getEntriesByType('resource').map((entry) => entry.name)
    }
    look()
  })
  await page.goto(`${address}/#/pages/login/login`)
  await page.waitForFunction(() => 'before' in window)
  const files = await page.evaluate(() => (window as unknown as { before: string[] }).before)
  let size = 0
  for (const file of files.filter((name) => /\.(js|css)$/.test(name))) {
    size += gzipSync(await (await fetch(file)).text()).length
  }
  tell(
    'JavaScript and CSS before the login page can be used, gzipped',
    '60 kB',
    `${(size / 1000).toFixed(1)} kB`,
  )
}

async function benchHome() {
  const { page } = await openPhone()
  await page.goto(address)
  await page.getByText('常用工具').first().waitFor()
  const times: number[] = []
  for (let run = 0; run < 5; run++) {
    await page.reload({ waitUntil: 'commit' })
    await page.getByText('常用工具').first().waitFor()
    times.push(await page.evaluate(() => performance.now()))
  }
  tell('home page drawn after a warm start, median', '1000 ms', ms(median(times)))
}

/** The server's pages of ten would take long to load one by one: one answer brings five hundred orders. */
async function giveFiveHundred(page: Page) {
  await page.route('**/V5/sOrder/pageList', async (route) => {
    const answer = await route.fetch()
    const body = (await answer.json()) as {
      result: { data: { id: number }[]; total: number; totalPage: number }
    }
    const { data } = body.result
    body.result = {
      // The first keeps its id: its detail is opened.
      data: Array.from({ length: 500 }, (_, index) => ({
        ...data[index % data.length]!,
        id: index || data[0]!.id,
      })),
      total: 500,
      totalPage: 1,
    }
    await route.fulfill({ response: answer, json: body })
  })
}

async function benchOrders() {
  const phone = await openPhone()
  await phone.page.goto(address)
  await phone.page.getByText('常用工具').first().waitFor()
  await phone.page.waitForLoadState('networkidle')
  const ordersTab = await placeOf(phone.page, '.tab-bar button:nth-child(2)')
  tell(
    'tap on the orders tab to list drawn',
    '',
    ms(await timeTap(phone, ordersTab, '.stage-tabs:has(.order-item)')),
  )
}

async function benchLongList() {
  const phone = await openPhone()
  const { page, tools } = phone
  await giveFiveHundred(page)
  await page.goto(`${address}/#/pages/order/order`)
  await page.locator('.order-item').nth(499).waitFor({ state: 'attached' })
  await page.waitForLoadState('networkidle')

  await tellFrames('500 cards', phone, Array<Swipe>(12).fill({ y: -300 }))
  if (
    !(await page
      .locator('.page-scroll')
      .first()
      .evaluate((list) => list.scrollTop))
  )
    throw new Error('the list did not scroll')

  await page.evaluate(() => (document.querySelector('.page-scroll')!.scrollTop = 0))
  const detail = '.page[data-route="pages/order/short-order/detail/index"]'
  const card = await placeOf(page, '.order-item .model')
  const open = () => timeTap(phone, card, detail)
  const openFilled = () => timeTap(phone, card, `${detail}:has(.ve-tag)`)
  const close = () => timeTap(phone, [20, 20], '.stage-tabs:not(:has(~ .page:not(.leaving)))')

  const opening: number[] = []
  const filling: number[] = []
  const closing: number[] = []
  for (let run = 0; run < 18; run++) {
    if (run % 2) filling.push(await openFilled())
    else opening.push(await open())
    await pause(500)
    closing.push(await close())
    await pause(500)
  }
  tell("tap on a card to its detail's first frame, 500 cards beneath, median", '100 ms', ms(median(opening)))
  tell('  and to the order drawn in it', '250 ms', ms(median(filling)))
  tell('back from it, median', '50 ms', ms(median(closing)))

  // Without its movement a page is there at once; after it has closed, taps count again in a moment.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const before = await memory(tools)
  for (let run = 0; run < 100; run++) {
    await openFilled()
    await close()
    await pause(320)
  }
  const after = await memory(tools)
  tell('memory before and after opening and closing 100 pages', 'the same', `${before} / ${after}`)
}

/** A large store in its high season: three hundred cars, each with a new customer every four days. */
async function benchStockGrid() {
  const phone = await openPhone()
  const { page } = phone
  const time = (hours: number) => timeText(Date.now() + hours * hour)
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
  await page.goto(`${address}/#/pages/asset/stock/car-stock/selector?data_json=${encodeURIComponent(period)}`)
  await page.locator('.fly-bar').first().waitFor()
  await page.locator('.ve-toast').waitFor({ state: 'hidden' })

  await tellGridFrames('the stock grid', phone, '.stock-table')
}

/** A hundred drivers over the four months that the filter allows. */
async function benchDriversGrid() {
  const phone = await openPhone()
  const { page } = phone
  const counts = { giveCarOrderNum: 2, returnCarOrderNum: 1, changeCarOrderNum: 0 }
  const everydayData = Array.from({ length: 122 }, (_, index) => ({
    dateStr: dateText(Date.now() + index * day),
    week: '周三',
    ...counts,
  }))
  const data = Array.from({ length: 100 }, (_, staffId) => ({
    ...{ staffId, staffName: `司机${staffId}`, staffPostName: '司机', status: 1, statusName: '在职' },
    ...{ siteInfoList: ['滨江天街店', '杭州东站店'], everydayData, ...counts },
  }))
  await page.route('**/driverScheduling/pageList', (route) =>
    route.fulfill({ json: { code: 200, result: { data, total: data.length, totalPage: 1 } } }),
  )
  await page.goto(`${address}/#/pages/driver/driver-schedule/list`)
  await page.getByText('司机0').waitFor()
  await page.getByText('加载中...').waitFor({ state: 'hidden' })
  await tellGridFrames("the drivers' grid", phone, '.schedule-table')
}

async function tellGridFrames(what: string, phone: Phone, scroller: string) {
  const [down, up] = [{ y: -300 }, { y: 300 }]
  const [later, earlier] = [{ x: -250 }, { x: 250 }]
  await tellFrames(what, phone, [
    down,
    down,
    later,
    later,
    down,
    down,
    later,
    later,
    up,
    up,
    earlier,
    earlier,
  ])
  const moved = await phone.page
    .locator(scroller)
    .evaluate((grid) => grid.scrollTop > 0 && grid.scrollLeft > 0)
  if (!moved) throw new Error('the grid did not scroll both ways')
}

/** The create form, filled in and priced, with all its cards alive. */
async function benchFeeKey() {
  const { page } = await openPhone(false)
  const app = await startApp(page, address)
  await app.open('pages/order/short-order/form/index')
  await fillOrder(app, 'short')
  await goToFees(app)
  await feeRow(app, '车辆租金').getByRole('textbox').fill('1')
  await page.evaluate(() => {
    const times: number[] = []
    Object.assign(window, { times })
    addEventListener('keydown', ({ timeStamp }) =>
      requestAnimationFrame(() => setTimeout(() => times.push(performance.now() - timeStamp))),
    )
  })
  for (let run = 0; run < 20; run++) {
    await page.keyboard.press(run % 2 ? 'Backspace' : '8')
    await pause(150)
  }
  const times = await page.evaluate(() => (window as unknown as { times: number[] }).times)
  tell('a key in a fee field of the create form to the next frame, median', '50 ms', ms(median(times)))
}

async function memory(tools: CDPSession) {
  await tools.send('HeapProfiler.collectGarbage')
  await tools.send('Performance.enable')
  const { metrics } = await tools.send('Performance.getMetrics')
  const value = (name: string) => metrics.find((metric) => metric.name === name)!.value
  return `${(value('JSHeapUsedSize') / 1e6).toFixed(1)} MB, ${value('Nodes')} nodes`
}

/** How far the finger moves, in px. */
type Swipe = { x?: number; y?: number }

/** By bare touches: the browser's own synthetic scroll gesture moves nothing in a headless window. */
async function fling(tools: CDPSession, { x = 0, y = 0 }: Swipe) {
  const at = (part: number) => [{ x: 220 + x * (part - 0.5), y: 450 + y * (part - 0.5) }]
  const sent = [tools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })]
  for (let step = 1; step <= 5; step++) {
    await pause(16)
    sent.push(tools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 5) }))
  }
  await Promise.all([...sent, tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })])
  await pause(900)
}

async function tellFrames(what: string, phone: Phone, swipes: Swipe[]) {
  const frames = await scrollFrames(phone, swipes)
  const slow = frames.sort((a, b) => a - b)[Math.floor(frames.length * 0.95)]!
  tell(
    `scrolling ${what}, frame time, 95th percentile / longest`,
    '20 / 50 ms',
    `${ms(slow)} / ${ms(frames.pop()!)}`,
  )
}

async function scrollFrames({ page, tools }: Phone, swipes: Swipe[]) {
  await page.evaluate(() => {
    const state = window as unknown as { frames: number[]; counting: boolean }
    state.frames = []
    state.counting = true
    let last = performance.now()
    const count = (now: number) => {
      state.frames.push(now - last)
      last = now
      if (state.counting) requestAnimationFrame(count)
    }
    requestAnimationFrame(count)
  })
  for (const swipe of swipes) await fling(tools, swipe)
  return page.evaluate(() => {
    const state = window as unknown as { frames: number[]; counting: boolean }
    state.counting = false
    return state.frames.slice(2)
  })
}

/** From now on: the time from the next tap or change of address to the frame that shows the last change of content. */
function timeOpening() {
  const state = window as unknown as { opening: number }
  let start = 0
  for (const type of ['click', 'popstate']) {
    addEventListener(type, (event) => (start ||= event.timeStamp), { capture: true })
  }
  new MutationObserver(() =>
    requestAnimationFrame(() => setTimeout(() => (state.opening = performance.now() - start))),
  ).observe(document.body, { subtree: true, childList: true, characterData: true })
}

/** The app runs, on its home page, and has never shown the row's page. */
async function firstOpening(row: AddressRow) {
  const { page } = await openPhone(false)
  try {
    const app = await startApp(page, address)
    const steps = [() => app.open('', row.as), ...(await stepsOf(row, app.world))]
    await walk(app, steps, () => page.evaluate(timeOpening))
    return await page.evaluate(() => (window as unknown as { opening?: number }).opening)
  } finally {
    await page.context().close()
  }
}

async function benchPages() {
  const { rows, broken } = await readAddresses()
  for (const fault of broken) console.error(fault)
  const pages: { title: string; time: number }[] = []
  for (const row of rows.filter(({ route }) => route !== 'pages/index/index')) {
    const time = await firstOpening(row).catch(() => undefined)
    if (time) pages.push({ title: titleOf(row), time })
    else console.error(`${titleOf(row)} did not open`)
  }
  const middle = median(pages.map(({ time }) => time))
  tell(`first opening of a page to its content drawn, median of ${pages.length}`, '250 ms', ms(middle))
  for (const { title, time } of pages.sort((a, b) => b.time - a.time).slice(0, 5)) {
    tell(`  ${title}`, '600 ms', ms(time))
  }
}

tell('what', 'aim', 'now')
for (const bench of [
  benchStart,
  benchHome,
  benchOrders,
  benchLongList,
  benchStockGrid,
  benchDriversGrid,
  benchFeeKey,
  benchPages,
]) {
  await bench().catch((error: Error) => console.error(`${bench.name}: ${error.message.split('\n')[0]}`))
  for (const context of browser.contexts()) await context.close()
}
await browser.close()
await server.close()
process.exit(0)
