/*
 * Runs one summary with order and violation fees through `listLongFees`, first for the filters,
 * then for the amounts.
 */
import { expect, test } from 'vitest'
import type { LongOrderFeeSummary } from '@/api/order-fee'
import { listLongFees } from './long-order-fees'

/**
 * Violation 3 has status 3, which reads as the order's 1; status 6 of violation 4 has no
 * counterpart, so no status filter finds it, not even 6.
 */
const summary = {
  orderFeeList: [
    { id: 1, feeType: 1, costType: 10, feeStatus: 1, totalAmount: 800.1, payAmount: 450.4 },
    { id: 2, feeType: 2, costType: 20, feeStatus: 0, totalAmount: -30, payAmount: 0 },
  ],
  violationFeeList: [
    { id: 3, feeType: 1, costType: 0, feeStatus: 3, totalAmount: 200, outstandingAmount: 50 },
    { id: 4, feeType: 1, costType: 1, feeStatus: 6, feeDetailList: [{ itemName: '罚款', amount: 200 }] },
  ],
} as unknown as LongOrderFeeSummary

test.each([
  [{}, [1, 2, 3, 4]],
  [{ feeStatus: '1' }, [1, 3]],
  [{ feeStatus: 0 }, [2]],
  [{ feeStatus: 6 }, []],
  [{ costType: 20, feeType: 1 }, [4]],
])("the filter %o reads a violation's codes as the order's", (set, ids) => {
  const filter = { feeType: null, costType: null, feeStatus: null, ...set }
  expect(listLongFees(summary, filter).map(({ id }) => id)).toEqual(ids)
})

// 800.1 − 450.4 must give exactly 349.7, without a floating-point tail; a violation brings its
// outstanding 50 instead.
test('both kinds of fee tell their amounts under the same names', () => {
  expect(listLongFees(summary)).toMatchObject([
    { waitPayAmount: 349.7 },
    { waitPayAmount: -30 },
    { activeTotalAmount: 200, waitPayAmount: 50 },
    { feeDetailList: [{ activeAmount: 200 }] },
  ])
})
