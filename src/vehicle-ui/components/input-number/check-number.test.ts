/*
 * Checks typed texts against three sets of limits, for rounding, clamping and texts that are no
 * number.
 */
import { expect, test } from 'vitest'
import { checkNumber } from './check-number'

const money = { min: 0, max: 99999999.99, precision: 2 }
const count = { min: 1, max: 9999, precision: 0 }
const change = { min: -100, max: 100, precision: 0 }

// `toFixed` alone would give 1.00 for 1.005; its last 5 is read as 6, so it becomes 1.01.
test.each([
  ['1.005', money, 1.01],
  ['2.675', money, 2.68],
  ['1.2345', money, 1.23],
  ['12.5', money, 12.5],
  ['0.0000001', money, 0],
  ['123456789', money, 99999999.99],
  ['0.4', count, 1],
  ['2.5', count, 3],
  ['-2.5', change, -2],
  ['', money, ''],
  [' ', count, ''],
  ['12a', money, ''],
])('%s is taken as %s → %s', (text, limits, value) => {
  expect(checkNumber(text, limits)).toBe(value)
})
