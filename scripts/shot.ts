import { parseArgs } from 'node:util'
import { createServer } from 'vite'
import { launchBrowser, passGreetings, phone } from './browser'
import { root } from './setup.mjs'

// npm run shot -- 'pages/utils/logs?id=3&type=5' [--as NAME] [--tap SELECTOR …] [--out FILE] [--full]
// Opens a page at phone size, signed in, and writes a picture of it. The taps follow one another first.
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'demo' },
    tap: { type: 'string', multiple: true, default: [] },
    out: { type: 'string' },
    /** The kit's page instead of the app. */
    kit: { type: 'boolean', default: false },
    /** With the poster and the notice that open over the home page. */
    greetings: { type: 'boolean', default: false },
    /** As tall as the page's content. */
    full: { type: 'boolean', default: false },
  },
})

process.chdir(root)
const port = process.env.PORT
const running = port && (await fetch(`http://localhost:${port}/`).catch(() => undefined))
if (!running) process.env.PORT = port ?? String(20000 + (process.pid % 20000))
const server = running ? undefined : await createServer({ logLevel: 'error' })
await server?.listen()
const address = `http://localhost:${process.env.PORT}`

const browser = await launchBrowser()
const context = await browser.newContext(phone)
const page = await context.newPage()
page.on('console', (message) => message.type() === 'error' && console.log(message.text()))
page.on('pageerror', (error) => console.log(error.stack))
if (!values.greetings) await context.addInitScript(passGreetings)
if (values.as) {
  const session = await (await fetch(`${address}/demo/session?as=${values.as}`)).text()
  await context.addInitScript((text) => localStorage.setItem('userInfoStore', JSON.stringify(text)), session)
}

const wanted = (positionals[0] ?? '').replace(/^[#/]*/, '')
await page.goto(`${address}/${values.kit ? 'kit.html' : ''}#/${encodeURI(wanted)}`)
await page.waitForSelector('.page')
await page.waitForLoadState('networkidle')
for (const selector of values.tap) {
  await page.locator(selector).last().tap({ timeout: 5000 })
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
}
if (values.full) {
  const height = await page.evaluate(() => {
    const scrollers = [...document.querySelectorAll<HTMLElement>('.page:not(.covered) .scroll-view')]
    return innerHeight + Math.max(0, ...scrollers.map((view) => view.scrollHeight - view.clientHeight))
  })
  await page.setViewportSize({ width: 375, height: Math.min(height, 6000) })
}
await page.waitForTimeout(200)
const out = values.out ?? `.out/${wanted.split('?')[0]!.replaceAll('/', '-') || 'home'}.png`
await page.screenshot({ path: out })
console.log(out)
await browser.close()
await server?.close()
process.exit(0)
