interface Bridge {
  isNativePlatform(): boolean
  convertFileSrc(uri: string): string
}

/** Stands in the phone's web view before any script of the app runs. */
const bridge = (globalThis as { Capacitor?: unknown }).Capacitor as Bridge | undefined

/** True in the phone app, false in a browser. */
export const isNative = !!bridge?.isNativePlatform()

/** An address under which the web view shows a file of the phone. */
export const webAddress = (uri: string) => bridge!.convertFileSrc(uri)
