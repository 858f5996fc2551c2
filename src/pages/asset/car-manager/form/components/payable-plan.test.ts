/*
 * Checks the rules of a payment plan on small lists of rows: which rows may go, where a new one
 * lands, which day is out of order, what counts as a change and what is sent. Numbers -1 and -2
 * stand for the down payment and the final balance.
 */
import { expect, test } from 'vitest'
import type { PayablePlanRow } from '@/api/payable-plan'
import {
  addInstalment,
  firstOutOfOrder,
  isDeletable,
  mustStay,
  planBody,
  planChangeSummary,
} from './payable-plan'

const row = (payableNum: number, fields: Partial<PayablePlanRow> = {}): PayablePlanRow => ({
  payableNum,
  payableNumStr: String(payableNum),
  ...fields,
})
const paid = { payableStatus: 'paid', settlementStatusStr: '已结算' }
const numbers = (rows: PayablePlanRow[]) => rows.map(({ payableNum }) => payableNum)

// Both conditions together decide. With 1 and 2 paid, the highest number 2 equals the two paid
// rows, so even the unpaid balance stays.
test.each([
  ['an open plan', [row(-1), row(1), row(2), row(-2)], [-1, 2, -2]],
  ['a paid down payment', [row(-1, paid), row(1), row(2), row(3)], [3]],
  ['the first instalment', [row(-1), row(1)], [-1]],
  ['all instalments paid', [row(1, paid), row(2, paid), row(-2)], []],
])('the rows that can go: %s', (_, rows, going) => {
  expect(numbers(rows.filter((item) => isDeletable(item, rows) && !mustStay(item, rows)))).toEqual(going)
})

// The new row goes before a final balance, or to the end if there is none.
test.each([
  [
    [1, -2],
    [1, 2, -2],
  ],
  [
    [-1, 1],
    [-1, 1, 2],
  ],
])('a new instalment of %j', (before, after) => {
  const rows = before.map((number) => row(number))
  addInstalment(rows, row(1), 7)
  expect(numbers(rows)).toEqual(after)
})

// The first case has a late down payment and an early balance, and neither matters. In the second,
// instalment 3 is due a day before instalment 2, although their dates are written differently.
test.each([
  ['2026/03/01 2026-02-01 2026/02/01 2026-02-02 2026-01-01', undefined],
  ['2026-01-01 2026-02-01 2026/03/02 2026-03-01 2026-04-01', 3],
])('only instalments must follow one another: %s', (days, early) => {
  const rows = [-1, 1, 2, 3, -2].map((number, index) =>
    row(number, { payableTimeStr: days.split(' ')[index] }),
  )
  expect(firstOutOfOrder(rows)?.payableNum).toBe(early)
})

const plan = (amounts: [number, number | string][]) =>
  amounts.map(([number, payableAmount]) => row(number, { payableAmount }))
const loaded = plan([
  [1, 0.1],
  [2, 0.2],
  [3, 0.3],
  [-2, 5],
])

// Moved or retyped amounts are no change while the sum holds. Without the balance the total must
// be exactly 0.6, where plain addition of 0.1, 0.2 and 0.3 gives 0.6000000000000001.
test.each([
  [
    'amounts moved, and typed',
    plan([
      [1, '0.3'],
      [2, '0.20'],
      [3, '0.1'],
      [-2, '5'],
    ]),
    {},
  ],
  ['the balance deleted', loaded.slice(0, 3), { balanceAmount: [5, '删除'], totalAmount: [5.6, 0.6] }],
  [
    'two instalments joined',
    plan([
      [1, 0.1],
      [2, '0.5'],
      [-2, 5],
    ]),
    { lnstalmentNum: [3, 2] },
  ],
])('what has changed: %s', (_, rows, expected) => {
  const changes = Object.entries(planChangeSummary(loaded, rows)).filter(([, { change }]) => change)
  expect(Object.fromEntries(changes.map(([name, { prev, now }]) => [name, [prev, now]]))).toEqual(expected)
})

// `toEqual` passes over `billRemark`, which is `undefined` here.
test('a row is sent with a time and a number', () => {
  expect(
    planBody([row(2, { id: 5, contractId: 7, payableTimeStr: '2026/03/01', payableAmount: '12.50' })]),
  ).toEqual([
    { id: 5, contractId: 7, payableNum: 2, payableTime: '2026-03-01 00:00:00', payableAmount: 12.5 },
  ])
})
