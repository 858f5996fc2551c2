/*
 * Shifts a satellite position by an offset that varies smoothly from place to place. Slopes and
 * sine waves give that offset in metres, from the distance in degrees to 105° east, 35° north. The
 * curvature of the earth's ellipsoid at the given latitude then turns metres into degrees.
 * Shanghai, for one, moves about 0.0043° east and 0.0021° south.
 */
import type { Position } from '../position'

const { PI, abs, cos, sin, sqrt } = Math
const longRadius = 6378245
const flattening = 0.006693421622965943

/**
 * A wave is half a period in degrees: 1 / 6 repeats every third of a degree, 30 every sixty.
 */
const waves = (value: number, steps: [size: number, wave: number][]) =>
  steps.reduce((sum, [size, wave]) => sum + size * sin((value * PI) / wave), 0) * (2 / 3)

function metresNorth(x: number, y: number) {
  const slope = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x))
  const common = waves(x, [
    [20, 1 / 6],
    [20, 1 / 2],
  ])
  const own = waves(y, [
    [20, 1],
    [40, 3],
    [160, 12],
    [320, 30],
  ])
  return slope + common + own
}

function metresEast(x: number, y: number) {
  const slope = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x))
  const own = waves(x, [
    [20, 1 / 6],
    [20, 1 / 2],
    [20, 1],
    [40, 3],
    [150, 12],
    [300, 30],
  ])
  return slope + own
}

/** Satellites speak WGS-84; the maps of mainland China are drawn in GCJ-02, some hundred metres off. */
export function toMapPosition({ longitude, latitude }: Position): Position {
  // A plain box; positions on its edge count as outside.
  const inChina = longitude > 72.004 && longitude < 137.8347 && latitude > 0.8293 && latitude < 55.8271
  if (!inChina) return { longitude, latitude }
  const x = longitude - 105
  const y = latitude - 35
  const angle = (latitude * PI) / 180
  const bend = 1 - flattening * sin(angle) ** 2
  const northRadius = (longRadius * (1 - flattening)) / (bend * sqrt(bend))
  const eastRadius = (longRadius / sqrt(bend)) * cos(angle)
  return {
    longitude: longitude + (metresEast(x, y) * 180) / (eastRadius * PI),
    latitude: latitude + (metresNorth(x, y) * 180) / (northRadius * PI),
  }
}
