/** Photos of a car in the yard, drawn: from each side, and its dashboard. */

const photo = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 600" width="800" height="600">
<defs>
<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#cfe3f7"/><stop offset="1" stop-color="#f4f8fb"/></linearGradient>
<linearGradient id="ground" x2="0" y2="1"><stop stop-color="#9aa3ad"/><stop offset="1" stop-color="#c3c9cf"/></linearGradient>
<linearGradient id="glass" x2="0" y2="1"><stop stop-color="#31475c"/><stop offset="1" stop-color="#7d97ad"/></linearGradient>
<linearGradient id="shine" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".45"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-opacity=".22"/></linearGradient>
</defs>
${content}</svg>`

/**
 * Fills the whole 800 by 600 view, so it must come first in a picture or it would cover the car.
 * The `#sky` and `#ground` gradients are defined by `photo`, so this only draws properly inside
 * it.
 */
const yard = `<path fill="url(#sky)" d="M0 0h800v600H0z"/>
<path fill="#b8cbb4" d="M0 300q60-70 130-40 60-60 150-14 90-54 170 0 80-50 160-6 90-40 190 10v90H0z"/>
<path fill="#e3e7ea" d="M0 300h800v50H0z"/><path fill="#cdd3d8" d="M0 300h800v6H0z"/>
<path fill="url(#ground)" d="M0 350h800v250H0z"/>
<path stroke="#fff" stroke-opacity=".75" stroke-width="8" d="M70 600 150 380M730 600 650 380"/>`

/**
 * `x` and `y` are the centre: box and text are laid out around the origin and then shifted. At
 * 400, 434 the box covers 338 to 462 across and 416 to 452 down.
 */
const plate = (text: string, x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><rect x="-62" y="-18" width="124" height="36" rx="4" fill="#1c5fc4" stroke="#fff" stroke-width="2"/>
<text y="8" fill="#fff" font-family="sans-serif" font-size="23" font-weight="600" text-anchor="middle">${text}</text></g>`

/**
 * The height is fixed at 452. With a tyre radius of 54 the wheel ends at 506, within the shadow
 * that `side` draws from 478 to 522.
 */
const wheel = (x: number) =>
  `<g transform="translate(${x} 452)"><circle r="54" fill="#23272d"/><circle r="35" fill="#c7cdd3"/><circle r="28" fill="#6d757e"/>
<path stroke="#d9dee3" stroke-width="8" d="M0-30V30M-29-9 29 9M-18 24 18-24M18 24-18-24M-29 9 29-9"/><circle r="8" fill="#d9dee3"/></g>`

/**
 * Kept apart because `side` fills the same outline twice, once with paint and once with shine. It
 * starts and ends at height 448, so the closing `z` draws the flat lower edge.
 */
const body = 'M88 448q-12-62 8-84 62-22 132-28 78-74 142-82 108-12 190 20 40 18 74 62 66 10 80 34 14 26 6 78z'

/**
 * The car faces left, with the pale lamp near 100 and the red one near 714. Order matters: shadow,
 * paint, then `#shine`, which lightens the top and darkens the bottom of whatever colour lies
 * beneath, then details. The wheels come last to overlap the lower edge.
 */
const side = (colour: string) => `<ellipse cx="402" cy="500" rx="340" ry="22" fill="#5b636c" opacity=".5"/>
<path fill="${colour}" d="${body}"/><path fill="url(#shine)" d="${body}"/>
<path fill="url(#glass)" d="M256 338q58-54 112-62h42v62zM426 276q70-4 122 14 28 14 50 48H426z"/>
<path fill="none" stroke="#000" stroke-opacity=".28" stroke-width="3" d="M418 276v164M252 344q-6 50 10 96M604 342q8 50-34 98M100 392q300-22 620 0"/>
<path stroke="#e8edf1" stroke-width="7" stroke-linecap="round" d="M372 366h30M556 366h30"/>
<path fill="#f6f3d6" d="M100 366q34-10 62-8-12 22-66 28z"/><path fill="#d63c3c" d="M714 362q16 8 20 30l-34-4z"/>
${wheel(212)}${wheel(590)}`

/**
 * Front and rear share one outline; `rear` changes just the lamp colour and the parts between and
 * below the lamps. The tyres are drawn before the body, which ends at 486, so they show beneath it
 * down to 512.
 */
const ends = (
  colour: string,
  rear: boolean,
) => `<ellipse cx="400" cy="512" rx="232" ry="20" fill="#5b636c" opacity=".5"/>
<path fill="#23272d" d="M196 440h66v72h-66zM538 440h66v72h-66z"/>
<path fill="${colour}" d="M186 462q-12-80 20-122l44-18q26-76 56-90 94-16 188 0 30 14 56 90l44 18q32 42 20 122-6 22-28 24H214q-22-2-28-24z"/>
<path fill="url(#shine)" d="M186 462q-12-80 20-122l44-18q26-76 56-90 94-16 188 0 30 14 56 90l44 18q32 42 20 122-6 22-28 24H214q-22-2-28-24z"/>
<path fill="url(#glass)" d="M274 322q20-58 42-76 84-12 168 0 22 18 42 76-126 12-252 0z"/>
<path fill="${rear ? '#c93434' : '#f6f3d6'}" d="M200 356q50 0 86 22l-6 26q-48 2-86-14zM600 356q-50 0-86 22l6 26q48 2 86-14z"/>
${
  rear
    ? '<path stroke="#c93434" stroke-width="6" d="M286 384h228"/><path fill="#3b4249" d="M214 452h372v22H214z"/>'
    : '<path fill="#23272d" d="M306 376h188l-14 34H320z"/><path stroke="#8b949d" stroke-width="3" d="M310 388h180M316 400h168"/><path fill="#3b4249" d="M232 456h336l-20 20H252z"/>'
}
<path fill="${colour}" stroke="#000" stroke-opacity=".2" d="M246 318q-40-12-42 12l34 8zM554 318q40-12 42 12l-34 8z"/>`

export interface Car {
  licenseNo: string
  /**
   * Goes into `fill` attributes, so it takes what SVG accepts as a colour; silver if left out.
   */
  colour?: string
}

const silver = '#dfe4e8'

/**
 * The plate, centred at 434, fits between the grille, which ends at 410, and the bumper, which
 * starts at 456.
 */
export const carFront = ({ licenseNo, colour = silver }: Car) =>
  photo(`${yard}${ends(colour, false)}${plate(licenseNo, 400, 434)}`)

/**
 * The plate sits 10 higher than in front, ending at 442, to clear the bar that starts at 452.
 */
export const carBack = ({ licenseNo, colour = silver }: Car) =>
  photo(`${yard}${ends(colour, true)}${plate(licenseNo, 400, 424)}`)

export const carLeft = ({ colour = silver }: Car) => photo(`${yard}${side(colour)}`)

/**
 * Mirrors the left side by turning x into 800 - x, so the lamp at 100 moves to 700. The yard stays
 * outside the mirrored group and looks the same in both pictures.
 */
export const carRight = ({ colour = silver }: Car) =>
  photo(`${yard}<g transform="matrix(-1 0 0 1 800 0)">${side(colour)}</g>`)

/**
 * `part` is the share of full scale, from 0 to 1; it isn't clamped, so a larger value turns the
 * needle past the end of the arc. The centring of the texts is inherited from the group in
 * `dashboard`.
 */
const dial = (x: number, part: number, text: string, unit: string) => {
  // The needle sweeps 270 degrees. As y grows downwards in SVG, 0 points to the lower left, 0.5
  // straight up and 1 to the lower right, in step with the dotted arc.
  const angle = Math.PI * (0.75 + 1.5 * part)
  // The tip lies 108 from the centre: for `x` 570 and `part` 0.5 it is "570 182".
  const end = `${(x + Math.cos(angle) * 108).toFixed(0)} ${(290 + Math.sin(angle) * 108).toFixed(0)}`
  return `<circle cx="${x}" cy="290" r="150" fill="#151a21" stroke="#39424e" stroke-width="6"/>
<path fill="none" stroke="#56a7ff" stroke-width="8" stroke-dasharray="3 17" d="M${x - 89} 379a126 126 0 1 1 178 0"/>
<path stroke="#ff5a4e" stroke-width="6" stroke-linecap="round" d="M${x} 290 ${end}"/><circle cx="${x}" cy="290" r="12" fill="#c8d0d8"/>
<text x="${x}" y="376" fill="#fff" font-size="34" font-weight="600">${text}</text><text x="${x}" y="404" fill="#8d99a6" font-size="19">${unit}</text>`
}

/** Mileage in kilometres, fuel in percent. */
export const dashboard = (mileage: number, fuel: number) =>
  photo(`<path fill="#0c0f13" d="M0 0h800v600H0z"/><path fill="#1b2027" d="M40 470Q10 90 400 80t360 390z"/>
<g font-family="sans-serif" text-anchor="middle">${dial(230, 0, '0', 'km/h')}${dial(570, fuel / 100, `${fuel}%`, '油量')}
<rect x="300" y="440" width="200" height="60" rx="8" fill="#0c0f13"/><text x="400" y="480" fill="#e8f1fa" font-size="30">${mileage} km</text></g>`)
