import dayjs from 'dayjs'
import type { Period, StockCar, StockModel, StockUsage } from '@/api/car-stock'
import type { Id } from '@/api/post'
import { dateText } from '@/utils/time-text'
import { barColours, stockTag } from '../stock-tags'
import { countDays } from '../stock-window'

/** In px. */
export const rowHeight = 36
export const plateWidth = 110
const mostRowsDrawn = 30
/** Drawn above the first row in sight, for a finger that turns round. */
const rowsAbove = 7

/** The car that is being chosen in the grid. */
export interface CarSelector {
  id?: Id | null
  /** Its row, once it was tapped. */
  value?: StockCar
  /** The car that the order has already: it can't be chosen. */
  c_id?: Id | null
}

/** The days of a window, and how wide they are on a screen of that width. */
export function gridScale(period: Period, screenWidth: number, today = dateText()) {
  const first = dayjs(period.startTime).startOf('day')
  const dayList = Array.from({ length: countDays(period) }, (_, index) => {
    const day = first.add(index, 'day')
    const fullDate = day.format('YYYY-MM-DD')
    const week = '日一二三四五六'[day.day()]!
    return { week, month: day.month() + 1, date: day.date(), fullDate, today: fullDate === today }
  })
  const hourPx = Math.max(3, Number(((screenWidth - plateWidth) / dayList.length / 24).toFixed(2)))
  const end = dayjs(period.endTime).endOf('day')
  return { start: first.valueOf(), end: end.valueOf(), dayList, hourPx, dayPx: 24 * hourPx }
}

export type GridScale = ReturnType<typeof gridScale>
export type GridDay = GridScale['dayList'][number]

/** A car, or without one the name of the model whose cars follow. */
export interface GridRow {
  index: number
  modelName: string
  car?: StockCar
}

export const gridRows = (models: StockModel[]): GridRow[] =>
  models
    .flatMap(({ modelName, carList }) => [
      { modelName },
      ...(carList ?? []).map((car) => ({ modelName, car })),
    ])
    .map((row, index) => ({ ...row, index }))

export function rowsToDraw(rows: GridRow[], firstInSight: number) {
  const first = Math.max(0, Math.min(firstInSight - rowsAbove, rows.length - mostRowsDrawn))
  return rows.slice(first, first + mostRowsDrawn)
}

/** The bars drawn change only every so many days of scrolling. */
export const daysInStep = 3

/** The car's uses in the days in sight (six at most) and some to either side, each with its place in the list. */
export function usagesToDraw(car: StockCar, { dayList }: GridScale, firstInSight: number) {
  const from = dayList[firstInSight - daysInStep]?.fullDate ?? ''
  const until = dayList[firstInSight + 4 * daysInStep]?.fullDate
  return (car.carUseDate ?? [])
    .map((usage, place) => ({ usage, place }))
    .filter(({ usage }) => usage.toTime >= from && (!until || usage.fromTime < until))
}

const hour = 3_600_000

/** In px from the window's first day; nothing for a time outside the window. */
export function barPlace(usage: Pick<StockUsage, 'fromTime' | 'toTime'>, { start, end, hourPx }: GridScale) {
  const [fromTime, toTime] = [dayjs(usage.fromTime).valueOf(), dayjs(usage.toTime).valueOf()]
  if (fromTime > end || toTime < start) return undefined
  const [from, to] = [Math.max(fromTime, start), Math.min(toTime, end)]
  const hours = Math.max(0, Math.trunc((to - from) / hour) + (new Date(to).getMinutes() ? 1 : 0))
  return {
    left: Math.ceil(Math.trunc((from - start) / hour) * hourPx),
    width: Math.max(20, Math.ceil(hours * hourPx) - 1),
  }
}

function barKind({ typeSet, type }: StockUsage) {
  const tags = typeSet ?? []
  if (tags.length === 1) return tags[0]!
  return [stockTag.conflict, stockTag.overdue, stockTag.order].find((tag) => tags.includes(tag)) ?? type
}

/** `deed` follows the name of whoever took the car off the market. */
const barKinds: Record<number, { zIndex: number; deed?: string; mark?: string }> = {
  [stockTag.overdue]: { zIndex: 10, mark: '(逾)' },
  [stockTag.lent]: { zIndex: 11, deed: '借出' },
  [stockTag.lentOverdue]: { zIndex: 11, deed: '借出(逾)' },
  [stockTag.offlineOrder]: { zIndex: 12 },
  [stockTag.channelOrder]: { zIndex: 12 },
  [stockTag.order]: { zIndex: 12 },
  [stockTag.held]: { zIndex: 12, deed: '占用' },
  [stockTag.conflict]: { zIndex: 15, mark: '(冲)' },
  [stockTag.other]: { zIndex: 20 },
}

/** "05/02 10:30" */
const shortTime = (time: string) => time.slice(5, 16).replace('-', '/')

export function barLook(usage: StockUsage) {
  const kind = barKind(usage)
  const { zIndex = 10, deed, mark = '' } = barKinds[kind] ?? {}
  const parties = (kind === stockTag.conflict && usage.repeatList) || []
  const who = parties.find((party) => party.memberPhone) ?? parties[0] ?? usage
  const name = deed ? `${usage.createUser ?? ''}${deed}` : who.channelTypeName || who.useTypeName || ''
  const period = `${shortTime(usage.fromTime)} - ${shortTime(usage.toTime)}`
  const client = [who.clientName, who.memberPhone].filter(Boolean).join('-')
  const lines = who.orderStatusName
    ? [`${name}-${who.orderStatusName}${mark}\u00a0${period}`, client]
    : [name + mark, period]
  return { ...barColours[kind], zIndex, lines }
}
