import { quickLabelsOf, type OrderKindName, type QuickLabel } from './order-labels'

export interface OrderSort {
  label: string
  /** On the sort button. */
  s_label: string
  /** The field by which the server sorts. */
  value: string
  sort: 'asc' | 'desc'
}

export interface OrderStatusTab {
  label: string
  /** Absent: orders in any status. */
  value?: string
  num: number
  /** Where the statistics tell its number. */
  numProp: string
  qucikLabels: QuickLabel[]
  defaultSort: OrderSort
  sort: OrderSort[]
}

/** The last two columns are the server's names of the field, for short-term and for long-term orders. */
const sorts = [
  ['订单状态排序', '订单状态排序', 'asc', 'orderStatus', 'status'],
  ['下单时间倒序排序', '下单时间倒序', 'desc', 'orderCreateTime', 'expectedTime'],
  ['预计取车时间正序排序', '预取时间正序', 'asc', 'startTime', 'expectedUseCarTime'],
  ['预计还车时间正序排序', '预还时间正序', 'asc', 'endTime', 'expectedReturnCarTime'],
  ['实际取车时间倒序排序', '实取时间倒序', 'desc', 'actualStartTime', 'realUseCarTime'],
  ['实际还车时间倒序排序', '实还时间倒序', 'desc', 'actualEndTime', 'realReturnCarTime'],
] as const

const sortsOf = (kind: OrderKindName) =>
  sorts.map(([label, s_label, sort, short, long]): OrderSort => ({
    label,
    s_label,
    value: kind === 'short-order' ? short : long,
    sort,
  }))

export const orderSortOptions = { 'short-order': sortsOf('short-order'), 'long-order': sortsOf('long-order') }

/** Which sorts a tab offers, by their place above; the first number is the one it starts with. */
const tabs: [label: string, value: string | undefined, numProp: string, start: number, offered: number[]][] =
  [
    ['全部', undefined, 'total', 0, [0, 1, 2, 3, 4, 5]],
    ['待排车', '10', 'waitPlatoonNumber', 2, [1, 2, 3]],
    ['待用车', '100', 'waitGiveNumber', 2, [1, 2, 3]],
    ['用车中', '200', 'useingNumber', 3, [1, 2, 3, 4]],
    ['已还车', '300', 'returnNumber', 5, [1, 2, 3, 4, 5]],
    ['已完成', '1000', 'finishNumber', 5, [1, 2, 3, 4, 5]],
    ['已取消', '-100', 'cancelNumber', 1, [1, 2, 3]],
  ]

const tabsOf = (kind: OrderKindName) =>
  tabs.map(([label, value, numProp, start, offered], position): OrderStatusTab => ({
    label,
    value,
    num: 0,
    numProp,
    qucikLabels: quickLabelsOf(kind, position),
    defaultSort: orderSortOptions[kind][start]!,
    sort: offered.map((place) => orderSortOptions[kind][place]!),
  }))

export const orderTabConfig = { 'short-order': tabsOf('short-order'), 'long-order': tabsOf('long-order') }

/** The tab of a status, which may be given as a number; without one, the tab of all orders. */
export const orderTabIndex = (kind: OrderKindName, status?: unknown) =>
  Math.max(
    0,
    orderTabConfig[kind].findIndex(({ value }) => String(value ?? '') === String(status ?? '')),
  )
