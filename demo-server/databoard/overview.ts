import type { BriefReport, Figure } from '../../src/api/databoard'
import type { Id } from '../../src/api/post'
import { balance } from '../asset-fees/books'
import { readTime } from '../core/clock'
import { fits } from '../core/paging'
import type { Company } from '../data/company'
import { charges, linesOf } from '../fees/books'
import { cents, sum } from '../fees/money'
import { orderFacts } from '../orders/facts'
import { allOrders } from '../orders/find'
import { isIn, reportPeriods, type Period } from './periods'
import { earlierRentals } from './rentals'
import { fleetOf } from './stock'

/** Money that came in (above 0) or went out. A store is an organization under its own id. */
interface Cash {
  orgId?: number
  time: number
  amount: number
}

/** Of a past rental's revenue: fuel, cleaning, repairs, the platform's share. */
const runningCosts = 0.22

function cashOf(data: Company): Cash[] {
  const facts = orderFacts(data)
  const ofOrders = allOrders(data).flatMap((order) =>
    linesOf(charges(facts.fees(order))).flatMap(({ costType, settlements }) =>
      settlements.map(({ time, amount }) => ({
        orgId: order.siteId,
        time: readTime(time),
        amount: costType === 10 ? amount : -amount,
      })),
    ),
  )
  const ofCars = data.assetFees.flatMap((fee) =>
    fee.payment
      ? { orgId: facts.car(fee.carId)?.siteId, time: readTime(fee.payment.time), amount: balance([fee]) }
      : [],
  )
  const ofCosts = data.costs.flatMap(({ payTime, feeOrgId, feeList }) =>
    payTime
      ? { orgId: feeOrgId, time: readTime(payTime), amount: -sum(feeList, ({ amount }) => amount) }
      : [],
  )
  const earlier = earlierRentals(data).flatMap(({ siteId, start, end, revenue }) => [
    { orgId: siteId, time: start, amount: revenue },
    { orgId: siteId, time: end, amount: -cents(revenue * runningCosts) },
  ])
  return [...ofOrders, ...ofCars, ...ofCosts, ...earlier]
}

export function briefReport(type: number, orgId: Id, data: Company): BriefReport {
  const cash = cashOf(data).filter((move) => fits(move, 'orgId', orgId))
  const { period, yearBefore, cycleBefore } = reportPeriods(type, data.now())

  function figure(counted: (amount: number) => number): Figure {
    const totalIn = (span: Period) =>
      sum(cash, ({ time, amount }) => (isIn(time, span) ? counted(amount) : 0))
    const total = totalIn(period)
    const growth = (before: number) => before && cents(((total - before) / Math.abs(before)) * 100)
    return {
      data: total,
      lastYearRate: growth(totalIn(yearBefore)),
      lastCycleRate: growth(totalIn(cycleBefore)),
    }
  }

  const owned = fleetOf(orgId, data).filter(({ source }) => source === 1)
  return {
    car: {
      data: sum(owned, (car) => Number(car.contractCarPurchaseEditVo?.contractAmount ?? 0)),
      count: owned.length,
    },
    totalRevenue: figure((amount) => Math.max(amount, 0)),
    totalExpenditure: figure((amount) => Math.max(-amount, 0)),
    totalProfit: figure((amount) => amount),
  }
}
