import type { Browser, CDPSession, Page } from 'playwright'
import { startApp, type App } from '../../e2e/support/app'
import { newPhone } from '../browser'

/** What a figure is measured with. */
export interface Bench {
  browser: Browser
  origin: string
  /** What follows the figure's name after a colon. */
  only?: string
}

export interface Phone {
  app: App
  page: Page
  tools: CDPSession
}

export const tell = (what: string, aim: string, now: string) =>
  console.log(`${what.padEnd(72)}  ${aim.padEnd(12)}  ${now}`)
export const ms = (time: number) => `${Math.round(time)} ms`
export const percentile = (list: number[], part: number) =>
  [...list].sort((a, b) => a - b)[Math.floor(list.length * part)]!
export const median = (list: number[]) => percentile(list, 0.5)
export const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** A phone with a company of its own. It gets to what is measured at full speed: `slowDown` comes before that. */
export async function openPhone({ browser, origin }: Bench): Promise<Phone> {
  const page = await newPhone(browser, { baseURL: origin, reducedMotion: 'no-preference' })
  return { page, app: await startApp(page, origin), tools: await page.context().newCDPSession(page) }
}

export const slowDown = ({ tools }: Phone) => tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })

/** A bare touch: to look for the element among hundreds of cards, as a locator does, costs more than what is measured. */
async function touch(tools: CDPSession, [x, y]: Place) {
  await tools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
  await pause(50)
  await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

type Place = [x: number, y: number]
export const placeOf = (page: Page, selector: string) =>
  page.evaluate((wanted): Place => {
    const { left, top, width, height } = document.querySelector(wanted)!.getBoundingClientRect()
    return [left + width / 2, top + height / 2]
  }, selector)

/** From the tap until the first frame is drawn in which one of the stage's parts fits the selector. */
export async function timeTap({ page, tools }: Phone, place: Place, shows: string) {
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
