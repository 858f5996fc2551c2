import { lockPortrait } from './device'
import { isNative } from './device/native'
import './stage/landscape.css'

/** A browser may refuse, or not know how; on a desktop the window is room enough. */
async function setFullScreen(on: boolean) {
  if (isNative) {
    const { SystemBars, SystemBarType } = await import('@capacitor/core')
    return SystemBars[on ? 'hide' : 'show']({ bar: SystemBarType.StatusBar })
  }
  if (on && matchMedia('(pointer: coarse)').matches) await document.documentElement.requestFullscreen()
  if (!on && document.fullscreenElement) await document.exitFullscreen()
}

async function lockLandscape() {
  const orientation = 'landscape-primary'
  if (isNative) return (await import('@capacitor/screen-orientation')).ScreenOrientation.lock({ orientation })
  await (screen.orientation as { lock?(way: string): Promise<void> }).lock?.(orientation)
}

let turning = Promise.resolve()

/**
 * Lays the app on its long side and over the whole screen, or stands it upright again. A screen that will not turn
 * shows the stage turned instead.
 */
export function setLandscape(on: boolean) {
  document.documentElement.classList.toggle('landscape', on)
  // One after the other: a slow turn must not end after the call that takes it back.
  for (const step of [() => setFullScreen(on), on ? lockLandscape : lockPortrait])
    turning = turning.then(step).catch(() => {})
  return turning
}
