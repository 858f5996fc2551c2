import { setAppShown } from './page-stack'

const listeners = { show: new Set<() => void>(), hide: new Set<() => void>() }

/** Each time the app comes to the foreground, the first start included. */
export const onAppShow = (listener: () => void) => void listeners.show.add(listener)
export const onAppHide = (listener: () => void) => void listeners.hide.add(listener)

/** Starts the reports. */
export function startAppLife() {
  const tell = () => {
    const shown = document.visibilityState === 'visible'
    setAppShown(shown)
    for (const listener of listeners[shown ? 'show' : 'hide']) listener()
  }
  document.addEventListener('visibilitychange', tell)
  tell()
}
