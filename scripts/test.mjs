// npm test: types, lint, unit and component tests, production build, browser scenarios. Installs what they need.
import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { createServer } from 'node:net'
import { join } from 'node:path'
import { findBrowser, installPackages, root } from './setup.mjs'

installPackages()
process.env.CHROMIUM_PATH = findBrowser()

const freePort = () =>
  new Promise((resolve) => {
    const probe = createServer().listen(0, () => {
      const { port } = probe.address()
      probe.close(() => resolve(port))
    })
  })

const port = String(await freePort())
const out = join(root, `.out/test-${port}`)
mkdirSync(out, { recursive: true })

let passed = 0
const failures = []

function run(name, command, env = {}) {
  const start = Date.now()
  return new Promise((resolve) => {
    const child = spawn(command, {
      cwd: root,
      shell: true,
      env: { ...process.env, CI: '1', FORCE_COLOR: '0', PORT: port, ...env },
    })
    let text = ''
    const keep = (part) => (text += part)
    child.stdout.on('data', keep)
    child.stderr.on('data', keep)
    child.on('close', (code) => {
      console.log(`${code ? '✗' : '✓'} ${name} (${Math.round((Date.now() - start) / 1000)} s)`)
      if (code) failures.push({ name, text })
      resolve(code === 0)
    })
  })
}

/** Adds up what a test runner wrote of its run; the failed ones are named in its own output. */
function count(file, read) {
  try {
    const result = read(JSON.parse(readFileSync(join(out, file), 'utf8')))
    passed += result.passed
    return result.failed
  } catch {
    return 0
  }
}

const build = join(out, 'dist')
const report = (file) => join(out, file)

// What only reads runs side by side; the browsers then have the machine to themselves, and end sooner.
const [, , built] = await Promise.all([
  run('types', 'npm run --silent types'),
  run('lint', 'npm run --silent lint'),
  run('production build', 'npx vite build', { OUT_DIR: build }),
])
await run(
  'unit and component tests',
  `npx vitest run --reporter=default --reporter=json --outputFile.json=${report('unit.json')}`,
)
if (built) {
  await run('browser scenarios', 'npx playwright test', { OUT_DIR: build, REPORT_FILE: report('e2e.json') })
}

const failedTests =
  count('unit.json', (unit) => ({ passed: unit.numPassedTests, failed: unit.numFailedTests })) +
  count('e2e.json', ({ stats }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected }))
for (const { name, text } of failures) console.log(`\n──── ${name} ────\n${text.slice(-20_000)}`)
rmSync(out, { recursive: true, force: true })
console.log(`\n${passed} passed, ${Math.max(failedTests, failures.length)} failed`)
process.exit(failures.length ? 1 : 0)
