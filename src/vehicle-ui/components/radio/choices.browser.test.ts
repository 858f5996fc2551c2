/*
 * Browser tests for the controls that choose: radio, checkbox group and switch. They settle how a
 * held value is matched to an option and which taps are reported. The radio takes the text "1" for
 * the number 1, while the switch compares strictly and counts the same text as off.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { h } from 'vue'
import { mount } from '../../../../testing/mount'
import VeCheckbox from '../checkbox/checkbox.vue'
import VeCheckboxGroup from '../checkbox-group/checkbox-group.vue'
import VeSwitch from '../switch/switch.vue'
import VeRadio from './radio.vue'

/**
 * The value 0 is in the list because a loose comparison in JavaScript finds '' equal to 0, which
 * would tick 否 for an empty field.
 */
const list = [
  { value: 1, label: '是' },
  { value: 0, label: '否' },
]

test('a text "1" chooses the option 1; only another choice is reported', async () => {
  const onConfirm = vi.fn()
  const { props } = await mount(VeRadio, { modelValue: '1', list, disabled: false, onConfirm })
  await expect.element(page.getByRole('radio', { name: '是' })).toBeChecked()
  await userEvent.click(page.getByText('是'))
  expect(onConfirm).not.toHaveBeenCalled()

  await userEvent.click(page.getByText('否'))
  expect(props.modelValue).toBe(0)
  expect(onConfirm).toHaveBeenCalledWith(list[1])

  // Once disabled, a tap on the other option must leave the 0 chosen before.
  props.disabled = true
  await userEvent.click(page.getByText('是'))
  expect(props.modelValue).toBe(0)
})

test('an empty value chooses nothing, not even the option 0', async () => {
  const { props } = await mount(VeRadio, { modelValue: '', list })
  await expect.element(page.getByRole('radio', { name: '否' })).not.toBeChecked()
  await userEvent.click(page.getByText('否'))
  expect(props.modelValue).toBe(0)
})

test('a group reports the boxes ticked by hand, in the order of the taps', async () => {
  const onChange = vi.fn()
  const box = (name: string, modelValue = false) => h(VeCheckbox, { name, modelValue }, () => name)
  await mount(
    VeCheckboxGroup,
    { onChange },
    { default: () => [box('备胎', true), box('灭火器'), box('三角牌')] },
  )
  // 三角牌 and 灭火器 are ticked in turn. 备胎 was ticked from the start and never entered the list, so
  // unticking it reports the same two names again. The last tap takes 三角牌 out and leaves 灭火器.
  for (const name of ['三角牌', '灭火器', '备胎', '三角牌']) await userEvent.click(page.getByText(name))
  const names = onChange.mock.calls.map(([ticked]) => ticked.map((entry: { name: string }) => entry.name))
  expect(names).toEqual([['三角牌'], ['三角牌', '灭火器'], ['三角牌', '灭火器'], ['灭火器']])
})

// The last column holds the expected calls of onChange: [[1]] is one call with 1, [] is none. A
// promise that resolves with undefined still lets the change pass; a rejection or a plain false
// stops it.
test.each([
  ['nobody is asked', undefined, [[1]]],
  ['the answer is true', () => true, [[1]]],
  ['the promise resolves', () => Promise.resolve(), [[1]]],
  ['the promise rejects', () => Promise.reject(new Error('refused')), []],
  ['the answer is false', () => false, []],
])('a switch given "1" for 1 is off; when %s, a tap emits %j', async (_, beforeChange, emitted) => {
  const onChange = vi.fn()
  await mount(VeSwitch, { value: '1', activeValue: 1, inactiveValue: 0, beforeChange, onChange })
  const control = page.getByRole('switch')
  await expect.element(control).not.toBeChecked()
  await userEvent.click(control)
  expect(onChange.mock.calls).toEqual(emitted)
  // A refused tap must leave the switch looking off too, not only unreported.
  expect(control.element().getAttribute('aria-checked')).toBe(String(emitted.length > 0))
})
