import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { demoServer } from './build/demo.ts'
import { installedBrowser } from './scripts/setup.mjs'
import { shared, steady } from './vite.config.ts'

// In UTC a date that is read wrongly looks right.
process.env.TZ = 'Asia/Shanghai'

// Long enough for a busy machine; a test that passes never waits for it.
const patient = { testTimeout: 120_000, hookTimeout: 120_000, expect: { poll: { timeout: 30_000 } } }

export default defineConfig({
  test: {
    projects: [
      {
        ...shared,
        test: {
          name: 'functions',
          ...patient,
          include: ['{src,demo-server,build}/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
          setupFiles: ['./testing/patience.ts'],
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
          ...patient,
          include: ['src/**/*.browser.test.ts'],
          setupFiles: ['./testing/patience.ts', './testing/setup.ts'],
          browser: {
            enabled: true,
            headless: true,
            connectTimeout: 300_000,
            screenshotFailures: false,
            viewport: { width: 375, height: 720 },
            provider: playwright({
              launchOptions: { executablePath: installedBrowser() },
              contextOptions: {
                hasTouch: true,
                timezoneId: 'Asia/Shanghai',
                locale: 'zh-CN',
                reducedMotion: 'reduce',
                // Keeps the interception on that serves `vi.mock`. Else it goes off and on again between two test files,
                // and what a file imports in that moment comes without its mocks.
                httpCredentials: { username: 'nobody', password: '' },
              },
            }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
    ],
  },
})
