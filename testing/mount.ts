import { createPinia } from 'pinia'
import { createApp, defineComponent, h, markRaw, nextTick, reactive, type Component } from 'vue'
import { loadPage } from '../src/load-page'
import AppStage from '../src/platform/stage/app-stage.vue'
import { startStage, stage, topPage } from '../src/platform/page-stack'
import { relaunch, type PageAddress } from '../src/platform/pages'
import { routes, tabBar } from '../src/routes'
import { restoreEnvironment } from '../src/utils/global-data'
import { startRequestLayer } from '../src/utils/http'

type Props = Record<string, unknown>

const testRoute = { path: 'test/page', ownHeader: true } as const
let shown: Component
let started = false

const load = async (path: string) => (path === testRoute.path ? shown : loadPage(path))

/**
 * Shows a component on a page of its own, on the app's real stage with the demo server behind it. `props` may be
 * changed afterwards; an `onUpdate:x` that is not given writes the value back into them, as a page's v-model does.
 */
export async function mount(component: Component, given: Props = {}, slots?: Record<string, unknown>) {
  const props = reactive<Props>({ ...given })
  const writesBack = (name: string) =>
    [`onUpdate:${name}`, (value: unknown) => (props[name] = value)] as const
  shown = markRaw(
    defineComponent(() => () => {
      const models = Object.fromEntries(
        Object.keys(props)
          .filter((name) => !name.startsWith('on'))
          .map(writesBack),
      )
      return h(component, { ...models, ...props }, slots as never)
    }),
  )
  if (started) {
    await relaunch(`/${testRoute.path}` as PageAddress)
  } else {
    started = true
    document.body.innerHTML = '<div id="app"></div>'
    startRequestLayer()
    restoreEnvironment()
    createApp(AppStage).use(createPinia()).mount('#app')
    location.hash = `/${testRoute.path}`
    await startStage({ routes: [testRoute, ...routes], tabBar: { ...tabBar, tabs: [] }, load })
  }
  await nextTick()
  const element = document.querySelector<HTMLElement>(`[data-route="${testRoute.path}"]`)!
  return { props, element, page: topPage()!, stage }
}
