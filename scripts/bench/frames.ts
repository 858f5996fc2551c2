/*
 * Measures how smoothly a scroller follows the finger. A counter in the page notes the time
 * between frames while touches are sent from outside, and tellFrames reports the result once it
 * knows that the scroller moved. The counter's state hangs on window, where both evaluate calls
 * can reach it.
 */
import type { CDPSession } from 'playwright'
import { ms, pause, percentile, slowDown, tell, type Phone } from './phone'

/** How far the finger moves, in px. */
export type Swipe = { x?: number; y?: number }

/** By bare touches: the browser's own synthetic scroll gesture moves nothing in a headless window. */
async function fling(tools: CDPSession, { x = 0, y = 0 }: Swipe) {
  // The path is centred on 220, 450: with y at -400 the finger goes from 650 up to 250.
  const at = (part: number) => [{ x: 220 + x * (part - 0.5), y: 450 + y * (part - 0.5) }]
  // Sends are collected and awaited at the end, so slow answers do not stretch the swipe.
  const sent = [tools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })]
  for (let step = 1; step <= 5; step++) {
    await pause(16)
    sent.push(tools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 5) }))
  }
  await Promise.all([...sent, tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })])
  await pause(900)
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
    // The first two gaps belong to the start of counting.
    return state.frames.slice(2)
  })
}

/** A figure counts only if the scroller has really moved, by at least half of the finger's way in each direction. */
export async function tellFrames(what: string, phone: Phone, scroller: string, swipes: Swipe[]) {
  await slowDown(phone)
  const frames = await scrollFrames(phone, swipes)
  const moved = await phone.page.evaluate((wanted) => {
    const { scrollLeft, scrollTop } = document.querySelector(wanted)!
    return { x: scrollLeft, y: scrollTop }
  }, scroller)
  for (const axis of ['x', 'y'] as const) {
    // Content moves against the finger, hence the minus: two swipes of -400 ask for a scrollTop of
    // at least 400.
    const way = -swipes.reduce((sum, swipe) => sum + (swipe[axis] ?? 0), 0)
    if (moved[axis] < way / 2) throw new Error(`${what} moved by only ${moved[axis]} px along ${axis}`)
  }
  tell(
    `scrolling ${what}, frame time, 95th percentile / longest`,
    '20 / 50 ms',
    `${ms(percentile(frames, 0.95))} / ${ms(Math.max(...frames))}`,
  )
}
