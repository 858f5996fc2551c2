/*
 * Draws the small single pictures: status signs, the heads of cards, ways to pay, map pins and
 * sign-up codes. Most are icons of the open set, which `icon` puts on a ground or crops through
 * `view`; pins and codes are built here from paths. The keys of `marks` become file names, so
 * renaming one renames its picture.
 */
import qrcode from 'qrcode-generator'
import { icon, iconShape, ink, svg, type Drawing, type Drawings } from './drawing'

const { accent, faint, off, orange, soft, white } = ink

/** A pin whose tip is the middle of the lower edge, where the map has the place. */
const pin = (width: number, height: number, color: string): Drawing => ({
  width: width * 3,
  svg: svg(
    width,
    height,
    `<path d="M${width / 2} ${height}C${width * 0.42} ${height * 0.8} 0 ${height * 0.6} 0 ${width / 2}A${width / 2} ${width / 2} 0 0 1 ${width} ${width / 2}C${width} ${height * 0.6} ${width * 0.58} ${height * 0.8} ${width / 2} ${height}Z" fill="${color}"/>` +
      `<circle cx="${width / 2}" cy="${width / 2}" r="${width * 0.2}" fill="${white}"/>`,
  ),
})

/**
 * Apart from `marks`, because it is written to another folder under a name of its own.
 */
export const mapPin = pin(24, 34, accent)

/**
 * A view of 36 leaves (36 - 24) / 2 = 6 units of the tile around the icon, and at 144 px a unit is
 * 4 px wide.
 */
const payment = (name: string, color: string) =>
  icon(name, white, { width: 144, view: 36, stroke: 1.8, ground: { shape: 'tile', color } })

/**
 * A view of 20 cuts 2 units of air from each side of the icon's 24, so the sign nearly fills its
 * picture.
 */
const result = (name: string, color: string) => icon(name, color, { width: 216, view: 20 })

/** Where a merchant signs up. The company that runs the app puts its partner's own codes here. */
function signUpCode(way: string): Drawing {
  // Type 0 lets the library choose the smallest code that holds the data. The number of modules is
  // therefore known only after `make`.
  const code = qrcode(0, 'M')
  code.addData(`https://merchant.example/register?from=${way}`)
  code.make()
  const count = code.getModuleCount()
  let dark = ''
  // Each dark module adds a unit square to one path, moved by 2 for the white margin: the one at
  // row 0, column 0 becomes `M2 2h1v1h-1z`.
  for (let row = 0; row < count; row++)
    for (let column = 0; column < count; column++)
      if (code.isDark(row, column)) dark += `M${column + 2} ${row + 2}h1v1h-1z`
  // Two modules of margin on either side. A code of 25 modules gets a side of 29 and, at 10 px a
  // module, a width of 290 px, so the edges fall on whole pixels.
  const side = count + 4
  return {
    width: side * 10,
    svg: svg(side, side, `<path d="M0 0h${side}v${side}H0z" fill="${white}"/><path d="${dark}"/>`),
  }
}

/** Single signs among the pictures. */
export const marks: Drawings = {
  alert_icon: icon('filled/alert-circle', orange),
  success: result('filled/circle-check', '#23b26d'),
  error: result('filled/circle-x', ink.danger),
  localization: pin(16, 27, accent),

  upload: icon('camera-plus', faint, { width: 144, stroke: 1.4, view: 30 }),
  empty: icon('inbox', off, { width: 144, stroke: 1.2 }),
  'img-loading': {
    width: 240,
    svg: svg(
      80,
      80,
      `<rect width="80" height="80" fill="#f0f2f6"/><g transform="translate(25 25) scale(1.25)">${iconShape('photo', off, 1.3)}</g>`,
    ),
  },

  // Heads of the workbench's cards
  home_icon_1: icon('filled/clock', accent),
  home_icon_2: icon('filled/calendar-event', accent),
  home_icon_3: icon('filled/steering-wheel', accent),
  home_icon_4: icon('filled/chart-pie', accent),
  home_icon_5: icon('filled/layout-grid', accent),
  addorder: icon('clipboard-plus', white, {
    width: 96,
    stroke: 1.8,
    ground: { shape: 'tile', color: accent },
  }),
  dataicon: icon('chart-bar', soft),
  datanext: icon('chevron-right', faint, { view: 18, stroke: 1.8 }),

  // Ways to pay
  yunshanfu: payment('cloud-bolt', '#e0413e'),
  zhifubao: payment('brand-alipay', '#1677ff'),
  weixin: payment('brand-wechat', '#07c160'),
  txalipay: signUpCode('alipay'),
  txwechat: signUpCode('wechat'),
}
