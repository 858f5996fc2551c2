import type {} from '@vitest/browser-playwright'
import { devtools } from './devtools'
import { letTapsThrough } from './taps'

const drawn = () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))

/** Puts one finger on the element's middle and moves it by the given px, as the touch screen would, without a fling. */
export async function drag(element: Element, { x = 0, y = 0 }) {
  await letTapsThrough()
  // A finger finds only what has been drawn, and each of its moves is seen before the next.
  await drawn()
  const { left, top, width, height } = element.getBoundingClientRect()
  const at = (part: number) => ({ x: left + width / 2 + x * part, y: top + height / 2 + y * part })
  const touch = (type: string, ...touchPoints: object[]) =>
    devtools('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', at(0))
  for (let step = 1; step <= 10; step++) await touch('touchMove', at(step / 10)).then(drawn)
  // It rests before it lifts: how far a fling went would depend on the machine.
  await new Promise((resolve) => setTimeout(resolve, 150))
  await touch('touchEnd')
}
