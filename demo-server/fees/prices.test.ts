/*
 * Pins a short rental's rounding: 30 minutes beyond three days are free, 31 cost half a day, and
 * 20 minutes alone cost a full day.
 */
import { expect, test } from 'vitest'
import { leaseLength } from './prices'

test.each([
  ['2026-07-04 10:30:00', '3天', 3],
  ['2026-07-04 10:31:00', '3天1小时', 3.5],
  ['2026-07-01 10:20:00', '1小时', 1],
])('a short rental from ten until %s lasts %s and costs %d days', (endTime, text, rate) => {
  expect(leaseLength(1, '2026-07-01 10:00:00', endTime)).toMatchObject({ text, rate })
})
