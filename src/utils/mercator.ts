export interface MapPoint {
  longitude: number
  latitude: number
}

/** A place on the square map of the whole world: 0 to 1 from the west and from the north. */
export interface WorldPoint {
  x: number
  y: number
}

/** The map's tiles are pictures of this size; each zoom step doubles their number in both directions. */
export const tileSize = 256

export function toWorld({ longitude, latitude }: MapPoint): WorldPoint {
  const sine = Math.sin((latitude * Math.PI) / 180)
  return {
    x: longitude / 360 + 0.5,
    y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI),
  }
}

export function toMapPoint({ x, y }: WorldPoint): MapPoint {
  return {
    longitude: (x - 0.5) * 360,
    latitude: (Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI)) * 180) / Math.PI,
  }
}
