/*
 * Works out the data board's figures and charts afresh on each request from the company's orders,
 * rentals and fleet. The charts share one pattern: `days` or `months` supplies a list of periods,
 * and each rental is either placed in a period by its order date or spread over periods by
 * overlap. `rentalsOf` hands the rentals to both kinds of chart. The revenue and count statistics
 * run through `orderStatistics`, which is told which of the two measures to report.
 */
import type * as api from '../../src/api/databoard'
import type { Id } from '../../src/api/post'
import { readTime } from '../core/clock'
import { fits } from '../core/paging'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { channels } from '../data/names'
import { briefReport } from '../databoard/overview'
import { days, isIn, months, overlapOf } from '../databoard/periods'
import { bookedRentals, earlierRentals, type Rental } from '../databoard/rentals'
import { byModel, fleetOf, stockStatistics } from '../databoard/stock'
import { cents, sum } from '../fees/money'

/**
 * Types 0 and 99 join the named channels so that the channel chart has rows for them too. A rental
 * whose type matches no entry here would count in the total but show up in no channel row.
 */
const boardChannels = [...channels, { channelType: 0, name: '自有' }, { channelType: 99, name: '其他' }]

/** The years before the books are made up only for a period that reaches back a month or more. */
function rentalsOf(siteId: Id | undefined, data: Company, withEarlier = false) {
  const rentals = [...bookedRentals(data), ...(withEarlier ? earlierRentals(data) : [])]
  return rentals.filter((rental) => fits(rental, 'siteId', siteId))
}

const totalOf = <Row>(rows: Row[], value: (row: Row) => number) =>
  rows.reduce((total, row) => total + value(row), 0)

/** Short rentals by the day on which they were ordered. */
function orderStatistics(query: api.OrderStatisticsQuery, measure: 'totalAmount' | 'count', data: Company) {
  const { incomeDateType, siteId, channelType } = query
  // Both ends of `days` count, so -6 to 0 gives seven days and -29 to 0 gives thirty. Type 3 gives
  // months, and any type other than 1 and 3 gets the thirty days.
  const periods =
    incomeDateType === 3 ? months(data.now()) : days(data.now(), incomeDateType === 1 ? -6 : -29, 0)
  // Reads the span off the first and last period, so the list must not be empty and must run from
  // oldest to newest.
  const whole = { from: periods[0]!.from, to: periods[periods.length - 1]!.to }
  const rentals = rentalsOf(siteId, data, incomeDateType === 3).filter(
    (rental) => rental.kind === 1 && isIn(rental.ordered, whole) && fits(rental, 'channelType', channelType),
  )
  function figures(some: Rental[]): api.Ranked {
    const totalAmount = sum(some, ({ revenue }) => revenue)
    // With no rentals the average is 0 instead of the NaN that 0 / 0 would give.
    return { totalAmount, count: some.length, amount: some.length && cents(totalAmount / some.length) }
  }
  const ranking = (by: 'seriesName' | 'modelName') =>
    byModel(rentals, by, data)
      .map(([name, some]) => ({ name, ...figures(some) }))
      .sort((a, b) => b[measure] - a[measure])
      .slice(0, 10)
  const asked = boardChannels.filter((channel) => fits(channel, 'channelType', channelType))
  return {
    channel: periods.flatMap((period) => {
      const ordered = rentals.filter((rental) => isIn(rental.ordered, period))
      // The inner `channelType` is that of the row's channel and shadows the one from the query.
      return asked.map(({ name, channelType }) => ({
        date: period.date,
        channelName: name,
        data: figures(ordered.filter((rental) => rental.channelType === channelType))[measure],
      }))
    }),
    series: ranking('seriesName').map(({ name, ...row }) => ({ seriesName: name, ...row })),
    model: ranking('modelName'),
    total: figures(rentals)[measure],
  }
}

export default {
  '/V5/workbench/databoard/briefReport': ({ type, orgId }, { data }) => {
    // Written as a negation so that a missing type is refused too: comparisons with undefined are
    // false.
    if (!(type >= 1 && type <= 8)) throw refuse('请选择统计时间')
    return briefReport(type, orgId, data)
  },
  '/V5/workbench/databoard/carStockStatistics': ({ siteId }, { data }) => stockStatistics(siteId, data),
  '/V5/workbench/databoard/carUseRate': ({ siteId, carRateTimeType, dayCount = 15 }, { data }) => {
    const byMonth = carRateTimeType === 2
    const rentals = rentalsOf(siteId, data, byMonth)
    // A car without a register date counts as owned since time 0, hence for the whole of each
    // period.
    const bought = fleetOf(siteId, data).map(({ registerDate }) =>
      registerDate ? readTime(registerDate) : 0,
    )
    return (byMonth ? months(data.now()) : days(data.now(), -dayCount, dayCount)).map((period) => {
      // A car registered halfway through a period offers only the second half of it.
      const offered = totalOf(bought, (since) => overlapOf(since, Infinity, period))
      const rented = totalOf(rentals, ({ start, end }) => overlapOf(start, end, period))
      // Two cars on offer all day and one of them rented for half of it give 0.5 * 100 / 2 = 25.
      // Nothing on offer gives 0 without dividing, and overlapping rentals cannot push the rate
      // above 100.
      return { date: period.date, data: offered && cents(Math.min(100, (rented * 100) / offered)) }
    })
  },
  '/V5/workbench/databoard/selectStoreRevenue': ({ siteId }, { data }) => {
    // `end > start` also keeps the division by the rental's length below from dividing by zero.
    const rentals = rentalsOf(siteId, data).filter(({ kind, start, end }) => kind === 1 && end > start)
    // Rent is spread evenly over the rental's length: 300 for three days adds 100 to each day it
    // covers fully. The thirty days start today and look ahead.
    const shortOrder = days(data.now(), 0, 29).map((period) => ({
      date: period.date,
      data: cents(
        totalOf(rentals, ({ start, end, rent }) => (rent * overlapOf(start, end, period)) / (end - start)),
      ),
    }))
    return { shortOrder }
  },
  '/V5/workbench/databoard/orderRevenue': (query, { data }) => orderStatistics(query, 'totalAmount', data),
  '/V5/workbench/databoard/orderCountDetail': (query, { data }) => orderStatistics(query, 'count', data),
  '/V5/workbench/databoard/orderCount': ({ siteId }, { data }) => {
    function newOrders(orders: Company['shortOrders']) {
      const standing = orders.filter((order) => order.orderStatus > 0 && fits(order, 'siteId', siteId))
      // Matches on the leading text of `createTime`, so it has to begin with a date written the
      // way `days` writes it.
      const [yesterday = 0, today = 0] = days(data.now(), -1, 0).map(
        ({ date }) => standing.filter(({ createTime }) => createTime.startsWith(date)).length,
      )
      // The difference goes negative on a slower day: 3 orders after 5 yesterday give -2.
      return { today, addCount: today - yesterday }
    }
    const [shortOrder, czOrder] = [newOrders(data.shortOrders), newOrders(data.longOrders)]
    return { orderCount: shortOrder.today + czOrder.today, shortOrder, czOrder }
  },
} satisfies Answers<typeof api>
