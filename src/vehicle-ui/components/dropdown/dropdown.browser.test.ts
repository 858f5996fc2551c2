/*
 * Drives a bar with two menus through opening, switching and choosing, and records in `log` in
 * which order the page hears of it. The page's `feeType` feeds the first item and is written back
 * by it, so each logged close also tells which value the page held at that moment.
 */
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { defineComponent, h, ref } from 'vue'
import { mount } from '../../../../testing/mount'
import VeDropdownItem from '../dropdown-item/dropdown-item.vue'
import VeDropdown from './dropdown.vue'

const feeTypes = [
  { value: 1, label: '线下费用' },
  { value: 2, label: '线上费用' },
]
const states = [{ value: 0, label: '待结算' }]
const menu = (name: string) => page.getByRole('button', { name })

test('choosing writes the value, closes the menu and then reports the choice', async () => {
  const log: string[] = []
  // A text, while the options hold numbers: '1' must still mark the option with value 1.
  const feeType = ref('1')
  const bar = ref<InstanceType<typeof VeDropdown>>()
  const onClose = (index: number) => {
    log.push(`close ${index} with ${feeType.value}`)
    bar.value!.highlight([index])
  }
  const Filters = defineComponent(
    () => () =>
      h(VeDropdown, { ref: bar, activeColor: 'rgb(0, 0, 255)', onClose }, () => [
        h(VeDropdownItem, {
          title: '费用类型',
          options: feeTypes,
          value: feeType.value,
          'onUpdate:value': (value) => (feeType.value = String(value)),
          onChange: (value) => log.push(`change ${value}`),
        }),
        h(VeDropdownItem, { title: '结算状态', options: states }),
      ]),
  )
  await mount(Filters)

  await userEvent.click(menu('费用类型'))
  await expect.element(page.getByText('线下费用')).toHaveStyle({ color: 'rgb(0, 0, 255)' })
  await userEvent.click(menu('结算状态'))
  await expect.element(page.getByText('待结算')).toBeVisible()
  expect(page.getByText('线下费用').query()).toBeNull()

  await userEvent.click(menu('费用类型'))
  await userEvent.click(page.getByText('线上费用'))
  // Switching menus closes the one left behind, 0 and then 1, with the value untouched. The choice
  // of 2 is written before the menu closes, and `change` comes last.
  expect(log).toEqual(['close 0 with 1', 'close 1 with 1', 'close 0 with 2', 'change 2'])
  await expect.element(page.getByText('线上费用')).not.toBeInTheDocument()
  await expect.element(menu('费用类型')).toHaveStyle({ color: 'rgb(0, 0, 255)' })
})
