import { isNative } from './device/native'
import { onErrand } from './device/outside'
import { setAppShown } from './page-stack'

const showListeners = new Set<() => void>()

/** Each time the app comes to the foreground, the first start included; not after a camera or picker of its own. */
export const onAppShow = (listener: () => void) => void showListeners.add(listener)

/** Starts the reports, and what only a phone has. To be called when the first page has been drawn. */
export function startAppLife() {
  let inFront = false
  const tell = () => {
    const shown = document.visibilityState === 'visible'
    // While the user takes a photo the app is not away: what reloads on return would lose a half-filled form.
    if (shown === inFront || (!shown && onErrand())) return
    inFront = shown
    setAppShown(shown)
    if (shown) for (const listener of showListeners) listener()
  }
  document.addEventListener('visibilitychange', tell)
  tell()
  if (isNative) void import('./device/phone').then((phone) => phone.startPhone())
}
