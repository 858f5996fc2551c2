import type { AddressRow } from '../support/addresses'
import type { App } from '../support/app'

const route = 'pages/driver/driver-schedule/list'
const landscape = 'pages/driver/driver-schedule-landscape/list'
const count = '.schedule-table .count[role=button]'

/** Both pages take a moment to set the screen. */
const screenSet = (app: App) => app.page.getByText('加载中...').waitFor({ state: 'hidden' })

async function openGrid(app: App) {
  await app.open(route)
  await app.page.locator('.schedule-table').waitFor()
  await screenSet(app)
}

async function turn(app: App) {
  await app.top.getByText('横屏').tap()
  await app.page.locator('html.landscape').waitFor({ state: 'attached' })
}

export default [
  { route, from: 'pages/index/index', taps: [openGrid] },
  { route, name: 'work-order', taps: [screenSet, count] },
  { route, name: 'stores', taps: [screenSet, '.more-stores'] },
  { route: 'pages/utils/moreFilter', name: 'driver-schedule', from: route, taps: ['text="筛选"'] },
  { route: landscape, from: route, taps: [turn] },
  { route: landscape, name: 'work-order', from: route, taps: [turn, count] },
] satisfies AddressRow[]
