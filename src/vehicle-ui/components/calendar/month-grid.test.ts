/*
 * Checks the size and the edges of the month grid, and that today is marked outside the shown
 * month.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { monthGrid } from './month-grid'

// March 2024 starts on a Friday and ends on a Sunday, so it touches six weeks; February 2015 fills
// exactly four.
test.each([
  ['2024-03-11', 6, '2024-2-25', '2024-4-6'],
  ['2015-02-01', 4, '2015-2-1', '2015-2-28'],
  ['2024-09-30', 5, '2024-9-1', '2024-10-5'],
])('the month of %s has %i weeks', (month, weeks, first, last) => {
  const grid = monthGrid(dayjs(month))
  // Months count from 0 in a cell, hence the 1 added.
  const cells = grid.flat().map(({ year, month, day }) => `${year}-${month + 1}-${day}`)
  expect([grid.length, cells[0], cells[cells.length - 1]]).toEqual([weeks, first, last])
})

test("today is marked among the neighbours' days too", () => {
  const cells = monthGrid(dayjs('2024-03-11'), dayjs('2024-04-02 18:00')).flat()
  expect(cells.filter(({ isToday }) => isToday)).toEqual([
    { year: 2024, month: 3, day: 2, text: '今天', isToday: true, disabled: true },
  ])
})
