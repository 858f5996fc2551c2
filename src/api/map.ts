import { mapService } from '@/config/settings'
import { plainRequest } from '@/platform/http'
import type { MapPoint } from '@/utils/mercator'

/** The map web service is not ours: it gets its own key and nothing of the session. */
async function ask<Answer>(path: string, query: Record<string, string>): Promise<Partial<Answer>> {
  const text = Object.entries({ ...query, key: mapService.key })
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')
  const { data } = await plainRequest({ url: `${mapService.address}${path}?${text}`, timeout: 6000 })
  return (data ?? {}) as Partial<Answer>
}

/** What the service has no text for comes as an empty list. */
type Maybe = string | []

export interface InputTip {
  name: string
  address: Maybe
  /** "120.43,30.23": the longitude first. */
  location: Maybe
}

export interface Regeocode {
  formatted_address: string
  addressComponent: { streetNumber: { street: Maybe; number: Maybe } }
  /** With the `extensions` "all" only. */
  pois?: { name: string; address: Maybe; location: string; distance: string }[]
}

export const inputTips = (keywords: string) =>
  ask<{ tips: InputTip[] }>('/v3/assistant/inputtips', { keywords })

/** The address of a location text. */
export const reverseGeocode = (location: string) =>
  ask<{ regeocode: Regeocode }>('/v3/geocode/regeo', { location })

export interface MapPlace {
  name: string
  address: string
  location: MapPoint
  /** Metres from the point that was asked for. */
  distance: number
}

function readLocation(text: string): MapPoint {
  const [longitude, latitude] = text.split(',').map(Number)
  return { longitude: longitude!, latitude: latitude! }
}

/** Places within a kilometre of a point. */
export async function placesNear({ longitude, latitude }: MapPoint): Promise<MapPlace[]> {
  const location = `${longitude.toFixed(6)},${latitude.toFixed(6)}`
  const query = { location, radius: '1000', extensions: 'all' }
  const { regeocode } = await ask<{ regeocode: Regeocode }>('/v3/geocode/regeo', query)
  return (regeocode?.pois ?? []).map((place) => ({
    name: place.name,
    address: String(place.address),
    location: readLocation(place.location),
    distance: Math.round(Number(place.distance)),
  }))
}
