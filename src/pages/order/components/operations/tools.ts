import { openPage, type PageAddress, type QueryInput } from '@/platform/pages'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'

/** "zeltapp:order:short-order.givecar" */
export const rightOf = (kind: OrderKind) => (action: string) => `zeltapp:order:${kind.name}.${action}`

type Test = (order: OrderRecord) => unknown

export const all =
  (...tests: Test[]): Test =>
  (order) =>
    tests.every((test) => test(order))

export const statusIn =
  (kind: OrderKind) =>
  (...statuses: number[]): Test =>
  (order) =>
    statuses.includes(Number(order[kind.fields.status]))

export const everyStatus = [10, 100, 200, 300, 1000, -100]

/** Opens a page for the order. */
export const opens =
  (address: PageAddress, query: (order: OrderRecord) => QueryInput = ({ id }) => ({ id })) =>
  (order: OrderRecord) =>
    openPage(address, query(order))

/** With work orders, cars change hands there. */
export const withoutWorkOrders = (order: OrderRecord) => order.isCarHouseKeepOpen === 0
