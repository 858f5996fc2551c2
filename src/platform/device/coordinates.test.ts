/*
 * Checks the conversion to nine decimals of a degree: three Chinese cities must come out shifted,
 * while Paris lies outside the bounds and must come back exactly as it went in.
 */
import { expect, test } from 'vitest'
import { toMapPosition } from './coordinates'

test.each([
  ['Shanghai', [121.5272106, 31.1774276], [121.531541859215, 31.17530398364597]],
  ['Shenzhen', [113.912316, 22.543847], [113.9171764808363, 22.540796131694766]],
  ['Peking', [116.377817, 39.911954], [116.38404722455657, 39.91334545536069]],
  ['Paris', [2.3522, 48.8566], [2.3522, 48.8566]],
])('%s', (_, [longitude, latitude], [east, north]) => {
  const position = toMapPosition({ longitude: longitude!, latitude: latitude! })
  expect(position.longitude).toBeCloseTo(east!, 9)
  expect(position.latitude).toBeCloseTo(north!, 9)
})
