import type { BriefReport, Figure } from '../../src/api/databoard'
import type { Id } from '../../src/api/post'
import { balance, categories } from '../asset-fees/books'
import { addMonths, day, readTime } from '../core/clock'
import { fits } from '../core/paging'
import type { Company } from '../data/company'
import { charges, linesOf } from '../fees/books'
import { cents, sum } from '../fees/money'
import { orderFacts } from '../orders/facts'
import { allOrders } from '../orders/find'
import { isIn, reportPeriods, type Period } from './periods'
import { bookedRentals, earlierRentals } from './rentals'
import { fleetOf } from './stock'

/** Money that came in (above 0) or went out. A store is an organization under its own id. */
interface Cash {
  orgId?: number
  time: number
  amount: number
}

/** What was paid for cars longer ago is left out: next to a whole fleet, nothing else would show. */
const countedPurchases = 45 * day
/** Of a short rental's revenue: fuel, cleaning, repairs, the platform's share. */
const runningCosts = 0.22
/** The same for insurance, of which the books hold little more than the last year. */
const earlierInsurance = 0.2

function cashOf(data: Company): Cash[] {
  const facts = orderFacts(data)
  const ofOrders = allOrders(data).flatMap((order) =>
    linesOf(charges(facts.fees(order))).flatMap(({ costType, settlements }) =>
      settlements.map(({ time, amount }) => ({
        orgId: order.siteId,
        // What is paid ahead counts once the rental begins.
        time: Math.max(readTime(time), readTime(order.actualStartTime || order.startTime)),
        amount: costType === 10 ? amount : -amount,
      })),
    ),
  )
  const ofCars = data.assetFees.flatMap((fee) => {
    const time = fee.payment && readTime(fee.payment.time)
    if (!time || (fee.feeCategory === categories.purchase && time < data.now() - countedPurchases)) return []
    return { orgId: facts.car(fee.carId)?.siteId, time, amount: balance([fee]) }
  })
  const ofCosts = data.costs.flatMap(({ payTime, feeOrgId, feeList }) =>
    payTime
      ? { orgId: feeOrgId, time: readTime(payTime), amount: -sum(feeList, ({ amount }) => amount) }
      : [],
  )
  const earlier = earlierRentals(data)
  const ofEarlier = earlier.map(({ siteId, start, revenue }) => ({
    orgId: siteId,
    time: start,
    amount: revenue,
  }))
  const yearAgo = addMonths(data.now(), -12)
  const ofRunning = [...earlier, ...bookedRentals(data).filter(({ kind }) => kind === 1)].map(
    ({ siteId, end, revenue }) => {
      const share = runningCosts + (end < yearAgo ? earlierInsurance : 0)
      return { orgId: siteId, time: end, amount: -cents(revenue * share) }
    },
  )
  return [...ofOrders, ...ofCars, ...ofCosts, ...ofEarlier, ...ofRunning]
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
