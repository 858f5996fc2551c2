import { randomUUID } from 'node:crypto'
import { expect, test as base, type Locator, type Page, type Request } from '@playwright/test'
import type { ResponseOverride } from '../../demo-server/core/worlds'
import { passGreetings } from '../../scripts/browser'
import { shiftDate } from '../../testing/shift-date'
import { openWorld, type TestWorld } from '../../testing/world'
import { atRest, holdAnswers, holdTimers, keepPace } from './pace'

export { expect }

/** The app on a phone, with a company of its own behind it that no other test touches. */
export class App {
  constructor(
    readonly page: Page,
    readonly world: TestWorld,
  ) {}

  /**
   * Opens an address of the app ("pages/utils/logs?id=3"), signed in unless `as` is null. Nothing covers the home page
   * unless `greeted` is false.
   */
  async open(address = '', as: string | null = 'demo', greeted = true) {
    if (greeted) await this.page.addInitScript(passGreetings)
    if (as) {
      const session = await (await this.page.request.get(`/demo/session?as=${as}`)).text()
      await this.page.addInitScript((text) => {
        if (window !== top || origin === 'null') return
        if (!sessionStorage.signedIn) localStorage.setItem('userInfoStore', JSON.stringify(text))
        sessionStorage.signedIn = 'once'
      }, session)
    }
    await this.atRest()
    await this.page.goto(`/#/${address}`)
    // The first page stands a moment before the app hears returns and notices; the launch screen goes when it does.
    await this.page.locator('#launch').waitFor({ state: 'detached' })
    await this.atRest()
  }

  /** Taps, entries, `expect` of a locator and the world wait for this by themselves; `evaluate` and `count` don't. */
  atRest = () => atRest(this.page)

  /** The browser's back. */
  async back() {
    await this.atRest()
    await this.page.goBack()
  }

  /** Faster than any thumb: what has just appeared takes no touch yet. A tap on a control waits for this by itself. */
  async letTapsThrough() {
    await this.page.waitForFunction(() =>
      [...document.querySelectorAll('.tap-shield')].every(
        (shield) => !shield.checkVisibility({ visibilityProperty: true }),
      ),
    )
  }

  /**
   * Taps like staff in a hurry: the field that was typed in last still has the focus, and nothing has been waited for.
   * `down` tells where, from 0 at the control's top to 1 at its end.
   */
  async tapAtOnce(control: Locator, down = 0.5) {
    await control.waitFor()
    await this.letTapsThrough()
    const { x, y, width, height } = (await control.boundingBox())!
    await this.page.touchscreen.tap(x + width / 2, y + height * down)
  }

  /** Changes the next answers of a path, such as {code: 500, message: '…'} or {drop: true}. */
  next = (path: string, override: Omit<ResponseOverride, 'path' | 'delay'>) => this.world.next(path, override)

  /** Keeps the answers to the next calls of a path from the app. The result lets them arrive, and waits for rest. */
  async hold(path: string, times = 1) {
    await this.atRest()
    return holdAnswers(this.page, path, times)
  }

  /** Keeps the next call of a path from the server, which does its work only when the result is called. */
  async holdCall(path: string) {
    await this.atRest()
    return holdAnswers(this.page, path, 1, true)
  }

  /** Long timers that start from now on (a toast, a countdown, the next poll) don't end until the result is called. */
  async holdTimers() {
    await this.atRest()
    return holdTimers(this.page)
  }

  /** The body of the next call of a path. Ask before the tap that causes it. */
  async call(path: string) {
    const request = await this.page.waitForRequest((item) => new URL(item.url()).pathname.endsWith(path))
    return request.postDataJSON() as unknown
  }

  /** Collects the calls of a path from now on. */
  calls(path: string) {
    const bodies: unknown[] = []
    this.page.on('request', (request: Request) => {
      if (new URL(request.url()).pathname.endsWith(path)) bodies.push(request.postDataJSON())
    })
    return bodies
  }

  /** What the app keeps under a storage key, records that it keeps as text included; null when there is nothing. */
  async stored(key: string) {
    await this.atRest()
    const text = await this.page.evaluate((name) => localStorage.getItem(name), key)
    const value = JSON.parse(text ?? 'null') as unknown
    return typeof value === 'string' && value.startsWith('{') ? (JSON.parse(value) as unknown) : value
  }

  /** The page in front. */
  get top() {
    return this.page.locator('.page:not(.covered):not(.leaving)').last()
  }

  /** Visible once a toast with this text has shown since the last tap, however short its time was. */
  toast(text: string) {
    return this.page.locator(`html[data-toasts*=${JSON.stringify(text)}] .stage`)
  }
}

/** Gives a page's phone a fresh company on the demo server at `origin`. */
export async function startApp(page: Page, origin: string) {
  const name = randomUUID()
  const world = openWorld(origin, name, () => Promise.all(page.context().pages().map(atRest)))
  await page.context().addCookies([{ name: 'demo-world', value: name, url: origin }])
  // The phone lives on its company's day.
  const [companyTime, phoneTime] = [await world.now(), await page.evaluate(() => Date.now())]
  await page.context().addInitScript(shiftDate, companyTime - phoneTime)
  return new App(page, world)
}

/** The same company on a colleague's phone. */
export async function colleaguesPhone(app: App, username: string, address: string) {
  const phone = new App(await app.page.context().newPage(), app.world)
  await phone.open(address, username)
  return phone
}

export const test = base.extend<{ app: App }>({
  async app({ page, context, baseURL }, use) {
    const uncaught: (string | undefined)[] = []
    context.on('weberror', (fault) => uncaught.push(fault.error().stack))
    await keepPace(context)
    await use(await startApp(page, baseURL!))
    expect(uncaught, 'uncaught errors of the app').toEqual([])
  },
})
