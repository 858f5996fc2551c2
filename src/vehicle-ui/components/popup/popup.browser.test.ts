import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { nextTick } from 'vue'
import { pressBack } from '@/platform/page-stack'
import { mount } from '../../../../testing/mount'
import VePopup from './popup.vue'

const content = page.getByText('选择上传类型')
const show = (props = {}) =>
  mount(
    VePopup,
    { modelValue: false, mode: 'bottom', class: 'sheet', ...props },
    { default: () => '选择上传类型' },
  )

test('the content lives from opening until 250 ms after closing, and through a quick reopening', async () => {
  const { props } = await show()
  expect(content.query()).toBeNull()

  props.modelValue = true
  await expect.element(content).toBeVisible()
  const first = content.element()

  props.modelValue = false
  await nextTick()
  props.modelValue = true
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(content.element()).toBe(first)

  props.modelValue = false
  await vi.waitFor(() => expect(content.query()).toBeNull())
})

test('a second tap while it closes reaches neither the content nor the page', async () => {
  const { props } = await show({ mode: 'center' })
  props.modelValue = true
  await vi.waitFor(() => expect(document.querySelector('.sheet.shown')).not.toBeNull())
  const { left, top } = content.element().getBoundingClientRect()
  const touched = () => document.elementFromPoint(left + 1, top + 1)
  expect(content.element().contains(touched())).toBe(true)
  props.modelValue = false
  await nextTick()
  expect(touched()).toBe(document.querySelector('.sheet'))
})

test('only a change opens it', async () => {
  await show({ modelValue: true })
  expect(content.query()).toBeNull()
})

test.each([
  [true, 2],
  [false, 0],
])('with maskClose %s a tap on the mask and a back press ask to close %i times', async (maskClose, times) => {
  const onClose = vi.fn()
  const { props } = await show({ maskClose, onClose })
  props.modelValue = true
  await userEvent.click(content)
  expect(onClose).not.toHaveBeenCalled()

  await userEvent.click(page.elementLocator(document.querySelector('.sheet')!), {
    position: { x: 100, y: 100 },
  })
  expect(pressBack()).toBe(maskClose)
  expect(onClose).toHaveBeenCalledTimes(times)
})
