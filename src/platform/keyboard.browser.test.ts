/*
 * Resizing the viewport plays the keyboard here: shrinking it opens one, growing it back closes
 * it. Both tests then measure whether the focused field ends above the fixed bar.
 */
import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../testing/mount'
import VeInput from '../vehicle-ui/components/input/input.vue'

const bar = { position: 'fixed', bottom: 0, width: '100%', height: '80px', background: '#fff' }

test('the keyboard covers no focused field, and closing it leaves the field', async () => {
  const onBlur = vi.fn()
  const onKeyboardheightchange = vi.fn()
  const field = () => h(VeInput, { modelValue: '张三', onBlur, onKeyboardheightchange })
  const OrderForm = defineComponent(() => () => [
    h('div', { style: { height: '560px' } }),
    field(),
    h('div', { style: { height: '80px' } }, h('div', { style: bar }, '提交')),
  ])
  await mount(OrderForm)
  const input = page.getByPlaceholder('请输入')
  await input.click()

  await page.viewport(375, 420)
  // The bar takes 80 of the 420 px left, so the field must end by 340; polled, since the scroll
  // waits for the resize event.
  await expect.poll(() => input.element().getBoundingClientRect().bottom).toBeLessThanOrEqual(340)
  expect(onKeyboardheightchange).toHaveBeenLastCalledWith({ height: 300 })

  // Back at full height the taken room is 0, which makes the resize handler blur the field.
  await page.viewport(375, 720)
  await expect.element(input).not.toHaveFocus()
  await expect.poll(() => onBlur.mock.calls).toEqual([['张三'], ['张三']])
})

test('a field under a bar comes into sight when a key leads to it', async () => {
  const OrderForm = defineComponent(() => () => [
    h(VeInput),
    h('div', { style: { height: '620px' } }),
    h(VeInput, { placeholder: '备注' }),
    h('div', { style: { height: '300px' } }, h('div', { style: bar }, '提交')),
  ])
  await mount(OrderForm)
  await page.getByPlaceholder('请输入').click()
  // Tab brings focus without a mousedown, so the scroll happens on focusin instead of waiting for
  // a click.
  await userEvent.keyboard('{Tab}')
  const remark = page.getByPlaceholder('备注')
  await expect.element(remark).toHaveFocus()
  expect(remark.element().getBoundingClientRect().bottom).toBeLessThanOrEqual(640)
})
