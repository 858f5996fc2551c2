import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { delimiter, join } from 'node:path'

export const root = join(import.meta.dirname, '..')

const run = (command, args) => execFileSync(command, args, { cwd: root, stdio: 'inherit' })

/** Installs the packages that the lock file names, unless just these are installed already. */
export function installPackages() {
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8')
  const mark = join(root, 'node_modules/.installed-lock')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return
  console.log('Installing the packages …')
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])
  writeFileSync(mark, lock)
}

/** Ends the command, and says why, when another program has the port. */
export async function needPort(port) {
  const free = await new Promise((resolve) => {
    const probe = createServer().once('error', () => resolve(false))
    probe.listen(port, () => probe.close(() => resolve(true)))
  })
  if (free) return
  console.error(`Port ${port} is taken. Set PORT to another one, as in "PORT=5180 npm start".`)
  process.exit(1)
}

function onPath(name) {
  const folder = (process.env.PATH ?? '').split(delimiter).find((part) => existsSync(join(part, name)))
  return folder && join(folder, name)
}

/** The machine's browser. The headless shell comes first: it opens a page for a third of the work. */
export function installedBrowser() {
  const names = [
    'chromium-headless-shell',
    'chromium',
    'chromium-browser',
    'google-chrome',
    'google-chrome-stable',
  ]
  return process.env.CHROMIUM_PATH || names.map(onPath).find(Boolean)
}

/** A browser for tests and pictures: the one that the machine has, else Debian's, else Playwright's own download. */
export function findBrowser() {
  const debian = process.getuid?.() === 0 && onPath('apt-get')
  if (debian) {
    const missing = [
      !installedBrowser() && 'chromium-headless-shell',
      !/\S/.test(spawnSync('fc-list', [':lang=zh']).stdout?.toString() ?? '') && 'fonts-noto-cjk',
    ].filter(Boolean)
    if (missing.length) {
      const quiet = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
      console.log(`Installing ${missing.join(' and ')} …`)
      spawnSync('apt-get', ['update'], quiet)
      spawnSync('apt-get', ['install', '-y', '--no-install-recommends', ...missing], quiet)
    }
  }
  if (!installedBrowser()) run('npx', ['playwright', 'install', 'chromium'])
  return installedBrowser()
}
