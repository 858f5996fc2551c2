import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../testing/mount'
import VeInput from '../vehicle-ui/components/input/input.vue'

test('the keyboard covers no focused field, and closing it leaves the field', async () => {
  const onBlur = vi.fn()
  const onKeyboardheightchange = vi.fn()
  const field = () => h(VeInput, { modelValue: '张三', onBlur, onKeyboardheightchange })
  const bar = { position: 'fixed', bottom: 0, width: '100%', height: '80px', background: '#fff' }
  const OrderForm = defineComponent(() => () => [
    h('div', { style: { height: '560px' } }),
    field(),
    h('div', { style: { height: '80px' } }, h('div', { style: bar }, '提交')),
  ])
  await mount(OrderForm)
  const input = page.getByPlaceholder('请输入')
  await input.click()

  await page.viewport(375, 420)
  await expect.poll(() => input.element().getBoundingClientRect().bottom).toBeLessThanOrEqual(340)
  expect(onKeyboardheightchange).toHaveBeenLastCalledWith({ height: 300 })

  await page.viewport(375, 720)
  await expect.element(input).not.toHaveFocus()
  await expect.poll(() => onBlur.mock.calls).toEqual([['张三'], ['张三']])
})
