import { orderStates } from '../../src/config/order-codes'
import type { Id } from '../../src/api/post'
import { timeText } from '../core/clock'
import { sameId } from '../core/records'
import type { Company } from '../data/company'
import type { CarHold, CarLoan } from '../data/holds'
import { carUses as useNames } from '../data/names'
import type { Order } from '../data/orders'
import type { Visit } from '../data/workshop-visits'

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
  loan?: CarLoan
  visit?: Visit & { code: string }
}

/** Promised or in use: not yet given back, not cancelled. */
export const isUnderWay = ({ orderStatus }: Order) => orderStatus > 0 && orderStatus <= orderStates.inUse

function byOrder(order: Order, now: string): Occupancy[] {
  const { id, kind, carId, carUses, orderCode, orderStatus, startTime, endTime } = order
  if (!carId || !isUnderWay(order)) return []
  const overdue = orderStatus === orderStates.inUse && endTime < now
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

function byLoan(loan: CarLoan, now: string): Occupancy {
  const { id, carId, fromTime, loanNo } = loan
  const overdue = loan.toTime < now
  const toTime = overdue ? now : loan.toTime
  return { useType: 12, refId: id, title: `借调单${loanNo}`, carId, fromTime, toTime, overdue, loan }
}

function byVisit(
  useType: number,
  visit: Visit,
  code: string,
  fromTime?: string,
  toTime?: string,
): Occupancy[] {
  if (!fromTime || !toTime) return []
  const title = `${useNames[useType]}单${code}`
  return [
    { useType, refId: visit.id, title, carId: visit.carId, fromTime, toTime, visit: { ...visit, code } },
  ]
}

/** The stays that are planned or under way. */
const inWorkshops = ({ repairs, maintenances, inspections }: Company) => [
  ...repairs
    .filter(({ status }) => status <= 1)
    .flatMap((visit) => byVisit(4, visit, visit.repairNo, visit.arrivalTime, visit.leaveTime)),
  ...maintenances
    .filter(({ status }) => status <= 1)
    .flatMap((visit) => byVisit(5, visit, visit.maintenanceNo, visit.entranceDate, visit.exportDate)),
  ...inspections
    .filter(({ inspectionStatus }) => [0, 2].includes(inspectionStatus))
    .flatMap((visit) =>
      byVisit(6, visit, visit.inspectionNo, visit.inspectionTime, visit.expectInspectionTime),
    ),
]

/** Everything that takes a car, now or later. Whatever else comes to take cars gets its line here. */
export function occupancies(company: Company, time = company.now()): Occupancy[] {
  const now = timeText(time)
  return [
    ...[...company.shortOrders, ...company.longOrders].flatMap((order) => byOrder(order, now)),
    ...company.carHolds.map(byHold),
    ...company.carLoans.map((loan) => byLoan(loan, now)),
    ...inWorkshops(company),
  ]
}

type Period = Pick<Occupancy, 'fromTime' | 'toTime'>

export const overlap = (a: Period, b: Period) => a.fromTime < b.toTime && b.fromTime < a.toTime

/** A stay in the workshop that was booked for an order belongs to that order. */
export const ownerOf = ({ visit, refId }: Occupancy) => visit?.orderId ?? refId

/** Two that want the same car at the same time. */
export const clash = (a: Occupancy, b: Occupancy) => ownerOf(a) !== ownerOf(b) && overlap(a, b)

/** What takes the car at some time of the period. */
export const occupanciesOf = (carId: Id | null | undefined, period: Period, company: Company) =>
  occupancies(company).filter((taken) => sameId(taken.carId, carId) && overlap(taken, period))
