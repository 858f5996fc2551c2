import type { ConnectionStatus } from '@capacitor/network'
import { isNative } from './native'

const plugin = () => import('@capacitor/network')
const listeners = new Set<(online: boolean) => void>()
let online = true
let watching = false

function set(value: boolean) {
  if (value === online) return
  online = value
  for (const listener of listeners) listener(value)
}

/** Android calls a working network "not connected" when its own probe is blocked: only the type counts. */
const setType = ({ connectionType }: ConnectionStatus) => set(connectionType !== 'none')

/** Asks anew, since a phone reports no changes while the app is away. Should it not answer, what is known stays. */
export async function checkOnline() {
  if (!isNative) set(navigator.onLine)
  else
    await plugin()
      .then(({ Network }) => Network.getStatus())
      .then(setType, () => undefined)
  return online
}

function watch() {
  if (watching) return
  watching = true
  void checkOnline()
  if (!isNative) {
    window.addEventListener('online', () => set(true))
    window.addEventListener('offline', () => set(false))
    return
  }
  void plugin().then(({ Network }) => Network.addListener('networkStatusChange', setType))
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
