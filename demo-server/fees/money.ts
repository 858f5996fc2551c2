import { refuse } from '../core/types'

/** To the cent, halves upward. The detour through fifteen digits drops the noise of binary fractions. */
export const cents = (amount: number) => Math.round(Number((amount * 100).toPrecision(15))) / 100 + 0

/** Of amounts that are whole cents already. */
export const sum = <Row>(rows: Row[], amount: (row: Row) => number) =>
  rows.reduce((total, row) => total + Math.round(amount(row) * 100), 0) / 100

export const minus = (amount: number, part: number) => Math.round(amount * 100 - part * 100) / 100 + 0

/** An amount as a form sends it: an empty one is 0, an impossible one is refused. */
export function readAmount(sent: number | string | null | undefined) {
  const amount = Number(sent ?? 0)
  if (!(amount >= 0 && amount <= 99_999_999.99)) throw refuse('金额需在0至99999999.99之间')
  return cents(amount)
}
