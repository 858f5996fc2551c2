/*
 * Curried helpers for building lists of operations: what is fixed, such as the kind or the
 * address, is given first and the order last. The result can therefore be stored in a row and run
 * later on whichever order is at hand.
 */
import { openPage, type PageAddress, type QueryInput } from '@/platform/pages'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import { isOrderState, type OrderState } from '@/config/order-codes'

/** "zeltapp:order:short-order.givecar" */
export const rightOf = (kind: OrderKind) => (action: string) => `zeltapp:order:${kind.name}.${action}`

type Test = (order: OrderRecord) => unknown

/**
 * Stops at the first test that gives something falsy, so later tests may rely on earlier ones.
 * With no tests it lets every order pass.
 */
export const all =
  (...tests: Test[]): Test =>
  (order) =>
    tests.every((test) => test(order))

/**
 * The kind names the field that holds the status: the same states are read from different fields
 * for different kinds.
 */
export const statusIn =
  (kind: OrderKind) =>
  (...states: OrderState[]): Test =>
  (order) =>
    isOrderState(order[kind.fields.status], ...states)

export const everyStatus: OrderState[] = [
  'awaitsCar',
  'awaitsDelivery',
  'inUse',
  'returned',
  'finished',
  'cancelled',
]

/** Opens a page for the order. */
export const opens =
  (address: PageAddress, query: (order: OrderRecord) => QueryInput = ({ id }) => ({ id })) =>
  (order: OrderRecord) =>
    openPage(address, query(order))

/** With work orders, cars change hands there. */
export const withoutWorkOrders = (order: OrderRecord) => order.isCarHouseKeepOpen === 0
