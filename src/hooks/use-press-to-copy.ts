import { copyText } from '@/utils'

/** A long press on a text copies it. The tap that ends the press means nothing else. */
export function usePressToCopy() {
  let timer: ReturnType<typeof setTimeout> | undefined
  let pressed = false

  function release() {
    clearTimeout(timer)
    if (pressed) setTimeout(() => (pressed = false), 200)
  }

  /** Listeners for the element that shows the text: `v-on="copies(text)"`. */
  return (text: string) => ({
    pointerdown() {
      timer = setTimeout(() => {
        pressed = true
        copyText(text).catch(() => undefined)
      }, 350)
    },
    pointerup: release,
    pointercancel: release,
    click: (event: Event) => pressed && event.stopPropagation(),
  })
}
