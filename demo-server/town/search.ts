/*
 * Answers the questions a map service would: places near a point, places by keyword, the district
 * and the street address of a point. Points are first turned into town units by `spotOf`, and
 * distances are measured there. Ordinary places are worked out block by block with `placesIn`,
 * while the landmarks, well-known sites and the company's own stores, are fixed when the module
 * loads. The list for keyword search is built on the first call and then kept.
 */
import type { MapPoint } from '../../src/utils/mercator'
import { createStores } from '../data/stores'
import { bend, block, placesIn, pointOf, spotOf, streetName, type Place, type Spot } from './plan'

const stores = createStores()

const known: [name: string, address: string, longitude: number, latitude: number][] = [
  ['杭州萧山国际机场', '杭州市萧山区空港大道', 120.4321, 30.2362],
  ['杭州萧山国际机场T3航站楼', '杭州市萧山区空港大道国际机场', 120.4349, 30.2377],
  ['杭州萧山国际机场T4航站楼', '杭州市萧山区空港大道国际机场', 120.4298, 30.2391],
  ['萧山机场地铁站', '杭州市萧山区机场高架路', 120.4336, 30.2402],
  ['机场大巴武林门站', '杭州市拱墅区环城北路188号', 120.1627, 30.2746],
  ['杭州东站', '杭州市上城区天城路1号', 120.2126, 30.2905],
  ['杭州站', '杭州市上城区环城东路1号', 120.1829, 30.2437],
  ['杭州西站', '杭州市余杭区龙舟路', 119.9712, 30.3203],
  ['黄龙体育中心', '杭州市西湖区黄龙路1号', 120.1341, 30.2668],
  ['西湖断桥', '杭州市西湖区北山街', 120.1517, 30.2585],
  ['武林广场', '杭州市拱墅区体育场路', 120.1641, 30.2712],
  ['滨江区政府', '杭州市滨江区泰安路200号', 120.2119, 30.2084],
]

export const landmarks: Place[] = [
  ...known.map(([name, address, longitude, latitude]) => ({
    name,
    address,
    spot: spotOf({ longitude, latitude }),
    landmark: true,
  })),
  ...stores.map((store) => ({
    name: `澜帆租车${store.siteName}`,
    address: store.address,
    spot: spotOf(store),
    landmark: true,
  })),
]

const distance = (a: Spot, b: Spot) => Math.hypot(a.x - b.x, a.y - b.y)

/**
 * Whole blocks in a square around the spot: a reach of 700 gives 2 steps each way, so 25 blocks.
 */
const blocksAround = ({ x, y }: Spot, reach: number) => {
  const count = Math.ceil(reach / block)
  const [i, j] = [Math.floor(x / block), Math.floor(y / block)]
  const steps = Array.from({ length: 2 * count + 1 }, (_, step) => step - count)
  return steps.flatMap((across) => steps.map((down) => [i + across, j + down] as const))
}

/** Places within a number of metres, the nearest first. */
export function placesAround(point: MapPoint, radius: number) {
  const centre = spotOf(point)
  // Blocks are counted on the straight plan, but `bend` moves a place by up to 130 across and 110
  // down. The extra 200 makes up for that; the filter then drops what is too far.
  return [...landmarks, ...blocksAround(centre, radius + 200).flatMap(([i, j]) => placesIn(i, j))]
    .map((place) => ({ ...place, distance: Math.round(distance(centre, place.spot)) }))
    .filter((place) => place.distance <= radius)
    .sort((a, b) => a.distance - b.distance)
}

let all: Place[] | undefined

/** Places in the neighbourhood of the company's stores, those that everybody knows first. */
export function findPlaces(keywords: string) {
  // Landmarks go in first, so the cut to ten results keeps them ahead.
  all ??= [
    ...landmarks,
    ...stores.flatMap((store) => blocksAround(spotOf(store), 2400).flatMap(([i, j]) => placesIn(i, j))),
  ]
  const words = keywords.trim()
  return words ? all.filter(({ name, address }) => (name + address).includes(words)).slice(0, 10) : []
}

/** The city's district around a point, as far as the company knows the country. */
export function districtOf(point: MapPoint) {
  const spot = spotOf(point)
  // Sorts a copy, as the order of `stores` is shared.
  const nearest = [...stores].sort((a, b) => distance(spot, spotOf(a)) - distance(spot, spotOf(b)))[0]!
  // Takes the address up to its first 区, so a store's address needs one.
  return distance(spot, spotOf(nearest)) < 60_000 ? `浙江省${/^.+?区/.exec(nearest.address)![0]}` : ''
}

/** The upright street beside a point, with the house number there. */
export function streetAt(point: MapPoint) {
  const spot = spotOf(point)
  const shift = bend(spot)
  const line = Math.round((2 * spot.x - shift.x) / block)
  return `${streetName(line, true)}${(Math.floor(spot.y / 9) % 480) + 10}号`
}

export const locationText = (spot: Spot) => {
  const { longitude, latitude } = pointOf(spot)
  return `${longitude.toFixed(6)},${latitude.toFixed(6)}`
}
