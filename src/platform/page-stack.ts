import { markRaw, nextTick, shallowReactive, type Component } from 'vue'
import { createChannel, type Listener, type PageChannel } from './channel'
import {
  queryTexts,
  writeAddress,
  type PageAddress,
  type Query,
  type QueryInput,
  type RouteEntry,
  type TabBar,
} from './routes'
import type { EventName, EventValues } from './events'
import { createHistory } from './page-history'
import { dismissFeedback } from './feedback'
import { loadPart } from './load-part'

type HookName = 'show' | 'hide' | 'ready' | 'close' | 'back' | 'refresh' | 'bottom' | 'scroll'

/** entering and leaving are the moments of the animation; a page that leaves is closed already. */
type Phase = 'entering' | 'open' | 'dragged' | 'leaving'

export type Origin = Readonly<Record<string, unknown>>

export interface Page {
  readonly key: number
  readonly route: RouteEntry
  readonly query: Query
  readonly component: Component
  readonly channel: PageChannel
  readonly hooks: Map<HookName, Set<(value?: unknown) => unknown>>
  /** What the user was working on when they asked for the page, as `workOn` was told. */
  readonly origin: Origin
  phase: Phase
  title: string
  shown: boolean
  refreshing: boolean
  /** Set by the frame that draws the page. */
  scroller?: HTMLElement
  layer?: HTMLElement
}

export interface StageSetup {
  routes: readonly RouteEntry[]
  tabBar: TabBar
  /** Loads the component of a route. */
  load: (path: string) => Promise<Component>
  /** Where to start when no address says so; the route table's entry unless given. */
  start?: PageAddress
}

/** What the stage draws. `above` are the pages over the active tab, those still leaving included. */
export const stage = shallowReactive({
  tabs: [] as (Page | undefined)[],
  activeTab: -1,
  above: [] as Page[],
  tabBarShown: true,
  tabBar: undefined as TabBar | undefined,
})

let setup: StageSetup
let lastKey = 0
let drawn: Page | undefined
const firstPage: { drawn?: () => void } = {}

const opened = () => stage.above.filter((page) => page.phase !== 'leaving')

/** The open pages from the bottom up: the tab page, if there is one, and those above it. */
export function openPages(): Page[] {
  const tab = stage.tabs[stage.activeTab]
  return tab ? [tab, ...opened()] : opened()
}

export const topPage = (): Page | undefined => openPages().pop()

const history = createHistory({
  addresses: () => {
    const tab = setup.tabBar.tabs[stage.activeTab]
    const above = opened().map((page) => writeAddress(page.route.path, page.query))
    return tab ? [`/${tab.path}`, ...above] : above
  },
  back: (count) => {
    for (let pressed = 0; pressed < count; pressed++) if (!pressBack()) return false
    return true
  },
  open: (address) => openAddress(address),
})

function findRoute(path: string) {
  return setup.routes.find((route) => route.path === path)
}

let origin: Origin = {}

/** Notes a record that the user turns to, under a name of the caller's. Pages asked for from now on keep it. */
export function workOn(name: string, record: unknown) {
  origin = { ...origin, [name]: record }
}

/** Counts what empties the stack: a page still loading then must not land on what came after. */
let clearings = 0

/** Nothing if the stack has been emptied since the page was asked for. */
async function createPage(
  path: string,
  query: Query,
  channel?: PageChannel,
  askedFrom = origin,
  asked = clearings,
): Promise<Page | undefined> {
  const route = findRoute(path)
  if (!route) throw new Error(`No such page: ${path}`)
  const component = await loadPart(setup.load(path))
  if (asked !== clearings) return
  return shallowReactive<Page>({
    key: ++lastKey,
    route,
    query,
    component: markRaw(component),
    channel: channel ?? createChannel().page,
    hooks: new Map(),
    origin: askedFrom,
    phase: 'open',
    title: route.title ?? '',
    shown: false,
    refreshing: false,
  })
}

export function runHooks(page: Page, name: HookName, value?: unknown) {
  for (const hook of [...(page.hooks.get(name) ?? [])]) hook(value)
}

/** Tells the page that came to the front and the one that left it. */
async function settle() {
  history.write()
  await nextTick()
  const top = topPage()
  if (top === drawn && top?.shown) return
  if (drawn?.shown) {
    drawn.shown = false
    runHooks(drawn, 'hide')
  }
  drawn = top
  if (!top) return
  top.shown = true
  runHooks(top, 'show')
}

/** The app left the screen or returned to it: the page in front learns of it like of any other cover. */
export function setAppShown(shown: boolean) {
  const top = topPage()
  if (!top || top.shown === shown) return
  top.shown = shown
  runHooks(top, shown ? 'show' : 'hide')
}

/** What the page in front shows has changed behind its back: it loads again as after any other cover. */
export function refreshFront() {
  if (!topPage()?.shown) return
  setAppShown(false)
  setAppShown(true)
}

function discard(pages: Page[]) {
  for (const page of pages) {
    if (page.shown) runHooks(page, 'hide')
    page.shown = false
    runHooks(page, 'close')
  }
}

const opening = new Map<string, Promise<unknown>>()

/** By their names; an event of the app brings its own values. */
export type Answers = Record<string, Listener> & { [N in EventName]?: (...values: EventValues<N>) => void }

/**
 * Opens a page above the present one. `answers` listen to what the page sends back; the result is the opener's end
 * of their channel. A second tap while the page still opens does nothing.
 */
export async function openPage(
  address: PageAddress,
  query?: QueryInput,
  answers: Answers = {},
): Promise<PageChannel> {
  const { opener, page: end } = createChannel()
  const path = address.slice(1)
  if (opening.has(path)) return opener
  for (const [name, listener] of Object.entries(answers)) opener.on(name, listener)
  const before = [...opening.values()]
  const asked = clearings
  const askedFrom = origin
  const done = (async () => {
    await Promise.allSettled(before)
    const page = await createPage(path, queryTexts(query), end, askedFrom, asked)
    if (!page) return
    page.phase = 'entering'
    stage.above = [...stage.above, page]
    await settle()
  })()
  opening.set(path, done)
  try {
    await done
  } finally {
    opening.delete(path)
  }
  return opener
}

/** Opens a page in place of the present one. */
export async function redirectPage(address: PageAddress, query?: QueryInput) {
  const present = topPage()
  const page = await createPage(address.slice(1), queryTexts(query))
  if (!page) return
  if (present && opened().includes(present)) {
    discard([present])
    stage.above = stage.above.map((item) => (item === present ? page : item))
  } else {
    stage.above = [...stage.above, page]
  }
  await settle()
}

/** Closes the top page, or the given number of pages; the one at the bottom stays. */
export async function backPage(count = 1) {
  const pages = opened()
  const most = stage.activeTab >= 0 ? pages.length : pages.length - 1
  const closed = pages.slice(pages.length - Math.min(count, most))
  if (!closed.length) return
  const top = closed[closed.length - 1]!
  discard(closed)
  stage.above = stage.above.filter((page) => page === top || !closed.includes(page))
  top.phase = 'leaving'
  await prepareBelow()
  await settle()
}

/** Takes a page that has finished leaving off the stage. */
export function removePage(page: Page) {
  stage.above = stage.above.filter((item) => item !== page)
}

function putTab(index: number, page: Page) {
  if (stage.tabs[index]) return
  const tabs = [...stage.tabs]
  tabs[index] = page
  stage.tabs = tabs
}

async function showTab(index: number) {
  stage.activeTab = index
  if (stage.tabs[index]) return
  const page = await createPage(setup.tabBar.tabs[index]!.path, {})
  if (page) putTab(index, page)
}

const idle = () => new Promise((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve))

/** Builds a tab page out of sight while the user only looks at the page in front. */
export async function prepareTab(address: PageAddress) {
  const path = address.slice(1)
  const front = topPage()
  // Nobody has asked for it yet, so nobody is told when it does not come.
  if (!(await setup.load(path).catch(() => undefined))) return
  await idle()
  const page = await createPage(path, {})
  if (page && topPage() === front) putTab(page.route.tab!, page)
}

/** Brings a tab page to the front; every page above the tabs closes. */
export async function switchTab(address: PageAddress) {
  const index = setup.tabBar.tabs.findIndex((tab) => `/${tab.path}` === address)
  if (index < 0) throw new Error(`Not a tab page: ${address}`)
  clearings++
  discard(opened())
  const leaving = stage.above
  for (const page of leaving) page.phase = 'leaving'
  await showTab(index)
  stage.above = stage.above.filter((page) => !leaving.includes(page))
  await settle()
}

/** Closes every page and opens the target alone. Of several in a row the last one stays. */
export async function relaunch(address: PageAddress, query?: QueryInput) {
  clearings++
  const path = address.slice(1)
  const page = await createPage(path, queryTexts(query))
  if (!page) return
  while (dismissFeedback()) continue
  discard([...(stage.tabs.filter(Boolean) as Page[]), ...opened()])
  const tab = setup.tabBar.tabs.findIndex((item) => item.path === path)
  const tabs: (Page | undefined)[] = []
  if (tab >= 0) tabs[tab] = page
  Object.assign(stage, { tabs, activeTab: tab, above: tab >= 0 ? [] : [page], tabBarShown: true })
  await settle()
}

/** The tab that a page opened by its address stands on: the one whose folder it shares, else the first, if any. */
function tabBelow(path: string) {
  const { tabs } = setup.tabBar
  const shared = tabs.findIndex((tab) => path.startsWith(tab.path.replace(/[^/]+$/, '')))
  return shared < 0 && tabs.length ? 0 : shared
}

/** Shows the page that a browser's address names, above its tab. The tab page is made when it is first seen. */
async function openAddress(address: { path: string; query: Query }) {
  const route = findRoute(address.path) ?? findRoute(setup.routes.find((item) => item.entry)?.path ?? '')
  if (!route) throw new Error('The route table has no entry page')
  if (route.tab !== undefined) return switchTab(`/${route.path}` as PageAddress)
  const page = await createPage(route.path, address.query)
  if (!page) return
  discard(opened())
  stage.activeTab = tabBelow(route.path)
  stage.above = [page]
  await settle()
}

/** The tab page must exist before it is seen: beneath a page opened by its address there is none yet. */
export async function prepareBelow() {
  if (opened().length <= 1 && stage.activeTab >= 0) await showTab(stage.activeTab)
}

/**
 * The one road of the browser's back, the phone's back key and the swipe from the edge. True when something took it:
 * a dialog, the page itself, or the stack. False on a tab page: there it leaves the app.
 */
export function pressBack(): boolean {
  if (dismissFeedback()) {
    history.write()
    return true
  }
  const page = topPage()
  if (!page) return false
  const handlers = [...(page.hooks.get('back') ?? [])].reverse()
  if (handlers.some((handler) => handler() === true)) {
    history.write()
    return true
  }
  if (!opened().length || (stage.activeTab < 0 && opened().length === 1)) return false
  void backPage()
  return true
}

/** Called by the frame of a page once it is on the screen. */
export function pageDrawn(page: Page) {
  runHooks(page, 'ready')
  firstPage.drawn?.()
  firstPage.drawn = undefined
}

/** Opens the page that the browser's address names, else the first one. Resolves when it has been drawn. */
export async function startStage(options: StageSetup) {
  setup = options
  stage.tabBar = options.tabBar
  const drawnOnce = new Promise<void>((resolve) => (firstPage.drawn = resolve))
  const address = history.start()
  await (options.start && !address.path ? relaunch(options.start) : openAddress(address))
  return drawnOnce
}
