import { shallowReactive } from 'vue'
import { clamp } from '@/utils'
import { tileSize, toMapPoint, toWorld, type MapPoint } from '@/utils/mercator'

/** px from the middle of the map. */
export interface Offset {
  x: number
  y: number
}

const zooms = { least: 4, most: 18 }

/** Where the map looks: the middle on the world's square, and how near. */
export function createCamera(start: MapPoint, zoom: number) {
  const view = shallowReactive({ ...toWorld(start), zoom })
  /** px across the whole world. */
  const worldSize = () => tileSize * 2 ** view.zoom

  return {
    view,
    worldSize,
    centre: () => toMapPoint(view),

    lookAt(point: MapPoint) {
      const { x, y } = toWorld(point)
      // The page hands back the very centre that it was told.
      if (Math.abs(x - view.x) + Math.abs(y - view.y) > 1e-10) Object.assign(view, { x, y })
    },

    /** Moves the ground under the finger. */
    drag({ x, y }: Offset) {
      view.x -= x / worldSize()
      view.y = clamp(view.y - y / worldSize(), 0, 1)
    },

    /** What lies at the given place stays there. */
    zoomTo(zoom: number, at: Offset) {
      const before = worldSize()
      view.zoom = clamp(zoom, zooms.least, zooms.most)
      const after = worldSize()
      view.x += at.x / before - at.x / after
      view.y = clamp(view.y + at.y / before - at.y / after, 0, 1)
    },

    positionOf(point: MapPoint): Offset {
      const { x, y } = toWorld(point)
      return { x: (x - view.x) * worldSize(), y: (y - view.y) * worldSize() }
    },
  }
}

export type Camera = ReturnType<typeof createCamera>
