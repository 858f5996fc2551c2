/*
 * Drags a page sideways with a finger that starts at its left edge, then either closes the page or
 * slides it back. Touchstart records `start` only when the page may move, touchmove turns the
 * phase from 'open' to 'dragged', and release acts on a dragged page only. The handlers share
 * `start` and `distance`; clearing `start` ends the gesture for all of them.
 */
import { onMounted, type Ref } from 'vue'
import { systemInfo } from '../device'
import { tremble } from '../measure'
import { prepareBelow, pressBack, stage, type Page } from '../page-stack'
import { isTurned } from './turned'

const edge = 24
/** px. An Android tells of no smaller moves, and scrolls the page too if the first one is let through. */
const least = () => (systemInfo().platform === 'ios' ? tremble : 6)

/** A swipe from the left edge moves the page with the finger; let go past a third or in a quick move, it closes. */
export function useEdgeSwipe(frame: Ref<HTMLElement | null>, page: Page) {
  const movable = () => page.route.swipeBack !== false && page.phase === 'open' && closable() && !isTurned()
  // With no active tab, the lowest page of `stage.above` has nothing under it to go back to.
  const closable = () => page.route.tab === undefined && (stage.activeTab >= 0 || stage.above[0] !== page)

  onMounted(() => {
    const element = frame.value!
    let start: { x: number; y: number; time: number } | undefined
    let distance = 0

    element.addEventListener(
      'touchstart',
      (event) => {
        const touch = event.touches[0]!
        const left = touch.clientX - element.getBoundingClientRect().left
        start =
          left < edge && event.touches.length === 1 && movable()
            ? { x: touch.clientX, y: touch.clientY, time: event.timeStamp }
            : undefined
        distance = 0
      },
      { passive: true },
    )

    element.addEventListener(
      'touchmove',
      (event) => {
        if (!start) return
        const touch = event.touches[0]!
        const moved = touch.clientX - start.x
        if (page.phase === 'open') {
          // Until the drag begins, a mostly vertical move gives the gesture up: 10 px across and
          // 12 px down clears `start`.
          if (Math.abs(touch.clientY - start.y) > Math.abs(moved)) start = undefined
          if (!start || moved <= least()) return
          page.phase = 'dragged'
          void prepareBelow()
        }
        event.preventDefault()
        distance = Math.max(moved, 0)
        element.style.transform = `translateX(${distance}px)`
      },
      { passive: false },
    )

    const release = async (event: TouchEvent) => {
      if (page.phase !== 'dragged' || !start) return
      // Average speed in px per ms: 90 px in 200 ms is 0.45, so quick.
      const quick = distance / Math.max(event.timeStamp - start.time, 1) > 0.4
      start = undefined
      const leaves = event.type === 'touchend' && (quick || distance > element.clientWidth / 3)
      const target = leaves ? element.clientWidth : 0
      await slide(element, distance, target)
      if (leaves && pressBack()) {
        // The page stays off screen while it leaves; otherwise it slides back in. The cast undoes
        // the narrowing to 'dragged' above.
        if ((page.phase as string) === 'leaving') return
        await slide(element, target, 0)
      }
      element.style.transform = ''
      page.phase = 'open'
    }
    element.addEventListener('touchend', release)
    element.addEventListener('touchcancel', release)
  })
}

function slide(element: HTMLElement, from: number, to: number) {
  // Set before animating, because the element falls back to this style when the animation ends.
  element.style.transform = `translateX(${to}px)`
  const steps = [{ transform: `translateX(${from}px)` }, { transform: `translateX(${to}px)` }]
  const animation = element.animate?.(steps, { duration: 180, easing: 'ease-out' })
  return new Promise<void>((resolve) => {
    if (animation) animation.onfinish = animation.oncancel = () => resolve()
    else resolve()
  })
}
