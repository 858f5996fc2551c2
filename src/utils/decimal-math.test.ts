/*
 * Checks that `decimalMath` folds left to right with exact decimals, counts empty values as 0 and
 * gives 0 for no values.
 */
import { expect, test } from 'vitest'
import { decimalMath } from './decimal-math'

test.each([
  ['add', [0.1, 0.2], 0.3],
  ['add', ['1.005', '2'], 3.005],
  ['add', [null, '', undefined, 5], 5],
  ['add', [], 0],
  ['sub', [0.3, 0.1], 0.2],
  ['sub', [10, 3, 2], 5],
  ['sub', ['7.25'], 7.25],
  ['mul', [1.1, 3], 3.3],
  ['div', [0.3, 0.1], 3],
  ['div', [10, 2, 5], 1],
] as const)('%s of %j is %d', (operation, values, result) => {
  expect(decimalMath[operation](...values)).toBe(result)
})
