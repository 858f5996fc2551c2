import { systemInfo } from './device'
import { toMapPosition } from './device/coordinates'
import { isNative } from './device/native'

export interface Position {
  longitude: number
  latitude: number
}

const options = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 30_000 }

const browserPosition = () =>
  new Promise<GeolocationPosition>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(resolve, reject, options)
  })

/** Android's plugin needs Google's services, which phones sold in China lack; the web view does without. */
const byPlugin = () => isNative && systemInfo().platform === 'ios'

/** Where the phone is, in the map's coordinates (GCJ-02). Rejects when that can't be told. */
export async function getPosition(): Promise<Position> {
  try {
    const { coords } = byPlugin()
      ? await (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(options)
      : await browserPosition()
    return toMapPosition(coords)
  } catch (error) {
    throw { errMsg: `getLocation:fail ${(error as Error).message}` }
  }
}
