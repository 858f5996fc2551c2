import { tileSize, toMapPoint, toWorld, type MapPoint } from '../../src/utils/mercator'

// The same town covers the whole world, drawn up from the coordinates alone. Its unit is a pixel at zoom 17, about
// a metre; it is planned on a straight grid that is then bent, so that no street is quite straight.

export const baseZoom = 17
const worldSize = tileSize * 2 ** baseZoom

export interface Spot {
  x: number
  y: number
}

/** Blocks between streets; every fourth street is an avenue. */
export const block = 400

export function chance(i: number, j: number, salt = 0) {
  let mixed = Math.imul(i, 374761393) ^ Math.imul(j, 668265263) ^ Math.imul(salt + 1, 1442695041)
  mixed = Math.imul(mixed ^ (mixed >>> 13), 1274126177)
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296
}

const pick = <T>(list: readonly T[], part: number) => list[Math.floor(part * list.length)]!

/** From the straight plan to the ground. */
export const bend = ({ x, y }: Spot): Spot => ({
  x: x + 95 * Math.sin(y / 1700) + 35 * Math.sin(y / 530 + x / 4000),
  y: y + 80 * Math.sin(x / 1500) + 30 * Math.sin(x / 610),
})

export function spotOf(point: MapPoint): Spot {
  const { x, y } = toWorld(point)
  return { x: x * worldSize, y: y * worldSize }
}

export const pointOf = ({ x, y }: Spot) => toMapPoint({ x: x / worldSize, y: y / worldSize })

const names = (
  '文昌 望江 云栖 学院 新塘 凤起 春晓 江陵 建设 明月 通惠 紫金 市心 金城 西溪 兰亭 平澜 庆春 ' +
  '丰潭 飞虹 古墩 江虹 莫干山 长河 湖滨 风情 解放 天目山 滨盛 教工 清江 博奥'
).split(' ')

export const isAvenue = (line: number) => line % 4 === 0

/** Neighbouring streets never share a name. */
export function streetName(line: number, upright: boolean) {
  const name = names[(((line * 7 + (upright ? 0 : 11)) % names.length) + names.length) % names.length]!
  return name + (isAvenue(line) ? '大道' : upright ? '路' : '街')
}

export type Ground = 'park' | 'lake' | 'school' | 'shops' | 'homes'

export function groundOf(i: number, j: number): Ground {
  const part = chance(i, j)
  if (part < 0.1) return 'park'
  if (part < 0.14) return 'lake'
  if (part < 0.2) return 'school'
  return part < 0.42 ? 'shops' : 'homes'
}

export interface Place {
  name: string
  address: string
  spot: Spot
  /** Known to everybody: drawn from afar and found first. */
  landmark?: boolean
}

const kinds: Record<Ground, string[]> = {
  park: ['公园', '湿地公园'],
  lake: ['湖景区'],
  school: ['小学', '中学', '幼儿园'],
  shops: ['广场', '酒店', '大厦', '超市', '停车场', '饭店'],
  homes: ['花园', '公寓', '新村', '社区服务中心', '药店', '便利店'],
}

/** One place to a small block, two to a busy one. */
export function placesIn(i: number, j: number): Place[] {
  const ground = groundOf(i, j)
  const count = ground === 'shops' || ground === 'homes' ? 2 : 1
  return Array.from({ length: count }, (_, index) => {
    const at = (salt: number) => chance(i, j, 10 * index + salt)
    const middle = count === 1 ? 0.5 : 0.3 + 0.4 * index
    const spot = bend({ x: (i + 0.3 + 0.4 * at(1)) * block, y: (j + middle) * block })
    const number = 10 + Math.floor(at(2) * 480)
    return {
      name: pick(names, at(3)) + pick(kinds[ground], at(4)),
      address: `${streetName(i, true)}${number}号`,
      spot,
    }
  })
}
