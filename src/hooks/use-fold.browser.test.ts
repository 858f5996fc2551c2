/*
 * Checks in a real browser that a failed validation leads the user to the error through folded
 * cards. The button passes the form's errors to `foldValidate`, which rewrites `foldStatus`; the
 * cards are bound to that state both ways, so they open or close before the page scrolls to the
 * message.
 */
import { defineComponent, h, ref } from 'vue'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../testing/mount'
import VeCard from '../vehicle-ui/components/card/card.vue'
import VeForm from '../vehicle-ui/components/form/form.vue'
import VeFormItem from '../vehicle-ui/components/form-item/form-item.vue'
import { useFold } from './use-fold'

const rows = ['licenseNo', 'site', 'mileage', 'customerName', 'phone', 'remark']

/** Two cards of six rows each; the second holds the only required field. */
const OrderForm = defineComponent(() => {
  // Both cards have a row named phone, so the paths carry the card's key: an error on
  // `customer.phone` matches the customer card alone.
  const { foldStatus, foldValidate } = useFold([
    { key: 'car', props: rows.map((name) => `car.${name}`) },
    { key: 'customer', props: rows.map((name) => `customer.${name}`) },
    { key: 'photos' },
  ])
  const form = ref<InstanceType<typeof VeForm>>()
  const card = (key: string, content: () => unknown) =>
    h(
      VeCard,
      {
        title: key,
        fold: true,
        initFold: foldStatus[key],
        'onUpdate:initFold': (open) => (foldStatus[key] = open),
      },
      { default: content },
    )
  const fields = (key: string) => () =>
    rows.map((name) =>
      h(
        VeFormItem,
        { label: `${key} ${name}`, prop: `${key}.${name}` },
        { default: () => h('div', { style: 'height: 120px' }) },
      ),
    )
  // The 900 px block at the end gives the page room to scroll, so that a low message can still
  // reach its place near the top.
  return () =>
    h('div', { class: 'container' }, [
      h('button', { onClick: () => form.value!.validate((_, errors) => foldValidate(errors)) }, '提交'),
      h(
        VeForm,
        {
          ref: form,
          model: { customer: {} },
          rules: { 'customer.phone': { required: true, message: '请输入手机号' } },
        },
        () => [
          card('car', fields('car')),
          card('customer', fields('customer')),
          card('photos', () => '照片'),
        ],
      ),
      h('div', { style: 'height: 900px' }),
    ])
})

test('the folded card with the error opens, the others close, its message stands 150 px below the top', async () => {
  const { page: shown } = await mount(OrderForm)
  // Groups start open, so this tap folds the card. The exact match finds its title and not row
  // labels such as "customer phone".
  await page.getByText('customer', { exact: true }).click()
  await expect.element(page.getByText('customer phone')).not.toBeVisible()
  // Back to the top, so that the position measured below comes from the scroll after the failed
  // check.
  shown.scroller!.scrollTop = 0

  await page.getByRole('button', { name: '提交' }).click()

  await expect.element(page.getByText('customer phone')).toBeVisible()
  await expect.element(page.getByText('car phone')).not.toBeVisible()
  // Its group lists no fields, so it keeps its state.
  await expect.element(page.getByText('照片')).toBeVisible()
  const message = page.getByText('请输入手机号').element()
  await expect
    .poll(() => message.getBoundingClientRect().top - shown.scroller!.getBoundingClientRect().top)
    .toBeCloseTo(150, 0)
})
