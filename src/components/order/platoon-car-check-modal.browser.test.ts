/*
 * Checks the question that is asked before a car is taken from another order. The host creates the
 * check's state and hands it to the dialog; the tests call `confirm` on that state and follow its
 * promise, which gives true or false for an answer and rejects when the check fails or is
 * overtaken.
 */
import { beforeAll, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { defineComponent, h } from 'vue'
import { world } from '../../../testing/demo'
import { mount } from '../../../testing/mount'
import { sOrderPageList, type ShortOrderInfo } from '@/api/short-order'
import { useStockCheck, type StockCheckState } from '@/hooks/use-stock-check'
import { setStorage } from '@/platform/storage'
import CheckModal from './platoon-car-check-modal.vue'

let stock: StockCheckState
let order: ShortOrderInfo

const Host = defineComponent(() => {
  // Each mount replaces `stock`, so a test mounts before it calls `confirm`.
  const check = (stock = useStockCheck())
  return () => h(CheckModal, { check, question: '请确认是否排车？' })
})
const button = (name: string) => page.getByRole('button', { name })
const dialog = page.getByRole('alertdialog')
/**
 * Without `refId` the order that holds the car counts as somebody else's and the dialog names it;
 * with its own id the car is free.
 */
const params = (refId?: ShortOrderInfo['id']) => {
  const { carId, startTime, endTime } = order
  return { refId, carId, startTime, endTime, useType: 2 }
}

beforeAll(async () => {
  setStorage('userInfoStore', await (await fetch('/demo/session')).text())
  await mount(Host)
  const { data } = (await sOrderPageList({ orderStatus: 100, pageSize: 50 })).result
  // An order already labelled as conflicting is passed over: its car might not be free even for
  // itself.
  order = data.find((item) => item.carId && !/冲突/.test(String(item.orderLabelList)))!
})

test.each([
  ['取消', false],
  ['确认', true],
])('a car that somebody else has is taken only on purpose: %s', async (name, agreed) => {
  await mount(Host)
  const answer = stock.confirm(params())
  await expect.element(dialog).toHaveTextContent(new RegExp(`${order.orderCode}.*请确认是否排车？`))
  await button(name).click()
  expect(await answer).toBe(agreed)
  await expect.element(dialog).not.toBeInTheDocument()
})

test('a free car needs no question unless it is wanted, no car no check', async () => {
  await mount(Host)
  expect(await stock.confirm({ ...params(), carId: '' })).toBe(true)
  expect(await stock.confirm(params(order.id))).toBe(true)
  // Left unanswered on purpose: only the dialog's appearance matters here.
  void stock.confirm(params(order.id), { required: true })
  await expect.element(dialog).toBeVisible()
})

test('a check that fails or is overtaken is neither a yes nor a no', async () => {
  await mount(Host)
  await world.next('/V5/carStock/checkCarStock', { code: 500 })
  await expect(stock.confirm(params())).rejects.toBeTruthy()
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument()

  const [older, newer] = await Promise.allSettled([stock.confirm(params()), stock.confirm(params(order.id))])
  expect([older.status, newer.status, stock.asking]).toEqual(['rejected', 'fulfilled', false])

  const asked = stock.confirm(params())
  await expect.element(dialog).toBeVisible()
  // Awaited together, so that the rejection of `asked` already has a handler when the newer check
  // causes it.
  await Promise.all([expect(asked).rejects.toBeTruthy(), stock.confirm(params(order.id))])
  await expect.element(dialog).not.toBeInTheDocument()
})
