/*
 * Checks the amount, money, number and query helpers of `./index` with literal inputs and outputs.
 * There is no setup or shared state, so the tests can run in any order.
 */
import { expect, test } from 'vitest'
import {
  addCssUnit,
  addMoney,
  deepClone,
  hasValue,
  isBoolText,
  isTrueText,
  numFormatThousands,
  roundToDigits,
  subtractMoney,
  toInt,
  toQueryString,
  valueWithUnit,
} from './index'

test('an amount shows with its unit, nothing as "-"', () => {
  // The arrow keeps `map` from passing its index as the unit. Below, `hasValue` takes one argument
  // and can be handed over bare.
  expect([0, 12.5, '', null, undefined, false, NaN].map((value) => valueWithUnit(value))).toEqual([
    '0 元',
    '12.5 元',
    ...Array(5).fill('-'),
  ])
  expect(valueWithUnit(30, '天')).toBe('30 天')
  expect([0, '0', [], '', null].map(hasValue)).toEqual([true, true, true, false, false])
})

test('money is exact to the cent and rounded as the server rounds it', () => {
  expect(addMoney(0.1, 0.2)).toBe(0.3)
  expect(addMoney('10.1', '20.2')).toBe(30.3)
  expect(addMoney(2.675)).toBe(2.68)
  // 1.005 * 100 is 100.49999999999999 in floating point and rounds down, while 2.675 * 100 is
  // 267.5 and rounds up.
  expect(addMoney(1.005)).toBe(1)
  expect(addMoney()).toBe(0)
  // `Math.round` takes a half towards positive infinity: -1.5 becomes -1, hence -0.01.
  expect(subtractMoney(0, 0.015)).toBe(-0.01)
  expect(subtractMoney(0.3, 0.1)).toBe(0.2)
})

test.each([
  [1234567.891, '1,234,567.891'],
  [-1234.5, '-1,234.5'],
  [-0.5, '-0.5'],
  [999, '999'],
  [1000, '1,000'],
  ['0.00', '0'],
  [null, '0'],
])('thousands: %s is %s', (value, text) => expect(numFormatThousands(value)).toBe(text))

test('small conversions', () => {
  expect(numFormatThousands(0, true)).toBe('0.00')
  expect(roundToDigits(0.1 + 0.2)).toBe(0.3)
  expect(roundToDigits(2, 2, true)).toBe('2.00')
  expect(toQueryString({ id: 5, name: null, tab: 'detail' })).toBe('id=5&tab=detail')
  expect([isBoolText('TRUE'), isBoolText('true!'), isTrueText('True')]).toEqual([true, false, true])
  expect([12, 0, '50%', toInt('x')].map((value) => addCssUnit(value))).toEqual(['12px', '0px', '50%', ''])
  const record = { list: [{ a: 1 }], none: undefined }
  // The copy goes through JSON, which drops fields that are undefined.
  expect(deepClone(record)).toEqual({ list: [{ a: 1 }] })
  expect(deepClone(record).list[0]).not.toBe(record.list[0])
})
