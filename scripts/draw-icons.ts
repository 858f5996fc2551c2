/*
 * Turns the tables of drawings into the files that the app and the phone projects use. Each
 * drawing is an SVG text with a width; `png` renders it and `write` puts it below the root. The
 * sources for the phones and the glyph styles are written as they are. It all runs on loading,
 * with the fonts checked before the first file is written.
 */
import { Resvg } from '@resvg/resvg-js'
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { logo, phoneSources } from './icons/brand'
import type { Drawings } from './icons/drawing'
import { glyphStyles } from './icons/glyphs'
import { mapPin, marks } from './icons/marks'
import { banners, emptyStates, papers } from './icons/scenes'
import { signs } from './icons/signs'
import { tabs } from './icons/tabs'
import { tools } from './icons/tools'
import { workOrderSteps } from './icons/work-order-steps'
import { root } from './setup.mjs'

// npm run icons: draws every picture of the app from the tables in scripts/icons.

/** Without it, pictures with words would lose them without a sound. */
const fonts = ['Regular', 'Bold'].map((face) => `/usr/share/fonts/opentype/noto/NotoSansCJK-${face}.ttc`)
if (!fonts.every(existsSync)) throw new Error('A Chinese font is missing: apt-get install fonts-noto-cjk')

/**
 * Folder to drawings; a key becomes the file's name. Where two tables spread into one folder share
 * a key, the later one wins.
 */
const folders: Record<string, Drawings> = {
  'public/static/tabs': tabs,
  'public/static/icons': { ...signs, 'icon-map-mark': mapPin },
  'public/static/images/empty': emptyStates,
  'public/static/images': {
    ...logo,
    ...tools,
    ...marks,
    ...papers,
    ...banners,
    workorderliucheng: workOrderSteps,
  },
}

function write(file: string, content: string | Buffer) {
  mkdirSync(dirname(`${root}/${file}`), { recursive: true })
  writeFileSync(`${root}/${file}`, content)
}

function png({ svg, width }: Drawings[string]) {
  // Fonts are loaded just for drawings with text. Those of the system stay out, so other machines
  // give the same letters.
  const font = { fontFiles: svg.includes('<text') ? fonts : [], loadSystemFonts: false }
  // The height follows from the SVG's proportions: the map pin, 24 by 34 units at a width of 72,
  // becomes 72 by 102 px.
  return new Resvg(svg, { font, fitTo: { mode: 'width', value: width } }).render().asPng()
}

for (const [folder, drawings] of Object.entries(folders)) {
  let bytes = 0
  for (const [name, drawing] of Object.entries(drawings)) {
    const content = png(drawing)
    write(`${folder}/${name}.png`, content)
    bytes += content.length
  }
  console.log(`${folder}: ${Object.keys(drawings).length}, ${Math.round(bytes / 1024)} kB`)
}
for (const [name, svg] of Object.entries(phoneSources)) write(`phone/${name}`, svg)
write('src/styles/iconfont.css', glyphStyles)
