/*
 * Computes a bubble's position from plain boxes and sizes, without touching the page itself. It
 * first settles the side, then the place along the trigger, and last the arrow, which depends on
 * how far the bubble had to be moved.
 */
import { clamp } from '@/utils'

type Side = 'top' | 'bottom' | 'left' | 'right'
export type Placement = Side | `${Side}-start` | `${Side}-end`

interface Box {
  left: number
  top: number
  width: number
  height: number
}

const opposite = { top: 'bottom', bottom: 'top', left: 'right', right: 'left' } as const
const gaps = { top: 8, bottom: 2, left: 8, right: 8 }
const margin = 8

/**
 * Where the bubble and its arrow stand beside the trigger, in px from the page's top left corner. A bubble that the
 * page's edge would cut off moves along the trigger, or to another side of it.
 */
export function placeBubble(
  placement: Placement,
  trigger: Box,
  bubble: { width: number; height: number },
  page: { width: number; height: number },
) {
  const [wanted, align] = placement.split('-') as [Side, 'start' | 'end' | undefined]
  const room = {
    top: trigger.top,
    bottom: page.height - trigger.top - trigger.height,
    left: trigger.left,
    right: page.width - trigger.left - trigger.width,
  }
  // The gap plus the bubble's size in the direction away from the trigger.
  const need = (side: Side) =>
    gaps[side] + (side === 'top' || side === 'bottom' ? bubble.height : bubble.width)
  // The order is the preference, and the first side with room wins, so repeated entries do no
  // harm. Where none has room the wanted side is kept.
  const sides: Side[] = [wanted, opposite[wanted], 'top', 'bottom']
  const side = sides.find((item) => room[item] >= need(item)) ?? wanted

  const vertical = side === 'top' || side === 'bottom'
  const [start, length] = vertical ? (['left', 'width'] as const) : (['top', 'height'] as const)
  // Negative when the bubble is longer than the trigger: 40 - 100 = -60, which centres it 30 px
  // before the trigger's start.
  const free = trigger[length] - bubble[length]
  const aligned = trigger[start] + (align === 'start' ? 0 : align === 'end' ? free : free / 2)
  const along = clamp(aligned, margin, page[length] - bubble[length] - margin)

  const arrowAt = align === 'start' ? (side === 'top' ? 10 : 8) : bubble[length] - 20
  // Adding back what the clamp took keeps the arrow at the trigger. A bubble moved from 300 to 267
  // has its arrow at 10 + 33 = 43.
  const arrow = (align ? arrowAt : bubble[length] / 2 - 6) + aligned - along

  const across = {
    top: trigger.top - need('top'),
    bottom: trigger.top + trigger.height + gaps.bottom,
    left: trigger.left - need('left'),
    right: trigger.left + trigger.width + gaps.right,
  }[side]
  return { side, arrow, left: vertical ? along : across, top: vertical ? across : along }
}
