import { App } from '@capacitor/app'
import { SplashScreen } from '@capacitor/splash-screen'
import { StatusBar, Style } from '@capacitor/status-bar'
import { watch } from 'vue'
import { systemInfo } from '../device'
import { pressBack, topPage } from '../page-stack'
import { notificationsAllowed } from '../permissions'
import { confirmStart } from './phone-update'

/** On Android it is a white strip above the pages. On an iPhone they reach beneath it, and its texts must stand out. */
async function startStatusBar() {
  if (systemInfo().platform === 'android') return StatusBar.setOverlaysWebView({ overlay: false })
  const light = () => /^#f/i.test(topPage()?.route.titleColor ?? '')
  watch(light, (is) => void StatusBar.setStyle({ style: is ? Style.Dark : Style.Light }), { immediate: true })
}

export function startPhone() {
  void startStatusBar().finally(() => SplashScreen.hide())
  void confirmStart()
  void App.addListener('backButton', () => {
    if (!pressBack()) void App.exitApp()
  })
  const askAgain = () => document.visibilityState === 'visible' && void notificationsAllowed()
  document.addEventListener('visibilitychange', askAgain)
  askAgain()
}
