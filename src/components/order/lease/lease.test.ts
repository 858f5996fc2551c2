/*
 * Checks the spacing of a rental's length and the least period for each kind of order, running the
 * form's own rules.
 */
import { expect, test } from 'vitest'
import { findFailure } from '@/vehicle-ui/components/form/rules'
import { leaseRules, spacedRentDays } from './lease'

// A length in minutes has neither word to space out and comes back as it was.
test.each([
  ['3天2小时', '3 天 2 小时'],
  ['3天', '3 天'],
  ['5小时', '5 小时'],
  ['30分钟', '30分钟'],
])('the length %s reads %s', (days, text) => expect(spacedRentDays(days)).toBe(text))

const start = '2026-06-17 10:00:00'
// An empty message means that the period passes. Exactly one hour is enough; for long-term orders
// only a count of 0 months fails, whatever the dates.
test.each([
  ['short-order', [start, '2026-06-17 11:00:00'], undefined, ''],
  ['short-order', [start, '2026-06-17 10:59:00'], undefined, '租赁周期最小时间范围为1小时'],
  ['short-order', [start], undefined, '请选择预计租赁周期'],
  ['long-order', [start, '2026-07-01 23:59:59'], 0, '租赁周期最小时间范围为1个月'],
  ['long-order', [start, '2026-07-17 23:59:59'], 1, ''],
  // A stored period that nobody has touched.
  ['long-order', [start, '2026-07-01 23:59:59'], undefined, ''],
] as const)('a %s of %j and %s months: "%s"', (kind, range, leaseMonths, message) => {
  expect(findFailure(leaseRules(kind, { leaseMonths }).timeRange, range)).toBe(message)
})
