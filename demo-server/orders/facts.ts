/*
 * Groups and indexes a company's records up front, so that code walking many orders finds the
 * fees, contracts, work orders and occupancies of each by key instead of scanning the arrays
 * again. The lookups read maps built when `orderFacts` ran: a record added later isn't found until
 * it is called again. `now`, `at` and the occupancies all go by that call's one `time`.
 */
import { hour, timeText } from '../core/clock'
import type { Company } from '../data/company'
import type { Order } from '../data/orders'
import { clash, occupancies } from './occupancy'

function group<Row>(rows: Row[], key: (row: Row) => number | undefined) {
  const groups = new Map<number | undefined, Row[]>()
  for (const row of rows) {
    const group = groups.get(key(row))
    if (group) group.push(row)
    else groups.set(key(row), [row])
  }
  // Rows without a key are grouped under `undefined`, so asking with an undefined id has to give
  // an empty list here, or unrelated records would come back.
  return (id: number | undefined) => (id === undefined ? [] : (groups.get(id) ?? []))
}

const index = <Row extends { id: number }>(rows: Row[]) => {
  const byId = new Map(rows.map((row) => [row.id, row]))
  return (id: number | undefined) => (id === undefined ? undefined : byId.get(id))
}

/** What orders are read with: the records around them, found at once, and the time. */
export function orderFacts(company: Company, time = company.now()) {
  const now = timeText(time)
  const feesOf = group(company.orderFees, (fee) => fee.orderId)
  const contractsOf = group(company.contracts, (contract) => contract.orderId)
  const workOrdersOf = group(company.workOrders, (work) => work.refId)
  const takenOf = group(occupancies(company, time), (taken) => taken.carId)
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
    member: index(company.members),
    /** Whatever else takes the order's car at the same time. */
    rivals(order: Order) {
      const all = takenOf(order.carId)
      // Matched by object identity: a copy of the order finds no occupancy of its own and so gets
      // no rivals.
      const own = all.find((taken) => taken.order === order)
      return own ? all.filter((taken) => clash(taken, own)) : []
    },
  }
}

export type OrderFacts = ReturnType<typeof orderFacts>
