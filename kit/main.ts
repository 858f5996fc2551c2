import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from '../src/App.vue'
import { loadPage } from '../src/load-page'
import '../src/styles/app.css'
import { startStage } from '../src/platform/page-stack'
import { loadStorage, setStorage } from '../src/platform/storage'
import { routes, tabBar } from '../src/routes'
import { restoreEnvironment } from '../src/utils/global-data'
import { startRequestLayer } from '../src/utils/http'
import { sections } from './sections'

// Shows the kit in all its states, signed in at the demo server. Each file in sections/ is one page.
async function start() {
  await loadStorage()
  setStorage('userInfoStore', await (await fetch('/demo/session')).text())
  startRequestLayer()
  restoreEnvironment()
  createApp(App).use(createPinia()).mount('#app')
  const own = [
    { path: 'kit/index', title: 'vehicle-ui', entry: true as const },
    ...Object.keys(sections).map((name) => ({
      path: `kit/${name}`,
      title: name,
      // A section that shows a whole page, its bar included.
      ...(name.endsWith('-page') && { ownHeader: true as const }),
    })),
  ]
  await startStage({
    routes: [...own, ...routes],
    tabBar: { ...tabBar, tabs: [] },
    load: async (path) => {
      const section = sections[path.replace('kit/', '')]
      if (path === 'kit/index') return (await import('./index.vue')).default
      if (section) return (await section()).default
      return loadPage(path)
    },
  })
}

void start()
