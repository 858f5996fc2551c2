import { clamp } from '@/utils'

export interface NumberLimits {
  min: number
  max: number
  /** Number of decimals. */
  precision: number
}

/** By its decimal digits, halves away from zero: 1.005 is 1.01, though the machine holds a little less. */
export function roundNumber(number: number, precision: number) {
  if (!precision) return Math.round(number)
  if (Number(number.toFixed(precision)) === number) return number
  return Number(Number(String(number).replace(/5$/, '6')).toFixed(precision))
}

/** The typed text as the page gets it: rounded and moved to the nearest limit; empty when it is no number. */
export function checkNumber(text: string, { min, max, precision }: NumberLimits): number | '' {
  const number = Number(text)
  if (!text.trim() || Number.isNaN(number)) return ''
  return clamp(roundNumber(number, precision), min, max)
}

/** Whether checking took away what was typed: no number is left, or another one, be it only without its cents. */
export const isReplaced = (text: string, checked: number | '') =>
  !!text.trim() && checked !== roundNumber(Number(text), 2)

/** Whether the page's value is the one that was entered, whatever its form: 280, "280.00"; nothing counts as 0. */
export const sameNumber = (
  value: number | string | null | undefined,
  entered: number | '',
  precision: number,
) => roundNumber(Number(value ?? ''), precision) === Number(entered)
