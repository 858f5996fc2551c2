import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { demoServer } from './build/demo.ts'
import { shared, steady } from './vite.config.ts'

// In UTC a date that is read wrongly looks right.
process.env.TZ = 'Asia/Shanghai'

export default defineConfig({
  test: {
    projects: [
      {
        ...shared,
        test: {
          name: 'functions',
          include: ['{src,demo-server,build}/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
        },
      },
      {
        ...shared,
        plugins: [...shared.plugins!, demoServer()],
        cacheDir: `.cache/vitest-${process.env.PORT || 'default'}`,
        server: { fs: { strict: false } },
        optimizeDeps: steady().optimizeDeps,
        test: {
          name: 'components',
          include: ['src/**/*.browser.test.ts'],
          setupFiles: ['./testing/setup.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 375, height: 720 },
            provider: playwright({
              launchOptions: { executablePath: process.env.CHROMIUM_PATH || '/usr/bin/chromium' },
              contextOptions: {
                hasTouch: true,
                timezoneId: 'Asia/Shanghai',
                locale: 'zh-CN',
                reducedMotion: 'reduce',
              },
            }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
    ],
  },
})
