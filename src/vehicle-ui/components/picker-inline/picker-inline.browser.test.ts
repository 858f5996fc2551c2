/*
 * Browser tests that mount the inline picker and work it as a user would: tap the shown text, move
 * the listbox by its scrollTop, then confirm or cancel. The option marked as selected is compared
 * with what reaches modelValue and onChange, so a wheel position that is not confirmed can be told
 * from a value that is.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import PickerInline from './picker-inline.vue'

const range = ['门店', '电话预订', '微信小程序'].map((label, index) => ({ value: index, label }))
const chosen = page.getByRole('option', { selected: true })
const confirm = page.getByRole('button', { name: '确定' })

test('a record that holds a text opens on the option that holds the number; only another one is a change', async () => {
  const onChange = vi.fn()
  const { props } = await mount(PickerInline, { modelValue: '1', range, onChange })
  await page.getByText('电话预订').click()
  await expect.element(chosen).toHaveTextContent('电话预订')
  await confirm.click()
  // The text '1' has become the number 1, yet onChange stays silent because the choice is the
  // same.
  expect(props.modelValue).toBe(1)
  expect(onChange).not.toHaveBeenCalled()

  await page.getByRole('button', { name: '电话预订' }).click()
  // An option counts as 44 px, so 88 px brings index 2 into the chosen place.
  page.getByRole('listbox').element().scrollTop = 2 * 44
  await expect.element(chosen).toHaveTextContent('微信小程序')
  await confirm.click()
  expect(onChange).toHaveBeenCalledExactlyOnceWith(2, range[2])
})

test('a cancelled wheel goes back; an emptied list confirms nothing', async () => {
  const { props } = await mount(PickerInline, { modelValue: '', range })
  await page.getByText('请选择').click()
  page.getByRole('listbox').element().scrollTop = 2 * 44
  await expect.element(chosen).toHaveTextContent('微信小程序')
  await page.getByRole('button', { name: '取消' }).click()
  await expect.element(confirm).not.toBeInTheDocument()
  // Reopening starts from the value '' again, hence at the first option and not where the
  // cancelled wheel stood.
  await page.getByText('请选择').click()
  await expect.element(chosen).toHaveTextContent('门店')

  props.range = []
  await expect.element(page.getByText('没有数据')).toBeVisible()
  await confirm.click()
  expect(props.modelValue).toBe('')
})

test('options that are filled in later, in place, open on the value held', async () => {
  // The push below fills the array already passed in, so noticing only a replaced array would
  // leave the picker empty.
  const { props } = await mount(PickerInline, { modelValue: 2, range: [] })
  ;(props.range as typeof range).push(...range)
  await page.getByText('微信小程序').click()
  await confirm.click()
  expect(props.modelValue).toBe(2)
})
