/*
 * Imitates a map web service: input tips, reverse geocoding and picture tiles, all drawn from the
 * town's own places. The two search calls answer in the service's JSON form, with counts and
 * distances as text and status `0` for a bad location. Tiles are drawn as SVG on request.
 */
import { sendJson, type RawAnswers } from '../core/server'
import { districtOf, findPlaces, landmarks, locationText, placesAround, streetAt } from '../town/search'
import { drawTile } from '../town/tile'

/** The map web service, which belongs to others. It leaves out a text that it lacks as an empty list. */
export const outside: RawAnswers = {
  'GET /map/v3/assistant/inputtips': ({ url, response }) => {
    const tips = findPlaces(url.searchParams.get('keywords') ?? '').map(({ name, address, spot }, index) => ({
      id: `T${index}`,
      name,
      address: address || [],
      location: locationText(spot),
    }))
    sendJson(response, { status: '1', info: 'OK', count: String(tips.length), tips })
  },
  'GET /map/v3/geocode/regeo': ({ url, response }) => {
    const [longitude, latitude] = (url.searchParams.get('location') ?? '').split(',').map(Number)
    // An absent location splits into one empty text, which `Number` turns into 0, and unreadable
    // parts become NaN; both end here, as does a coordinate of exactly 0.
    if (!longitude || !latitude) return sendJson(response, { status: '0', info: 'INVALID_PARAMS' })
    const point = { longitude, latitude }
    const near = placesAround(point, Number(url.searchParams.get('radius') ?? 1000))
    // Only a place closer than 60 lends its name and address to the point; otherwise the street
    // there is used.
    const here = near.find(({ distance }) => distance < 60)
    const local = here?.address ?? streetAt(point)
    // A landmark's address names its district.
    const address = local.startsWith('杭州市') ? `浙江省${local}` : districtOf(point) + local
    // Skips a leading city and district, then splits the street from the house number: `某市某区长路12号`
    // gives `长路` and `12号`. Without a house number, `number` stays an empty list.
    const [, street = '', number = []] = /^(?:.+?市.+?区)?(\D+)(\d+号)?/.exec(address)!
    sendJson(response, {
      status: '1',
      info: 'OK',
      regeocode: {
        formatted_address: address + (here?.name ?? ''),
        addressComponent: { streetNumber: { street, number } },
        ...(url.searchParams.get('extensions') === 'all' && {
          pois: near.slice(0, 30).map(({ name, address, spot, distance }, index) => ({
            id: `P${index}`,
            name,
            address: address || [],
            location: locationText(spot),
            distance: String(distance),
          })),
        }),
      },
    })
  },
  'GET /map/tiles/*': ({ url, response }) => {
    // `parseFloat` stops at the first character that is not part of a number, so a last part such
    // as `5.svg` still reads as 5.
    const [zoom, column, row] = url.pathname.replace('/map/tiles/', '').split('/').map(parseFloat)
    response.writeHead(200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' })
    response.end(drawTile(zoom!, column!, row!, landmarks))
  },
}
