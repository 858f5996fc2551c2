/*
 * Runs `findFailure` over a table of rules and values, then over validators that call back, and
 * checks the paths that `rowRules` builds. An empty text as the result means that no rule is
 * broken.
 */
import { expect, test } from 'vitest'
import { rowRules, findFailure, type FormRule } from './rules'

const required = { required: true, message: '必填' }
const phone = { len: 11, message: '11位' }
/**
 * Shared by three cases with its `g` flag: a global expression remembers where it stopped, so
 * after '12' it would go on from index 2 and fail the next '12'. The cases pass because
 * `findFailure` tests with a fresh copy.
 */
const digits = /^\d+$/g

/**
 * Rules are asked in order: '138' keeps `required` and then breaks the length of 11. A period
 * counts its filled entries, so [undefined, '2024-03-10'] has 1 of 2.
 */
const cases: [name: string, rules: FormRule | FormRule[] | undefined, value: unknown, message: string][] = [
  ['no value', required, undefined, '必填'],
  ['null', required, null, '必填'],
  ['an empty text', required, '', '必填'],
  ['blanks', required, '  ', '必填'],
  ['an empty list', required, [], '必填'],
  ['an amount of 0', required, 0, ''],
  ['the first broken rule', [required, phone], '138', '11位'],
  ['a number of the right length', phone, 13800138000, ''],
  ['an empty field that may be empty', phone, '', ''],
  ['letters for digits', { match: digits, message: '数字' }, '1a', '数字'],
  ['digits', { match: digits, message: '数字' }, '12', ''],
  ['digits again, by the other name', { pattern: digits, message: '数字' }, '12', ''],
  ['an amount from the server', { ...required, type: 'number' }, '12.50', ''],
  ['a text for an amount', { type: 'number', message: '金额' }, '很多', '金额'],
  ['half a period', { type: 'array', min: 2, message: '有效期' }, [undefined, '2024-03-10'], '有效期'],
  ['a whole period', { type: 'array', min: 2, message: '有效期' }, ['2024-03-01', '2024-03-10'], ''],
  ['a rule of a hidden field', {}, '', ''],
  ['no rule', undefined, '', ''],
]

test.each(cases)('%s', (_, rules, value, message) => {
  expect(findFailure(rules, value)).toBe(message)
})

test('a validator fails by calling back with a text or an error, and its first call counts', () => {
  // Has no message of its own, so even the missing value goes to the validator. There the text
  // comes first and the bare second call is ignored.
  const twice: FormRule = {
    required: true,
    validator(_, value: string, callback) {
      if (!value) callback('请上传驾驶证')
      callback()
    },
  }
  expect(findFailure(twice, undefined)).toBe('请上传驾驶证')
  expect(findFailure(twice, 'file-1')).toBe('')
  expect(findFailure({ validator: (_, __, callback) => callback(new Error('已过期')) }, '')).toBe('已过期')
})

test('each row of a list gets its rules under its position', () => {
  const fees = [{ online: true }, { online: false }]
  expect(rowRules('order.fees', fees, ({ online }) => ({ amount: { required: !online } }))).toEqual({
    'order.fees.0.amount': { required: false },
    'order.fees.1.amount': { required: true },
  })
  expect(rowRules('fees', null, { amount: { required: true } })).toEqual({})
})
