/*
 * Browser tests for the popup's life and for the taps around it: when its content enters and
 * leaves the page, which taps it swallows, and what asks it to close. Opening is driven by
 * changing modelValue after the mount, since a popup mounted with true stays shut. Timing matters
 * here, so the tests use real waits, frozen timers or finished animations to reach the moment they
 * check.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { defineComponent, h, nextTick, ref } from 'vue'
import { pressBack } from '@/platform/page-stack'
import { mount } from '../../../../testing/mount'
import { letTapsThrough } from '../../../../testing/taps'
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
  // Without this tick both changes would fall into one update and the popup would never see the
  // closing.
  await nextTick()
  props.modelValue = true
  // 300 ms outlasts the 250 ms of the first closing. A removal still pending from it would have
  // struck by now, and the same element shows that nothing was built anew.
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(content.element()).toBe(first)

  props.modelValue = false
  await vi.waitFor(() => expect(content.query()).toBeNull())
})

test('the second half of a double tap reaches neither what it opens nor what lies beneath', async () => {
  const heard = vi.fn()
  const Contract = defineComponent(() => {
    const open = ref(false)
    const answer = (name: string, opens: boolean) => () => {
      heard(name)
      open.value = opens
    }
    // The button is as wide as the page and 720 px high, so the tap at (187, 360) hits it whenever
    // no popup lies above.
    return () => [
      h('button', { style: 'width: 100%; height: 720px', onClick: answer('撤回', true) }),
      h(VePopup, { modelValue: open.value }, () =>
        h('button', { onClick: answer('确认', false) }, '确认撤回'),
      ),
    ]
  })
  await mount(Contract)
  // The first round opens the popup, and the second tap must not confirm. The second round closes
  // it, and the second tap must not reach the button beneath. Each double tap therefore leaves one
  // name.
  for (const name of ['撤回', '确认']) {
    await letTapsThrough()
    await userEvent.dblClick(document.body, { position: { x: 187, y: 360 } })
    expect(heard.mock.calls).toEqual([[name]])
    heard.mockClear()
  }
})

test('a busy phone may be late to remove it: what fades takes no tap however long that lasts', async () => {
  const onClick = vi.fn()
  const { props } = await mount(
    VePopup,
    { modelValue: false },
    { default: () => h('button', { onClick }, '确认') },
  )
  props.modelValue = true
  await userEvent.click(page.getByText('确认'))
  // The clock of setTimeout stands still from here, so a removal waiting for it does not come.
  // Animations are not faked and run to their end, which leaves the faded content in place for the
  // tap.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  props.modelValue = false
  await nextTick()
  await Promise.all(document.getAnimations().map(({ finished }) => finished))
  await userEvent.click(document.body, { position: { x: 187, y: 360 } })
  expect(onClick).toHaveBeenCalledOnce()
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

  // The position counts from the element's top left corner, well away from the content at the
  // bottom.
  await userEvent.click(page.elementLocator(document.querySelector('.sheet')!), {
    position: { x: 100, y: 100 },
  })
  // With maskClose the tap and the back press ask once each, which makes 2. Without it neither
  // asks, and pressBack returns false because the popup did not take the press.
  expect(pressBack()).toBe(maskClose)
  expect(onClose).toHaveBeenCalledTimes(times)
})
