import type { BrowserContext, Page } from '@playwright/test'

// Scenarios go at the app's pace: each step waits for what the one before set going, in whatever order that arrives.

declare global {
  /** What a scenario steers in the browser. */
  var pace: {
    holds: { name: string; path: string; left: number; unsent: boolean; parked: (() => void)[] }[]
    timersHeld?: Promise<void>
    releaseTimers?: () => void
  }
}

/**
 * Counts in `data-pending` of the document the calls and short timers that are under way, and lists in `data-toasts`
 * the toasts since the last tap. Runs in the browser, and uses nothing from outside itself.
 */
function followApp() {
  globalThis.pace = { holds: [] }
  let pending = 0

  function count(change: number) {
    pending += change
    document.documentElement.dataset.pending = String(pending)
  }

  function follow<Value>(work: Promise<Value>) {
    count(1)
    return work.finally(() => count(-1))
  }

  function followCalls() {
    const [{ fetch }, { text }, { send }] = [window, Response.prototype, XMLHttpRequest.prototype]
    window.fetch = (address, options) => {
      const hold = pace.holds.find(({ path, left }) => left && String(address).endsWith(path))
      const call = () => follow(fetch(address, options))
      if (!hold) return call()
      hold.left--
      const park = () => new Promise<void>((release) => hold.parked.push(release))
      return hold.unsent ? park().then(call) : call().finally(park)
    }
    Response.prototype.text = function () {
      return follow(text.call(this))
    }
    XMLHttpRequest.prototype.send = function (body) {
      void follow(new Promise((ended) => this.addEventListener('loadend', ended)))
      send.call(this, body)
    }
    // Going back in the history takes a moment too.
    const go = history.go.bind(history)
    history.go = (steps) => {
      void follow(new Promise((moved) => addEventListener('popstate', moved, { once: true })))
      go(steps)
    }
  }

  /** Short ones end a movement or guard against a double tap; long ones let the user read, or poll. */
  function followTimers() {
    const { setTimeout, clearTimeout } = window as Window
    const isShort = new Map<unknown, boolean>()
    function end(timer: unknown) {
      if (isShort.get(timer)) count(-1)
      return isShort.delete(timer)
    }
    Object.assign(window, {
      setTimeout(action: () => void, time = 0) {
        const short = time < 500
        const held = short ? undefined : pace.timersHeld
        const run = () => end(timer) && action()
        const timer: number = setTimeout(() => (held ? held.then(run) : run()), time)
        isShort.set(timer, short)
        if (short) count(1)
        return timer
      },
      clearTimeout(timer?: number) {
        end(timer)
        clearTimeout(timer)
      },
    })
  }

  function followToasts() {
    const { dataset } = document.documentElement
    dataset.toasts = ''
    addEventListener('mousedown', ({ detail }) => detail < 2 && (dataset.toasts = ''), true)
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes]))
        if (node instanceof HTMLElement && node.role === 'alert' && node.checkVisibility())
          dataset.toasts += `${node.textContent}|`
    }).observe(document.body, { childList: true, subtree: true })
  }

  // Before the app's scripts, but after a scenario's own clock has been put in place.
  const start = () => [count(0), followCalls(), followTimers(), followToasts()]
  if (window === top) document.addEventListener('readystatechange', start, { once: true })
}

/** The app itself tells by `aria-busy` that it fetches a page or another part of its code. */
const busy = 'html[data-pending]:is(:not([data-pending="0"]), :has(> body[aria-busy], > body > #launch))'

/** Waits until nothing is under way but what the scenario holds. The tools' pages are not followed, and never wait. */
export async function atRest(page: Page) {
  await page.waitForFunction((selector) => !document.querySelector(selector), busy)
}

/** From now on each tap, entry and `expect` of a locator waits for rest first, on every page of this phone. */
export async function keepPace(context: BrowserContext) {
  // A wait that fails is reported by the step that it held up.
  const makeWait = (page: Page) =>
    page.addLocatorHandler(page.locator(`${busy} .stage`), () => atRest(page).catch(() => {}), {
      noWaitAfter: true,
    })
  await context.addInitScript(followApp)
  await Promise.all(context.pages().map(makeWait))
  context.on('page', makeWait)
}

let lastHold = 0

/** See `App.hold` and `App.holdCall`. */
export async function holdAnswers(page: Page, path: string, times: number, unsent = false) {
  const hold = { name: `hold ${++lastHold}`, path, left: times, unsent, parked: [] }
  const add = (added: typeof hold) => void pace.holds.push(added)
  await (page.url() === 'about:blank' ? page.addInitScript(add, hold) : page.evaluate(add, hold))
  return async function release() {
    await atRest(page)
    await page.waitForFunction(({ name, left }) => {
      const { parked } = pace.holds.find((held) => held.name === name)!
      if (parked.length === left) for (const letGo of parked) letGo()
      return parked.length === left
    }, hold)
    await atRest(page)
  }
}

/** See `App.holdTimers`. */
export async function holdTimers(page: Page) {
  await page.evaluate(() => {
    pace.timersHeld = new Promise((release) => (pace.releaseTimers = release))
  })
  return () =>
    page.evaluate(() => {
      pace.timersHeld = undefined
      pace.releaseTimers!()
    })
}
