/*
 * Checks, row by row, which lines of text a record yields, with the dash, the unit and the
 * replacement for empty values.
 */
import { expect, test } from 'vitest'
import { rowTexts, type ValueRow } from './record-row'

const repair = { shop: '', mileage: 0, amount: 1234567.5, staff: null, items: ['换机油', '', '换机滤'] }

// The unit follows even the dash, but `empty` stands without it. A list skips its empty entries,
// while a function that counts them still gives 3.
test.each<[Omit<ValueRow<typeof repair>, 'label'>, string[]]>([
  [{ value: 'shop' }, ['-']],
  [{ value: 'shop', unit: '公里' }, ['- 公里']],
  [{ value: 'shop', unit: '公里', empty: '暂无' }, ['暂无']],
  [{ value: 'mileage', unit: '公里' }, ['0 公里']],
  [{ value: 'mileage', zeroIsEmpty: true }, ['-']],
  [{ value: 'amount', money: true }, ['1,234,567.5 元']],
  [{ value: 'staff', money: true }, ['- 元']],
  [{ value: 'items' }, ['换机油', '换机滤']],
  [{ value: () => [] }, ['-']],
  [{ value: ({ items }) => items.length, unit: '项' }, ['3 项']],
])('a row %o shows %o', (row, texts) => {
  expect(rowTexts({ label: '', ...row }, repair)).toEqual(texts)
})
