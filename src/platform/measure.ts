import { isTurned } from './stage/turned'

// Places along the stage's own axes, which are not the screen's while it is turned.

export const pointOf = ({ clientX, clientY }: MouseEvent) =>
  isTurned() ? { x: clientY, y: -clientX } : { x: clientX, y: clientY }

export function boxOf(element: Element) {
  const { left, top, right, width, height } = element.getBoundingClientRect()
  return isTurned() ? { left: top, top: -right, width: height, height: width } : { left, top, width, height }
}
