/*
 * Tables of cases pin down who may edit, confirm or bill a fee, when a QR code is allowed, when a
 * deposit can pay and which ways of payment remain. Each case states only the fields that matter,
 * and `fee` adds the rest.
 */
import { expect, test } from 'vitest'
import type { CarAssetFee } from '@/api/car-asset-fee'
import { allowsQrCode, awaitsBill, canConfirm, canEdit, hasDeposit, violationWays } from './fee-rules'

/**
 * By default a collection with `feeType` 1, which alone passes the QR code's conditions on type
 * and cost.
 */
const fee = (fields: Partial<CarAssetFee>) => ({ feeType: 1, costType: 0, ...fields }) as CarAssetFee

// For 55 the flags decide, except in state 6, where both flags are 1 and still only the bill
// remains. For other fees the flags are ignored, as the last case shows with `canModify` 1.
test.each([
  [{ feeNameId: 55, feeStatus: 3, canModify: 0, ifCanConfirm: 1 }, 'confirm'],
  [{ feeNameId: 55, feeStatus: 2, canModify: 1, ifCanConfirm: 0 }, 'edit'],
  [{ feeNameId: 55, feeStatus: 6, canModify: 1, ifCanConfirm: 1 }, 'bill'],
  [{ feeNameId: 551, feeStatus: 5, canModify: 0, ifCanConfirm: 0 }, 'edit confirm'],
  [{ feeNameId: 551, feeStatus: 6 }, ''],
  [{ feeStatus: 1, canModify: 1 }, ''],
])('what may be done with %j', (fields, allowed) => {
  // The key order sets the word order in the expected text; no permission at all gives ''.
  const tests = Object.entries({ edit: canEdit, confirm: canConfirm, bill: awaitsBill })
  expect(tests.flatMap(([name, allows]) => (allows(fee(fields)) ? [name] : [])).join(' ')).toBe(allowed)
})

test.each([
  ['a collection', [{}], 10, 1, true],
  ['a payment', [{ costType: 1 }], 10, 1, false],
  ['a collection and an online fee', [{}, { feeType: 2 }], 10, 1, false],
  ['nothing to pay', [{}], 0, 1, false],
  ['a company without the service', [{}], 10, 0, false],
])('the QR code for %s', (_, fees, amount, enabled, allowed) => {
  expect(allowsQrCode(fees.map(fee), amount, enabled)).toBe(allowed)
})

test.each([
  [{ orderSource: 2 }, true],
  [{ orderSource: 1 }, false],
  [null, false],
  [{ orderSource: 1, violationDepositFee: { feeStatus: 1 } }, false],
  [{ orderSource: 1, violationDepositFee: { feeStatus: 2 } }, true],
])('the deposit of %j may pay: %s', (order, pays) => expect(hasDeposit(order)).toBe(pays))

test.each([
  [{ feeNameId: 55, qrCode: true, deposit: false }, '-1 1 2 3 5 6'],
  [{ feeNameId: 551, qrCode: false, deposit: true }, '1 4 6'],
])('the ways of a violation with %j', (allowed, kept) => {
  // All seven ways go in, so a way that is wrongly kept shows up as well as one that is wrongly
  // dropped.
  const ways = ['-1', '1', '2', '3', '4', '5', '6'].map((way) => ({ way, wayStr: '', type: 0 }))
  expect(ways.filter(violationWays(allowed)).map(({ way }) => way)).toEqual(kept.split(' '))
})
