/*
 * Takes two figures of the start: how much code the login page needs, and how soon the home page
 * is drawn when the app has been opened before. Both put a script into the page that looks again
 * at each frame for an element and leaves its finding on `window`, where the tool waits for it.
 */
import { gzipSync } from 'node:zlib'
import { median, ms, openPhone, slowDown, tell, type Bench } from './phone'

export async function startWeight(bench: Bench) {
  const phone = await openPhone(bench)
  const { page } = phone
  await slowDown(phone)
  // What is fetched once the page stands, for what the user may do next, keeps nobody waiting.
  await page.addInitScript(() => {
    const state = window as unknown as { before?: string[] }
    const look = () => {
      if (!document.querySelector('.page button')) return requestAnimationFrame(look)
      state.before = performance.getEntriesByType('resource').map((entry) => entry.name)
    }
    look()
  })
  await page.goto('/')
  await page.waitForFunction(() => 'before' in window)
  const files = await page.evaluate(() => (window as unknown as { before: string[] }).before)
  let size = 0
  // Files are fetched anew and packed one by one, so the figure does not depend on how the server
  // compresses them.
  for (const file of files.filter((name) => /\.(js|css)$/.test(name))) {
    size += gzipSync(await (await fetch(file)).text()).length
  }
  tell(
    'JavaScript and CSS before the login page can be used, gzipped',
    '61.8 kB',
    `${(size / 1000).toFixed(1)} kB`,
  )
}

/** The time from the start to the frame that shows the tools. Runs in the page. */
function timeHome() {
  const look = () => {
    if (!document.querySelector('.stage-tabs .tool-grid img')) return requestAnimationFrame(look)
    // The timeout runs after the frame that the callback belongs to, so its drawing is counted.
    // `performance.now()` starts from 0 at each reload.
    setTimeout(() => Object.assign(window, { drawn: performance.now() }))
  }
  requestAnimationFrame(look)
}

export async function homePage(bench: Bench) {
  const phone = await openPhone(bench)
  const { app, page } = phone
  // This opening fills the cache and is not timed: the script that takes the time is added after
  // it and first runs at the reload.
  await app.open()
  await page.waitForLoadState('networkidle')
  await page.addInitScript(timeHome)
  await slowDown(phone)
  const times: number[] = []
  for (let run = 0; run < 7; run++) {
    await page.reload({ waitUntil: 'networkidle' })
    const drawn = await page.waitForFunction(() => (window as unknown as { drawn: number }).drawn)
    times.push(await drawn.jsonValue())
  }
  tell('home page drawn after a warm start, median', '500 ms', ms(median(times)))
}
