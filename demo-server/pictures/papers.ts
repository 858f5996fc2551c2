/** Papers photographed on a desk: licences, identity card, receipts, signatures. */

const desk = (content: string, background = '#d9cdbd') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 520" width="800" height="520" font-family="sans-serif">
<path fill="${background}" d="M0 0h800v520H0z"/>${content}</svg>`

interface Card {
  title: string
  /** Label and value, from the top down. */
  rows: [string, string][]
  /**
   * Used in full for title and labels, and at 16 percent opacity as a tint over the white card.
   */
  colour: string
  /** With the holder's portrait. */
  portrait?: boolean
}

/**
 * Covers 560 to 720 across and 150 to 350 down, to the right of the first rows of a `card`.
 */
const portrait = `<g transform="translate(560 150)"><path fill="#e9f0f5" d="M0 0h160v200H0z"/><circle cx="80" cy="78" r="40" fill="#f0cdb2"/>
<path fill="#2b2f36" d="M38 74q0-46 42-46t42 46q-14-24-42-24T38 74z"/><path fill="#3f5f86" d="M14 200q4-70 66-70t66 70z"/></g>`

/**
 * Rows stand 60 apart from 184 on, so the fifth is at 424 and a sixth, at 484, would fall below
 * the card's edge at 472. Values start at 210 and the portrait is drawn over them, which leaves
 * 350 beside it: 14 full-width characters at size 25.
 */
export const card = ({ title, rows, colour, portrait: hasPortrait }: Card) =>
  desk(`<rect x="54" y="56" width="704" height="424" rx="20" opacity=".12"/><rect x="48" y="48" width="704" height="424" rx="20" fill="#fff"/><rect x="48" y="48" width="704" height="424" rx="20" fill="${colour}" opacity=".16"/>
<text x="400" y="112" fill="${colour}" font-size="34" font-weight="600" text-anchor="middle">${title}</text>
${rows
  .map(
    ([label, value], index) =>
      `<text x="88" y="${184 + index * 60}" fill="${colour}" font-size="22">${label}</text><text x="210" y="${184 + index * 60}" fill="#23272d" font-size="25">${value}</text>`,
  )
  .join('')}${hasPortrait ? portrait : ''}`)

/**
 * Rows stand 44 apart from 280 on: the fifth is at 456, while a sixth, at 500, would miss the
 * sheet, which ends at 496. Values are anchored at their end, so a long one grows leftwards to its
 * label. The second argument of `desk` replaces the wooden tone with a pale grey.
 */
export const receipt = (title: string, amount: string, rows: [string, string][]) =>
  desk(
    `<rect x="210" y="24" width="380" height="472" rx="14" fill="#fff"/><circle cx="400" cy="84" r="28" fill="#00b42a"/>
<path fill="none" stroke="#fff" stroke-width="6" d="M387 85l10 10 17-20"/>
<g text-anchor="middle"><text x="400" y="148" font-size="22" fill="#4e5969">${title}</text><text x="400" y="206" font-size="44" font-weight="600" fill="#1d2129">${amount}</text></g>
<path stroke="#ebeef5" stroke-width="2" d="M240 236h320"/>${rows
      .map(
        ([label, value], index) =>
          `<text x="240" y="${280 + index * 44}" font-size="19" fill="#8491a8">${label}</text><text x="560" y="${280 + index * 44}" font-size="19" fill="#1d2129" text-anchor="end">${value}</text>`,
      )
      .join('')}`,
    '#eef1f5',
  )

/** Handwriting on white. */
export const signature = (name: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 260" width="600" height="260"><path fill="#fff" d="M0 0h600v260H0z"/>
<text x="300" y="160" font-family="KaiTi,STKaiti,serif" font-size="104" font-style="italic" text-anchor="middle" fill="#1d2129" transform="rotate(-5 300 130)">${name}</text>
<path fill="none" stroke="#1d2129" stroke-width="4" stroke-linecap="round" d="M120 200q150 30 380-24"/></svg>`
