/*
 * Drives the date picker as a user would: it taps the field, scrolls the wheels and confirms or
 * cancels. The tests compare the field's value with the events heard, and check what the wheels
 * show when they open. A helper finds a wheel by its position from the left, and another scrolls
 * it to a row.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import DatePicker from './date-picker.vue'

const wheel = (index: number) => page.getByRole('listbox').nth(index)
/**
 * A row is 44 px high, so row 12 lies at a scrollTop of 528. Rows count from 0.
 */
const turn = (index: number, row: number) => (wheel(index).element().scrollTop = row * 44)

test('from 31 January the month wheel turned to February lands on the 29th', async () => {
  const heard = vi.fn()
  const { props } = await mount(DatePicker, {
    modelValue: '2024-01-31',
    mode: 'date',
    onConfirm: (text: string) => heard('confirm', text),
    onChange: (change: unknown) => heard('change', change),
  })
  await page.getByText('2024-01-31').click()
  await expect.element(wheel(2).getByRole('option', { selected: true })).toHaveTextContent('31日')

  // Row 1 of the month wheel is February. The 31st does not exist there, so the day moves to the
  // last one, the 29th in the leap year 2024.
  turn(1, 1)
  await expect.element(wheel(2).getByRole('option', { selected: true })).toHaveTextContent('29日')
  expect(wheel(2).getByRole('option').elements()).toHaveLength(29)
  // Months count from 0 in the Date constructor, so 1 is February.
  const date = new Date(2024, 1, 29).getTime()
  // While the wheels turn, change carries an object with a timestamp in local time; on confirming
  // it carries the text.
  expect(heard).toHaveBeenLastCalledWith('change', expect.objectContaining({ value: date, mode: 'date' }))

  await page.getByRole('button', { name: '确认' }).click()
  expect(props.modelValue).toBe('2024-02-29')
  // Confirming reports change first and confirm after it, both with the same text.
  expect(heard.mock.calls.slice(-2)).toEqual([
    ['change', '2024-02-29'],
    ['confirm', '2024-02-29'],
  ])
})

test('turned and cancelled, the field keeps its value and the wheels start from it again', async () => {
  const onCancel = vi.fn()
  const { props } = await mount(DatePicker, { modelValue: '08:30', mode: 'time', onCancel })
  await page.getByText('08:30').click()
  turn(0, 12)
  await expect.element(wheel(0).getByRole('option', { selected: true })).toHaveTextContent('12时')
  await page.getByRole('button', { name: '取消' }).click()
  expect([props.modelValue, onCancel.mock.calls.length]).toEqual(['08:30', 1])
  // Waits until the old wheels have gone; otherwise the next check could read them instead of the
  // new ones.
  await expect.element(wheel(0)).not.toBeInTheDocument()
  await page.getByText('08:30').click()
  await expect.element(wheel(0).getByRole('option', { selected: true })).toHaveTextContent('08时')
})

test('an empty field opens on the present time, each time anew', async () => {
  // Only Date.now is replaced, so timers and animations run on as usual.
  const now = vi.spyOn(Date, 'now').mockReturnValue(new Date(2025, 2, 10, 10, 0).getTime())
  onTestFinished(() => now.mockRestore())
  const { props } = await mount(DatePicker, { modelValue: '', minDate: '2025-01-01', maxDate: '2026-01-01' })
  await page.getByText('请选择').click()
  await page.getByRole('button', { name: '取消' }).click()
  await expect.element(wheel(0)).not.toBeInTheDocument()

  // The clock moves on 45 minutes between the two openings. A picker that remembered its first
  // start would confirm 10:00.
  now.mockReturnValue(new Date(2025, 2, 10, 10, 45).getTime())
  await page.getByText('请选择').click()
  await page.getByRole('button', { name: '确认' }).click()
  expect(props.modelValue).toBe('2025-03-10 10:45:00')
})

test('a time that is only looked at and confirmed is not reported anew', async () => {
  const onConfirm = vi.fn()
  const { props } = await mount(DatePicker, { modelValue: '2025-03-10 10:45:23', onConfirm })
  await page.getByText('2025-03-10 10:45').click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect.element(wheel(0)).not.toBeInTheDocument()
  // The field shows no seconds, and the value keeps its 23 because an untouched time is not
  // written back. Neither the model nor confirm hears of it.
  expect([props.modelValue, onConfirm.mock.calls]).toEqual(['2025-03-10 10:45:23', []])
})

test('two wheels that move in the same frame both arrive', async () => {
  const { props } = await mount(DatePicker, { modelValue: '08:30', mode: 'time' })
  await page.getByText('08:30').click()
  // Waits until the wheels stand at the field's value, so that this first positioning cannot undo
  // the turns below.
  await expect.element(wheel(1).getByRole('option', { selected: true })).toHaveTextContent('30分')
  // Both wheels are scrolled with no await between them. Each change has to build on the other: if
  // the second started from the old 08:30, the hour would be lost and 08:45 confirmed.
  turn(0, 12)
  turn(1, 45)
  await expect.element(wheel(0).getByRole('option', { selected: true })).toHaveTextContent('12时')
  await page.getByRole('button', { name: '确认' }).click()
  expect(props.modelValue).toBe('12:45')
})
