import dayjs, { type Dayjs } from 'dayjs'

export interface DayCell {
  year: number
  /** 0 for January. */
  month: number
  day: number
  text: string
  isToday: boolean
  /** Belongs to the month before or after. */
  disabled: boolean
}

/** The month's weeks from Sunday to Saturday, filled up with the days of its neighbours. */
export function monthGrid(month: Dayjs, today = dayjs()): DayCell[][] {
  const first = month.startOf('month').startOf('week')
  const weeks = month.endOf('month').startOf('week').diff(first, 'week') + 1
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const date = first.add(week * 7 + weekday, 'day')
      const isToday = date.isSame(today, 'day')
      return {
        year: date.year(),
        month: date.month(),
        day: date.date(),
        text: isToday ? '今天' : date.format('DD'),
        isToday,
        disabled: date.month() !== month.month(),
      }
    }),
  )
}
