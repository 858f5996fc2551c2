import { pointOf, tremble } from '@/platform/measure'
import { copyText } from '@/utils'

/** A long press on a text copies it, a finger that moves on does not. The tap that ends the press means nothing else. */
export function usePressToCopy() {
  let timer: ReturnType<typeof setTimeout> | undefined
  let pressed = false
  let start = { x: 0, y: 0 }

  function release() {
    clearTimeout(timer)
    if (pressed) setTimeout(() => (pressed = false), 200)
  }

  /** Listeners for the element that shows the text: `v-on="copies(text)"`. */
  return (text: string) => ({
    pointerdown(event: PointerEvent) {
      start = pointOf(event)
      timer = setTimeout(() => {
        pressed = true
        copyText(text).catch(() => undefined)
      }, 350)
    },
    pointermove(event: PointerEvent) {
      const { x, y } = pointOf(event)
      if (Math.hypot(x - start.x, y - start.y) > tremble) clearTimeout(timer)
    },
    pointerup: release,
    pointercancel: release,
    click: (event: Event) => pressed && event.stopPropagation(),
  })
}
