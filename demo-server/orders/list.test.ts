/*
 * Checks the order lists and their statistics through the API, over one connection that the tests
 * share. The tests only ask for lists and counts, so they don't depend on one another. Expected
 * values are largely taken from other answers, which lets the demo data change as long as it still
 * holds orders of the kinds that are searched for.
 */
import { expect, test } from 'vitest'
import type { LongOrderInfo, LongOrderQuery } from '../../src/api/long-order'
import type { OrderStatisticsCounts } from '../../src/api/order'
import type { PagedResult } from '../../src/api/post'
import type { ShortOrderInfo, ShortOrderQuery } from '../../src/api/short-order'
import { connect } from '../core/test-client'
import { orderLabels } from './labels'

const { ask } = await connect()
/**
 * One page that is meant to take all orders, so that whole lists are compared; this works for up
 * to 9999 of them.
 */
const everything = { pageNumber: 1, pageSize: 9999 }

const short = async (query: ShortOrderQuery) =>
  (await ask<PagedResult<ShortOrderInfo>>('/V5/sOrder/pageList', query)).result
const long = async (query: LongOrderQuery) =>
  (await ask<PagedResult<LongOrderInfo>>('/V5/czsOrderInfo/pageList', query)).result

test('pages follow one another without gap or repetition', async () => {
  const all = await short({ ...everything, orderStatus: 100 })
  // No `pageSize` is sent: the expected 20 orders rest on a default of 10 to a page. The status
  // goes as text here and as a number above, and both have to give the same list.
  const pages = await Promise.all([1, 2].map((pageNumber) => short({ pageNumber, orderStatus: '100' })))
  expect(pages.flatMap((page) => page.data.map((order) => order.id))).toEqual(
    all.data.slice(0, 20).map((order) => order.id),
  )
  // The last page may be partly filled: 23 orders would make 3 pages.
  expect(pages[0]).toMatchObject({ total: all.total, totalPage: Math.ceil(all.total / 10) })
  // A search without hits has no pages at all, not one empty page.
  expect((await short({ keywords: '没有这个人' })).totalPage).toBe(0)
})

test('filters of the short-term list', async () => {
  const { data } = await short({ ...everything, orderStatus: 200 })
  // An order in use with a plate, a platform's code and a phone number, from which the cases below
  // take their search words. If the data held none, the test would fail at the first use of `one`.
  const one = data.find((order) => order.carLicenseNo && order.channelOrderCode && order.memberPhone)!
  // Each query goes with a check that all rows found have to pass. The labels in the last case
  // aren't silent ones, which would be missing from `orderLabelList` even on orders that match.
  const cases: [ShortOrderQuery, (order: ShortOrderInfo) => boolean][] = [
    [{ keywords: one.orderCode }, (order) => order.id === one.id],
    [{ keywords: one.carLicenseNo! }, (order) => order.carId === one.carId],
    [{ keywords: one.memberPhone! }, (order) => order.memberPhone === one.memberPhone],
    [{ keywords: one.memberName!, orderStatus: 200 }, (order) => order.memberName === one.memberName],
    [{ siteIdList: ['2', '3'] }, (order) => [2, 3].includes(Number(order.siteId))],
    [{ returnSiteIdList: [one.returnSiteId] }, (order) => order.returnSiteId === one.returnSiteId],
    [{ carModelId: one.carModelId! }, (order) => order.carModelId === one.carModelId],
    [{ channelType: -3 }, (order) => order.channelTypeName === '铁行'],
    [{ orderSource: 1 }, (order) => order.orderSourceName === '线下订单'],
    [{ customLabelList: ['1'] }, (order) => order.orderLabelList.includes('VIP客户')],
    [{ giveStaffNameLike: one.giveStaffName! }, (order) => order.giveStaffName === one.giveStaffName],
    [{ startTimeBegin: one.startTime }, (order) => order.startTime >= one.startTime],
    [{ actualEndTimeEnd: one.startTime }, (order) => order.actualEndTime! <= one.startTime],
    [
      { orderLabels: ['逾期未还', '换车'] },
      ({ orderLabelList }) => /逾期未还|换车/.test(`${orderLabelList}`),
    ],
  ]
  for (const [query, fits] of cases) {
    const found = await short({ ...everything, ...query })
    // Without this, a filter that finds nothing would pass the check below. The query serves as
    // the message, to tell which case failed.
    expect(found.total, JSON.stringify(query)).toBeGreaterThan(0)
    expect(
      found.data.filter((order) => !fits(order)),
      JSON.stringify(query),
    ).toEqual([])
  }
})

test('sorts by any field; by status with the most urgent first', async () => {
  const orders = await long({ ...everything, sortField: 'expectedReturnCarTime', sortType: 'desc' })
  const ends = orders.data.map((order) => order.expectedReturnCarTime)
  // Compares the times alone, so orders with equal ends may stand in any order among themselves.
  expect(ends).toEqual([...ends].sort().reverse())

  const { data } = await short({ ...everything, sortField: 'orderStatus', sortType: 'asc' })
  // A `Set` keeps the order in which values first appear, so this shows the sequence of the
  // statuses, with cancelled orders last. It also needs the data to hold all six.
  expect([...new Set(data.map((order) => order.orderStatus))]).toEqual([10, 100, 200, 300, 1000, -100])
  const next = data.filter((order) => order.orderStatus === 100).map((order) => order.startTime)
  expect(next).toEqual([...next].sort())
})

test('the counts are what the lists hold, for every status and label', async () => {
  const statuses = { waitPlatoonNumber: 10, waitGiveNumber: 100, useingNumber: 200, returnNumber: 300 }
  // The two lists name the fields for status and labels differently. `without` is the label made
  // for the other kind of order: its list is empty here, but it shares the count `waitConfirm`
  // with the label that does apply, so the two numbers can't be compared.
  const kinds = [
    { path: '/V5/sOrder/', status: 'orderStatus', labels: 'orderLabels', without: '未确认费用' },
    { path: '/V5/czsOrderInfo/', status: 'status', labels: 'orderLableList', without: '未结算' },
  ]
  for (const { path, status, labels, without } of kinds) {
    // The statistics and the lists are both narrowed to store 1; otherwise the numbers would cover
    // different orders.
    const counts = (await ask<OrderStatisticsCounts>(`${path}findStatistics`, { siteId: 1 })).result
    const total = async (query: object) =>
      (await ask<PagedResult<unknown>>(`${path}pageList`, { siteId: 1, ...query })).result.total
    expect(counts.total).toBe(await total({}))
    for (const [key, value] of Object.entries(statuses)) {
      expect(counts[key], key).toBe(await total({ [status]: value }))
    }
    for (const { name, count } of orderLabels.filter((label) => label.name !== without)) {
      expect(counts[count], name).toBe(await total({ [labels]: [name] }))
    }
  }
})

test('no car is out with two customers, and whoever drives one was handed it', async () => {
  const [shorts, longs] = [
    await short({ ...everything, orderStatus: 200 }),
    await long({ ...everything, status: 200 }),
  ]
  // Orders without a car are left out, because their missing ids would all fall together in the
  // `Set` and look like a car given out twice.
  const out = [...shorts.data, ...longs.data].filter((order) => order.carId)
  expect(new Set(out.map((order) => order.carId)).size).toBe(out.length)
  // A customer who is driving has a first hand-over and no return of the latest car.
  expect(out.filter((order) => !order.giveCarInfoDto || order.returnCarInfoDto)).toEqual([])
})
