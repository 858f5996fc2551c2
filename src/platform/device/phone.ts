import { App } from '@capacitor/app'
import { SplashScreen } from '@capacitor/splash-screen'
import { StatusBar, Style } from '@capacitor/status-bar'
import { watch } from 'vue'
import { systemInfo } from '../device'
import { pressBack, topPage } from '../page-stack'
import { notificationsAllowed } from '../permissions'
import { confirmStart } from './phone-update'

/** An iPhone's pages reach beneath the status bar, whose texts must stand out. Elsewhere it is a white strip. */
function followPageColors() {
  const light = () => /^#f/i.test(topPage()?.route.titleColor ?? '')
  watch(light, (is) => void StatusBar.setStyle({ style: is ? Style.Dark : Style.Light }), { immediate: true })
}

export function startPhone() {
  void SplashScreen.hide()
  void confirmStart()
  void App.addListener('backButton', () => {
    if (!pressBack()) void App.exitApp()
  })
  if (systemInfo().platform === 'ios') followPageColors()
  const askAgain = () => document.visibilityState === 'visible' && void notificationsAllowed()
  document.addEventListener('visibilitychange', askAgain)
  askAgain()
}
