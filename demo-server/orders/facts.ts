import { hour, timeText } from '../core/clock'
import type { Company } from '../data/company'
import type { Order } from '../data/orders'

function group<Row>(rows: Row[], key: (row: Row) => number | undefined) {
  const groups = new Map<number | undefined, Row[]>()
  for (const row of rows) {
    const group = groups.get(key(row))
    if (group) group.push(row)
    else groups.set(key(row), [row])
  }
  return (id: number | undefined) => (id === undefined ? [] : (groups.get(id) ?? []))
}

const index = <Row extends { id: number }>(rows: Row[]) => {
  const byId = new Map(rows.map((row) => [row.id, row]))
  return (id: number | undefined) => (id === undefined ? undefined : byId.get(id))
}

/** Promised or in use: not yet given back, not cancelled. */
export const isUnderWay = ({ orderStatus }: Order) => orderStatus > 0 && orderStatus <= 200

/** What orders are read with: the records around them, found at once, and the time. */
export function orderFacts(company: Company, time = company.now()) {
  const now = timeText(time)
  const orders = [...company.shortOrders, ...company.longOrders]
  const feesOf = group(company.orderFees, (fee) => fee.orderId)
  const contractsOf = group(company.contracts, (contract) => contract.orderId)
  const workOrdersOf = group(company.workOrders, (work) => work.refId)
  const holdsOf = group(company.carHolds, (hold) => hold.carId)
  const bookingsOf = group(orders.filter(isUnderWay), (order) => order.carId)
  /** A late customer keeps the car until now. */
  const until = (order: Order) => (order.orderStatus === 200 && order.endTime < now ? now : order.endTime)
  return {
    company,
    now,
    at: (hours: number) => timeText(time + hours * hour),
    fees: (order: Order) => feesOf(order.id),
    contracts: (order: Order) => contractsOf(order.id),
    workOrders: (order: Order) => workOrdersOf(order.id),
    car: index(company.cars),
    model: index(company.models),
    store: index(company.stores),
    staff: index(company.staff),
    /** Other customers who have been promised the same car for the same time. */
    rivals: (order: Order) =>
      bookingsOf(order.carId).filter(
        (other) => other !== order && other.startTime < until(order) && until(other) > order.startTime,
      ),
    /** Times for which somebody keeps the car off the market. */
    holds: (order: Order) =>
      holdsOf(order.carId).filter((hold) => hold.fromTime < until(order) && hold.toTime > order.startTime),
  }
}

export type OrderFacts = ReturnType<typeof orderFacts>
