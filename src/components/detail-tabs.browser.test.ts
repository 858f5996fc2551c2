/*
 * Mounts the tabs in a real browser and scrolls and clicks them, since whether a bar stays in view
 * depends on real layout.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../testing/mount'
import DetailTabs from './detail-tabs.vue'

const tabs = [
  { key: 'detail', label: '订单详情' },
  { key: 'expense', label: '费用信息', scrollsAway: true },
]
/**
 * Far taller than the window, so that a `scrollTop` of 900 can be reached and carries an unpinned
 * bar out of view.
 */
const long = (text: string) => () => h('div', { style: 'height: 3000px' }, text)

test('an unknown key shows the first tab unmarked; only the chosen tab exists; the bar is pinned unless told', async () => {
  // `constructor` exists on every plain object's prototype, so a bare lookup by key would take it
  // for a tab.
  const mounted = await mount(
    DetailTabs,
    { tabs, modelValue: 'constructor' },
    { detail: long('客户'), expense: long('租金') },
  )
  const expense = page.getByRole('tab', { name: '费用信息' })
  await expect.element(page.getByText('客户')).toBeVisible()
  await expect.element(page.getByRole('tab', { selected: true })).not.toBeInTheDocument()
  const scroller = mounted.page.scroller!
  scroller.scrollTop = 900
  await expect.element(expense).toBeInViewport()

  await expense.click()
  expect(mounted.props.modelValue).toBe('expense')
  await expect.element(page.getByText('客户')).not.toBeInTheDocument()
  await expect.poll(() => scroller.scrollTop).toBe(0)
  scroller.scrollTop = 900
  await expect.element(expense).not.toBeInViewport()
})
