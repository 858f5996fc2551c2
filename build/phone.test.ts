/*
 * Makes real native projects in a temporary folder and reads their files back. Each platform is
 * prepared twice with a different page and app id, so that both ways through preparePhone run:
 * adding a project and syncing one that exists. The expected texts all belong to the second run.
 * The projects and the small web build share one folder, which is removed after the last test.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test, vi } from 'vitest'
import { preparePhone, type Platform } from './phone'

const folder = mkdtempSync(join(tmpdir(), 'phone-'))
const web = join(folder, 'web')
mkdirSync(web)
afterAll(() => rmSync(folder, { recursive: true }))

/**
 * A single page is enough of a web build here; writing it again stands for a new release.
 */
const build = (page: string) => writeFileSync(join(web, 'index.html'), page)

// Each row holds the platform, the folder in its project where the web build must arrive, and the
// texts or patterns to find in each file.
test.each<[Platform, webFolder: string, contents: Record<string, (string | RegExp)[]>]>([
  [
    'android',
    'app/src/main/assets/public',
    {
      'app/src/main/AndroidManifest.xml': [
        'android:screenOrientation="portrait"',
        'android.permission.CAMERA',
        'app.phone.MainActivity',
      ],
      'app/src/main/java/app/phone/MainActivity.java': ['registerPlugin(PhoneTools.class)'],
      'app/src/main/res/values/strings.xml': ['<string name="app_name">澜帆车管家</string>'],
      'app/src/main/assets/capacitor.config.json': ['"minWebViewVersion": 80'],
      'variables.gradle': ['minSdkVersion = 24', 'targetSdkVersion = 36'],
      'app/build.gradle': ['applicationId "com.example.own"', /versionName "\d+\.\d+\.\d+"/],
      'app/capacitor.build.gradle': ["project(':capacitor-camera')"],
    },
  ],
  [
    'ios',
    'App/App/public',
    {
      'App/App/Info.plist': [
        /CFBundleDisplayName<\/key>\s*<string>澜帆车管家</,
        /NSCameraUsageDescription<\/key>\s*<string>用于/,
        /UISceneDelegateClassName<\/key>\s*<string>\$\(PRODUCT_MODULE_NAME\)\.SceneDelegate</,
        /UISupportedInterfaceOrientations<\/key>\s*<array>\s*<string>UIInterfaceOrientationPortrait<\/string>\s*<\/array>/,
      ],
      'App/App/SceneDelegate.swift': ['rootViewController = MainViewController()'],
      'App/App/AppDelegate.swift': ['class MainViewController'],
      'App/App/PrivacyInfo.xcprivacy': ['NSPrivacyAccessedAPICategoryUserDefaults'],
      // In red, green and blue: the store refuses one that could be transparent.
      'App/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png': ['IHDR\0\0\x04\0\0\0\x04\0\b\x02'],
      'App/App.xcodeproj/project.pbxproj': [
        'PRODUCT_BUNDLE_IDENTIFIER = com.example.own;',
        'SceneDelegate.swift in Sources',
        // The oldest iPhones, wherever they are named.
        /^(?!.*TARGET = (?!15\.0;))/s,
        // Packed, and once.
        /config\.xml in Resources \*\/,\n.*PrivacyInfo\.xcprivacy in Resources.*\n(?!.*PrivacyInfo)/,
      ],
    },
  ],
])(
  'the %s project is made once and then follows the repository',
  { timeout: 900_000 },
  (platform, place, files) => {
    build('first')
    // preparePhone hands its environment on to the process it starts, so the stubbed id reaches
    // the Capacitor configuration there.
    vi.stubEnv('APP_ID', 'com.example.first')
    preparePhone(platform, { folder, web })
    build('second')
    // Were the id written only when the project is made, com.example.first would still stand in
    // it.
    vi.stubEnv('APP_ID', 'com.example.own')
    const project = preparePhone(platform, { folder, web })
    // The icon is read as text too: the header bytes looked for are all below 128, so they survive
    // the decoding.
    const read = (file: string) => readFileSync(join(project, file), 'utf8')
    expect(read(join(place, 'index.html'))).toBe('second')
    for (const [file, contents] of Object.entries(files)) {
      for (const content of contents) expect(read(file)).toMatch(content)
    }
  },
)

// The tool's output becomes part of the thrown error, so its own sentence about the absent web
// folder can be expected.
test('a project that can not be made says why', () => {
  expect(() => preparePhone('ios', { folder, web: join(folder, 'nothing') })).toThrow(
    'Could not find the web assets',
  )
})
