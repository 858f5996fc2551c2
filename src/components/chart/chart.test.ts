/*
 * Checks the numbers and texts behind the charts without drawing any. Tables of cases cover the
 * widening of a range to readable steps, the y axis that each kind of chart derives from its
 * series, and the labels and tooltip texts of the formatters.
 */
import { expect, test } from 'vitest'
import { chartFormatterTable as table, tooltipLines } from './chart-formatter-table'
import { yAxisOf } from './chart-kinds'
import type { ChartPlan } from './chart-plan'
import { niceAxisRange, niceAxisStep } from './nice-axis-range'

// For 12.5, a fifth is 2.5, which rounds to a step of 3, and five steps reach 15. For 5000, a
// fifth is 1000, whose computed logarithm falls just below 3, so this case guards the correction
// of the exponent.
test.each([
  [0, 1, 0.2],
  [0.7, 0.7, 0.1],
  [3, 3, 0.5],
  [3.3, 3.5, 0.5],
  [7, 7, 1],
  [9.6, 10, 2],
  [12.5, 15, 3],
  [45.5, 50, 10],
  [87, 100, 20],
  [100, 100, 20],
  [101, 120, 20],
  [256, 300, 50],
  [1234, 1400, 200],
  [5000, 5000, 1000],
  [99999, 100000, 20000],
])('an axis for values up to %d ends at %d, in steps of %d', (largest, end, step) => {
  expect(niceAxisRange(5, [0, largest])).toEqual([0, end])
  expect(niceAxisStep(5, [0, largest])).toBe(step)
})

test('a range without a span, upside down or endless still makes an axis', () => {
  // Equal ends are spread by half their value: 5 becomes 2.5 to 7.5, the step is 1, and the ends
  // widen to 2 and 8.
  expect(niceAxisRange(5, [5, 5])).toEqual([2, 8])
  // Zero splits fall back to five, and the swapped ends give 87 / 5 = 17.4, hence a step of 20.
  expect(niceAxisRange(0, [87, 0])).toEqual([0, 100])
  expect(niceAxisRange(5, [0, Infinity])).toEqual([0, 1])
})

// An area starts at 0 even with -40 among its values. A meter takes its larger series, 3, and not
// the sum of 5. A stack adds 60 and 27 to 87, which ends at 100.
test.each<[ChartPlan['kind'], number[][], object]>([
  ['area', [[]], { min: 0, max: 1 }],
  ['area', [[-40, 12.5]], { min: 0, max: 15 }],
  ['meter', [[3], [2]], { min: 0, max: 3, step: 1 }],
  [
    'stack',
    [
      [60, -15],
      [27, 5],
    ],
    { min: -20, max: 100 },
  ],
])('the y axis of the %s chart of %j', (kind, values, axis) => {
  const series = values.map((data) => ({ name: '', data }))
  expect(yAxisOf({ kind, categories: values[0]!.map(String), series })).toMatchObject(axis)
})

// The counts are looked up by the index in the second argument, so index 1 finds 3 of 10; without
// the lists there is no label. 29 of 200 is 14.5%, shown as 15%, and a total of 0 gives 0% instead
// of NaN.
test.each([
  [table.yAxisFormat2MMDD('2024-03-05'), '03-05'],
  [table.yAxisFormat2MMDD('2024-03'), '2024-03'],
  [table.storeXaxis('未来科技城店'), '未来科技...'],
  [table.storeXaxis('城西门店'), '城西门店'],
  [table.carTotalFormatter(10, 1, { outboundCounts: [7, 3] }), '3/10'],
  [table.carTotalFormatter(10, 1), undefined],
  [table.outboundTotalFormatter(3, 0, { totalCounts: [10] }), '30%'],
  [table.outboundTotalFormatter(29, 0, { totalCounts: [200] }), '15%'],
  [table.outboundTotalFormatter(0, 0, { totalCounts: [0] }), '0%'],
  [table.storepietooltip({ name: '朗逸', data: 30 }), '自定义1/朗逸/3辆'],
  [
    table.carUseRateFormatter({ name: '出租率', data: 45.5 }, '2024-03-05'),
    '自定义1/日期: 2024-03-05/出租率: 45.5%',
  ],
  [
    table.carUseRateFormatter({ name: '预计收益', data: 1200 }, '2024-03-05'),
    '自定义1/日期: 2024-03-05/预计收益: 1200元',
  ],
  [table.tooltipFormatStrack({ name: '携程', data: 3.5 }), '自定义标题1携程：3.5'],
  [table.tooltipFormatorderNum({ name: '自营', data: 3 }), '自定义标题2自营：3'],
])('text %# on a chart reads %s', (text, expected) => {
  expect(text).toBe(expected)
})

// Both shapes of mark go: the one closed by a slash and the one that runs straight into the text.
test('a tooltip does not show its mark', () => {
  expect(tooltipLines('自定义1/朗逸/3辆')).toEqual(['朗逸', '3辆'])
  expect(tooltipLines('自定义标题2自营：3')).toEqual(['自营：3'])
})
