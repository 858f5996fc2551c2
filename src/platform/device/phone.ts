import { App } from '@capacitor/app'
import { SystemBars, SystemBarsStyle } from '@capacitor/core'
import { Keyboard } from '@capacitor/keyboard'
import { SplashScreen } from '@capacitor/splash-screen'
import { watch } from 'vue'
import { systemInfo } from '../device'
import { pressBack, topPage } from '../page-stack'
import { notificationsAllowed } from '../permissions'
import { confirmStart } from './phone-update'

/** On Android it is a white strip above the pages. On an iPhone they reach beneath it, and its texts must stand out. */
function startStatusBar() {
  const style = () =>
    /^#f/i.test(topPage()?.route.titleColor ?? '') ? SystemBarsStyle.Dark : SystemBarsStyle.Light
  watch(style, (now) => void SystemBars.setStyle({ style: now }), { immediate: true })
}

/** An iPhone's user taps the status bar to get back to the top of what they scrolled. */
function scrollToTop() {
  const frame = topPage()?.scroller?.parentElement
  for (const view of frame?.querySelectorAll('.scroll-view') ?? [])
    view.scrollTo({ top: 0, behavior: 'smooth' })
}

export function startPhone() {
  window.addEventListener('statusTap', scrollToTop)
  if (systemInfo().platform === 'ios') {
    startStatusBar()
    // The keypad for digits has no key that closes it. The bar above it has one.
    void Keyboard.setAccessoryBarVisible({ isVisible: true })
  }
  void SplashScreen.hide()
  void confirmStart()
  void App.addListener('backButton', () => {
    if (!pressBack()) void App.exitApp()
  })
  const askAgain = () => document.visibilityState === 'visible' && void notificationsAllowed()
  document.addEventListener('visibilitychange', askAgain)
  askAgain()
}
