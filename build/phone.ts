import { spawnSync } from 'node:child_process'
import { cpSync, existsSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { crc32, deflateSync } from 'node:zlib'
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
const edits: Record<Platform, { settings: string; file: string; changes: (appId: string) => Change[] }> = {
  android: {
    settings: 'app/src/main/assets/capacitor.config.json',
    file: 'app/build.gradle',
    changes: (appId) => [
      [/applicationId .*/, `applicationId "${appId}"`],
      [/versionCode .*/, `versionCode ${build}`],
      [/versionName .*/, `versionName "${manifest.version}"`],
      // Makes videos smaller (PhoneTools.java).
      [/ *implementation "androidx.media3:.*\n/g, ''],
      [/^dependencies \{\n/m, `$&${media}`],
    ],
  },
  ios: {
    settings: 'App/App/capacitor.config.json',
    file: 'App/App.xcodeproj/project.pbxproj',
    changes: (appId) => [
      [/PRODUCT_BUNDLE_IDENTIFIER = .*;/g, `PRODUCT_BUNDLE_IDENTIFIER = ${appId};`],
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

function pngPart(name: string, content: Buffer) {
  const part = Buffer.concat([Buffer.alloc(4), Buffer.from(name), content, Buffer.alloc(4)])
  part.writeUInt32BE(content.length)
  part.writeUInt32BE(crc32(part.subarray(4, -4)), part.length - 4)
  return part
}

/** A picture without transparency: the App Store refuses an icon that could have any. */
function opaquePng({ width, height, pixels }: ReturnType<Resvg['render']>) {
  const size = Buffer.alloc(13)
  size.writeUInt32BE(width)
  size.writeUInt32BE(height, 4)
  // Eight bits each of red, green and blue.
  size.set([8, 2], 8)
  const rows = Buffer.alloc(height * (1 + width * 3))
  for (let y = 0, to = 0, from = 0; y < height; y++) {
    to++
    for (let x = 0; x < width; x++, from += 4, to += 3) pixels.copy(rows, to, from, from + 3)
  }
  const mark = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1')
  const parts = [pngPart('IHDR', size), pngPart('IDAT', deflateSync(rows)), pngPart('IEND', Buffer.alloc(0))]
  return Buffer.concat([mark, ...parts])
}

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
      const picture = new Resvg(svg).render()
      made.set(key, drawing === 'icon' ? opaquePng(picture) : picture.asPng())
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
  const { settings, file, changes } = edits[platform]
  const { appId } = JSON.parse(readFileSync(join(project, settings), 'utf8')) as { appId: string }
  const path = join(project, file)
  const all = changes(appId)
  if (push && platform === 'ios') all.push(withPush)
  writeFileSync(
    path,
    all.reduce((text, [from, to]) => text.replace(from, to as string), readFileSync(path, 'utf8')),
  )
  return project
}
