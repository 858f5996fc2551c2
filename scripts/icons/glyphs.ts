/*
 * Builds the style sheet of the glyphs, with each icon's shape as a mask over the text's own
 * colour.
 */
import { iconShape, svg } from './drawing'

/** The glyph classes: they take the colour and the size of the text around them. */
const glyphs = {
  help: 'help-circle',
  'checked-nocolor': 'filled/circle-check',
  ic_checkbox_line: 'circle',
}

/**
 * Double quotes would end the `url("…")` around the address, and a bare # would cut it off. Black
 * is arbitrary: the mask takes just the opacity.
 */
const address = (name: string) =>
  `data:image/svg+xml,${svg(22, 22, `<g transform="translate(-1 -1)">${iconShape(name, 'black', 1.6)}</g>`)
    .replaceAll('"', "'")
    .replace(/[<>#]/g, encodeURIComponent)}`

export const glyphStyles = `/* Written by npm run icons. */
.iconfont {
  display: inline-block;
  width: 1em;
  height: 1em;
  vertical-align: -0.125em;
  background: currentColor;
  -webkit-mask: var(--glyph) center / contain no-repeat;
  mask: var(--glyph) center / contain no-repeat;
}
${Object.entries(glyphs)
  .map(([name, icon]) => `\n.ve-icon-${name} {\n  --glyph: url("${address(icon)}");\n}\n`)
  .join('')}`
