/*
 * Turns pointer events on the map's element into camera moves. While fingers are down, each move
 * drags or zooms at once; when the last one lifts, the release becomes a double-tap zoom, a glide
 * or nothing more. Animations share one frame handle, so starting one or touching the map ends the
 * other. They finish in `settle`, which brings the zoom to a whole number and then calls `moved`
 * once if anything changed.
 */
import { onMounted, onScopeDispose, type Ref } from 'vue'
import { tremble } from '@/platform/measure'
import type { Camera, Offset } from './camera'

interface Move extends Offset {
  time: number
}

const between = (a: Offset, b: Offset): Offset => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 })
const distance = (a: Offset, b: Offset) => Math.hypot(a.x - b.x, a.y - b.y)

/** One finger moves the map and may give it a push, two fingers zoom it, and so does a double tap. */
export function useMapTouch(element: Ref<HTMLElement | null>, camera: Camera, moved: () => void) {
  const fingers = new Map<number, Offset>()
  /** The last tenth of a second of a finger's way: how fast it leaves the map. */
  let trail: Move[] = []
  // Set only by a finger that is alone on the map. A second finger clears it, so the end of a
  // pinch doesn't count as a tap.
  let down: Move | undefined
  let lastTap: Move | undefined
  let pinchedAt: Offset = { x: 0, y: 0 }
  let changed = false
  let frame = 0

  const stop = () => cancelAnimationFrame(frame)
  onScopeDispose(stop)

  /** Calls `step` with each frame's time until it answers true. */
  function run(step: (passed: number) => boolean, done: () => void) {
    stop()
    const start = performance.now()
    const next = (now: number) => {
      // A frame's timestamp can lie slightly before `start`, hence the floor at 0.
      if (step(Math.max(now - start, 0))) done()
      else frame = requestAnimationFrame(next)
    }
    frame = requestAnimationFrame(next)
  }

  function zoomGently(target: number, at: Offset) {
    const from = camera.view.zoom
    changed = true
    run((passed) => {
      const part = Math.min(passed / 200, 1)
      // Quick at first, then slower: after 100 of the 200 ms, part is 0.5 and 0.75 of the way is
      // done.
      camera.zoomTo(from + (target - from) * part * (2 - part), at)
      return part === 1
    }, settle)
  }

  const follow = (move: Move) => (trail = [...trail, move].filter(({ time }) => move.time - time < 100))

  /** Between two zoom steps the pictures are blurred: the map comes to rest on the nearest. */
  function settle() {
    const { zoom } = camera.view
    if (zoom !== Math.round(zoom)) return zoomGently(Math.round(zoom), pinchedAt)
    if (changed) moved()
    changed = false
  }

  function glide() {
    const [first, last] = [trail[0], trail[trail.length - 1]]
    // Too short a trail gives no usable speed. After a pinch it may hold just the release itself,
    // and the time would be 0.
    if (!first || !last || last.time - first.time < 10) return settle()
    const time = last.time - first.time
    const speed = { x: (last.x - first.x) / time, y: (last.y - first.y) / time }
    let before = 0
    const slowing = 260
    run((passed) => {
      // The speed fades as exp(-t / 260), and this is the way covered since the last frame. A push
      // of 1 px/ms ends after about 0.9 s and 252 px.
      const way = slowing * (Math.exp(-before / slowing) - Math.exp(-passed / slowing))
      camera.drag({ x: speed.x * way, y: speed.y * way })
      before = passed
      return Math.hypot(speed.x, speed.y) * Math.exp(-passed / slowing) < 0.03
    }, settle)
  }

  onMounted(() => {
    const map = element.value!
    const place = (event: PointerEvent): Offset => {
      const box = map.getBoundingClientRect()
      return {
        x: event.clientX - box.left - box.width / 2,
        y: event.clientY - box.top - box.height / 2,
      }
    }

    map.addEventListener('pointerdown', (event) => {
      // A touch catches a moving map. `changed` stays set, so the release still reports the move.
      stop()
      map.setPointerCapture(event.pointerId)
      fingers.set(event.pointerId, place(event))
      down = fingers.size === 1 ? { ...place(event), time: event.timeStamp } : undefined
      trail = []
    })

    map.addEventListener('pointermove', (event) => {
      const before = fingers.get(event.pointerId)
      // A mouse also moves without being pressed; it has no entry then.
      if (!before) return
      const now = place(event)
      const other = [...fingers].find(([id]) => id !== event.pointerId)?.[1]
      fingers.set(event.pointerId, now)
      changed = true
      if (other) {
        pinchedAt = between(now, other)
        const was = between(before, other)
        camera.drag({ x: pinchedAt.x - was.x, y: pinchedAt.y - was.y })
        const wider = distance(now, other) / Math.max(distance(before, other), 1)
        // Twice the distance is one zoom level: from 100 to 200 px adds log2(2) = 1. The lower
        // bounds keep out a division by 0 and the logarithm of 0.
        camera.zoomTo(camera.view.zoom + Math.log2(Math.max(wider, 0.01)), pinchedAt)
        trail = []
      } else {
        camera.drag({ x: now.x - before.x, y: now.y - before.y })
        follow({ ...now, time: event.timeStamp })
      }
    })

    const release = (event: PointerEvent) => {
      if (!fingers.delete(event.pointerId) || fingers.size) return
      const up = { ...place(event), time: event.timeStamp }
      const tapped = down && up.time - down.time < 250 && distance(up, down) <= tremble
      const again = tapped && lastTap && up.time - lastTap.time < 300 && distance(up, lastTap) < 30
      // A completed double tap is forgotten, so a third tap starts a new pair.
      lastTap = tapped && !again ? up : undefined
      if (again) return zoomGently(Math.round(camera.view.zoom) + 1, up)
      follow(up)
      glide()
    }
    map.addEventListener('pointerup', release)
    map.addEventListener('pointercancel', release)
  })
}
