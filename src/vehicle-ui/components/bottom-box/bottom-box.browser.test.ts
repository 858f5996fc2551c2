/*
 * Mounts the bar around content of changing height and measures the element with its id: 8 px of
 * content gives the minimum of 59, and 104 px gives 120.
 */
import { expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { mount } from '../../../../testing/mount'
import VeBottomBox from './bottom-box.vue'

test('the page keeps as much room at its end as the bar takes, 59 px at least', async () => {
  const height = ref(8)
  await mount(
    VeBottomBox,
    { id: 'bar' },
    { default: () => h('div', { style: { height: `${height.value}px` } }) },
  )
  const room = () => document.getElementById('bar')!.offsetHeight
  await vi.waitFor(() => expect(room()).toBe(59))

  height.value = 104
  await vi.waitFor(() => expect(room()).toBe(120))
})
