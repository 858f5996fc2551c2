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

/** Whether checking took away what was typed: no number is left, or another one. Rounding takes nothing. */
export const isReplaced = (text: string, checked: number | '', { precision }: NumberLimits) =>
  !!text.trim() && checked !== roundNumber(Number(text), precision)
