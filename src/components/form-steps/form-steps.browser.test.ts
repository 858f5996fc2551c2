/*
 * Runs a form of two steps in a browser and follows the first step through failed rules, a refused
 * request, an answer of false and finally a success. The mocked answers are used up in that order,
 * so adding or removing a click shifts all later expectations.
 */
import { defineComponent, h, reactive, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import VeFormItem from '../../vehicle-ui/components/form-item/form-item.vue'
import VeForm from '../../vehicle-ui/components/form/form.vue'
import FormSteps from './index.vue'
import { useSteps } from './use-steps'

const button = (name: string) => page.getByRole('button', { name })

test('a step is left only when its own rules and its request have passed; a double tap does not finish', async () => {
  const model = reactive({ site: '', amount: '' })
  // After these two answers the mock returns undefined, which is not false and so lets the step go
  // on.
  const quote = vi.fn().mockRejectedValueOnce({ statusCode: 500 }).mockResolvedValueOnce(false)
  const onEnter = vi.fn()
  const onFinish = vi.fn()
  await mount(
    defineComponent(() => {
      const form = ref<InstanceType<typeof VeForm>>()
      const steps = useSteps(form, [
        { title: '订单信息', rules: { site: { required: true, message: '请选择门店' } }, beforeNext: quote },
        { title: '费用信息', rules: { amount: { required: true } }, onEnter },
      ])
      // Both rows are drawn on either step; the empty `amount` holds up the first one only if its
      // rule is wrongly in force.
      const rows = () => Object.keys(model).map((prop) => h(VeFormItem, { prop }))
      return () =>
        h(FormSteps, { steps, onFinish }, () => h(VeForm, { ref: form, model, rules: steps.rules }, rows))
    }),
  )
  await button('下一步').click()
  await expect.element(page.getByText('请选择门店')).toBeVisible()
  expect(quote).not.toHaveBeenCalled()

  model.site = '东站店'
  await button('下一步').click()
  await button('下一步').click()
  expect(onEnter).not.toHaveBeenCalled()
  await button('下一步').dblClick({ position: { x: 300, y: 10 } })
  await button('上一步').click()
  await expect.element(button('下一步')).toBeVisible()
  // Going back doesn't count as entering.
  expect(onEnter).toHaveBeenCalledOnce()
  expect(onFinish).not.toHaveBeenCalled()
})
