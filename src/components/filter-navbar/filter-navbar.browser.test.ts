/*
 * Mounts the filter bar in a browser and goes through two visits to its filter page: one choice
 * that rewrites other rows, then a reset. The second visit starts from what the first confirmed,
 * so the order of the steps matters.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import type { FilterField } from './filter-field'
import FilterNavbar from './index.vue'

const searchList: FilterField[] = [
  { prop: 'siteId', label: '门店', type: 'text', attrs: { label: '杭州东站店' } },
  {
    prop: 'kind',
    label: '类型',
    type: 'radio',
    attrs: {
      options: [
        { value: 1, label: '短租' },
        { value: 2, label: '长租' },
      ],
      // Changes a value, its text and a row's visibility at once, so the reset has to restore all
      // three kinds of state. Index 2 is the `months` row.
      change(form, labels, fields, { value }) {
        form.siteId = undefined
        labels.siteId = '全部门店'
        fields[2]!.attrs = { show: value === 2 }
      },
    },
  },
  { prop: 'months', label: '租期', attrs: { show: false } },
]

test('a choice may change the other rows, and a reset to the start undoes all of it', async () => {
  const confirm = vi.fn()
  const queryParam = { siteId: 7, tab: 100 }
  const group = [
    { title: '门店信息', start: 0, end: 1 },
    { title: '订单信息', start: 1, end: 3 },
  ]
  await mount(FilterNavbar, { searchList, group, queryParam, resetToInit: true, onConfirm: confirm })
  const press = (name: string) => page.getByRole('button', { name }).click()

  await page.getByText('筛选').click()
  await expect.element(page.getByText('杭州东站店')).toBeVisible()
  await expect.element(page.getByText('订单信息')).toBeVisible()
  await expect.element(page.getByText('租期')).not.toBeInTheDocument()
  await page.getByText('长租').click()
  await expect.element(page.getByText('租期')).toBeVisible()
  await press('确认筛选')
  // `tab` has no row, yet it must come through with the query.
  expect(confirm).toHaveBeenLastCalledWith({ siteId: undefined, kind: 2, tab: 100 }, { siteId: '全部门店' })

  await expect.element(page.getByText('确认筛选')).not.toBeInTheDocument()
  await page.getByText('筛选').click()
  await expect.element(page.getByText('全部门店')).toBeVisible()
  await press('重置')
  await expect.element(page.getByText('杭州东站店')).toBeVisible()
  await press('确认筛选')
  // `toHaveBeenLastCalledWith` treats an undefined `kind` like an absent one, so either form of a
  // cleared choice passes.
  expect(confirm).toHaveBeenLastCalledWith(queryParam, { siteId: '杭州东站店' })
})
