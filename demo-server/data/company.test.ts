/*
 * Checks that the made-up orders cover each listed state and to-do label whatever the moment of
 * opening, with times near midnight, at the year's end and on a leap day.
 */
import { expect, test } from 'vitest'
import { readTime } from '../core/clock'
import { findRecord } from '../core/records'
import { orderFacts } from '../orders/facts'
import { wearsOneOf } from '../orders/labels'
import { createCompany } from './company'

const toDos = ['即将交车', '今日交车', '今日还车', '明日交车', '明日还车', '逾期未交', '逾期未还', '车辆冲突']

test.each(['2026-06-17 10:05:00', '2026-12-31 23:55:00', '2027-03-01 00:05:00', '2028-02-29 19:00:00'])(
  'a company that opens at %s has orders in every state, and things to do',
  (time) => {
    const company = createCompany(readTime(time))
    const facts = orderFacts(company)
    // Looks among short orders only, so a work order for a long one counts as not cancelled.
    const cancelled = (id: number) => findRecord(company.shortOrders, id)?.orderStatus === -100
    for (const orders of [company.shortOrders, company.longOrders]) {
      expect(new Set(orders.map((order) => order.orderStatus))).toEqual(
        new Set([10, 100, 200, 300, 1000, -100]),
      )
      // Collects the labels that no order wears, so a failure names the missing ones.
      expect(toDos.filter((name) => !orders.some((order) => wearsOneOf(order, [name], facts)))).toEqual([])
    }
    expect(company.workOrders.some((work) => work.status === 4 && cancelled(work.refId))).toBe(true)
  },
)
