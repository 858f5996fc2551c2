/*
 * Checks in a browser how a card shares out taps between its close icon, its header and its body,
 * and how its open state follows both the user and the initFold prop.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import VeCard from './card.vue'

const body = page.getByText('交车时间')
const slots = { default: () => '交车时间' }

test('a tap on the close icon of a tappable card emits only close', async () => {
  const onClose = vi.fn()
  const onClick = vi.fn()
  const { props } = await mount(
    VeCard,
    { title: '沪A12345', close: true, fold: true, initFold: true, onClose, onClick },
    slots,
  )
  await userEvent.click(page.getByRole('button', { name: '删除' }))
  expect(onClose).toHaveBeenCalledOnce()
  expect(onClick).not.toHaveBeenCalled()
  // The tap on the icon must not reach the header either, which would fold the card and set this
  // to false.
  expect(props.initFold).toBe(true)

  await userEvent.click(body)
  expect(onClick).toHaveBeenCalledOnce()
})

test('a link in the header does not fold the card', async () => {
  await mount(VeCard, { title: '费用信息', fold: true }, { ...slots, 'operator-left': () => '查看账单计划' })
  // The link sits inside the header whose tap folds the card, so its own tap has to stop there.
  await userEvent.click(page.getByText('查看账单计划'))
  await expect.element(body).toBeVisible()
  await userEvent.click(page.getByText('收起'))
  await expect.element(body).not.toBeVisible()
})

// The card starts open only when both props are true; either one being false folds it.
test.each([
  [true, true, true],
  [false, true, false],
  [true, false, false],
])('defaultFold %s and initFold %s: open is %s', async (defaultFold, initFold, open) => {
  const { props } = await mount(VeCard, { title: '交车信息', fold: true, defaultFold, initFold }, slots)
  const isOpen = () => body.element().checkVisibility()
  expect(isOpen()).toBe(open)

  await userEvent.click(page.getByText('交车信息'))
  expect(isOpen()).toBe(!open)
  // A tap writes the new state back to initFold, where true means open.
  expect(props.initFold).toBe(!open)

  // The parent can also move the card later, by changing the prop.
  props.initFold = open
  await vi.waitFor(() => expect(isOpen()).toBe(open))
})
