/*
 * Draws one map tile as SVG text from the plan's rules. It works out which part of the town the
 * tile covers, widens that by a margin and collects the blocks it touches. Shapes are planned on
 * the straight grid, sent through `bend` and then turned into pixels of the tile, while rivers
 * skip the bend. The zoom decides which layers appear, and their order in `parts` decides what
 * lies on top. As shapes depend on town coordinates and not on the tile, neighbouring tiles fit
 * together.
 */
import { tileSize } from '../../src/utils/mercator'
import {
  baseZoom,
  bend,
  block,
  groundOf,
  chance,
  isAvenue,
  placesIn,
  streetName,
  type Ground,
  type Place,
  type Spot,
} from './plan'

const colours: Record<Ground, string> = {
  park: '#d3e9cc',
  lake: '#b3d6ee',
  school: '#f3ead9',
  shops: '#f8eeea',
  homes: '#fbfaf7',
}

/**
 * Both ends are rounded down and included: -1.15 to 3.71 gives -2 to 3. Empty if `to` falls below
 * `from`.
 */
const range = (from: number, to: number) =>
  Array.from({ length: Math.max(0, Math.floor(to) - Math.floor(from) + 1) }, (_, i) => Math.floor(from) + i)

/** A picture of one square of the town. Whatever reaches over its edge is drawn alike on the next one. */
export function drawTile(zoom: number, column: number, row: number, landmarks: Place[]) {
  // Pixels per town unit: 1 at zoom 17, 0.25 at zoom 15, where a tile of 256 pixels spans 1024
  // units.
  const scale = 2 ** (zoom - baseZoom)
  const size = tileSize / scale
  const left = column * size
  const top = row * size
  const place = ({ x, y }: Spot) => ({ x: (x - left) * scale, y: (y - top) * scale })
  const text = (spot: Spot) => {
    const { x, y } = place(spot)
    return `${x.toFixed(1)} ${y.toFixed(1)}`
  }
  // What is bent into the square, and labels that begin beside it.
  const reach = 180 + 70 / scale
  const columns = range((left - reach) / block, (left + size + reach) / block)
  const rows = range((top - reach) / block, (top + size + reach) / block)
  const cells = columns.flatMap((i) => rows.map((j) => [i, j] as const))

  // Cuts a straight street into pieces so that it can follow the bend. Pieces are at most 200
  // units or 12 pixels long, whichever is more, and at least four. The path comes without its
  // leading "M", which `streets` adds.
  const line = (from: Spot, to: Spot) => {
    const length = Math.abs(to.x - from.x) + Math.abs(to.y - from.y)
    const steps = Math.max(4, Math.ceil(length / Math.max(200, 12 / scale)))
    return range(0, steps)
      .map((step) =>
        text(
          bend({
            x: from.x + ((to.x - from.x) * step) / steps,
            y: from.y + ((to.y - from.y) * step) / steps,
          }),
        ),
      )
      .join('L')
  }

  // Takes corners as shares of a block. Only the corners are bent, the edges stay straight; blocks
  // side by side share corners, so no gap opens between them.
  const box = (i: number, j: number, [x1, y1, x2, y2]: number[]) => {
    const corner = (x: number, y: number) => text(bend({ x: (i + x) * block, y: (j + y) * block }))
    return `M${corner(x1!, y1!)}L${corner(x2!, y1!)}L${corner(x2!, y2!)}L${corner(x1!, y2!)}z`
  }

  const pondIn = (i: number, j: number) => groundOf(i, j) === 'lake'

  // Twelve points, 30 degrees apart and 0.3 to 0.43 of a block from the middle, so the pond stays
  // within its block. They serve as control points for curves that run from midpoint to midpoint,
  // which makes the shore smooth. Salts from 60 on keep its shape independent of the houses.
  const pond = (i: number, j: number) => {
    const points = range(0, 11).map((step) => {
      const angle = (step * Math.PI) / 6
      const far = 0.3 + 0.13 * chance(i, j, step + 60)
      return bend({
        x: (i + 0.5 + far * Math.cos(angle)) * block,
        y: (j + 0.5 + far * Math.sin(angle)) * block,
      })
    })
    const between = (a: Spot, b: Spot) => text({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 })
    const curves = points.map((point, step) => `Q${text(point)} ${between(point, points[(step + 1) % 12]!)}`)
    return `M${between(points[11]!, points[0]!)}${curves.join('')}z`
  }

  const shapes = (fill: string, paths: string[]) =>
    paths.length ? `<path fill="${fill}" d="${paths.join('')}"/>` : ''

  // A lake block is painted twice, as park and then as water, so 'park' must stay before 'lake' in
  // the list.
  const grounds = () =>
    (['homes', 'shops', 'school', 'park', 'lake'] as const)
      .filter((ground) => zoom >= 15 || ground === 'park' || ground === 'lake')
      .map((ground) => {
        // A lake lies in a park.
        const own = cells.filter(([i, j]) => [groundOf(i, j), pondIn(i, j) && 'park'].includes(ground))
        const shape = (i: number, j: number) => (ground === 'lake' ? pond(i, j) : box(i, j, [0, 0, 1, 1]))
        return shapes(
          colours[ground],
          own.map(([i, j]) => shape(i, j)),
        )
      })
      .join('')

  /** Six houses to a block, each a little different. */
  const houses = () =>
    shapes(
      '#ebe6de',
      cells
        .filter(([i, j]) => !['park', 'lake'].includes(groundOf(i, j)))
        .flatMap(([i, j]) =>
          range(0, 5).map((house) => {
            // Three columns and two rows: house 4 starts at 0.38 and 0.52. A width of at most 0.23
            // and a depth of at most 0.34 keep houses from touching.
            const x = 0.09 + (house % 3) * 0.29
            const y = 0.1 + Math.floor(house / 3) * 0.42
            const wide = 0.13 + 0.1 * chance(i, j, house + 40)
            const deep = 0.16 + 0.18 * chance(i, j, house + 50)
            return box(i, j, [x, y, x + wide, y + deep])
          }),
        ),
    )

  // Rivers run across the town 9000 units apart. Their course swings by up to 1200 and half their
  // width is 130, which the margin of 1400 covers.
  const river = () => {
    const bank = 9000
    const course = (band: number, x: number) =>
      band * bank + 900 * Math.sin(x / 5200 + band) + 300 * Math.sin(x / 1900)
    // Points lie at multiples of the step, not at the tile's edge, so neighbours at the same zoom
    // compute the same ones and the river joins up.
    const step = Math.max(400, size / 8)
    return range((top - 1400) / bank, (top + size + 1400) / bank + 1)
      .map((band) => {
        const points = range((left - 400) / step, (left + size + 400) / step + 1).map((i) =>
          text({ x: i * step, y: course(band, i * step) }),
        )
        return `<path fill="none" stroke="${colours.lake}" stroke-width="${(260 * scale).toFixed(1)}" d="M${points.join('L')}"/>`
      })
      .join('')
  }

  // Thins out the streets when seen from afar: from zoom 14 all lines, at 12 and 13 each fourth,
  // below that each sixteenth. Multiples of four are avenues, so small streets can't show below
  // 14.
  const every = zoom >= 14 ? 1 : zoom >= 12 ? 4 : 16
  const streets = (avenue: boolean) => {
    const wanted = (index: number) => index % every === 0 && isAvenue(index) === avenue
    const across = columns
      .filter(wanted)
      .map((i) => line({ x: i * block, y: top - reach }, { x: i * block, y: top + size + reach }))
    const down = rows
      .filter(wanted)
      .map((j) => line({ x: left - reach, y: j * block }, { x: left + size + reach, y: j * block }))
    const path = [...across, ...down].map((points) => `M${points}`).join('')
    if (!path) return ''
    const width = Math.max(avenue ? 2.4 : 1.2, (avenue ? 30 : 16) * scale)
    const [edge, fill] = avenue ? ['#eccb83', '#ffe6ab'] : ['#dedad2', '#ffffff']
    const stroke = (colour: string, wide: number) =>
      `<path fill="none" stroke="${colour}" stroke-width="${wide.toFixed(1)}" stroke-linejoin="round" d="${path}"/>`
    // The whole net is one path stroked twice, the wider edge first. The fill then covers the
    // edges at crossings, leaving 0.7 pixels of border on either side.
    return stroke(edge, width + 1.4) + stroke(fill, width)
  }

  const label = (spot: Spot, words: string, style: string, turn = 0) => {
    const { x, y } = place(spot)
    // A generous estimate, as text is centred on its spot: four characters give 48 pixels, so a
    // label 40 pixels outside the tile is kept and one at 50 is dropped.
    const reachOfWords = words.length * 8 + 16
    const away = (value: number) => value < -reachOfWords || value > tileSize + reachOfWords
    if (away(x) || away(y)) return ''
    const rotate = turn ? ` rotate(${turn.toFixed(1)})` : ''
    return `<text transform="translate(${x.toFixed(1)} ${y.toFixed(1)})${rotate}" ${style}>${words}</text>`
  }

  // Names each second block from zoom 16, and at 15 just avenues, each fourth block. Upright
  // streets use vertical writing; the others are turned to the slope measured between 0.4 and 0.6
  // of the block.
  const streetLabels = () =>
    cells
      .flatMap(([i, j]) => {
        const shown = (index: number) => (zoom >= 16 ? true : isAvenue(index))
        const spread = zoom >= 16 ? 2 : 4
        const names = []
        if (shown(i) && (j - i) % spread === 0) {
          const spot = bend({ x: i * block, y: (j + 0.5) * block })
          names.push(label(spot, streetName(i, true), 'class="s u"'))
        }
        if (shown(j) && (i + j) % spread === 0) {
          const start = bend({ x: (i + 0.4) * block, y: j * block })
          const end = bend({ x: (i + 0.6) * block, y: j * block })
          const turn = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI
          const spot = { x: (start.x + end.x) / 2, y: (start.y + end.y) / 2 }
          names.push(label(spot, streetName(j, false), 'class="s"', turn))
        }
        return names
      })
      .join('')

  // One place a block at zoom 16, two from 17. Meant for zoom 16 and up, as below 15 the negative
  // end of `slice` would count from the back.
  const placeLabels = () =>
    cells
      .flatMap(([i, j]) => placesIn(i, j).slice(0, zoom - 15))
      .map(({ name, spot }) => mark(spot, name, 'p', 2.6))
      .join('')

  const mark = (spot: Spot, name: string, kind: string, radius: number) => {
    const { x, y } = place(spot)
    // Dividing by the scale puts the name 15 pixels below the dot at each zoom. An empty label
    // drops the dot as well.
    const words = label({ x: spot.x, y: spot.y + 15 / scale }, name, `class="${kind}"`)
    return (
      words && `${words}<circle class="${kind}" cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${radius}"/>`
    )
  }

  // Painted in this order, so labels lie over streets and landmarks over all else. Layers that the
  // zoom rules out are `false` and get filtered out before joining.
  const parts = [
    '<path fill="#f4f1eb" d="M0 0h256v256H0z"/>',
    zoom >= 13 && grounds(),
    zoom >= 16 && houses(),
    river(),
    zoom >= 14 && streets(false),
    zoom >= 9 && streets(true),
    zoom >= 15 && streetLabels(),
    zoom >= 16 && placeLabels(),
    zoom >= 12 && landmarks.map(({ name, spot }) => mark(spot, name, 'l', 4)).join(''),
  ]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256"><style>
text{font:11px -apple-system,"PingFang SC","Noto Sans CJK SC",sans-serif;text-anchor:middle;dominant-baseline:middle;paint-order:stroke;stroke:#fff;stroke-width:3px;stroke-linejoin:round}
.s{fill:#8a8377;font-size:10px}.u{writing-mode:vertical-rl;letter-spacing:2px;dominant-baseline:central}.p{fill:#6a7482}.l{fill:#2b5fb8;font-weight:600}circle{stroke:#fff;stroke-width:1.2}
</style>${parts.filter(Boolean).join('')}</svg>`
}
