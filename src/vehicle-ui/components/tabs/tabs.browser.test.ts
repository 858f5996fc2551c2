/*
 * Browser tests for the tab bar: its badges, its reports and the place of its indicator. Positions
 * are measured from the rendered boxes and polled, because the indicator and the row may still be
 * moving when a list or the active tab changes.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import VeTabs from './tabs.vue'

const tab = (name: string) => page.getByRole('tab', { name })
const middle = (element: Element) => {
  const { left, width } = element.getBoundingClientRect()
  return left + width / 2
}
/** px between the indicator's middle and that of the tab; the bar stands a little to the left. */
const distance = (element: HTMLElement, name: string) =>
  Math.abs(middle(element.querySelector('.indicator')!) - middle(tab(name).element()))

test('counts show as badges, and only another tab answers to a tap', async () => {
  const onChange = vi.fn()
  // 1000 lies just over the cap and shows as 999+, 999 is the highest count shown in full, 0 gives
  // no badge, and a plain string serves as a tab too.
  const list = [
    { label: '全部', num: 1000 },
    { label: '待交车', num: 999 },
    { label: '待还车', num: 0 },
    '已完成',
  ]
  const { props } = await mount(VeTabs, { list, actived: 0, onChange })
  const texts = page
    .getByRole('tab')
    .elements()
    .map((item) => item.textContent!.replace(/\s+/g, ' ').trim())
  expect(texts).toEqual(['全部 999+', '待交车 999', '待还车', '已完成'])

  await userEvent.click(tab('全部'))
  expect(onChange).not.toHaveBeenCalled()
  await userEvent.click(tab('待还车'))
  expect(onChange.mock.calls).toEqual([[2, list[2]]])

  // Setting actived from outside selects the tab without a report, so onChange stays at its one
  // call.
  props.actived = 3
  await expect.element(tab('已完成')).toHaveAttribute('aria-selected', 'true')
  expect(onChange).toHaveBeenCalledOnce()
})

test('the indicator stands under the active tab, also when the labels come later', async () => {
  const { props, element } = await mount(VeTabs, { list: [], actived: 1 })
  props.list = ['待维修', '维修中', '已完成']
  await vi.waitFor(() => expect(distance(element, '维修中')).toBeLessThan(5))

  // The active index stays 1, but the longer first label pushes its tab to the right. An indicator
  // measured only once would be left behind.
  props.list = ['待处理的维修工单', '维修中', '已完成的维修工单', '已取消的维修工单', '全部']
  await vi.waitFor(() => expect(distance(element, '维修中')).toBeLessThan(5))

  const row = element.querySelector('[role=tablist]')!
  // The name matches as part of 已取消的维修工单. A tapped tab is scrolled towards the middle of the row.
  await userEvent.click(tab('已取消'))
  await vi.waitFor(() => expect(Math.abs(middle(tab('已取消').element()) - middle(row))).toBeLessThan(60))
})
