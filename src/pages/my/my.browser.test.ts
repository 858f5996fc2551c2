/*
 * Checks the personal page in a browser: what signing out clears, and when the WeChat banner
 * appears. Each test signs in through `signIn`, changes the stores directly and then mounts the
 * page on top of that state.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import { useListQueryStore } from '@/stores/modules/list-query'
import { useUserInfoStore } from '@/stores/modules/user'
import { dictCache, enumCache } from '@/utils/dictionaries'
import My from './my.vue'

/** Needs the stage, so it runs once something is mounted. */
async function signIn() {
  await mount({ render: () => null })
  const user = useUserInfoStore()
  // The demo session is copied straight into the store, so no login page is involved.
  Object.assign(user, await (await fetch('/demo/session')).json())
  return user
}

test('signing out forgets option lists and order queries, and keeps the chosen tab', async () => {
  const user = await signIn()
  // Everything that must be forgotten is filled first; otherwise the empty values below would
  // prove nothing.
  user.enterpriseDetail = { channelOrderSync: 1 }
  const lists = useListQueryStore()
  lists.updateOrderActiveTab('long-order')
  lists.updateSOrderQueryParam({ keywords: '浙A' })
  enumCache.shortOrderDict = { orderStatusList: [] }
  dictCache.carColor = []

  await mount(My)
  await page.getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Signing out takes a while, so the other checks wait until the profile is gone.
  await vi.waitFor(() => expect(user.profile).toBeUndefined())
  expect(user.enterpriseDetail).toEqual({})
  expect(enumCache).toEqual({})
  expect(dictCache).toEqual({})
  // The keywords are gone and only the default sorting is left.
  expect(lists.sOrderQueryParam).toEqual({ sortField: 'orderStatus', sortType: 'asc' })
  expect(lists.orderActiveTab).toBe('long-order')
})

test('the banner shows for those who have it, and says so where WeChat is missing', async () => {
  const user = await signIn()
  user.indexInfo = {}
  await mount(My)
  const banner = page.getByRole('button', { name: '打开微信小程序' })
  // Once this text is visible the page has been drawn, so the missing banner below is not just a
  // page still loading.
  await expect.element(page.getByText('7条新消息')).toBeVisible()
  expect(banner.query()).toBeNull()
  // The page is already mounted: the banner has to appear from the change in the store alone.
  user.indexInfo = { vqxBanner: 1 }
  await banner.click()
  await expect.element(page.getByText('当前环境不支持微信操作!')).toBeVisible()
})
