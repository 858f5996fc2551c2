import dayjs, { type Dayjs } from 'dayjs'
import { clamp } from '@/utils'

export type DateMode = 'datetime' | 'date' | 'year-month' | 'time'
export type WheelType = 'year' | 'month' | 'day' | 'hour' | 'minute'
/** A date's text, or its time in milliseconds. */
export type DateValue = string | number

/** What the wheels may offer. */
export interface DateLimits {
  mode: DateMode
  minDate: DateValue
  maxDate: DateValue
  minHour: number
  maxHour: number
  minMinute: number
  maxMinute: number
}

const wheels: Record<DateMode, WheelType[]> = {
  datetime: ['year', 'month', 'day', 'hour', 'minute'],
  date: ['year', 'month', 'day'],
  'year-month': ['year', 'month'],
  time: ['hour', 'minute'],
}

const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Texts are local time, "2024-03-10" included. */
export const readDate = (value: DateValue) =>
  dayjs(typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : value)

/** The value moved within its limits; what is no date becomes the present time. */
export function correctValue(value: DateValue, limits: DateLimits): DateValue {
  if (limits.mode === 'time') return correctTime(String(value), limits)
  const date = readDate(value)
  const given = date.isValid() ? value : Date.now()
  if (readDate(given).isBefore(readDate(limits.minDate))) return limits.minDate
  if (readDate(given).isAfter(readDate(limits.maxDate))) return limits.maxDate
  return given
}

function correctTime(time: string, { minHour, maxHour, minMinute, maxMinute }: DateLimits) {
  if (time && !time.includes(':')) console.debug('时间错误，请传递如12:24的格式')
  const [hour, minute] = time.includes(':') ? time.split(':').map(Number) : [minHour, minMinute]
  return `${twoDigits(clamp(hour!, minHour, maxHour))}:${twoDigits(clamp(minute!, minMinute, maxMinute))}`
}

const partsOf = (date: Dayjs) => [date.year(), date.month() + 1, date.date(), date.hour(), date.minute()]

/** The last (or first) number of each wheel: the bound's own as far as the date has reached it, else the widest. */
function edge(date: Dayjs, bound: Dayjs, widest: number[]) {
  const at = partsOf(date)
  let reached = true
  return partsOf(bound).map((part, wheel) => {
    const number = reached ? part : widest[wheel]!
    reached = reached && at[wheel] === part
    return number
  })
}

export interface Wheel {
  type: WheelType
  /** Every number of the range, as text. */
  offers: string[]
  /** The value's own. */
  chosen: string
}

/** The wheels that the (corrected) value stands on. */
export function wheelsFor(value: DateValue, limits: DateLimits): Wheel[] {
  const { mode, minHour, maxHour, minMinute, maxMinute } = limits
  const isTime = mode === 'time'
  const date = readDate(value)
  const numbers = isTime ? String(value).split(':').map(Number) : partsOf(date)
  const first = isTime ? [minHour, minMinute] : edge(date, readDate(limits.minDate), [0, 1, 1, 0, 0])
  const last = isTime
    ? [maxHour, maxMinute]
    : edge(date, readDate(limits.maxDate), [0, 12, date.daysInMonth(), 23, 59])
  return wheels[mode].map((type, wheel) => {
    const write = type === 'year' ? String : twoDigits
    const count = Math.max(last[wheel]! - first[wheel]! + 1, 0)
    return {
      type,
      offers: Array.from({ length: count }, (_, index) => write(first[wheel]! + index)),
      chosen: write(numbers[wheel]!),
    }
  })
}

/** The number in a wheel's text ("03月"). */
function readNumber(text: string, type: WheelType) {
  const runs = text.match(/\d+/g) ?? []
  if (runs.length === 1 && (type === 'year' ? runs[0].length === 4 : runs[0].length <= 2))
    return Number(runs[0])
  console.debug('请勿在过滤或格式化函数时添加数字')
  return 0
}

/** The value that the wheels' texts stand for, not corrected yet. */
export function readWheels(texts: string[], mode: DateMode): DateValue {
  const numbers = texts.map((text, wheel) => readNumber(text, wheels[mode][wheel]!))
  if (mode === 'time') return numbers.map(twoDigits).join(':')
  const [year, month, day = 1, hour = 0, minute = 0] = numbers as [number, number, ...number[]]
  const lastDay = new Date(year, month, 0).getDate()
  return new Date(year, month - 1, Math.min(day, lastDay), hour, minute).getTime()
}

const shownPatterns = { datetime: 'YYYY-MM-DD HH:mm', date: 'YYYY-MM-DD', 'year-month': 'YYYY-MM' }
const valuePatterns = { ...shownPatterns, datetime: 'YYYY-MM-DD HH:mm:00' }

/** The value as the field shows it. */
export function showDate(value: DateValue, mode: DateMode, pattern?: string) {
  if (mode === 'time' || value === '') return String(value)
  const date = readDate(value)
  return date.isValid() ? date.format(pattern || shownPatterns[mode]) : String(value)
}

/** The value as the page gets it. */
export const writeDate = (value: DateValue, mode: DateMode, pattern?: string) =>
  mode === 'time' ? String(value) : readDate(value).format(pattern || valuePatterns[mode])
