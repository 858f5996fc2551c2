import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { otherPages } from 'virtual:pages'
import App from './App.vue'
import { loadPage } from './load-page'
import './styles/app.css'
import { onAppShow, startAppLife } from './platform/app'
import { lockPortrait } from './platform/device'
import { startStage } from './platform/page-stack'
import { onPushClick, onPushReceive } from './platform/push'
import { loadStorage } from './platform/storage'
import { routes, tabBar } from './routes'
import { useUserInfoStore } from './stores/modules/user'
import { checkVersionOnShow } from './utils/app-update'
import { restoreEnvironment } from './utils/global-data'
import { startRequestLayer } from './utils/http'

/** The debug output tells which notices came, and nothing of what they say. */
function listenToPush() {
  onPushClick(async (payload) => {
    console.debug('push click', payload.type, payload.msgId)
    // Signed out, no page that it leads to could show anything.
    if (!useUserInfoStore().profile) return
    const { noticeNavigate } = await import('@/utils/notice-navigate')
    noticeNavigate(payload.type as number, payload)
  })
  onPushReceive(({ payload }) => console.debug('push receive', payload?.type, payload?.msgId))
}

async function start() {
  await loadStorage()
  startRequestLayer()
  restoreEnvironment()
  const app = createApp(App).use(createPinia())
  // Signed out, nothing of the home page is needed yet.
  const first = useUserInfoStore().profile ? undefined : '/pages/login/login'
  // The page loads while the stage is set up.
  const drawn = startStage({ routes, tabBar, load: loadPage, start: first })
  app.mount('#app')
  void lockPortrait()
  await drawn
  document.getElementById('launch')?.remove()
  onAppShow(checkVersionOnShow)
  startAppLife()
  listenToPush()
  await otherPages()
}

void start()
