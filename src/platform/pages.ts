import { inject, onScopeDispose, type InjectionKey } from 'vue'
import { runHooks, stage, topPage, type Page } from './page-stack'

export {
  backPage,
  openPage,
  openPages,
  prepareTab,
  redirectPage,
  refreshFront,
  relaunch,
  switchTab,
  topPage,
  workOn,
  type Page,
} from './page-stack'
export type { PageChannel } from './channel'
export type { PageAddress, PagePath, QueryInput } from './routes'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page on which the component stands: its `query`, its `title`, and the `channel` to the page that opened it. */
export function usePage(): Page {
  const page = inject(pageKey, undefined) ?? topPage()
  if (!page) throw new Error('usePage() outside a page')
  return page
}

function useHook(name: Parameters<typeof runHooks>[1], handler: (value?: unknown) => unknown) {
  const { hooks } = usePage()
  const set = hooks.get(name) ?? new Set()
  hooks.set(name, set.add(handler))
  onScopeDispose(() => set.delete(handler))
}

/** Each time the page comes to the front: opened, uncovered, or with the app back on the screen. */
export const onPageShow = (handler: () => unknown) => useHook('show', handler)
export const onPageHide = (handler: () => unknown) => useHook('hide', handler)
/** Once, when the page has been drawn. */
export const onPageReady = (handler: () => unknown) => useHook('ready', handler)
export const onPageClose = (handler: () => unknown) => useHook('close', handler)
/** A back press; the page stays when the handler answers true. */
export const onBackPress = (handler: () => boolean | void) => useHook('back', handler)
/** The page was pulled down (its route must allow it). The indicator goes when the handler's promise settles. */
export const onPullRefresh = (handler: () => unknown) => useHook('refresh', handler)
/** The user scrolled to the page's end. */
export const onReachBottom = (handler: () => unknown) => useHook('bottom', handler)
export const onPageScroll = (handler: (top: number) => unknown) =>
  useHook('scroll', (top) => handler(top as number))

/** A layer that covers a tab page hides the tab bar while it is up. */
export const hideTabBar = () => void (stage.tabBarShown = false)
export const showTabBar = () => void (stage.tabBarShown = true)

/** Scrolls the page to a position in px, within the given time (0: at once). */
export function scrollPage(page: Page, top: number, duration = 300) {
  const element = page.scroller
  if (!element) return
  const from = element.scrollTop
  const start = performance.now()
  const move = (now: number) => {
    const part = duration ? Math.min((now - start) / duration, 1) : 1
    element.scrollTop = from + (top - from) * (1 - (1 - part) ** 3)
    if (part < 1) requestAnimationFrame(move)
  }
  requestAnimationFrame(move)
}
