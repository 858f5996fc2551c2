/*
 * Draws the larger pictures: empty states, the places for photos of documents, and banners. Small
 * helpers return pieces of SVG as text, and `scene` closes a string of them into a drawing. What
 * comes later in a string covers what comes before it, so grounds stand first and words or signs
 * near the end. The sail from the brand is mostly given `none` for its own wave, as `wave` draws
 * wider ones across the banner.
 */
import { mark } from './brand'
import { iconShape, ink, svg, type Drawing, type Drawings } from './drawing'

// Blues from the sky down to the app's own.
const mist = '#f3f7ff'
const haze = '#e2ecff'
const pale = '#c9dbff'
const light = '#95b7fb'
const { accent, white } = ink

/** Text needs the font that the script loads. */
export const words = (x: number, y: number, size: number, text: string, color: string, more = '') =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" fill="${color}" ${more}>${text}</text>`

/**
 * The shift is not scaled: a point u of the content lands at x + scale * u. An icon of 24 units at
 * 71 with a scale of 0.75 thus spans 71 to 89, with its middle at 80.
 */
const placed = (x: number, y: number, scale: number, content: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`

/**
 * Sizes are given as on the screen. The PNG is three times as wide: 106 units become 318 px.
 */
const scene = (width: number, height: number, content: string): Drawing => ({
  width: width * 3,
  svg: svg(width, height, content),
})

/** A car from the side, 120 by 46 units. */
const car = (body: string, glass: string, tyre: string) =>
  `<path d="M4 33V28C4 23 7 21 12 20L30 17 42 8C45 6 48 5 52 5H73C78 5 82 6 86 9L97 17 107 19C113 20 116 23 116 28V33C116 35 115 36 113 36H7C5 36 4 35 4 33Z" fill="${body}"/>` +
  `<path d="M36 17 45 10.5C47 9 49 8.5 52 8.5H60V17ZM64 8.5H73C77 8.5 80 9.5 83 11.5L91 17H64Z" fill="${glass}"/>` +
  [28, 93]
    .map(
      (x) =>
        `<circle cx="${x}" cy="36" r="9" fill="${tyre}"/><circle cx="${x}" cy="36" r="4" fill="${glass}"/>`,
    )
    .join('')

/**
 * The sheet of paper that two of the empty states share, in the coordinates of their 106 by 106
 * scene. Its shadow on the ground comes first. The lower right corner is where those states lay
 * their own sign over it.
 */
const sheet =
  `<ellipse cx="53" cy="92" rx="40" ry="5" fill="#edf1f8"/>` +
  `<rect x="27" y="14" width="50" height="70" rx="6" fill="${white}" stroke="#d5dfef" stroke-width="1.5"/>` +
  `<path d="M36 28H60" stroke="${pale}" stroke-width="5" stroke-linecap="round"/>` +
  `<path d="M36 42H68M36 52H68M36 62H54" stroke="#e6ebf4" stroke-width="4" stroke-linecap="round"/>`

/**
 * In the first state the handle is drawn before the lens: it starts at 79, 79, about 12.7 units
 * from the middle of the lens, and the ring, 13 units out and 5 wide, covers that end.
 */
export const emptyStates: Drawings = {
  default: scene(
    106,
    106,
    sheet +
      `<path d="M79 79 87 87" stroke="${light}" stroke-width="6" stroke-linecap="round"/>` +
      `<circle cx="70" cy="70" r="13" fill="${mist}" stroke="${light}" stroke-width="5"/>`,
  ),
  auth: scene(
    106,
    106,
    sheet +
      `<path d="M72 50 89 56V69C89 79 82 86 72 90 62 86 55 79 55 69V56Z" fill="${light}" stroke="${white}" stroke-width="3"/>` +
      `<rect x="65" y="67" width="14" height="11" rx="2" fill="${white}"/>` +
      `<path d="M68 67V64A4 4 0 0 1 76 64V67" fill="none" stroke="${white}" stroke-width="2.5"/>`,
  ),
  network: scene(
    106,
    106,
    `<ellipse cx="53" cy="92" rx="40" ry="5" fill="#edf1f8"/>` +
      `<path d="M30 76A17 17 0 0 1 28 42 26 26 0 0 1 77 38 19 19 0 0 1 78 76Z" fill="${haze}"/>` +
      placed(33, 37, 1.65, iconShape('wifi-off', light, 2)),
  ),
}

/** Where a photo of a document goes: what it shows, and which side. */
function paper(caption: string, content: string) {
  // `content` is drawn in the scene's coordinates and should stay on the white card, x 38 to 122
  // and y 12 to 66. The camera's disc is laid over it and hides what lies within 13 units of 80,
  // 40.
  return scene(
    160,
    100,
    `<rect width="160" height="100" rx="6" fill="${mist}"/>` +
      `<rect x="38" y="12" width="84" height="54" rx="4" fill="${white}" stroke="${pale}"/>${content}` +
      `<circle cx="80" cy="40" r="13" fill="${accent}"/>${placed(71, 31, 0.75, iconShape('camera', white, 1.8))}` +
      words(80, 86, 11, caption, '#5d6b85', 'text-anchor="middle"'),
  )
}

/**
 * Rows of writing as one path: `[45, 21, 22]` becomes `M45 21h22`, a line from 45 to 67. The round
 * ends add 1.5 units on either side.
 */
const lines = (...rows: [x: number, y: number, length: number][]) =>
  `<path d="${rows.map(([x, y, length]) => `M${x} ${y}h${length}`).join('')}" stroke="${haze}" stroke-width="3" stroke-linecap="round"/>`
/**
 * A portrait of 18 by 23 units, with x and y as its upper left corner. The shoulders are a half
 * circle of radius 7 that stands on the lower edge, from x + 2 to x + 16.
 */
const face = (x: number, y: number) =>
  `<rect x="${x}" y="${y}" width="18" height="23" rx="2" fill="${haze}"/>` +
  `<circle cx="${x + 9}" cy="${y + 9}" r="4" fill="${light}"/><path d="M${x + 2} ${y + 23}a7 7 0 0 1 14 0z" fill="${light}"/>`

const identityFront = lines([45, 21, 22], [45, 29, 14], [45, 37, 20], [45, 58, 50]) + face(98, 20)
/**
 * The side without a portrait: a disc takes its place, and the upper rows start further right to
 * leave it room.
 */
const identityBack =
  `<circle cx="51" cy="25" r="6" fill="${light}"/>` + lines([64, 22, 48], [64, 29, 30], [60, 58, 52])
const licenceFront = lines([58, 19, 44], [45, 28, 16], [45, 36, 16], [45, 58, 40]) + face(98, 36)
/**
 * At 28 and 36 the rows come in pairs that leave out the middle: the left ones end at 63 and the
 * right ones begin at 98, clear of the camera's disc from 67 to 93.
 */
const licenceBack = lines(
  [58, 19, 44],
  [45, 28, 18],
  [98, 28, 16],
  [45, 36, 18],
  [98, 36, 16],
  [45, 50, 20],
  [45, 58, 70],
)
/**
 * Mirrors the others: the portrait is on the left, so the short rows stay to the right of the
 * disc.
 */
const passport = face(45, 20) + lines([70, 20, 44], [98, 28, 16], [98, 36, 16], [45, 52, 70], [45, 59, 70])

/**
 * Some pictures are written under two names, such as `drivers_card1` and `driver_card_front`. They
 * share their content, so a change to `licenceFront` shows in both.
 */
export const papers: Drawings = {
  id_card1: paper('上传身份证人像面', identityFront),
  id_card2: paper('上传身份证国徽面', identityBack),
  id_card3: paper('上传护照资料页', passport),
  drivers_card1: paper('上传驾驶证正页', licenceFront),
  drivers_card2: paper('上传驾驶证副页', licenceBack),
  document_front: paper('上传证件正面', identityFront),
  document_back: paper('上传证件反面', identityBack),
  driver_card_front: paper('上传驾驶证正页', licenceFront),
  driver_card_back: paper('上传驾驶证副页', licenceBack),
}

/**
 * One crest and one trough across the width, filled down to `bottom`, which is the scene's height
 * in these banners. At a width of 375 the first curve ends in the middle, at 187.5, and `S`
 * mirrors its control point, so the line runs on without a kink. The controls lie 12 units off,
 * which lifts the crest 9 units above y.
 */
const wave = (width: number, y: number, bottom: number, color: string) => {
  const third = width / 3
  return `<path d="M0 ${y}C${third / 2} ${y - 12} ${third} ${y - 12} ${third * 1.5} ${y}S${third * 2.5} ${y + 12} ${width} ${y - 2}V${bottom}H0Z" fill="${color}"/>`
}
/**
 * The flat base lies 24 units below the path's origin, so a cloud at y 50 with scale 1 rests on
 * 74, and one at y 30 with scale 0.7 on 46.8.
 */
const cloud = (x: number, y: number, scale: number, color: string) =>
  placed(x, y, scale, `<path d="M8 24A8 8 0 0 1 9 8 13 13 0 0 1 34 7 9 9 0 0 1 37 24Z" fill="${color}"/>`)

/** Backgrounds and banners. */
export const banners: Drawings = {
  'home-header': scene(
    375,
    200,
    `<path d="M0 0H375V200H0Z" fill="#dce8ff"/>` +
      cloud(196, 50, 1, '#eaf1ff') +
      cloud(300, 30, 0.7, '#eaf1ff') +
      placed(262, 73, 1.1, mark('#a9c5fd', '#c3d7ff', 'none')) +
      wave(375, 132, 200, '#ccdefe') +
      wave(375, 160, 200, '#f7f8fa'),
  ),
  'carinfo-bc': scene(
    375,
    90,
    `<path d="M0 0H375V90H0Z" fill="${haze}"/>${wave(375, 72, 90, '#d3e2ff')}${placed(232, 26, 1.05, car('#a9c5fd', mist, '#7f9fe0'))}`,
  ),
  'car-info': scene(
    120,
    50,
    `<ellipse cx="60" cy="45" rx="54" ry="4" fill="#dfe6f2"/>${car(accent, haze, '#2d3a55')}<path d="M109 22 115 24V28H109Z" fill="#ffe0a3"/>`,
  ),
  'update-img': scene(
    300,
    140,
    `<path d="M0 0H300V140H0Z" fill="#4a86f8"/>` +
      cloud(20, 14, 0.7, '#6b9dfa') +
      cloud(150, 10, 0.9, '#6b9dfa') +
      placed(182, 27, 1.2, mark(white, pale, 'none')) +
      wave(300, 92, 140, '#7ba8fb') +
      wave(300, 118, 140, white) +
      words(24, 66, 24, '发现新版本', white, 'font-weight="700"'),
  ),
  contract_backimg: scene(
    343,
    200,
    `<path d="M0 0H343V200H0Z" fill="#3c79f7"/>` +
      placed(222, 34, 1.4, mark('#4b85f9', '#4b85f9', 'none')) +
      wave(343, 110, 200, '#4581f8') +
      wave(343, 160, 200, '#4f89f9'),
  ),
  vqx_wxapp: scene(
    343,
    72,
    `<rect width="343" height="72" rx="8" fill="#e3f7ea"/>` +
      `<circle cx="42" cy="36" r="20" fill="#07c160"/>${placed(28, 22, 1.17, iconShape('brand-wechat', white, 1.7))}` +
      words(76, 33, 16, '微信小程序', ink.text, 'font-weight="700"') +
      words(76, 53, 12, '点击打开，随时随地用车', '#5d6b85') +
      placed(304, 24, 1, iconShape('chevron-right', '#07c160', 2)),
  ),
  poster: scene(
    280,
    360,
    `<rect width="280" height="360" rx="16" fill="#d9433b"/>` +
      `<circle cx="140" cy="196" r="78" fill="#e45a4c"/>` +
      [44, 236]
        .map(
          (x) =>
            `<path d="M${x} 0V34M${x} 78V100" stroke="#f8cf7d" stroke-width="2"/>` +
            `<rect x="${x - 20}" y="36" width="40" height="40" rx="17" fill="#f06b57"/>` +
            `<path d="M${x - 10} 36h20M${x - 10} 76h20" stroke="#f8cf7d" stroke-width="4" stroke-linecap="round"/>`,
        )
        .join('') +
      words(140, 80, 34, '新年快乐', '#ffe7b8', 'font-weight="700" text-anchor="middle"') +
      placed(88, 136, 1.05, mark('#ffe7b8', '#f8cf7d', '#ffe7b8')) +
      words(140, 312, 16, '一帆风顺，出入平安', '#ffe7b8', 'text-anchor="middle"'),
  ),
}
