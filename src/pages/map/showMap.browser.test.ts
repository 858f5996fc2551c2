import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { devtools } from '../../../testing/devtools'
import { drag } from '../../../testing/drag'
import { mount } from '../../../testing/mount'
import { letTapsThrough } from '../../../testing/taps'
import type { MapSelection } from '@/config/events'
import { onEvent } from '@/platform/events'
import { openPage, topPage } from '@/platform/pages'
import { removeStorage, setStorage } from '@/platform/storage'
import ChoosePage from './choose.vue'

// The map service is given six seconds; a busy machine may need more.
vi.mock('@/platform/http', async (original) => {
  const http = await original<typeof import('@/platform/http')>()
  return { ...http, plainRequest: ({ url }: { url: string }) => http.plainRequest({ url }) }
})

const store = { longitude: 120.4366, latitude: 30.2385 }
const chosen = vi.fn<(place: MapSelection) => void>()
onEvent('mapSelectSuccess', chosen)

beforeEach(() => {
  chosen.mockClear()
  setStorage('showMapLnglat', [store.longitude, store.latitude])
})
afterEach(() => vi.restoreAllMocks())

async function openMap() {
  await mount(ChoosePage)
  const send = vi.spyOn(window, 'fetch')
  await page.getByText('去选择（）').click()
  await expect.element(page.getByRole('heading', { name: '地图选点' })).toBeVisible()
  await letTapsThrough()
  /** Of the map service: each address, and the headers that went with it. */
  return () =>
    send.mock.calls
      .map(([address, options]) => ({ url: new URL(String(address)), headers: options?.headers }))
      .filter(({ url }) => url.pathname.startsWith('/map/'))
}

const map = () => document.querySelector('.map-view')!
const place = (name: string) => page.getByRole('button', { name })
const isBack = () => expect.poll(() => topPage()?.route.path).toBe('test/page')

test('opens on the point that the form holds; the place there is marked and can be chosen', async () => {
  await openMap()
  const row = place('澜帆租车萧山机场店')
  await expect.element(row).toHaveAttribute('aria-pressed', 'true')
  await row.click()
  await isBack()
  expect(chosen.mock.calls).toEqual([[{ address: expect.stringContaining('空港大道'), ...store }]])
})

test('the places follow the map', async () => {
  const asked = await openMap()
  await expect.element(place('澜帆租车萧山机场店')).toBeVisible()
  await drag(map(), { x: -120, y: -60 })
  await expect.poll(asked).toHaveLength(2)
  const [longitude, latitude] = asked()[1]!.url.searchParams.get('location')!.split(',').map(Number)
  expect(longitude).toBeGreaterThan(store.longitude + 0.002)
  expect(latitude).toBeLessThan(store.latitude - 0.0008)
})

test('two fingers and a double tap bring the map nearer', async () => {
  await openMap()
  const zooms = () =>
    [...map().querySelectorAll<HTMLImageElement>('[src*=tiles]')].map(
      ({ src }) => /tiles\/(\d+)/.exec(src)?.[1],
    )
  await expect.poll(zooms).toContain('16')
  const { left, top, width, height } = map().getBoundingClientRect()
  const finger = (away: number) => ({ x: left + width / 2 + away, y: top + height / 2 })
  const touch = (type: string, ...touchPoints: object[]) =>
    devtools('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', finger(-40), finger(40))
  for (const away of [50, 60, 70, 80]) await touch('touchMove', finger(-away), finger(away))
  await touch('touchEnd')
  await expect.poll(() => new Set(zooms())).toEqual(new Set(['17']))

  // All at one moment, however long a busy machine takes to deliver them.
  const timestamp = (performance.timeOrigin + performance.now()) / 1000
  for (let tap = 0; tap < 2; tap++) {
    await devtools('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger(0)], timestamp })
    await devtools('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
  }
  await expect.poll(() => new Set(zooms())).toEqual(new Set(['18']))
})

test('a place found by its name comes back with its address and both coordinates; the service learns nothing of the session', async () => {
  const asked = await openMap()
  await userEvent.fill(page.getByPlaceholder('输入地址名称'), '机场')
  await page.getByRole('button', { name: '搜索' }).click()
  await place('杭州萧山国际机场T3航站楼').click()
  await isBack()
  const { url, headers } = asked().pop()!
  expect(url.pathname).toBe('/map/v3/geocode/regeo')
  expect([...url.searchParams.keys()]).toEqual(['location', 'key'])
  expect(headers).toEqual({})
  const [longitude, latitude] = url.searchParams.get('location')!.split(',')
  expect(chosen.mock.calls).toEqual([
    [{ address: expect.stringMatching(/^浙江省杭州市萧山区/), longitude, latitude }],
  ])
})

test('without a point and a position there is the search alone', async () => {
  removeStorage('showMapLnglat')
  await mount(ChoosePage)
  await openPage('/pages/map/showMap')
  await expect.element(page.getByPlaceholder('输入地址名称')).toBeVisible()
  expect(map()).toBeNull()
  await expect.element(page.getByText('暂无数据')).not.toBeInTheDocument()
  await userEvent.fill(page.getByPlaceholder('输入地址名称'), '没有这个地方')
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByText('暂无数据')).toBeVisible()
})
