import { Resvg } from '@resvg/resvg-js'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import type { Drawings } from './icons/drawing'
import { signs } from './icons/signs'
import { tabs } from './icons/tabs'
import { root } from './setup.mjs'

// npm run icons: draws every picture of the app from the tables in scripts/icons.
const folders: Record<string, Drawings> = {
  'public/static/tabs': tabs,
  'public/static/icons': signs,
}

let bytes = 0
for (const [folder, drawings] of Object.entries(folders)) {
  rmSync(`${root}/${folder}`, { recursive: true, force: true })
  mkdirSync(`${root}/${folder}`, { recursive: true })
  for (const [name, { svg, width }] of Object.entries(drawings)) {
    const png = new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng()
    writeFileSync(`${root}/${folder}/${name}.png`, png)
    bytes += png.length
  }
  console.log(`${folder}: ${Object.keys(drawings).length}`)
}
console.log(`${Math.round(bytes / 1024)} kB`)
