/*
 * Pins down how a date or time becomes wheels and how wheels become a value again. `range` reduces
 * the offers of each wheel to first and last, so that the bounds can be compared at a glance.
 * Correction and reading are tested apart from the offers, since `wheelsFor` expects a value that
 * is already within its limits. The expected texts are local time, so the present-time case holds
 * where the zone is UTC+8.
 */
import { expect, test, vi } from 'vitest'
import {
  correctValue,
  readWheels,
  showDate,
  wheelsFor,
  writeDate,
  type DateLimits,
  type DateValue,
} from './date-wheels'

/**
 * The hours 8 to 20 apply in the mode "time" alone; under "datetime" the wheels below still run
 * from 00 to 23.
 */
const limits: DateLimits = {
  mode: 'datetime',
  minDate: '2014-01-01',
  maxDate: '2025-06-15 10:30',
  minHour: 8,
  maxHour: 20,
  minMinute: 0,
  maxMinute: 59,
}
const range = (value: DateValue, given: DateLimits = limits) =>
  wheelsFor(value, given).map(({ offers }) => `${offers[0]}-${offers[offers.length - 1]}`)

// A bound narrows a wheel once the wheels before it stand on the bound's own numbers: on 10 June
// 2025 the days end at 15, but 10 is not 15, so the hours stay 00-23.
test.each([
  ['2024-02-10 09:00:00', ['2014-2025', '01-12', '01-29', '00-23', '00-59']],
  ['2025-06-10 09:00:00', ['2014-2025', '01-06', '01-15', '00-23', '00-59']],
  ['2025-06-15 09:00:00', ['2014-2025', '01-06', '01-15', '00-10', '00-59']],
  ['2025-06-15 10:00:00', ['2014-2025', '01-06', '01-15', '00-10', '00-30']],
  ['2014-01-01 00:00:00', ['2014-2025', '01-12', '01-31', '00-23', '00-59']],
])('on %s the wheels offer %s', (value, ranges) => {
  expect(range(value)).toEqual(ranges)
})

test('the lower bound holds within its own month only', () => {
  const late = { ...limits, minDate: '2024-03-10 08:20:00' }
  expect(range('2024-03-10 08:30:00', late)).toEqual(['2024-2025', '03-12', '10-31', '08-23', '20-59'])
  expect(range('2024-04-02 08:30:00', late)).toEqual(['2024-2025', '03-12', '01-30', '00-23', '00-59'])
})

test('a value outside its bounds becomes the bound, no date the present time', () => {
  vi.setSystemTime('2024-05-06T07:08:09+08:00')
  expect(correctValue('2030-01-01', limits)).toBe(limits.maxDate)
  expect(correctValue('2000-01-01', limits)).toBe(limits.minDate)
  for (const empty of ['', '无']) {
    expect(writeDate(correctValue(empty, limits), 'datetime')).toBe('2024-05-06 07:08:00')
  }
  vi.useRealTimers()
})

test('times are held within their hours, and a time without ":" starts anew', () => {
  const time = { ...limits, mode: 'time' as const }
  // Hour and minute are clamped apart, so 22:45 keeps its 45.
  expect(correctValue('22:45', time)).toBe('20:45')
  expect(correctValue('7', time)).toBe('08:00')
  expect(range('09:30', time)).toEqual(['08-20', '00-59'])
  expect(readWheels(['09时', '05分'], 'time')).toBe('09:05')
})

test('the wheels are read back from their texts', () => {
  const read = (...texts: string[]) => writeDate(readWheels(texts, 'datetime'), 'datetime')
  expect(read('2024年', '02月', '31日', '08时', '05分')).toBe('2024-02-29 08:05:00')
  // Two runs of digits can't be read and count as 0, and day 0 of February is 31 January.
  expect(read('2024年', '02月', '10日 第6周', '08时', '05分')).toBe('2024-01-31 08:05:00')
})

test.each([
  ['2024-03-10', 'date', undefined, '2024-03-10', '2024-03-10'],
  ['2024-03-10', 'date', 'YYYY-MM-DD 23:59:59', '2024-03-10 23:59:59', '2024-03-10 23:59:59'],
  ['2024-03-10 08:09:10', 'datetime', undefined, '2024-03-10 08:09', '2024-03-10 08:09:00'],
  [new Date(2024, 2, 10, 8).getTime(), 'year-month', undefined, '2024-03', '2024-03'],
  [String(new Date(2024, 2, 10, 8).getTime()), 'date', undefined, '2024-03-10', '2024-03-10'],
  ['08:30', 'time', undefined, '08:30', '08:30'],
] as const)('%s in mode %s', (value, mode, pattern, shown, written) => {
  expect(showDate(value, mode, pattern)).toBe(shown)
  expect(writeDate(value, mode, pattern)).toBe(written)
})
