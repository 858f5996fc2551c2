/*
 * Checks that actions are tied to the user who performs them, using two callers on one server: the
 * test client's default user and a clerk with a ticket of their own.
 */
import { expect, test } from 'vitest'
import { connect } from '../core/test-client'
import { issueTicket } from '../core/tickets'

const { ask, data } = await connect()
const clerk = { ticket: issueTicket('clerk') }

test('a notice that one has read is still new to a colleague', async () => {
  const unread = async (headers = {}) =>
    (await ask<{ type2: number }>('/V5/notice/userUnread', {}, headers)).result.type2
  // Must be above zero, or the unchanged count at the end would prove nothing.
  const before = await unread()
  expect(before).toBeGreaterThan(0)
  await ask('/V5/notice/readAll', {}, clerk)
  expect([await unread(), await unread(clerk)]).toEqual([before, 0])
})

test('a stock record names who released the car, not who reads the list', async () => {
  const order = data.shortOrders.find(
    ({ orderStatus, orderSource }) => orderStatus === 100 && orderSource === 1,
  )!
  await ask('/V5/sOrder/invalidOrder', { id: order.id }, clerk)
  // Read without the clerk's ticket, so that the reader differs from whoever released the car.
  const { result } = await ask('/V5/channelSyncStore/pageList', { keyword: order.orderCode, pageSize: 1 })
  const { realname } = data.staff.find(({ username }) => username === 'clerk')!
  expect(result).toMatchObject({ data: [{ statusName: '释放库存', refOperateUserName: realname }] })
})
