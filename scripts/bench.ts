import { gzipSync } from 'node:zlib'
import type { CDPSession, Page } from 'playwright'
import { build, preview } from 'vite'
import { launchBrowser, phone } from './browser'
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
const rows: [string, string, string][] = []
const tell = (what: string, aim: string, value: string) => rows.push([what, aim, value])
const ms = (time: number) => `${Math.round(time)} ms`
const median = (list: number[]) => [...list].sort((a, b) => a - b)[Math.floor(list.length / 2)]!

async function openPhone(signedIn = true): Promise<{ page: Page; tools: CDPSession }> {
  const context = await browser.newContext({ ...phone, reducedMotion: 'no-preference' })
  const page = await context.newPage()
  const tools = await context.newCDPSession(page)
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  if (signedIn) {
    const session = await (await fetch(`${address}/demo/session`)).text()
    await context.addInitScript((text) => {
      localStorage.setItem('userInfoStore', JSON.stringify(text))
      localStorage.setItem('posterOver', '2025')
    }, session)
  }
  return { page, tools }
}

/** From the tap to the first frame that shows what it asked for. */
async function timeTap(page: Page, selector: string, shows: string) {
  await page.evaluate((wanted) => {
    const state = window as unknown as { tapTime?: Promise<number> }
    state.tapTime = new Promise((resolve) => {
      addEventListener(
        'click',
        (event) => {
          const look = () =>
            document.querySelector(wanted)
              ? requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - event.timeStamp)))
              : requestAnimationFrame(look)
          look()
        },
        { capture: true, once: true },
      )
    })
  }, shows)
  await page.locator(selector).first().tap()
  return page.evaluate(() => (window as unknown as { tapTime: Promise<number> }).tapTime)
}

async function benchStart() {
  const { page } = await openPhone(false)
  let size = 0
  const loads: Promise<void>[] = []
  page.on('response', (response) => {
    if (!/\.(js|css)$/.test(new URL(response.url()).pathname)) return
    loads.push(response.body().then((body) => void (size += gzipSync(body).length)))
  })
  await page.goto(`${address}/#/pages/login/login`)
  await page.getByRole('button', { name: '登录', exact: true }).waitFor()
  const counted = [...loads]
  await Promise.all(counted)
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
      data: Array.from({ length: 500 }, (_, index) => ({ ...data[index % data.length]!, id: index + 1 })),
      total: 500,
      totalPage: 1,
    }
    await route.fulfill({ response: answer, json: body })
  })
}

async function benchOrders() {
  const { page, tools } = await openPhone()
  await page.goto(address)
  await page.getByText('常用工具').first().waitFor()
  await page.waitForLoadState('networkidle')
  const card = '[data-route="pages/order/order"] .order-item'
  tell(
    'tap on the orders tab to list drawn',
    '',
    ms(await timeTap(page, '.tab-bar button:nth-child(2)', card)),
  )

  const long = await openPhone()
  await giveFiveHundred(long.page)
  await long.page.goto(`${address}/#/pages/order/order`)
  await long.page.locator('.order-item').nth(499).waitFor({ state: 'attached' })
  await long.page.waitForLoadState('networkidle')

  const frames = await scrollFrames(long.page, long.tools)
  const slow = frames.sort((a, b) => a - b)[Math.floor(frames.length * 0.95)]!
  tell(
    'scrolling 500 cards, frame time, 95th percentile / longest',
    '20 / 50 ms',
    `${ms(slow)} / ${ms(frames.pop()!)}`,
  )

  const opening: number[] = []
  const closing: number[] = []
  const detail = '.page[data-route="pages/order/short-order/detail/index"]'
  for (let run = 0; run < 9; run++) {
    opening.push(await timeTap(long.page, '.order-item >> visible=true', detail))
    await long.page.waitForTimeout(500)
    closing.push(
      await timeTap(long.page, `${detail} .title-bar-back`, `${detail}.leaving, body:not(:has(${detail}))`),
    )
    await long.page.waitForTimeout(500)
  }
  tell('tap on a card to the next page drawn, 500 cards beneath, median', '100 ms', ms(median(opening)))
  tell('back from it, median', '50 ms', ms(median(closing)))

  const before = await memory(long.tools)
  for (let run = 0; run < 100; run++) {
    await long.page.locator('.order-item >> visible=true').first().tap()
    await long.page.locator(detail).waitFor()
    await long.page.goBack()
    await long.page.locator(detail).waitFor({ state: 'detached' })
  }
  const after = await memory(long.tools)
  tell('memory before and after opening and closing 100 pages', 'the same', `${before} / ${after}`)
  void tools
}

async function memory(tools: CDPSession) {
  await tools.send('HeapProfiler.collectGarbage')
  await tools.send('Performance.enable')
  const { metrics } = await tools.send('Performance.getMetrics')
  const value = (name: string) => metrics.find((metric) => metric.name === name)!.value
  return `${(value('JSHeapUsedSize') / 1e6).toFixed(1)} MB, ${value('Nodes')} nodes`
}

async function scrollFrames(page: Page, tools: CDPSession) {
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
  for (let swipe = 0; swipe < 8; swipe++) {
    await tools.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 550,
      yDistance: -4000,
      speed: 5000,
      gestureSourceType: 'touch',
    })
  }
  return page.evaluate(() => {
    const state = window as unknown as { frames: number[]; counting: boolean }
    state.counting = false
    return state.frames.slice(2)
  })
}

for (const bench of [benchStart, benchHome, benchOrders]) {
  await bench().catch((error: Error) => console.error(`${bench.name}: ${error.message.split('\n')[0]}`))
}
const width = Math.max(...rows.map(([what]) => what.length))
console.log(`\n${'what'.padEnd(width)}  ${'aim'.padEnd(12)}  now`)
for (const [what, aim, now] of rows) console.log(`${what.padEnd(width)}  ${aim.padEnd(12)}  ${now}`)
await browser.close()
await server.close()
process.exit(0)
