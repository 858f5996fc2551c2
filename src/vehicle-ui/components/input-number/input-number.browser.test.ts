/*
 * Types into a mounted number field and follows when the page's value changes: on leaving the
 * field, on Enter, on a tap elsewhere and on clearing. `props` is the page's side, so a test reads
 * there what the field has told.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import InputNumber from './input-number.vue'

const field = page.getByPlaceholder('请输入')

test('tells the page the checked value when the field is left', async () => {
  // Returns the value the page holds at that moment, which proves that the update comes before the
  // blur event.
  const onBlur = vi.fn(() => props.modelValue)
  const { props } = await mount(InputNumber, { modelValue: '', precision: 2, onBlur })
  await field.fill('1.005')
  expect(props.modelValue).toBe('')
  await userEvent.tab()
  expect(props.modelValue).toBe(1.01)
  expect(onBlur).toHaveBeenCalledWith(1.01)
  expect(onBlur).toHaveReturnedWith(1.01)
  await expect.element(field).toHaveValue('1.01')

  // Rounds to the 1.01 that the page already has; the field must drop the extra digits although
  // the value does not change.
  await field.fill('1.0103')
  await userEvent.tab()
  await expect.element(field).toHaveValue('1.01')
})

test('a value that is only looked at stays as it is, and the done key confirms it', async () => {
  const heard = vi.fn()
  const { props } = await mount(InputNumber, {
    modelValue: 299.5,
    onBlur: () => heard('blur'),
    onConfirm: () => heard('confirm'),
  })
  // Neither visit edits, so 299.5 is kept, though a typed 15.6 becomes 16 under the same default
  // precision.
  await field.click()
  await userEvent.tab()
  await field.click()
  await userEvent.keyboard('{Enter}')
  expect(props.modelValue).toBe(299.5)
  await field.fill('300')
  await userEvent.keyboard('{Enter}')
  expect(props.modelValue).toBe(300)
  expect(heard.mock.calls.flat()).toEqual(['confirm', 'blur'])
})

test('a button reads the value though its tap leaves the focus in the field', async () => {
  const { props } = await mount(InputNumber, { modelValue: 7 })
  await field.fill('15.6')
  // `click()` from a script moves no focus, so no blur can deliver the 15.6 before the listener
  // reads it.
  const button = document.body.appendChild(document.createElement('button'))
  const read = vi.fn(() => props.modelValue)
  button.addEventListener('click', read)
  button.click()
  expect(read).toHaveReturnedWith(16)
  button.remove()
})

test('the clear icon empties the field and keeps the focus; 0 can be cleared too', async () => {
  const onClear = vi.fn()
  const { props } = await mount(InputNumber, { modelValue: 0, onClear })
  await page.getByRole('button', { name: '清除' }).click()
  expect(props.modelValue).toBe('')
  expect(onClear).toHaveBeenCalledOnce()
  await expect.element(field).toHaveFocus()
})
