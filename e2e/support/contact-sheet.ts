/*
 * Lays PNG buffers out as a grid on a throwaway browser page and saves a screenshot of that page
 * to `path`. The images travel inside the HTML as data URLs, so no server is needed.
 */
import type { Browser } from '@playwright/test'

export interface Picture {
  title: string
  png: Buffer
}

/** Writes one picture of several, five to a row, each `width` px wide under its title. */
export async function writeContactSheet(browser: Browser, pictures: Picture[], width: number, path: string) {
  const columns = Math.min(pictures.length, 5)
  // Each column takes its picture plus a 12 px gap, with one more gap at the edge: five of 180 px
  // give 5 * 192 + 12 = 972. The height is only a start, since `fullPage` captures every row.
  const page = await browser.newPage({
    viewport: { width: columns * (width + 12) + 12, height: 100 },
    deviceScaleFactor: 1,
    isMobile: false,
  })
  const figures = pictures.map(
    ({ title, png }) =>
      `<div>${title.replaceAll('<', '&lt;')}<img width="${width}" src="data:image/png;base64,${png.toString('base64')}"></div>`,
  )
  await page.setContent(`<!doctype html><style>
    body { display: grid; grid-template-columns: repeat(${columns}, ${width}px); gap: 12px; margin: 12px; }
    body { background: #444; color: #fff; font: 13px/20px sans-serif; white-space: nowrap; }
    div { overflow: hidden; }
    img { display: block; }
  </style>${figures.join('')}`)
  await page.screenshot({ path, fullPage: true })
  await page.close()
}
