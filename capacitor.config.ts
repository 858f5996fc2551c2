/// <reference types="@capacitor/push-notifications" />
/// <reference types="@capacitor/splash-screen" />
/// <reference types="@capawesome/capacitor-live-update" />
import { existsSync } from 'node:fs'
import { loadEnvFile } from 'node:process'
import type { CapacitorConfig } from '@capacitor/cli'

// What the first file says holds.
for (const file of ['.env.local', '.env']) if (existsSync(file)) loadEnvFile(file)
const { APP_ID, OUT_DIR = 'dist', PHONE_DIR = '.', VITE_UPDATE_PUBLIC_KEY } = process.env

export default {
  appId: APP_ID,
  appName: '澜帆车管家',
  webDir: OUT_DIR,
  backgroundColor: '#ffffff',
  // The bridge would write down every call: the password at signing in, and the session with each request.
  loggingBehavior: 'none',
  // What a phone shows whose web view is older than the one below.
  server: { errorPath: 'outdated.html' },
  android: {
    path: `${PHONE_DIR}/android`,
    // The oldest web view that the web build is made for (vite.config.ts).
    minWebViewVersion: 80,
  },
  ios: { path: `${PHONE_DIR}/ios` },
  plugins: {
    // Up until the first page is drawn, or this long: on an old web view the page that says so must be seen.
    SplashScreen: { launchShowDuration: 3000, backgroundColor: '#ffffff' },
    // The app is always light, whatever the phone is set to: dark texts on the bars.
    SystemBars: { style: 'LIGHT' },
    // A new web build that does not start within the time gives way to the one that the installed app came with.
    LiveUpdate: { publicKey: VITE_UPDATE_PUBLIC_KEY, readyTimeout: 30_000, autoDeleteBundles: true },
    PushNotifications: { presentationOptions: ['alert', 'sound', 'badge'] },
  },
} satisfies CapacitorConfig
