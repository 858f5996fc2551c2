import { readAddress, type Query } from './routes'

interface Stack {
  /** The addresses of the open pages, from the bottom up. */
  addresses: () => string[]
  /** False when there was less to close than that. */
  back: (count: number) => boolean
  open: (address: { path: string; query: Query }) => unknown
}

/** One more entry lies beneath those of the pages, so that a dialog on the first page gets its back press too. */
const floor = -1

/**
 * Keeps one entry of the browser's history for each open page. The pages lead; the history follows when it can,
 * since going back in it takes a moment.
 */
export function createHistory(stack: Stack) {
  const run = `${Date.now()}-${Math.random()}`
  let written: string[] = []
  let ownStep: (() => void) | undefined
  let writing = false
  let started = false

  const entry = (index: number) => ({ run, index })
  const present = () => history.state as ReturnType<typeof entry> | null

  function goBack(count: number) {
    return new Promise<void>((resolve) => {
      ownStep = resolve
      history.go(-count)
    })
  }

  async function step(wanted: string[]): Promise<boolean> {
    if (!wanted.length) return false
    let common = 0
    while (common < written.length && written[common] === wanted[common]) common++
    if (common === written.length && common === wanted.length) return false
    const last = written.length - 1
    if (common < last || wanted.length < written.length) {
      const target = Math.max(common, 1)
      await goBack(written.length - target)
      written = written.slice(0, target)
    } else if (common === last) {
      history.replaceState(entry(last), '', `#${wanted[last]}`)
      written = [...written.slice(0, last), wanted[last]!]
    } else {
      history.pushState(entry(written.length), '', `#${wanted[written.length]}`)
      written = [...written, wanted[written.length]!]
    }
    return true
  }

  async function write() {
    if (writing || !started) return
    writing = true
    while (await step(stack.addresses())) continue
    writing = false
  }

  /** What takes the press writes the history again; if nothing does, the user leaves the app. */
  function reachFloor() {
    const left = written
    written = []
    history.replaceState(entry(floor), '', `#${left[0] ?? location.hash.slice(1)}`)
    if (!stack.back(left.length)) history.back()
  }

  function onMove() {
    if (ownStep) {
      const done = ownStep
      ownStep = undefined
      return done()
    }
    const state = present()
    if (state?.index === floor) return reachFloor()
    if (state?.run === run && state.index < written.length) {
      const count = written.length - 1 - state.index
      written = written.slice(0, state.index + 1)
      if (count) stack.back(count)
      return
    }
    // An address typed by hand, an entry of an earlier run, or a step forward to a page that was closed.
    written = [location.hash.slice(1)]
    void stack.open(readAddress(location.hash))
  }

  return {
    write: () => void write(),
    start() {
      window.addEventListener('popstate', onMove)
      written = [location.hash.slice(1)]
      started = true
      // A first page that was reloaded has its floor already.
      if (present()?.index !== 0) {
        history.replaceState(entry(floor), '')
        history.pushState(null, '')
      }
      history.replaceState(entry(0), '')
      return readAddress(location.hash)
    },
  }
}
