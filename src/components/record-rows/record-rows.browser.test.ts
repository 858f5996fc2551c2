/*
 * Mounts the rows component and reads its whole text with the spaces removed, first without a
 * record and then as records replace one another.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import RecordRows from './index.vue'
import type { RecordRow } from './record-row'

type Order = { give: { mileage: number }; back?: { mileage: number }; code?: string }

// The slot bears the name of the row's field and takes the place of its value; when it draws
// nothing, the dash appears instead.
test('a slot that draws nothing leaves its row empty', async () => {
  const record = { steps: [{ post: '店长' }] }
  const rows: RecordRow<typeof record>[] = [{ label: '审批流', value: 'steps' }]
  const { element } = await mount(RecordRows as never, { rows, record }, { steps: () => [] })
  expect(element.textContent.replace(/\s/g, '')).toBe('审批流-')
})

test('rows stand empty until the record comes; labels may repeat under headings', async () => {
  const tap = vi.fn()
  // The last row may read `back!` because its `show` hides it when `back` is missing; without that
  // guard the value would throw.
  const rows: RecordRow<Order>[] = [
    { label: '订单', value: 'code', tap },
    { heading: '交车' },
    { label: '里程', value: ({ give }) => give.mileage, unit: '公里' },
    { heading: '还车', show: ({ back }) => back },
    { label: '里程', value: ({ back }) => back!.mileage, show: ({ back }) => back },
  ]
  const { element, props } = await mount(RecordRows as never, { rows, record: null })
  const text = () => element.textContent.replace(/\s/g, '')
  // Without a record the rows that have a `show` are left out, and the others show their dash,
  // with the unit if there is one.
  expect(text()).toBe('订单-交车里程-公里')

  props.record = { give: { mileage: 10 }, back: { mileage: 25 } }
  await expect.poll(text).toBe('订单-交车里程10公里还车里程25')
  // The order has no code yet, so its dash is not a link although the row has a `tap`.
  await expect.element(page.getByRole('link')).not.toBeInTheDocument()

  // This record has no `back`, so the heading 还车 and the row under it have to go again without an
  // error.
  props.record = { give: { mileage: 10 }, code: 'DZ1' }
  await page.getByRole('link', { name: 'DZ1' }).click()
  expect(tap).toHaveBeenCalledExactlyOnceWith(props.record)
})
