import { isNative } from './device/native'
import { showModal } from './feedback'

export { checkOnline, isOnline, onOnlineChange } from './device/network'

export interface SystemInfo {
  deviceId: string
  /** "android" or "ios", in a browser too. */
  platform: 'android' | 'ios'
  brand: string
  model: string
  /** Name and version of the operating system. */
  system: string
  /** The phone's maker in capitals: "HUAWEI". */
  maker: string
}

let answered: SystemInfo | undefined

/** iPads call themselves Macs, yet no Mac has a touch screen. */
const isApple = () =>
  /iPhone|iPad/.test(navigator.userAgent) || (/Mac/.test(navigator.userAgent) && navigator.maxTouchPoints > 1)

/** What is known now; the phone answers some of it a moment after start. */
export const systemInfo = (): SystemInfo =>
  answered ?? {
    deviceId: 'browser',
    platform: isApple() ? 'ios' : 'android',
    brand: 'browser',
    model: 'browser',
    system: navigator.platform,
    maker: '',
  }

/** Resolves when the phone has answered. */
export async function loadSystemInfo(): Promise<SystemInfo> {
  if (isNative) answered ??= await (await import('./device/phone-info')).readSystemInfo()
  return systemInfo()
}

/** Without a secure connection a browser has no clipboard of its own, only the old command. */
function copyBySelection(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  Object.assign(field.style, { position: 'fixed', opacity: '0' })
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw { errMsg: 'setClipboardData:fail' }
}

export async function setClipboard(text: string) {
  if (isNative) return (await import('@capacitor/clipboard')).Clipboard.write({ string: text })
  await (navigator.clipboard?.writeText(text) ?? Promise.reject()).catch(() => copyBySelection(text))
}

/** Hands a number to the phone's dialler. A browser may have none, so it shows the number first. */
export async function phoneCall(number: string) {
  const address = `tel:${number.replace(/[^\d+*#,]/g, '')}`
  if (isNative) return void (await import('@capacitor/app-launcher')).AppLauncher.openUrl({ url: address })
  if (await showModal({ content: number, confirmText: '呼叫' })) location.href = address
}

/** A browser turns only where it can. */
export async function lockPortrait() {
  const orientation = 'portrait-primary'
  const locked = isNative
    ? (await import('@capacitor/screen-orientation')).ScreenOrientation.lock({ orientation })
    : (screen as { orientation?: { lock?(way: string): Promise<void> } }).orientation?.lock?.(orientation)
  await locked?.catch(() => {})
}
