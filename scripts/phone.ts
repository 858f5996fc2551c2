/*
 * Goes from the cheap checks to the slow work: the platform's name, the packages, the push
 * settings, the web build, and last the native project. A failed check, or a build that exits with
 * an error code, ends the process before `preparePhone` is called.
 */
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { loadEnv } from 'vite'
import { preparePhone, type Platform } from '../build/phone'
import { installPackages, root } from './setup.mjs'

// npm run phone -- android|ios
// Builds the web app and brings it, with the settings kept in phone/, into the native project; makes that first.
const platform = process.argv[2] as Platform
if (!['android', 'ios'].includes(platform)) {
  console.error('Name the platform: npm run phone -- android (or ios)')
  process.exit(1)
}

installPackages()
/**
 * Any text that is not empty turns push on, even `false` or `0`. The file is then demanded for
 * Android only.
 */
const push = !!loadEnv('production', root, '').VITE_PUSH
if (push && platform === 'android' && !existsSync(join(root, 'phone/android/app/google-services.json'))) {
  console.error('VITE_PUSH is set, but phone/android/app/google-services.json is missing')
  process.exit(1)
}

process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true'
const { status } = spawnSync('npx', ['vite', 'build', '--logLevel=warn'], { cwd: root, stdio: 'inherit' })
if (status) process.exit(status)

const project = preparePhone(platform, { push, web: process.env.OUT_DIR || undefined })
const [place, tool] =
  platform === 'ios' ? [join(project, 'App/App.xcodeproj'), 'Xcode'] : [project, 'Android Studio']
console.log(`\n  ${place}\n\n  Open this in ${tool} to build and run the app.\n`)
