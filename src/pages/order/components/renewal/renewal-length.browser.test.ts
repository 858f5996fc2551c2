/*
 * Checks the messages for a renewal's end time at the edges of both least lengths.
 */
import { expect, test } from 'vitest'
import { findFailure } from '@/vehicle-ui/components/form/rules'
import { aDay, anHour, endTimeRules } from './renewal-length'

// For aDay, 10:00:00 to 23:59:59 is 50,399,000 ms and refused; from 00:00:00 it is 86,399,000 and
// passes. Equal times pass too, though anHour refuses them.
test.each([
  ['10:00:00', '', anHour, '请选择续租后还车时间'],
  ['10:00:00', '10:59:00', anHour, '续租时长最短为1小时'],
  ['10:00:00', '11:00:00', anHour, ''],
  ['23:59:59', '23:59:59', anHour, '续租时长最短为1小时'],
  ['00:00:00', '23:59:59', aDay, ''],
  ['10:00:00', '23:59:59', aDay, '续租时长最短为1天'],
  ['23:59:59', '23:59:59', aDay, ''],
])('a renewal from %s to %s of one day', (start, end, least, failure) => {
  const { endTime } = endTimeRules(`2026-07-10 ${start}`, least)
  expect(findFailure(endTime, end && `2026-07-10 ${end}`)).toBe(failure)
})
