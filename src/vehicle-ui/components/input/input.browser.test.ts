/*
 * Covers the Enter key in single and multi-line fields, and phone numbers that arrive with marks
 * between their digits.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { devtools } from '../../../../testing/devtools'
import { mount } from '../../../../testing/mount'
import VeInput from './input.vue'

test.each([
  ['confirms a single line', {}, 'a', 1],
  ['breaks the line of a text area', { type: 'textarea' }, 'a\n', 0],
  ['breaks the line of a growing one too', { type: 'textarea', autoHeight: true }, 'a\n', 0],
])('Enter %s', async (_, given, text, confirms) => {
  const onConfirm = vi.fn()
  const { props } = await mount(VeInput, { modelValue: '', onConfirm, ...given })
  await userEvent.type(page.getByRole('textbox'), 'a{Enter}')
  expect([props.modelValue, onConfirm.mock.calls.length]).toEqual([text, confirms])
})

// A masked number keeps its asterisks, which do not count as separators.
test.each([
  ['+86 138-0000 1234', '13800001234'],
  // As a phone's contacts write it, with marks that nobody sees.
  ['\u202a+86\u00a0138\u00a00000\u00a01234\u202c', '13800001234'],
  ['138****1234', '138****1234'],
])('the phone number %s is pasted whole, as %s', async (text, number) => {
  // The first text has 17 characters: cutting it to 11 before the marks are taken out would lose
  // digits.
  const { props } = await mount(VeInput, { modelValue: '', type: 'tel', maxlength: 11 })
  await userEvent.click(page.getByRole('textbox'))
  // Inserts the text in one piece, as a paste does, rather than key by key.
  await devtools('Input.insertText', { text })
  await expect.poll(() => props.modelValue).toBe(number)
})
