import type { CSSProperties } from 'vue'

const stageWidth = () => document.querySelector('.stage')?.clientWidth || Math.min(innerWidth, 480)

/** Lengths in rpx (1/750 of the stage's width) for styles written in properties: 24, "24rpx 0", { width: "24rpx" }. */
export function rpx(length: number | string): string
export function rpx<S extends CSSProperties | undefined>(style: S): S
export function rpx(value: number | string | CSSProperties | undefined) {
  if (value === undefined) return
  if (typeof value === 'number') return `calc(${value} * var(--rpx))`
  if (typeof value === 'string') {
    return value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, size: string) => `calc(${size} * var(--rpx))`)
  }
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [name, typeof item === 'string' ? rpx(item) : item]),
  )
}

/** The same length in px, for arithmetic with measured boxes. */
export const rpxToPx = (length: number) => (length * stageWidth()) / 750
