import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { parseArgs } from 'node:util'
import type { Page } from 'playwright'
import { serveDraft, serveSources } from '../build/draft'
import { addressOf, pictureName, readAddresses, titleOf, walk, type Tap } from '../e2e/support/addresses'
import { startApp, type App } from '../e2e/support/app'
import { writeContactSheet, type Picture } from '../e2e/support/contact-sheet'
import { collectFaults } from '../e2e/support/page-faults'
import { launchBrowser, newPhone } from './browser'
import { root } from './setup.mjs'

// npm run shot -- pages/utils/logs 'pages/info/detail?id=3' pages/my/ [--width 320] [--sheet] [--tap SELECTOR …]
// Opens pages at phone size, signed in, and writes a picture of each. A route opens as its rows in the table of
// addresses say, a folder ("pages/my/") stands for all rows in it, any other address opens as it is.
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    /** After a row's own taps, one after the other. */
    tap: { type: 'string', multiple: true, default: [] },
    width: { type: 'string', default: '375' },
    /** One picture of all pages side by side. */
    sheet: { type: 'boolean', default: false },
    /** The file of the sheet or of a single page; several pages then make a sheet. */
    out: { type: 'string' },
    /** The kit's page instead of the app. */
    kit: { type: 'boolean', default: false },
    /** With the poster and the notice that open over the home page. */
    greetings: { type: 'boolean', default: false },
    /** As tall as the page's content. */
    full: { type: 'boolean', default: false },
  },
})
const width = Number(values.width)

process.chdir(root)
const port = (process.env.PORT ||= String(20000 + (process.pid % 20000)))

interface Subject {
  title: string
  address: (app: App) => string | Promise<string>
  taps?: Tap[]
  as?: string
}

const { rows, broken } = await readAddresses()
for (const fault of broken) console.log(fault)

function subjectsOf(given: string): Subject[] {
  const wanted = given.replace(/^[#/]*/, '')
  const found = rows.filter(({ route }) =>
    wanted.endsWith('/') ? route.startsWith(wanted) : route === wanted,
  )
  if (!found.length) return [{ title: wanted || 'home', address: () => encodeURI(wanted) }]
  return found.map((row) => ({ ...row, title: titleOf(row), address: (app) => addressOf(row, app.world) }))
}

async function openKit({ page }: App, address: string) {
  await page.goto(`/kit.html#/${address}`)
  await page.waitForSelector('.page')
}

async function growToContent(page: Page) {
  const height = await page.evaluate(() => {
    const scrollers = [...document.querySelectorAll<HTMLElement>('.page:not(.covered) .scroll-view')]
    return innerHeight + Math.max(0, ...scrollers.map((view) => view.scrollHeight - view.clientHeight))
  })
  await page.setViewportSize({ width, height: Math.min(height, 6000) })
  // Charts are drawn as they come into sight.
  const blank = page.locator('.page:not(.covered) .chart-canvas:not(.drawn)').first()
  await blank.waitFor({ state: 'hidden', timeout: 10_000 })
  await page.waitForTimeout(300)
}

async function takePicture({ title, address, taps = [], as }: Subject): Promise<Picture> {
  const page = await newPhone(browser, { baseURL: origin, viewport: { width, height: 720 } })
  const { errors, refusals } = collectFaults(page)
  const app = await startApp(page, origin)
  const more = values.tap.map((selector) => () => page.locator(selector).last().tap({ timeout: 5000 }))
  try {
    const start = await address(app)
    const open = () =>
      values.kit ? openKit(app, start) : app.open(start, values.as ?? as, !values.greetings)
    await walk(app, [open, ...taps, ...more])
    if (values.full) await growToContent(page)
  } catch (error) {
    errors.push(String(error))
    process.exitCode = 1
  }
  for (const fault of [...errors, ...(await refusals())]) console.log(`${title}: ${fault}`)
  const png = await page.screenshot()
  await page.context().close()
  return { title, png }
}

const subjects = (positionals.length ? positionals : ['']).flatMap(subjectsOf)
const server = await (subjects.length > 3 && !values.kit ? serveDraft() : serveSources())
const origin = new URL(server.resolvedUrls!.local[0]!).origin
const browser = await launchBrowser()

const pictures: Picture[] = []
for (const subject of subjects) pictures.push(await takePicture(subject))

if (values.sheet || (values.out && pictures.length > 1)) {
  const out = values.out ?? `.out/sheet-${port}.png`
  await writeContactSheet(browser, pictures, width, out)
  console.log(out)
} else {
  for (const { title, png } of pictures) {
    const out = values.out ?? `.out/${pictureName(title)}${width === 375 ? '' : `-${width}`}.png`
    mkdirSync(dirname(out), { recursive: true })
    writeFileSync(out, png)
    console.log(out)
  }
}
await browser.close()
await server.close()
process.exit()
