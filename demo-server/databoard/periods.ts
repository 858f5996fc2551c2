import { addMonths, dateText, day, midnight, readTime } from '../core/clock'

/** From its first moment up to the first one after it. */
export interface Period {
  from: number
  to: number
}

export const isIn = (time: number, { from, to }: Period) => time >= from && time < to

export const overlapOf = (start: number, end: number, { from, to }: Period) =>
  Math.max(0, Math.min(end, to) - Math.max(start, from))

/** Each day from `first` to `last`, counted from today. */
export const days = (now: number, first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => {
    const from = midnight(now) + (first + index) * day
    return { date: dateText(from), from, to: from + day }
  })

const monthStart = (time: number) => readTime(`${dateText(time).slice(0, 7)}-01`)

/** The last twelve, this one as far as it has come. */
export const months = (now: number) =>
  Array.from({ length: 12 }, (_, index) => {
    const from = addMonths(monthStart(now), index - 11)
    return { date: dateText(from).slice(0, 7), from, to: Math.min(addMonths(from, 1), midnight(now) + day) }
  })

/**
 * The period of an overview's type, and the two that it is compared with. One that is still running is compared with
 * as much of the others.
 */
export function reportPeriods(type: number, now: number) {
  const length = [0, 1, 3, 12][(type - 1) % 4]!
  const back = (time: number) => (length ? addMonths(time, -length) : time - 7 * day)
  const monthOfYear = Number(dateText(now).slice(5, 7)) - 1
  const sinceMonday = (new Date(dateText(now)).getUTCDay() + 6) % 7
  const begun = length
    ? addMonths(monthStart(now), -(monthOfYear % length))
    : midnight(now) - sinceMonday * day
  const period = type > 4 ? { from: back(begun), to: begun } : { from: begun, to: midnight(now) + day }
  return {
    period,
    cycleBefore: { from: back(period.from), to: back(period.to) },
    yearBefore: { from: addMonths(period.from, -12), to: addMonths(period.to, -12) },
  }
}
