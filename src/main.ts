import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { otherPages } from 'virtual:pages'
import App from './App.vue'
import { loadPage } from './load-page'
import './styles/app.css'
import { onAppShow, startAppLife } from './platform/app'
import { lockPortrait } from './platform/device'
import { startStage } from './platform/page-stack'
import { loadStorage } from './platform/storage'
import { routes, tabBar } from './routes'
import { checkVersionOnShow } from './utils/app-update'
import { restoreEnvironment } from './utils/global-data'
import { startRequestLayer } from './utils/http'

async function start() {
  await loadStorage()
  startRequestLayer()
  restoreEnvironment()
  createApp(App).use(createPinia()).mount('#app')
  void lockPortrait()
  await startStage({ routes, tabBar, load: loadPage })
  document.getElementById('launch')?.remove()
  onAppShow(checkVersionOnShow)
  startAppLife()
  void otherPages()
}

void start()
