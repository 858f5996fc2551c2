/*
 * Turns drivers' schedule rows into what a table shows. `displayRow` gathers a row's days under
 * their `dateStr`, and `columnsOf` makes a column for each day with that same string as
 * `dataIndex`, so the two must keep using one key. Rows without days get the fixed columns alone.
 */
import type { DriverScheduleRow, ScheduleDay } from '@/api/driver-schedule'
import type { Id } from '@/api/post'

/**
 * `as const` keeps the field names literal, so that `day[count]` and `day[first]` are checked
 * against the day's type. The order here is also that of the totals and of a day's items.
 */
const kinds = [
  { label: '交车单', count: 'giveCarOrderNum', first: 'giveCarOrderId' },
  { label: '还车单', count: 'returnCarOrderNum', first: 'returnCarOrderId' },
  { label: '换车单', count: 'changeCarOrderNum', first: 'changeCarOrderId' },
] as const

/** A person's work orders of one kind on one day. */
export interface ScheduleCountItem {
  label: (typeof kinds)[number]['label']
  value: number
  /** The first of them. */
  workOrderId?: Id | null
}

export interface DisplayRow extends DriverScheduleRow {
  ordersTotal: string[]
  /** By `dateStr`. */
  days: Record<string, ScheduleCountItem[]>
}

export interface ScheduleColumn {
  title: string
  dataIndex: string
  /** px, at least. */
  width: number
  slotName: 'staff' | 'stores' | 'totals' | 'day'
  titleSlotName?: 'date'
  week?: string | null
  nopadding?: boolean
}

/**
 * Gives three items even on an idle day: a missing count becomes 0, and the id stays empty.
 */
const countItems = (day: ScheduleDay): ScheduleCountItem[] =>
  kinds.map(({ label, count, first }) => ({ label, value: day[count] ?? 0, workOrderId: day[first] }))

/**
 * A count of 2 for the first kind reads "交车单 - 2".
 */
export const displayRow = (row: DriverScheduleRow): DisplayRow => ({
  ...row,
  ordersTotal: kinds.map(({ label, count }) => `${label} - ${row[count] ?? 0}`),
  days: Object.fromEntries((row.everydayData ?? []).map((day) => [day.dateStr, countItems(day)])),
})

const fixedColumns: ScheduleColumn[] = [
  { title: '员工姓名', dataIndex: 'staffName', width: 120, slotName: 'staff' },
  { title: '归属门店', dataIndex: 'siteInfoList', width: 100, slotName: 'stores' },
  { title: '数据汇总', dataIndex: 'ordersTotal', width: 100, slotName: 'totals', nopadding: true },
]
const dayColumn = { width: 100, slotName: 'day', titleSlotName: 'date', nopadding: true } as const

/** The first row tells the days. */
export const columnsOf = ([first]: DriverScheduleRow[]): ScheduleColumn[] => [
  ...fixedColumns,
  ...(first?.everydayData ?? []).map(({ dateStr, week }) => ({
    ...dayColumn,
    title: dateStr,
    dataIndex: dateStr,
    week,
  })),
]
