import { spawnSync } from 'node:child_process'
import { cpSync, existsSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import manifest from '../package.json' with { type: 'json' }

export type Platform = 'android' | 'ios'

const root = join(import.meta.dirname, '..')

/** Versions rise with every release, as the stores demand: 4.7.7 is build 40707. */
const build = manifest.version.split('.').reduce((number, part) => number * 100 + Number(part), 0)

const media = ['common', 'effect', 'transformer']
  .map((part) => `    implementation "androidx.media3:media3-${part}:1.4.1"\n`)
  .join('')

type Change = [from: RegExp, to: string | ((found: string) => string)]

/** The Xcode project packs only files that it lists: this one is listed wherever another is. */
const withPrivacyInfo = (line: string) =>
  line + line.replaceAll('config.xml', 'PrivacyInfo.xcprivacy').replaceAll('2FAD97', '2FAD98')

/** What changes in the files of the project that are not kept in phone/. */
const edits: Record<Platform, { file: string; changes: Change[] }> = {
  android: {
    file: 'app/build.gradle',
    changes: [
      [/versionCode .*/, `versionCode ${build}`],
      [/versionName .*/, `versionName "${manifest.version}"`],
      // Makes videos smaller (PhoneTools.java).
      [/ *implementation "androidx.media3:.*\n/g, ''],
      [/^dependencies \{\n/m, `$&${media}`],
    ],
  },
  ios: {
    file: 'App/App.xcodeproj/project.pbxproj',
    changes: [
      [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${build};`],
      [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${manifest.version};`],
      [/\t*CODE_SIGN_ENTITLEMENTS = .*;\n/g, ''],
      [/.*PrivacyInfo\.xcprivacy.*\n/g, ''],
      [/.*config\.xml.*\n/g, withPrivacyInfo],
    ],
  },
}

/** Only a build with the push service may ask for it: else the app can't be signed. */
const withPush: Change = [
  /(\t*)INFOPLIST_FILE = .*;\n/g,
  '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&',
]

const drawings: [picture: RegExp, drawing: string][] = [
  [/foreground/, 'icon-foreground'],
  [/ic_launcher|AppIcon/, 'icon'],
  [/splash/, 'splash'],
]

/** Draws the launch icons and splash screens anew, each picture of the project at its own size. */
function drawPictures(folder: string) {
  const made = new Map<string, Buffer>()
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    const file = join(entry.parentPath, entry.name)
    const drawing = entry.name.endsWith('.png') && drawings.find(([picture]) => picture.test(entry.name))?.[1]
    if (!drawing) continue
    const header = readFileSync(file)
    const [width, height] = [header.readUInt32BE(16), header.readUInt32BE(20)]
    const key = `${drawing} ${width} ${height}`
    if (!made.has(key)) {
      const svg = readFileSync(join(root, `phone/${drawing}.svg`), 'utf8').replace(
        /^<svg/,
        `<svg width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice"`,
      )
      made.set(key, new Resvg(svg).render().asPng())
    }
    writeFileSync(file, made.get(key)!)
  }
}

interface Places {
  /** Where the native project goes. */
  folder?: string
  /** The built web app. */
  web?: string
  push?: boolean
}

/** Makes the native project if there is none, brings in what phone/ keeps for it, and the web build. */
export function preparePhone(platform: Platform, { folder = root, web = 'dist', push = false }: Places = {}) {
  const project = join(folder, platform)
  // What the program "cap" runs; that itself refuses Node.js 20.
  const cap = ['-e', "require('@capacitor/cli').run()", 'cap', existsSync(project) ? 'sync' : 'add', platform]
  const { status, stdout } = spawnSync(process.execPath, cap, {
    cwd: root,
    env: { ...process.env, PHONE_DIR: folder, OUT_DIR: web },
    stdio: ['ignore', 'pipe', 'inherit'],
    encoding: 'utf8',
  })
  if (status !== 0) throw new Error(`The ${platform} project could not be made:\n${stdout}`)
  cpSync(join(root, 'phone', platform), project, { recursive: true })
  drawPictures(project)
  const { file, changes } = edits[platform]
  const path = join(project, file)
  const all = push && platform === 'ios' ? [...changes, withPush] : changes
  writeFileSync(
    path,
    all.reduce((text, [from, to]) => text.replace(from, to as string), readFileSync(path, 'utf8')),
  )
  return project
}
