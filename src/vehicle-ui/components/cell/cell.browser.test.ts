/*
 * Compares the visible text of the value row and the price row. Null or an empty value becomes "-"
 * and keeps its unit, while 0 counts as a value, also as an addon. A number gets thousands
 * separators; the string "12.50" keeps its last zero.
 */
import { expect, test } from 'vitest'
import { mount } from '../../../../testing/mount'
import VeCellPrice from '../cell-price/cell-price.vue'
import VeCellVal from '../cell-val/cell-val.vue'

test.each([
  [VeCellVal, { value: 0, unit: '公里' }, '0 公里'],
  [VeCellVal, { value: '', unit: '公里' }, '- 公里'],
  [VeCellVal, { value: null }, '-'],
  [VeCellVal, { value: 3, unit: '个', addon: '含备用' }, '3 个(含备用)'],
  [VeCellPrice, { value: null }, '- 元'],
  [VeCellPrice, { value: 0 }, '0 元'],
  [VeCellPrice, { value: '12.50' }, '12.50 元'],
  [VeCellPrice, { value: -1234567.5, addon: 0 }, '-1,234,567.5 元(0)'],
])('a row shows its value, else "-"', async (row, props, text) => {
  const { element } = await mount(row, props)
  expect(element.innerText.trim()).toBe(text)
})
