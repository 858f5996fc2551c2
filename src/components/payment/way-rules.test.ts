/*
 * Runs tables of cases through the pure rules on which fees may be paid by QR code and which ways
 * of payment are kept.
 */
import { expect, test } from 'vitest'
import { allowsQrCode, partialWays, wholeAmountWays } from './way-rules'

const rent = { feeType: 1, costType: 10, feeNameId: 1 }
const refund = { ...rent, costType: 20 }

// A single fee must collect (costType 10), while several may mix directions: rent with refund
// passes, the refund alone does not.
test.each([
  ['one collection', [rent], 12.5, 1, true],
  ['a collection and a payment', [rent, refund], 70, 1, true],
  ['one payment', [refund], 30, 1, false],
  ['nothing to pay', [rent], 0, 1, false],
  ['an online fee', [rent, { ...rent, feeType: 2 }], 70, 1, false],
  ['the rental deposit', [rent, { ...rent, feeNameId: 12 }], 70, 1, false],
  ['the violation deposit', [{ ...rent, feeNameId: 13 }], 70, 1, false],
  ['a company without the service', [rent], 70, 0, false],
])('the QR code for %s', (_, fees, amount, enabled, allowed) => {
  expect(allowsQrCode(fees, amount, enabled)).toBe(allowed)
})

// Way 6 only collects, 7 only pays out; the others do both.
const offered = ['-2', '-1', '1', '3', '4', '5', '6', '7'].map((way) => ({
  way,
  wayStr: '',
  type: { 6: 0, 7: 1 }[way] ?? 2,
}))

// Whole amounts ignore the type, so 6 and 7 both stay. In parts, collecting (0) drops type 1, way
// 7, and paying out (1) drops type 0, way 6.
test.each([
  ['whole', wholeAmountWays(false, false), '-2 6 7'],
  ['whole, with QR code and a preset way', wholeAmountWays(true, true), '-2 -1 4 6 7'],
  ['in parts, collecting', partialWays(true, 0), '-1 1 3 6'],
  ['in parts, paying out', partialWays(false, 1), '1 3 7'],
])('the ways kept: %s', (_, keep, kept) => {
  expect(offered.filter(keep).map(({ way }) => way)).toEqual(kept.split(' '))
})
