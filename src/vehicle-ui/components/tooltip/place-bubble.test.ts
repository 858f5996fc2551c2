/*
 * Checks the placement arithmetic with fixed boxes, first where there is room on every side and
 * then close to the edges.
 */
import { expect, test } from 'vitest'
import { placeBubble, type Placement } from './place-bubble'

const page = { width: 375, height: 720 }
const trigger = { left: 150, top: 300, width: 40, height: 20 }
const bubble = { width: 100, height: 36 }

// For 'top' the left is 150 + (40 - 100) / 2 = 120, the top 300 - 36 - 8 = 256, and the arrow 100
// / 2 - 6 = 44.
test.each<[Placement, object]>([
  ['top', { side: 'top', left: 120, top: 256, arrow: 44 }],
  ['top-start', { side: 'top', left: 150, top: 256, arrow: 10 }],
  ['top-end', { side: 'top', left: 90, top: 256, arrow: 80 }],
  ['bottom', { side: 'bottom', left: 120, top: 322, arrow: 44 }],
  ['right', { side: 'right', left: 198, top: 292, arrow: 12 }],
  ['left-start', { side: 'left', left: 42, top: 300, arrow: 8 }],
])('%s', (placement, expected) => {
  expect(placeBubble(placement, trigger, bubble, page)).toEqual(expected)
})

test('near an edge the bubble stays on the page and its arrow with the trigger', () => {
  const right = placeBubble('top-start', { ...trigger, left: 300 }, bubble, page)
  expect(right).toMatchObject({ left: 267, arrow: 43 })
  // 10 px above are fewer than the 44 needed, so the bubble goes below, at 10 + 20 + 2 = 32.
  expect(placeBubble('top', { ...trigger, top: 10 }, bubble, page)).toMatchObject({ side: 'bottom', top: 32 })
  expect(placeBubble('right', { ...trigger, left: 300 }, bubble, page)).toMatchObject({ side: 'left' })
})
