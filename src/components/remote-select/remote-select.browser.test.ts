/*
 * Drives the select field and the chooser page that it opens, on a signed-in page against the demo
 * server. Each test mounts the field, opens the chooser by a click, picks or searches and
 * confirms, then checks the field's value, its label, the change events and, in some, the requests
 * sent. The chooser has to be gone before the field is clicked again, which `closed` waits for.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import { told } from '../../../testing/told'
import type { SessionProfile } from '@/api/login'
import { useUserInfoStore } from '@/stores/modules/user'
import RemoteSelect from './index.vue'

/** The field on a signed-in page, and what the server is asked from now on. */
async function mountField(given: Record<string, unknown>) {
  const change = vi.fn()
  const { props, element } = await mount(RemoteSelect, {
    modelValue: undefined,
    label: '',
    onChange: change,
    ...given,
  })
  // Fetched before the spy is set, so that signing in does not appear among the requests that
  // `asked` lists.
  const session = (await (await fetch('/demo/session')).json()) as { profile: SessionProfile }
  useUserInfoStore().setProfile(session.profile)
  // The spy records and still passes each call on to the real fetch, so the demo server answers.
  const send = vi.spyOn(window, 'fetch')
  const asked = () =>
    send.mock.calls.map(([address, options]) => [
      String(address).replace(/.*\/api\//, '/'),
      JSON.parse(String(options?.body)),
    ])
  return { props, change, asked, field: element.querySelector<HTMLElement>('.remote-select')! }
}
// Gives back the real fetch, so that the next test's spy starts without calls.
afterEach(() => vi.restoreAllMocks())

const rows = page.getByRole('option')
const row = (text: string) => rows.filter({ hasText: text })
const confirm = () => page.getByRole('button', { name: '确认' }).click()
const closed = () => expect.element(page.getByRole('listbox')).not.toBeInTheDocument()

test('a store is searched for and chosen; the same one again is no change', async () => {
  const { field, props, change, asked } = await mountField({ type: 'site' })
  await userEvent.click(field)
  await expect.element(row('杭州东站店')).toBeVisible()
  await expect.element(page.getByRole('heading', { name: '选择门店' })).toBeVisible()

  await userEvent.fill(page.getByRole('search').getByRole('textbox'), '黄龙')
  await page.getByRole('button', { name: '搜索' }).click()
  await expect.element(row('杭州东站店')).not.toBeInTheDocument()
  // Two requests in all: one on opening and one for the search, which adds siteName to the type's
  // own condition.
  expect(asked()).toEqual([
    ['/V5/siteLease/searchForStaff', { siteStatusList: ['10'] }],
    ['/V5/siteLease/searchForStaff', { siteStatusList: ['10'], siteName: '黄龙' }],
  ])

  await row('西湖黄龙店').click()
  await confirm()
  await closed()
  await expect.element(field).toHaveTextContent('西湖黄龙店')
  expect(change.mock.calls).toEqual([[props.modelValue, expect.objectContaining({ siteName: '西湖黄龙店' })]])

  await userEvent.click(field)
  await expect.element(row('西湖黄龙店')).toHaveAttribute('aria-selected', 'true')
  await confirm()
  await closed()
  // Confirming the row that was already chosen closes the chooser without a second change event.
  expect(change).toHaveBeenCalledOnce()
})

test('a search hides a choice but not its name, and confirming nothing is no change', async () => {
  const { field, props, change } = await mountField({ type: 'site', modelValue: null, label: '未知门店' })
  // Waits until 杭州东站店 has left the list, so that the confirmation after it meets the narrowed
  // rows.
  const search = async (text: string) => {
    await userEvent.fill(page.getByRole('search').getByRole('textbox'), text)
    await page.getByRole('button', { name: '搜索' }).click()
    await expect.element(row('杭州东站店')).not.toBeInTheDocument()
  }
  await userEvent.click(field)
  await confirm()
  await closed()
  // Confirming without a choice must not wipe the label given with the empty value.
  expect([props.label, change.mock.calls]).toEqual(['未知门店', []])

  await userEvent.click(field)
  await row('杭州东站店').click()
  await search('黄龙')
  await confirm()
  await closed()
  const chosen = [props.modelValue, expect.objectContaining({ siteName: '杭州东站店' })]
  // The chosen store was no longer listed when confirmed, yet its name and its row still reach the
  // field.
  expect([props.label, change.mock.calls]).toEqual(['杭州东站店', [chosen]])

  await userEvent.click(field)
  await search('黄龙')
  await confirm()
  await closed()
  // Reopened, the earlier choice is hidden by the search and confirmed as it is: the name stays
  // and no second event comes.
  expect([props.label, change.mock.calls]).toEqual(['杭州东站店', [chosen]])
})

test('of several choices a search keeps those that it hides', async () => {
  const { field, props, change } = await mountField({
    type: 'site_all',
    multiple: true,
    title: '选择取车门店',
  })
  await userEvent.click(field)
  await expect.element(page.getByRole('heading', { name: '选择取车门店' })).toBeVisible()
  await row('杭州东站店').click()
  await row('西湖黄龙店').click()
  await userEvent.fill(page.getByRole('search').getByRole('textbox'), '黄龙')
  await page.getByRole('button', { name: '搜索' }).click()
  await expect.element(row('杭州东站店')).not.toBeInTheDocument()
  await confirm()
  await closed()
  // Both ids are kept, but the label and the rows passed to the event cover just the store still
  // listed. A handler cannot rely on as many rows as ids.
  expect(props.modelValue).toHaveLength(2)
  expect(props.label).toBe('西湖黄龙店')
  expect(change.mock.calls[0]![1]).toHaveLength(1)
})

test('rows of the form itself: 0 can be chosen, and a required field needs a choice', async () => {
  // The value 0 is falsy, so this row shows that a choice is told from no choice by more than its
  // truth.
  const outData = [
    { value: 0, label: '待处理' },
    { value: 1, label: '已处理' },
  ]
  const { field, props, asked } = await mountField({
    type: 'dict',
    outData,
    required: true,
    title: '违章状态',
  })
  await userEvent.click(field)
  await confirm()
  // The refused confirmation leaves the chooser open, so the next tap finds its rows.
  await told('请选择')
  await row('待处理').click()
  await expect.element(row('待处理')).toHaveAttribute('aria-selected', 'true')
  await confirm()
  await closed()
  expect([props.modelValue, props.label]).toEqual([0, '待处理'])
  // The rows came from `outData`, so the server was not asked.
  expect(asked()).toEqual([])
})

test('a field that needs another one first says so, also while it is disabled', async () => {
  const { field, props } = await mountField({ disabled: true, mustParentTip: '请先选择门店' })
  field.click()
  await told('请先选择门店')
  // With the tip gone the field is merely disabled, and a click must not open a second page.
  props.mustParentTip = undefined
  field.click()
  expect(document.querySelectorAll('.page')).toHaveLength(1)
})

test('a slow search that a quick one has overtaken announces nothing afterwards', async () => {
  const { field } = await mountField({ type: 'site' })
  await userEvent.click(field)
  await expect.element(row('杭州东站店')).toBeVisible()
  const box = page.getByRole('search').getByRole('textbox')
  // The element is fetched beforehand so that both clicks below can follow each other at once,
  // with no waiting between them.
  const search = page.getByRole('button', { name: '搜索' }).element() as HTMLElement
  await userEvent.fill(box, '黄龙')

  // Just these two timers are faked; promises and the observer below run on as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  // Watches from before the clicks, so that the redrawing of the list cannot be missed.
  const drawn = new Promise((resolve) =>
    new MutationObserver(resolve).observe(page.getByRole('listbox').element(), {
      childList: true,
      subtree: true,
    }),
  )
  // The first search gets an answer that never comes; the second goes to the server and overtakes
  // it.
  vi.mocked(fetch).mockReturnValueOnce(new Promise(() => {}))
  search.click()
  search.click()
  await drawn
  // Lets a second pass, in which a loading notice still pending for the first search would appear.
  await vi.advanceTimersByTimeAsync(1000)
  expect(rows.elements()).toHaveLength(1)
  expect(page.getByText('正在加载').query()).toBeNull()
})
