/*
 * Makes a random four-digit code and renders a code as an SVG text whose heights, tilts, colours
 * and crossing curves are drawn afresh on each call.
 */
import { randomInt } from 'node:crypto'

/**
 * The upper bound is exclusive, so codes run from 1000 to 9999 and never begin with a zero.
 */
export const captchaCode = () => String(randomInt(1000, 10_000))

/** The digits as a picture: slanted and crossed out, yet easy to read. */
export function drawCaptcha(code: string) {
  const colors = ['#3072f6', '#1d6f5c', '#b4540a', '#7a3fc2', '#c0356b']
  const digits = [...code].map((digit, index) => {
    // Four digits stand at x = 26, 62, 98 and 134, inside the width of 160.
    const place = `translate(${26 + index * 36} ${44 + randomInt(-5, 6)}) rotate(${randomInt(-24, 25)})`
    return `<text transform="${place}" fill="${colors[randomInt(colors.length)]}">${digit}</text>`
  })
  const lines = colors.map((color) => {
    const [from, middle, to] = [randomInt(6, 58), randomInt(6, 58), randomInt(6, 58)]
    return `<path d="M0 ${from}Q80 ${middle} 160 ${to}" stroke="${color}" opacity=".3" fill="none"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 64"><rect width="160" height="64" fill="#f2f5fb"/>
<g font-family="Georgia, serif" font-size="38" font-weight="700" text-anchor="middle">${digits.join('')}</g>${lines.join('')}</svg>`
}
