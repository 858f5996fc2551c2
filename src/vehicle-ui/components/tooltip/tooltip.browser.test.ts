/*
 * Browser tests for the tooltip in a page: a tap opens its bubble, a second tooltip takes over
 * from the first, and a tap on the bubble closes it. They also check that these taps stay hidden
 * from the parent and that an open bubble follows its trigger.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { h } from 'vue'
import { mount } from '../../../../testing/mount'
import { letTapsThrough } from '../../../../testing/taps'
import VeTooltip from './tooltip.vue'

test('one bubble is open at a time, and the card beneath hears nothing of it', async () => {
  const onClick = vi.fn()
  const help = (name: string) => h(VeTooltip, { content: `${name}的说明` }, () => name)
  await mount({
    render: () => h('div', { onClick, style: 'padding-top: 100px' }, [help('在库'), ' ', help('在租')]),
  })
  const bubble = page.getByRole('tooltip')

  // An exact match is needed because the bubble's own text contains the name.
  await userEvent.click(page.getByText('在库', { exact: true }))
  await expect.element(bubble).toHaveTextContent('在库的说明')
  await userEvent.click(page.getByText('在租', { exact: true }))
  await expect.element(bubble).toHaveTextContent('在租的说明')
  await userEvent.click(bubble)
  await expect.element(bubble).not.toBeInTheDocument()
  expect(onClick).not.toHaveBeenCalled()
})

test('the bubble goes along when the page scrolls', async () => {
  const { page: shown } = await mount({
    render: () =>
      h(
        'div',
        { style: 'height: 2000px; padding-top: 300px' },
        h(VeTooltip, { content: '说明' }, () => '在库'),
      ),
  })
  await letTapsThrough()
  await userEvent.click(page.getByText('在库'))
  // Measured from the bubble's bottom to the trigger's top, so it comes to 8 only while the bubble
  // stands above.
  const gap = () =>
    page.getByText('在库').element().getBoundingClientRect().top -
    page.getByRole('tooltip').element().getBoundingClientRect().bottom
  await vi.waitFor(() => expect(gap()).toBeCloseTo(8, 0))
  // The padding of 300 px leaves room above the trigger even after scrolling by 120.
  shown.scroller!.scrollTop = 120
  await vi.waitFor(() => expect(gap()).toBeCloseTo(8, 0))
})
