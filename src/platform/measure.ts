import { isTurned } from './stage/turned'

/** px that a thumb moves while it taps or rests: up to there the phone itself still calls it a tap. */
export const tremble = 10

// Places along the stage's own axes, which are not the screen's while it is turned.

export const pointOf = ({ clientX, clientY }: MouseEvent) =>
  isTurned() ? { x: clientY, y: -clientX } : { x: clientX, y: clientY }

export function boxOf(element: Element) {
  const { left, top, right, width, height } = element.getBoundingClientRect()
  return isTurned() ? { left: top, top: -right, width: height, height: width } : { left, top, width, height }
}
