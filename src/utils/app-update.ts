import { appVersionGetNewVersion } from '@/api/version'
import { switchTab, topPage } from '@/platform/pages'
import { appVersion } from '@/platform/runtime'
import { getStorage } from '@/platform/storage'
import { useUserInfoStore } from '@/stores/modules/user'
import { isNewerVersion } from './version'

/** Brings the user to the home tab when a newer version waits there; its own check opens the update dialog. */
export async function getVersion() {
  const postponed = getStorage('updateNow') === 1
  const answer = await appVersionGetNewVersion().catch(() => undefined)
  const offered = answer?.result
  if (!offered || offered.status === 2) return
  const newer = isNewerVersion(offered.version, await appVersion())
  if (newer && !postponed) await switchTab('/pages/index/index')
}

/** The app came to the foreground. The home page checks by itself, and nobody is thrown out of signing in. */
export function checkVersionOnShow() {
  setTimeout(() => {
    const page = topPage()
    const signedIn = !!useUserInfoStore().profile
    if (page && page.route.path !== 'pages/index/index' && signedIn) void getVersion()
  })
}
