import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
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
