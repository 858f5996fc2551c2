/*
 * Validates a small form with one row per fee and watches the messages, the report to the page and
 * the reset. `feeForm` mounts it anew for each test and hands out the reactive model, the rules
 * and the component refs, so that a test can change them and then call `validate`, which reports
 * to `told`.
 */
import { defineComponent, h, reactive, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import VeFormItem from '../form-item/form-item.vue'
import VeForm from './form.vue'
import type { FormRules } from './rules'

const required = { required: true, message: '请输入金额' }

async function feeForm() {
  const model = reactive({ name: '租金', fees: [{ amount: '' as number | '' }, { amount: '' }] })
  // No row carries the prop `hidden`, so its required rule must not make the form fail.
  const rules = ref<FormRules>({ 'fees.0.amount': required, 'fees.1.amount': required, hidden: required })
  const form = ref<InstanceType<typeof VeForm>>()
  const firstRow = ref<InstanceType<typeof VeFormItem>>()
  const FeeForm = defineComponent(
    () => () =>
      h(VeForm, { ref: form, model, rules: rules.value }, () =>
        model.fees.map((_, index) =>
          h(VeFormItem, {
            ref: index ? undefined : firstRow,
            label: `费用${index}`,
            prop: `fees.${index}.amount`,
          }),
        ),
      ),
  )
  await mount(FeeForm)
  const told = vi.fn()
  return { model, rules, form, firstRow, told, validate: () => form.value!.validate(told) }
}

test('shows each message under its row and tells the page which fields failed', async () => {
  const { model, told, validate, form } = await feeForm()
  // 0 is an amount, not an empty field, so the first row passes.
  model.fees[0]!.amount = 0
  await validate()
  expect(told).toHaveBeenCalledWith(false, [{ field: 'fees.1.amount', message: '请输入金额' }])
  await expect.element(page.getByText('请输入金额')).toBeVisible()
  form.value!.clearValidate()
  await expect.element(page.getByText('请输入金额')).not.toBeInTheDocument()
})

test('rules replaced and rows removed just before count', async () => {
  const { model, rules, told, validate } = await feeForm()
  // Nothing is awaited between these changes and `validate`, so neither the removed row nor its
  // still required rule may count.
  model.fees.pop()
  rules.value = { 'fees.1.amount': required, 'fees.0.amount': {} }
  await validate()
  expect(told).toHaveBeenCalledWith(true, [])
})

test('a row takes its first value back', async () => {
  const { model, firstRow, validate } = await feeForm()
  await validate()
  model.fees[0]!.amount = 12
  firstRow.value!.resetField()
  // Back to the '' that the row was mounted with, not the 12 set since.
  expect(model.fees[0]!.amount).toBe('')
  expect(firstRow.value!.message).toBe('')
})
