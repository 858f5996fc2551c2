import { readFileSync } from 'node:fs'
import { root } from '../setup.mjs'

/** A file to write: an SVG and the width of its PNG in px, three times the width on the screen. */
export interface Drawing {
  svg: string
  width: number
}

export type Drawings = Record<string, Drawing>

export const ink = {
  accent: '#3072f6',
  text: '#191c27',
  soft: '#8491a8',
  faint: '#9ea5bb',
  off: '#cdd2dc',
  danger: '#f53f3f',
  orange: '#ff7d00',
  green: '#00b42a',
  white: '#ffffff',
}

export interface Look {
  width?: number
  stroke?: number
  /** How much of the icon's 24 units is shown: less leaves less air around it. */
  view?: number
  ground?: { shape: 'circle' | 'tile'; color: string }
}

/** The lines of an icon of the open set, `filled/…` for its solid form. */
export function iconShape(name: string, color: string, stroke = 2) {
  const solid = name.startsWith('filled/')
  const file = `${root}/node_modules/@tabler/icons/icons/${solid ? name : `outline/${name}`}.svg`
  const shapes = readFileSync(file, 'utf8')
    .replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, '')
    .replace('<path stroke="none" d="M0 0h24v24H0z" fill="none" />', '')
    .replace(/\s*\n\s*/g, '')
  const paint = solid
    ? `fill="${color}"`
    : `fill="none" stroke="${color}" stroke-width="${stroke}" stroke-linecap="round" stroke-linejoin="round"`
  return `<g ${paint}>${shapes}</g>`
}

export function svg(width: number, height: number, content: string) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`
}

export function icon(name: string, color: string, look: Look = {}): Drawing {
  const { width = 72, stroke = 2, ground, view = ground ? 40 : 22 } = look
  const edge = (24 - view) / 2
  const radius = view / 2
  const behind = {
    none: '',
    circle: `<circle cx="${radius}" cy="${radius}" r="${radius}" fill="${ground?.color}"/>`,
    tile: `<rect width="${view}" height="${view}" rx="${view * 0.28}" fill="${ground?.color}"/>`,
  }[ground?.shape ?? 'none']
  const shape = `<g transform="translate(${-edge} ${-edge})">${iconShape(name, color, stroke)}</g>`
  return { width, svg: svg(view, view, behind + shape) }
}
