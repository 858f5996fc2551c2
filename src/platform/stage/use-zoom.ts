import { computed, reactive, type Ref } from 'vue'

const largest = 4
const doubleTap = 2.5

interface Point {
  x: number
  y: number
}

const bounded = (value: number, most: number) => Math.min(Math.max(value, -most), most)

/** Two fingers, or two taps, bring a picture closer; one finger then moves it about. */
export function useZoom(frame: Ref<HTMLElement | null>, picture: Ref<HTMLElement | null>) {
  const zoom = reactive({ scale: 1, x: 0, y: 0 })
  let start = { ...zoom, distance: 0, middle: { x: 0, y: 0 } }

  /** The middle of the fingers, seen from the middle of the frame. */
  function middleOf(points: Point[]): Point {
    const { left, top, width, height } = frame.value!.getBoundingClientRect()
    const sum = (name: 'x' | 'y') => points.reduce((total, point) => total + point[name], 0) / points.length
    return { x: sum('x') - left - width / 2, y: sum('y') - top - height / 2 }
  }

  /** What lay under the fingers at the start stays under them, and the picture covers the frame where it can. */
  function show(scale: number, middle: Point) {
    const grown = scale / start.scale
    const room = (side: 'offsetWidth' | 'offsetHeight') =>
      Math.max(0, (picture.value![side] * scale - frame.value![side]) / 2)
    zoom.scale = scale
    zoom.x = bounded(middle.x - (start.middle.x - start.x) * grown, room('offsetWidth'))
    zoom.y = bounded(middle.y - (start.middle.y - start.y) * grown, room('offsetHeight'))
  }

  const fingers = (event: TouchEvent) => [...event.touches].map(({ clientX: x, clientY: y }) => ({ x, y }))
  const distanceOf = ([a, b]: Point[]) => (a && b ? Math.hypot(a.x - b.x, a.y - b.y) : 0)

  function begin(points: Point[]) {
    if (points.length) start = { ...zoom, distance: distanceOf(points), middle: middleOf(points) }
  }

  function move(event: TouchEvent) {
    const points = fingers(event)
    const pinched = points.length > 1 && start.distance > 0
    // A single finger on a picture at rest turns to the next one.
    if (!pinched && zoom.scale === 1) return
    event.preventDefault()
    const scale = pinched ? (start.scale * distanceOf(points)) / start.distance : start.scale
    show(Math.min(Math.max(scale, 1), largest), middleOf(points))
  }

  function reset() {
    Object.assign(zoom, { scale: 1, x: 0, y: 0 })
  }

  function toggle(event: MouseEvent) {
    if (zoom.scale > 1) return reset()
    begin([{ x: event.clientX, y: event.clientY }])
    show(doubleTap, start.middle)
  }

  return {
    zoomed: computed(() => zoom.scale > 1),
    style: computed(() => ({ transform: `translate(${zoom.x}px, ${zoom.y}px) scale(${zoom.scale})` })),
    begin: (event: TouchEvent) => begin(fingers(event)),
    move,
    toggle,
    reset,
  }
}
