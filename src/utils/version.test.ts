/*
 * Pairs of versions showing that parts compare as numbers, so 10 beats 9 and 07 equals 7, and that
 * a missing part counts as 0.
 */
import { expect, test } from 'vitest'
import { isNewerVersion } from './version'

test.each([
  ['4.7.8', '4.7.7', true],
  ['4.7.7', '4.7.7', false],
  ['4.7.6', '4.7.7', false],
  ['5.0.0', '4.9.9', true],
  ['4.7.10', '4.7.9', true],
  ['4.10.0', '4.9.99', true],
  ['4.7.07', '4.7.7', false],
  ['4.8', '4.7.9', true],
  ['4.7', '4.7.0', false],
])('%s offered over %s: newer %s', (offered, installed, newer) => {
  expect(isNewerVersion(offered, installed)).toBe(newer)
})
