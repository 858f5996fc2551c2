/*
 * Browser tests for the search bar: what starts a search, and what the query looks like. Without
 * search fields the query is the bare text; after init has been given fields it is an object under
 * the chosen field's prop.
 */
import { defineComponent, h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import SearchBar from './search-bar.vue'

test('searches for the text by button and by key; clearing searches for nothing', async () => {
  const onSearch = vi.fn()
  const { props } = await mount(SearchBar, { modelValue: '沪A', onSearch })
  await page.getByRole('button', { name: '搜索' }).click()
  await page.getByPlaceholder('请输入').fill('沪B')
  await userEvent.keyboard('{Enter}')
  // Clearing empties the value but must add no third call to the two checked below.
  await page.getByRole('button', { name: '清除' }).click()
  expect(props.modelValue).toBe('')
  expect(onSearch.mock.calls).toEqual([['沪A'], ['沪B']])
})

test('with search fields the query carries the chosen key', async () => {
  // init is a method of the component instance, so a wrapper renders the bar with a ref to reach
  // it.
  const bar = ref<InstanceType<typeof SearchBar>>()
  const onSearch = vi.fn()
  await mount(defineComponent(() => () => h(SearchBar, { ref: bar, modelValue: '王', onSearch })))
  bar.value!.init([
    { prop: 'username', label: '姓名' },
    { prop: 'phone', label: '手机号' },
  ])
  await page.getByText('姓名').click()
  // One option further is 44 px, which moves from 姓名 to 手机号.
  page.getByRole('listbox').element().scrollTop = 44
  await expect.element(page.getByRole('option', { selected: true })).toHaveTextContent('手机号')
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByPlaceholder('请输入').fill('138')
  await page.getByRole('button', { name: '搜索' }).click()
  expect(onSearch).toHaveBeenCalledWith({ phone: '138' })
})
