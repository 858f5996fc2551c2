import { systemInfo } from './device'
import { isNative } from './device/native'
import { signatureAddress } from './device/transfer'
import { downloadFile, type DownloadOptions } from './http'

/** Installed version, such as "4.7.7". On a phone, that of the web build that runs. */
export async function appVersion(): Promise<string> {
  return import.meta.env.VITE_APP_VERSION as string
}

/** A new web build that has been downloaded, and where it came from. */
const packages = new Map<string, string>()
const phone = () => import('./device/phone-update')

/** Downloads a new web build for `installPackage`. */
export async function downloadPackage(options: DownloadOptions) {
  const answer = await (isNative ? (await phone()).downloadPackage(options) : downloadFile(options))
  packages.set(answer.filePath, options.url)
  return answer
}

/**
 * Installs a downloaded package over the running app; the next start runs it. Rejects what the settings' public key
 * does not vouch for: the signature lies beside the package, where `signatureAddress` says.
 */
export async function installPackage(path: string) {
  const address = packages.get(path)
  if (!address) throw { errMsg: 'install:fail no such package' }
  if (isNative) return (await phone()).installPackage(path)
  await (await import('./device/signature')).checkSignature(path, signatureAddress(address))
}

export async function restartApp() {
  if (isNative) await (await phone()).restart()
  else location.reload()
}

/**
 * Hands an address to the system: a web page, a store page, another app. On Android it can be given to one app alone.
 * Rejects when nothing opens it.
 */
export async function openUrl(url: string, androidPackage?: string) {
  if (isNative && androidPackage && systemInfo().platform === 'android')
    return (await import('./device/phone-tools')).PhoneTools.openInApp({ url, androidPackage })
  const opened = isNative
    ? (await (await import('@capacitor/app-launcher')).AppLauncher.openUrl({ url })).completed
    : /^https?:/.test(url) && window.open(url)
  if (!opened) throw { errMsg: 'openURL:fail' }
}

/** Starts a mini-program of WeChat by its app id ("wx…"). Rejects where WeChat is missing. */
export async function startMiniProgram({ id, path = '' }: { id: string; path?: string }) {
  const [page, query = ''] = path.replace(/^\//, '').split('?')
  const target = new URLSearchParams({ appid: id, path: page!, query })
  await openUrl(`weixin://dl/business/?${target}`)
}

/** A setting may name a path on the app's own server: "/prod" is "http://localhost:5173/prod". */
export const absoluteAddress = (address: string) => new URL(address, location.origin).href.replace(/\/$/, '')
