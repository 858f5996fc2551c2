import { chromium, type BrowserContextOptions } from 'playwright'
import { findBrowser } from './setup.mjs'

export const phone: BrowserContextOptions = {
  viewport: { width: 375, height: 720 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  reducedMotion: 'reduce',
}

export const launchBrowser = () => chromium.launch({ executablePath: findBrowser() })

/** What a user has behind them: the poster's wishes taken, today's notice seen. Runs in the page. */
export function passGreetings() {
  localStorage.setItem('posterOver', '2025')
  localStorage.setItem('noticeTime', JSON.stringify(new Date().toLocaleDateString('sv')))
}
