import type { Id } from '../../src/api/post'
import { timeText } from '../core/clock'
import { sameId } from '../core/records'
import type { Company } from '../data/company'
import type { CarHold } from '../data/holds'
import type { Order } from '../data/orders'

/** A time for which a car is taken. */
export interface Occupancy {
  /** See `carUses`. */
  useType: number
  /** The record behind it. */
  refId: number
  /** What staff call it: "订单DZ2603081001". */
  title: string
  carId: number
  fromTime: string
  toTime: string
  /** It should have ended by now, and lasts until it does. */
  overdue?: boolean
  order?: Order
  hold?: CarHold
}

/** Promised or in use: not yet given back, not cancelled. */
export const isUnderWay = ({ orderStatus }: Order) => orderStatus > 0 && orderStatus <= 200

function byOrder(order: Order, now: string): Occupancy[] {
  const { id, kind, carId, carUses, orderCode, orderStatus, startTime, endTime } = order
  if (!carId || !isUnderWay(order)) return []
  const overdue = orderStatus === 200 && endTime < now
  // A car that took another's place is taken from then on.
  const fromTime = (carUses.length > 1 && carUses[carUses.length - 1]!.useStartTime) || startTime
  const toTime = overdue ? now : endTime
  return [
    { useType: kind + 1, refId: id, title: `订单${orderCode}`, carId, fromTime, toTime, overdue, order },
  ]
}

function byHold(hold: CarHold): Occupancy {
  const { id, carId, fromTime, toTime } = hold
  return { useType: 11, refId: id, title: '临时占用', carId, fromTime, toTime, hold }
}

/** Everything that takes a car, now or later. Whatever else comes to take cars gets its line here. */
export function occupancies(company: Company, time = company.now()): Occupancy[] {
  const now = timeText(time)
  return [
    ...[...company.shortOrders, ...company.longOrders].flatMap((order) => byOrder(order, now)),
    ...company.carHolds.map(byHold),
  ]
}

type Period = Pick<Occupancy, 'fromTime' | 'toTime'>

export const overlap = (a: Period, b: Period) => a.fromTime < b.toTime && b.fromTime < a.toTime

/** What takes the car at some time of the period. */
export const occupanciesOf = (carId: Id | null | undefined, period: Period, company: Company) =>
  occupancies(company).filter((taken) => sameId(taken.carId, carId) && overlap(taken, period))
