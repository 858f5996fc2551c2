/*
 * Checks the board's periods by calling reportPeriods, and its figures by asking the demo server.
 * The requests share one connection and one set of data. The last test adds an order to that data,
 * which any test placed after it would see.
 */
import { expect, test } from 'vitest'
import type { BriefReport, OrderCount, OrderStatistics, TrendPoint } from '../../src/api/databoard'
import { dateText, testMoment, timeText } from '../core/clock'
import { connect } from '../core/test-client'
import { sum } from '../fees/money'
import { reportPeriods } from './periods'

const { ask, data } = await connect()
const board = async <Result>(name: string, query: object) =>
  (await ask<Result>(`/V5/workbench/databoard/${name}`, query)).result

// Types 1 to 4 are the running week, month, quarter and year, 5 to 8 the complete ones before. An
// end is the first moment after the period, so on June 17th a running one ends at the 18th.
test.each([
  [1, '2026-06-15', '2026-06-18', '2026-06-08'],
  [5, '2026-06-08', '2026-06-15', '2026-06-01'],
  [6, '2026-05-01', '2026-06-01', '2026-04-01'],
  [3, '2026-04-01', '2026-06-18', '2026-01-01'],
  [8, '2025-01-01', '2026-01-01', '2024-01-01'],
])('period %d runs from %s up to %s, and the one before from %s', (type, ...dates) => {
  const { period, cycleBefore } = reportPeriods(type, testMoment)
  expect([period.from, period.to, cycleBefore.from].map(dateText)).toEqual(dates)
})

test('every period has figures, and something to compare them with', async () => {
  for (let type = 1; type <= 8; type++) {
    const { totalRevenue, totalExpenditure, totalProfit } = await board<BriefReport>('briefReport', {
      type,
      orgId: '',
    })
    // A rate is 0 when the earlier period had no revenue, so this also proves that there was
    // something to compare with.
    expect(Object.values(totalRevenue!)).not.toContain(0)
    expect(totalProfit!.data).toBeCloseTo(totalRevenue!.data! - totalExpenditure!.data!)
    // A single week may be anything.
    if (type % 4 !== 1) expect(Math.abs(totalProfit!.lastYearRate!)).toBeLessThan(100)
  }
  const rates = await board<TrendPoint[]>('carUseRate', { carRateTimeType: 2 })
  expect(rates.filter(({ data }) => data > 10 && data < 100)).toHaveLength(12)
  const { shortOrder } = await board<{ shortOrder: TrendPoint[] }>('selectStoreRevenue', {})
  expect(shortOrder[0]!.data).toBeGreaterThan(0)
})

test('a new order counts today, in its store and its channel', async () => {
  // Needs an order of channel 1 in the demo data; its copy is what gets added below.
  const order = data.shortOrders.find(
    ({ orderStatus, channelType }) => orderStatus === 100 && channelType === 1,
  )!
  const { siteId } = order
  async function counts() {
    const byChannel = async (channelType: number) => {
      const { channel } = await board<OrderStatistics>('orderCountDetail', {
        incomeDateType: 1,
        siteId,
        channelType,
      })
      return sum(channel!, ({ data }) => data)
    }
    const today = async (siteId: number) => (await board<OrderCount>('orderCount', { siteId })).orderCount!
    // The second and fourth counts are controls, another store and the company's own customers:
    // store 3 is checked against 4, store 5 against 1.
    return Promise.all([today(siteId), today((siteId % 5) + 1), byChannel(1), byChannel(0)])
  }
  const before = await counts()
  data.shortOrders.push({ ...order, id: 199999, createTime: timeText(data.now()) })
  // Only differences are compared, so the test doesn't depend on how many orders the demo data has
  // today.
  expect((await counts()).map((count, index) => count - before[index]!)).toEqual([1, 0, 1, 0])
})
