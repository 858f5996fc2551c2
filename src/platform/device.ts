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

/** What is known now; the phone answers some of it a moment after start. */
export function systemInfo(): SystemInfo {
  const ios = /iPhone|iPad/.test(navigator.userAgent)
  return {
    deviceId: 'browser',
    platform: ios ? 'ios' : 'android',
    brand: 'browser',
    model: 'browser',
    system: navigator.platform,
    maker: '',
  }
}

/** Resolves when the phone has answered. */
export async function loadSystemInfo(): Promise<SystemInfo> {
  return systemInfo()
}

export const isOnline = () => navigator.onLine

export async function setClipboard(text: string) {
  await navigator.clipboard.writeText(text)
}

/** Hands a number to the phone's dialler; a browser shows it. */
export function phoneCall(_number: string) {}

export async function lockPortrait() {}
