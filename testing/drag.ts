import type {} from '@vitest/browser-playwright'
import { cdp } from 'vitest/browser'

/** Puts one finger on the element's middle and moves it by the given px, as the touch screen would. */
export async function drag(element: Element, { x = 0, y = 0 }) {
  const { left, top, width, height } = element.getBoundingClientRect()
  const at = (part: number) => [{ x: left + width / 2 + x * part, y: top + height / 2 + y * part }]
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    cdp().send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', at(0))
  for (let step = 1; step <= 10; step++) await touch('touchMove', at(step / 10))
  await touch('touchEnd', [])
}
