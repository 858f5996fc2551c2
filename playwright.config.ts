import { defineConfig } from '@playwright/test'
import { phone } from './scripts/browser'
import { installedBrowser, needPort } from './scripts/setup.mjs'

const port = process.env.PORT || '5173'
// Each worker reads this file too; by then the server is up.
if (!process.env.TEST_WORKER_INDEX) await needPort(Number(port))

/** With OUT_DIR the scenarios run against that build, else against a draft that is built for the run. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.test.ts',
  outputDir: `.out/e2e-${port}`,
  fullyParallel: true,
  workers: process.env.CI ? 6 : 4,
  // Long enough for a slow and busy machine; a scenario that passes never waits for them.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  reporter: process.env.REPORT_FILE ? [['line'], ['json', { outputFile: process.env.REPORT_FILE }]] : 'line',
  use: {
    ...phone,
    // Nobody looks at these frames.
    deviceScaleFactor: 1,
    baseURL: `http://localhost:${port}`,
    actionTimeout: 30_000,
    launchOptions: { executablePath: installedBrowser() },
  },
  webServer: {
    command: process.env.OUT_DIR ? 'npx vite preview' : 'node --import tsx scripts/serve-draft.ts',
    url: `http://localhost:${port}/`,
    env: { PORT: port },
    timeout: 240_000,
  },
})
