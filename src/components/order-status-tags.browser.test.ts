/*
 * Mounts the row of chips in a browser and checks how taps change the selection and when the row
 * scrolls back to its start.
 */
import { nextTick } from 'vue'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../testing/mount'
import OrderStatusTags from './order-status-tags.vue'

/**
 * Values are ten times the index, so a selection of names or indexes would be noticed. Without
 * `num` a chip reads "(0)".
 */
const chips = (word: string, num?: number) =>
  Array.from({ length: 12 }, (_, index) => ({ name: `${word}${index}`, value: index * 10, num }))

// Several chips are kept in the order of the taps, while `single` replaces the one before. Tapping
// 标签0 again takes out its 0.
test.each([
  [false, [20, 0], [20]],
  [true, [0], []],
])('single %s: taps switch chips on and off', async (single, afterTwo, afterThree) => {
  const { props } = await mount(OrderStatusTags as never, { list: chips('标签'), modelValue: [], single })
  await page.getByText('标签2 (0)').click()
  await page.getByText('标签0 (0)').click()
  expect(props.modelValue).toEqual(afterTwo)
  await page.getByText('标签0 (0)').click()
  expect(props.modelValue).toEqual(afterThree)
})

test('the row stays where it was scrolled until other chips come', async () => {
  const { element, props } = await mount(OrderStatusTags as never, { list: chips('标签') })
  const row = element.querySelector('.order-status-tags')!
  row.scrollLeft = 200
  // New counts under the same names must not move the row.
  props.list = chips('标签', 1000)
  await nextTick()
  expect([row.scrollLeft, row.firstElementChild!.textContent.trim()]).toEqual([200, '标签0 (999+)'])
  props.list = chips('渠道')
  await expect.poll(() => row.scrollLeft).toBe(0)
})
