/*
 * Checks the stock grid's pure calculations on fixed times in 2024, with no component mounted. A
 * period becomes a window of whole days, the window a scale in px, and the scale the place of a
 * bar; what a bar says and whether a day is full are tested apart from that. The expected numbers
 * follow from the limits in the code, so changing a limit there changes them here.
 */
import { expect, test } from 'vitest'
import type { StockUsage } from '@/api/car-stock'
import { windowAround, windowOfDays } from '../stock-window'
import { usagesOfDay } from './day-usage'
import { barLook, barPlace, gridScale } from './grid'

/** Times in May 2024: "02 10:30". */
const at = (time: string) => `2024-05-${time}:00`.slice(0, 19)
/**
 * The id is made from the two times, so records with equal times count as the same one when
 * parties are matched by id.
 */
const usage = (from: string, to: string, more?: Partial<StockUsage>): StockUsage => ({
  ...{ id: from + to, fromTime: at(from), toTime: at(to), type: 1, typeSet: [1, 10] },
  ...{ useType: 2, useTypeName: '短租', ...more },
})

// From 1 May, 3 days are raised to 14, 201 are cut to 100 (8 August), and 20 stay. An end before
// the start counts below zero and is raised to 1.
test.each([
  ['2024-05-03 09:00:00', 14, '2024-05-14'],
  ['2024-11-17 09:00:00', 14, '2024-08-08'],
  ['2024-05-20 08:00:00', 14, '2024-05-20'],
  ['2024-04-20', 1, '2024-05-01'],
])('a period until %s, shown for at least %i days, ends on %s', (endTime, fewest, last) => {
  expect(windowAround({ startTime: '2024-05-01 10:30:00', endTime }, fewest)).toEqual({
    startTime: '2024-05-01 00:00:00',
    endTime: `${last} 23:59:59`,
  })
})

test('few days fill the screen, many keep a width that can be tapped', () => {
  // (375 - 110) / 24 = 11.04 px an hour; fourteen days would get 0.79, so the floor of 3 px holds
  // and a day is 72.
  expect(gridScale(windowOfDays('2024-05-01', 1), 375).hourPx).toBe(11.04)
  expect(gridScale(windowOfDays('2024-05-01', 14), 375).dayPx).toBe(72)
})

// At 3 px an hour, 34.5 hours after the start are cut to 34, so left is 102; 22.5 hours give 22 *
// 3 - 1 = 65. An end with minutes adds an hour, yet two hours stay below the least width of 20.
test.each([
  ['03 10:30', '04 09:00', { left: 102, width: 65 }],
  ['02 10:30', '02 11:30', { left: 30, width: 20 }],
  ['01 08:00', '03 00:00', { left: 0, width: 71 }],
  ['15 00:00', '20 00:00', { left: 936, width: 71 }],
  ['01 08:00', '01 23:00', undefined],
  ['16 00:00', '17 00:00', undefined],
])('in the fortnight from 2 May, the bar from %s to %s', (from, to, place) => {
  expect(barPlace(usage(from, to), gridScale(windowOfDays('2024-05-02', 14), 375))).toEqual(place)
})

const order = { orderStatusName: '用车中', clientName: '张三', memberPhone: '138', channelTypeName: '携程' }
const period = '05/02 10:30 - 05/03 09:00'
/**
 * The party with a phone stands second on purpose: it must win over the first.
 */
const parties = [usage('02 10:30', '03 09:00', { useTypeName: '维修' }), usage('01 10:30', '03 09:00', order)]

test.each<[Partial<StockUsage>, number, string[]]>([
  [{ ...order, typeSet: [2, 10] }, 12, [`携程-用车中\u00a0${period}`, '张三-138']],
  [{ ...order, typeSet: [2, 4] }, 10, [`携程-用车中(逾)\u00a0${period}`, '张三-138']],
  [{ typeSet: [4, 5], repeatList: parties }, 15, [`携程-用车中(冲)\u00a0${period}`, '张三-138']],
  [{ typeSet: [5], repeatList: [] }, 15, ['短租(冲)', period]],
  [{ typeSet: [], type: 7, createUser: '李四' }, 12, ['李四占用', period]],
  [{ typeSet: [9], createUser: '李四' }, 11, ['李四借出(逾)', period]],
])('a bar says what matters most about it: %#', (more, zIndex, lines) => {
  expect(barLook(usage('02 10:30', '03 09:00', more))).toMatchObject({ zIndex, lines })
})

// Uses may meet at the same time, but an hour between them leaves the day open.
test.each([
  ['01 10:00-03 10:00', true],
  ['02 00:00-02 12:00,02 12:00-02 23:59:59', true],
  ['02 00:00-02 11:00,02 12:00-02 23:59:59', false],
  ['02 08:00-03 10:00', false],
  ['03 00:00-04 10:00', false],
])('%s fills 2 May: %s', (times, full) => {
  const usages = times.split(',').map((time) => usage(...(time.split('-') as [string, string])))
  expect(usagesOfDay(usages, '2024-05-02').isDayFull).toBe(full)
})

test('a conflict marks its parties on its own days, and leaves the records as they are', () => {
  const [own, other] = [usage('01 10:00', '05 10:00'), usage('02 08:00', '09 10:00')]
  const conflict = usage('02 08:00', '02 20:00', { type: 5, typeSet: [5], repeatList: [own, other] })
  expect(usagesOfDay([conflict, own, conflict], '2024-05-02').list).toEqual([
    { ...other, toTime: conflict.toTime, typeSet: [1, 10, 5] },
    { ...own, typeSet: [1, 10, 5] },
  ])
  // The conflict does not touch 3 May, so `own` comes back without its tag; this also shows that
  // the call before did not change it.
  expect(usagesOfDay([conflict, own], '2024-05-03').list).toEqual([usage('01 10:00', '05 10:00')])
})
