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
