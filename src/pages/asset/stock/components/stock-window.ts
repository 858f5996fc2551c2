import dayjs, { type ConfigType } from 'dayjs'
import type { Period } from '@/api/car-stock'
import { clamp } from '@/utils'
import { dateText, dayStartText } from '@/utils/time-text'

export const mostDays = 100

/** Whole days, the first one counted. */
export const windowOfDays = (first: ConfigType, days: number): Period => ({
  startTime: dayStartText(first),
  endTime: dayjs(first)
    .add(days - 1, 'day')
    .format('YYYY-MM-DD 23:59:59'),
})

export const countDays = ({ startTime, endTime }: Period) =>
  dayjs(endTime).startOf('day').diff(dayjs(startTime).startOf('day'), 'day') + 1

/** The days that a period touches, as far as the stock shows them. Without a start it begins today. */
export function windowAround(period: Partial<Period>, fewestDays = 1): Period {
  const startTime = period.startTime || dateText()
  const days = countDays({ startTime, endTime: period.endTime || startTime })
  return windowOfDays(startTime, clamp(days, fewestDays, mostDays))
}
