import { isNative } from './native'

const listeners = new Set<(online: boolean) => void>()
let online = true
let watching = false

function set(value: boolean) {
  if (value === online) return
  online = value
  for (const listener of listeners) listener(value)
}

function watch() {
  if (watching) return
  watching = true
  set(navigator.onLine)
  if (!isNative) {
    window.addEventListener('online', () => set(true))
    window.addEventListener('offline', () => set(false))
    return
  }
  void import('@capacitor/network').then(async ({ Network }) => {
    await Network.addListener('networkStatusChange', ({ connected }) => set(connected))
    set((await Network.getStatus()).connected)
  })
}

export function isOnline() {
  watch()
  return online
}

/** Each time the connection comes or goes. The result stops the reports. */
export function onOnlineChange(listener: (online: boolean) => void) {
  watch()
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
