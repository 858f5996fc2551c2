/** Installed version, such as "4.7.7". */
export async function appVersion(): Promise<string> {
  return import.meta.env.VITE_APP_VERSION as string
}

/** Installs a downloaded package over the running app. Rejects when it can't be trusted or installed. */
export async function installPackage(_path: string) {
  throw { errMsg: 'install:fail' }
}

export function restartApp() {
  location.reload()
}

/** Hands an address to the system: a web page, a store page, a package. Rejects when nothing opens it. */
export async function openUrl(url: string) {
  window.open(url)
}

/** Starts a mini-program of another app. Rejects where that app is missing. */
export async function startMiniProgram(_program: { id: string; path?: string }) {
  throw { errMsg: 'launchMiniProgram:fail' }
}

/** A setting may name a path on the app's own server: "/prod" is "http://localhost:5173/prod". */
export const absoluteAddress = (address: string) => new URL(address, location.origin).href.replace(/\/$/, '')
