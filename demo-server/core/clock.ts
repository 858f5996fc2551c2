export const hour = 3_600_000
export const day = 24 * hour

// The company keeps Shanghai time, wherever the machine stands.
const shanghai = 8 * hour

/** When each test's company begins its day: a Wednesday morning, far from a month's end and from a half hour. */
export const testMoment = Date.parse('2026-06-17T10:05:00+08:00')

/** A clock that runs on from `start`. */
export function startClock(start: number) {
  const offset = start - Date.now()
  return () => Date.now() + offset
}

/** "2026-03-08 09:30:00" */
export const timeText = (time: number) =>
  new Date(time + shanghai).toISOString().slice(0, 19).replace('T', ' ')

/** "2026-03-08" */
export const dateText = (time: number) => timeText(time).slice(0, 10)

/** The day of a written time as it stands in a record's number: "260617". */
export const codeDate = (text: string) => text.slice(2, 10).replace(/-/g, '')

/** Reads either text. */
export const readTime = (text: string) =>
  Date.parse(`${text.replace(' ', 'T').padEnd(19, 'T00:00:00')}+08:00`)

/** The midnight with which the day of `time` began. */
export const midnight = (time: number) => Math.floor((time + shanghai) / day) * day - shanghai

/** Within the two times; an end that isn't given is open. An absent time lies in no period. */
export function within(time: string | null | undefined, from?: string | null, to?: string | null) {
  if (!from && !to) return true
  return !!time && (!from || time >= from) && (!to || time <= to)
}

/** The same day so many months later, or that month's last day. */
export function addMonths(time: number, months: number) {
  const date = new Date(time + shanghai)
  const dayOfMonth = date.getUTCDate()
  date.setUTCDate(1)
  date.setUTCMonth(date.getUTCMonth() + months)
  const last = new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 0)).getUTCDate()
  date.setUTCDate(Math.min(dayOfMonth, last))
  return date.getTime() - shanghai
}

/** The hours that a customer pays for: each started one counts, but half an hour beyond whole days is free. */
export function startedHours(from: string, to: string) {
  const length = Math.max(0, readTime(to) - readTime(from))
  const odd = length % day
  return Math.ceil((odd > hour / 2 ? length : length - odd) / hour)
}

/** "3天2小时": a short rental's length, at least an hour. */
export function daysBetween(from: string, to: string) {
  const hours = startedHours(from, to) || Number(from < to)
  const days = Math.floor(hours / 24)
  return (days ? `${days}天` : '') + (hours % 24 || !days ? `${hours % 24}小时` : '')
}

/** Whole months of a long rental, and the days beyond them. The last second counts: 23:59:59 ends a day. */
export function monthsBetween(from: string, to: string) {
  const [start, end] = [readTime(from), readTime(to) + 1000]
  let months = 0
  while (addMonths(start, months + 1) <= end) months++
  const days = Math.max(0, Math.floor((end - addMonths(start, months)) / day))
  return { months, days, text: (months ? `${months}个月` : '') + (days || !months ? `${days}天` : '') }
}
