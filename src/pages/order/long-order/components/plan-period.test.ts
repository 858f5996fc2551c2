/*
 * Checks that a stored period of an instalment plan survives the form: `periodOf` builds it, a
 * case may change an amount, and `sentPeriod` gives the record back. The last cases check how
 * summaries net and add up fees. The amounts come from the builders below, where 3000 + 100 - 50 +
 * 20 makes the stored total of 3070.
 */
import { expect, test } from 'vitest'
import type { LongOrderFee } from '@/api/order-fee'
import { planSummary } from '@/components/fee/model/plan-summary'
import { originFeeSummary } from '@/components/fee/model/stored-fee'
import { feeVariant } from '@/components/fee/model/variants'
import { amountOf, periodOf, sentPeriod, storedItems } from './plan-period'

/**
 * A `costType` of 10 adds to a sum, 20 takes away from it.
 */
const item = (itemName: string, amount: number, costType = 10) => ({ type: 1, itemName, amount, costType })
const group = (feeCategory: number, ...childrenList: ReturnType<typeof item>[]) => ({
  type: 0,
  feeCategory,
  childrenList,
})

/** Made with a template that the server no longer sends. */
const stored = (feeStatus: number) =>
  ({
    id: 7,
    feeNameId: 1,
    feeType: 1,
    feeStatus,
    activeTotalAmount: 3070,
    feeDetailList: [
      { ...item('车辆租金', 3000), feeCategory: 0 },
      group(1, item('儿童座椅', 100)),
      group(2, item('门店优惠', 50, 20)),
      group(4, item('洗车费', 20)),
    ],
  }) as LongOrderFee

// State 0 passes through the editable sections, the other states through the stored entries; both
// ways must keep the items.
test.each([0, 1, 2, 5, 6])('an untouched period in state %i goes back with all its items', (feeStatus) => {
  const { feeDetailList, ...head } = stored(feeStatus)
  expect(sentPeriod(periodOf(stored(feeStatus)))).toMatchObject({
    ...head,
    feeDetailList: feeDetailList.map(({ amount, childrenList }) =>
      childrenList ? { childrenList: [{ amount: childrenList[0]!.amount }] } : { amount },
    ),
  })
})

test('an unpaid period keeps the choice between collection and payment without its template', () => {
  const refund = { ...item('差价', 50, 20), showCostTypeSwitch: true }
  const period = periodOf({ ...stored(0), feeDetailList: [group(3, refund)] } as unknown as LongOrderFee)
  expect(period.feeDetailList[3]!.childrenList).toMatchObject([{ costType: 20, showCostTypeSwitch: true }])
})

test('a cleared amount of a period that is due counts and is sent as 0', () => {
  const period = periodOf(stored(1))
  // The second item is the 100 of the first group. It is changed in place, in the entries that
  // both calls below read.
  storedItems(period)[1]!.amount = null
  // 3000 + 0 - 50 + 20: the sum is taken anew, not read from the stored 3070.
  expect(amountOf(period)).toBe(2970)
  expect(sentPeriod(period).feeDetailList[1]!.childrenList).toMatchObject([{ amount: 0 }])
})

test.each([
  [60, { value: 40, costType: 10 }],
  [150, { value: -50, costType: 20 }],
])('100 collected and %i paid under one name are one item', (paid, row) => {
  // 100 - 60 stays a collection of 40, while 100 - 150 turns into a payment, shown as -50.
  const { sum, feeList } = planSummary([group(3, item('差价', 100)), group(3, item('差价', paid, 20))])
  expect(feeList[5]).toMatchObject({ name: '其他费用', value: row.value, children: [row] })
  expect(sum).toBe(row.value)
})

test('the fees before a renewal are those of all periods of the rent', () => {
  // Twice 3000 + 100 - 50; the 20 of the group with category 4 is not in it.
  expect(originFeeSummary(feeVariant('long-order'), [stored(2), stored(0)])?.sum).toBe(6100)
})
