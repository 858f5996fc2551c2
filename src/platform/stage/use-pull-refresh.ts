import { computed, onMounted, ref, watch, type Ref } from 'vue'

interface Options {
  enabled: () => boolean
  refreshing: () => boolean
  /** px: height of the indicator, pull that triggers, distance from the top of an indicator that floats. */
  sizes: () => { height?: number; range?: number; offset?: number }
  refresh: () => void
}

/** Over a scroller inside the view, a grid say, the finger first brings that one back to its top. */
function isAtTop(touched: EventTarget | null, view: Element) {
  for (let inner = touched as Element | null; inner && inner !== view; inner = inner.parentElement) {
    if (inner.scrollTop > 0) return false
  }
  return view.scrollTop <= 0
}

/**
 * Pulling a scrolled-up view down past the range asks for a refresh. Its content moves with the finger, unless the
 * indicator has a place of its own over the content.
 */
export function usePullRefresh(view: Ref<HTMLElement | null>, options: Options) {
  const pulled = ref(0)
  const height = () => options.sizes().height ?? 50
  const range = () => options.sizes().range ?? 60
  let start: { x: number; y: number } | undefined

  watch(options.refreshing, (busy) => (pulled.value = busy ? height() : 0))

  onMounted(() => {
    const element = view.value!
    element.addEventListener(
      'touchstart',
      (event) => {
        const touch = event.touches[0]!
        const ready = options.enabled() && !options.refreshing() && isAtTop(event.target, element)
        start = ready ? { x: touch.clientX, y: touch.clientY } : undefined
      },
      { passive: true },
    )
    element.addEventListener(
      'touchmove',
      (event) => {
        if (!start) return
        const touch = event.touches[0]!
        const down = touch.clientY - start.y
        if (!pulled.value && (down < 0 || Math.abs(touch.clientX - start.x) > down)) {
          start = undefined
          return
        }
        if (down > 4) {
          if (event.cancelable) event.preventDefault()
          pulled.value = Math.max(0, down / 2)
        }
      },
      { passive: false },
    )
    const release = () => {
      if (!start) return
      start = undefined
      const far = pulled.value >= range()
      pulled.value = far ? height() : 0
      if (far) options.refresh()
      // The owner may have nothing to reload: then the indicator goes again by itself.
      if (far) setTimeout(() => !options.refreshing() && (pulled.value = 0), 300)
    }
    element.addEventListener('touchend', release)
    element.addEventListener('touchcancel', release)
  })

  const floats = () => options.sizes().offset !== undefined
  const indicator = computed(() => ({
    height: `${height()}px`,
    top: `${options.sizes().offset ?? 0}px`,
    opacity: Math.min(pulled.value / height(), 1),
    transform: `rotate(${pulled.value * 4}deg)`,
  }))
  const shift = computed(() =>
    pulled.value && !floats() ? { transform: `translateY(${pulled.value}px)` } : undefined,
  )
  return { floats, indicator, shift }
}
