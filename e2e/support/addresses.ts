import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Page, Request } from '@playwright/test'
import { queryTexts, writeAddress, type QueryInput } from '../../src/platform/routes'
import type { routes } from '../../src/routes'
import type { TestWorld } from '../../testing/world'
import type { App } from './app'
import { atRest } from './pace'

type Route = (typeof routes)[number]['path']

/** A selector of what to tap (of several, the first on the page in front), or any other step. */
export type Tap = string | ((app: App) => Promise<unknown>)

/** How to reach one page with a real record behind it. */
export interface AddressRow {
  route: Route
  /** Tells several rows of one route apart. */
  name?: string
  /** For a page that only another one can open: the page to start from. The taps lead on from there. */
  from?: Route
  /** Of the page that is opened first. */
  query?: QueryInput | ((world: TestWorld) => Promise<QueryInput>)
  taps?: Tap[]
  /** Who is signed in: "demo" unless given. */
  as?: string
}

export const titleOf = ({ route, name }: AddressRow) => (name ? `${route} (${name})` : route)

export const pictureName = (title: string) => title.replace(/[^\p{L}\d]+/gu, '-').replace(/-$/, '')

/** The rows of all files in e2e/addresses. A file that does not load is named in `broken` and stops no other. */
export async function readAddresses() {
  const folder = join(import.meta.dirname, '../addresses')
  const rows: AddressRow[] = []
  const broken: string[] = []
  for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' }).sort()) {
    if (!file.endsWith('.ts')) continue
    try {
      const table = (await import(pathToFileURL(join(folder, file)).href)) as { default: AddressRow[] }
      rows.push(...table.default)
    } catch (error) {
      broken.push(`e2e/addresses/${file} does not load: ${String(error)}`)
    }
  }
  return { rows, broken }
}

export async function addressOf({ route, from, query }: AddressRow, world: TestWorld) {
  const values = typeof query === 'function' ? await query(world) : query
  return writeAddress(from ?? route, queryTexts(values)).slice(1)
}

/** Follows a page's requests from now on. The result waits until all have ended and their answers led to no more. */
export function followRequests(page: Page) {
  const open = new Set<Request>()
  let begun = 0
  page.on('request', (request) => {
    // These last as long as the page.
    if (['media', 'eventsource'].includes(request.resourceType())) return
    open.add(request)
    begun++
  })
  page.on('requestfinished', (request) => open.delete(request))
  page.on('requestfailed', (request) => open.delete(request))
  return async function settled() {
    for (let before = -1; open.size || before !== begun;) {
      await atRest(page)
      before = open.size ? -1 : begun
      // On the page's own clock: on a busy machine it has drawn by then, too.
      await page.evaluate(() => new Promise((done) => setTimeout(() => requestAnimationFrame(done), 150)))
    }
  }
}

/** Takes the steps, each when the one before has come to rest. */
export async function walk(app: App, steps: Tap[], beforeLastStep?: () => Promise<unknown>) {
  const settled = followRequests(app.page)
  for (const [index, step] of steps.entries()) {
    if (index === steps.length - 1) await beforeLastStep?.()
    await (typeof step === 'string' ? app.top.locator(step).first().tap() : step(app))
    await settled()
  }
}

/** The steps of a row: opening its address, then its taps. */
export async function stepsOf(row: AddressRow, world: TestWorld): Promise<Tap[]> {
  const address = await addressOf(row, world)
  return [(app) => app.open(address, row.as), ...(row.taps ?? [])]
}
