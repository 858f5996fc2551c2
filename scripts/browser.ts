import { chromium, type Browser, type BrowserContextOptions } from 'playwright'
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

/** A page on a phone of its own, for the tools. */
export async function newPhone(browser: Browser, options: BrowserContextOptions) {
  const context = await browser.newContext({ ...phone, ...options })
  // What runs in the page has come through tsx, which wraps functions to keep their names.
  await context.addInitScript('globalThis.__name = (made) => made')
  return context.newPage()
}

/** What a user has behind them: the poster's wishes taken, today's notice seen. Runs in the page. */
export function passGreetings() {
  // Neither a document in a frame nor an empty page has a storage.
  if (window !== top || origin === 'null') return
  localStorage.setItem('posterOver', '2025')
  localStorage.setItem('noticeTime', JSON.stringify(new Date().toLocaleDateString('sv')))
}
