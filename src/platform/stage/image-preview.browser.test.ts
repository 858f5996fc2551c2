/*
 * Drives the image preview in a real browser: paging between pictures, closing it, and enlarging
 * by double tap or pinch. The preview is found through its dialog role, and its state is read from
 * the counter text and from measured widths.
 */
import { beforeAll, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { devtools } from '../../../testing/devtools'
import { mount } from '../../../testing/mount'
import { previewImages } from '../media'
import { openPage, pressBack, topPage } from '../page-stack'

beforeAll(() => mount({ render: () => 'page' }))

const pictures = ['red', 'green', 'blue'].map(
  (color) =>
    `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="750" height="500"><rect width="750" height="500" fill="${color}"/></svg>`,
)
const preview = page.getByRole('dialog', { name: '图片预览' })

test('pictures fill the screen, one beside the other, until a tap or a back press', async () => {
  await openPage('/pages/my/log')
  await expect.poll(() => location.hash).toBe('#/pages/my/log')
  // The index counts from 0, so 1 starts at the second picture, "2/3".
  previewImages(pictures, 1)
  await expect.element(preview).toHaveTextContent('2/3')
  const track = preview.element().querySelector('.track')!
  track.scrollLeft += track.clientWidth
  await expect.element(preview).toHaveTextContent('3/3')
  history.back()
  await expect.element(preview).not.toBeInTheDocument()
  // The step back was used up by the preview; the page beneath it stays open.
  expect(topPage()!.route.path).toBe('pages/my/log')

  previewImages(pictures)
  await userEvent.click(preview)
  await expect.element(preview).not.toBeInTheDocument()
})

test('two taps or two fingers bring a picture closer', async () => {
  previewImages(pictures)
  const picture = () => preview.element().querySelector('img')!
  await expect.poll(() => picture().clientWidth).toBe(375)
  // The bounding box includes transforms, which clientWidth leaves out, so this shows the enlarged
  // width.
  const width = () => Math.round(picture().getBoundingClientRect().width)
  await userEvent.dblClick(preview)
  // 2.5 times 375 is 937.5, rounded to 938.
  await expect.poll(width).toBe(938)
  await userEvent.dblClick(preview)
  await expect.poll(width).toBe(375)

  // Two fingers either side of x = 187; the ids stay the same between calls, so each finger is
  // followed through the moves.
  const fingers = (apart: number) => [187 - apart, 187 + apart].map((x, id) => ({ x, y: 360, id }))
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    devtools('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', fingers(40))
  await touch('touchMove', fingers(60))
  await touch('touchMove', fingers(80))
  await touch('touchEnd', [])
  // The fingers go from 80px to 160px apart, twice the distance, so the picture goes from 375px to
  // 750px.
  await expect.poll(width).toBe(750)
  pressBack()
})
