/*
 * Confirms a start date in a mounted range picker whose end is already set, and looks at what
 * reaches the page through the props and the callbacks.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import DaterangePicker from './daterange-picker.vue'

test('the start ends at the end, and both are told to the page', async () => {
  const onConfirm = vi.fn()
  const onChange = vi.fn()
  const { props } = await mount(DaterangePicker, {
    start: '',
    end: '2024-03-10',
    mode: 'date',
    config: { start: { valueFormat: 'YYYY-MM-DD 00:00:00' } },
    onConfirm,
    onChange,
  })
  await page.getByText('开始时间').click()
  const chosen = page.getByRole('option', { selected: true })
  await expect.element(chosen.last()).toHaveTextContent('10日')
  // The end, 10 March, bounds the start's days: 01 to 10 are ten options.
  expect(page.getByRole('listbox').last().getByRole('option').elements()).toHaveLength(10)
  await page.getByRole('button', { name: '确认' }).click()
  // The pattern is configured for the start alone, so the end keeps its plain date.
  expect(props.start).toBe('2024-03-10 00:00:00')
  expect(onConfirm).toHaveBeenCalledWith(['2024-03-10 00:00:00', '2024-03-10'])
  expect(onChange).not.toHaveBeenCalled()
})
