import { svg, type Drawings } from './drawing'

const accent = '#3072f6'

/** A sail on a wave, in 100 units. */
export const mark = (sail: string, jib: string, wave: string) =>
  `<path d="M53 15C71 27 80 43 81 62H53Z" fill="${sail}"/>` +
  `<path d="M46 29C33 38 25 49 22 62H46Z" fill="${jib}"/>` +
  `<path d="M16 76C25 68 35 68 44 74S63 82 72 76 82 71 86 72" fill="none" stroke="${wave}" stroke-width="7" stroke-linecap="round"/>`

const whiteMark = mark('#ffffff', '#b9d1ff', '#ffffff')
const blueMark = mark(accent, '#8db1fb', accent)

const placed = (content: string, side: number, size: number) =>
  `<g transform="translate(${(side - size) / 2} ${(side - size) / 2}) scale(${size / 100})">${content}</g>`

const square = `<rect width="1024" height="1024" fill="${accent}"/>`

export const logo: Drawings = {
  'login-logo': {
    width: 240,
    svg: svg(
      100,
      100,
      `<rect width="100" height="100" rx="24" fill="${accent}"/>${placed(whiteMark, 100, 84)}`,
    ),
  },
}

/** What the phone projects make their launch icons and splash screens from. */
export const phoneSources = {
  'icon.svg': svg(1024, 1024, square + placed(whiteMark, 1024, 800)),
  // Android cuts its own shape out of two layers, and may cut away all but the middle two thirds.
  'icon-foreground.svg': svg(1024, 1024, placed(whiteMark, 1024, 560)),
  'icon-background.svg': svg(1024, 1024, square),
  'splash.svg': svg(
    1024,
    1024,
    `<rect width="1024" height="1024" fill="#ffffff"/>${placed(blueMark, 1024, 300)}`,
  ),
}
