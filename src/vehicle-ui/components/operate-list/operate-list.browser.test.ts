/*
 * Mounts the list of operations with small records and checks what it offers, where the list under
 * "更多" opens and how a tap is handled. `operations` turns a text into one entry per character, all
 * sharing one mock, so its count of calls covers the whole table. Rights come from the user store
 * and the state from the record, so a test changes either and waits for the buttons to follow.
 */
import { defineComponent, h } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../../testing/mount'
import { getStorage, removeStorage } from '@/platform/storage'
import { useUserInfoStore } from '@/stores/modules/user'
import { inColumns, type OperateItem } from './operate-item'
import OperateList from './operate-list.vue'

interface Order {
  id: number
  status: number
  value?: string
}

/**
 * `value` is extra: the stored record below is expected with `id` and `status` alone.
 */
const order: Order = { id: 7, status: 100, value: 'shown' }
const operations = (text: string, method = vi.fn()): OperateItem<Order>[] =>
  text.split('').map((label) => ({ label, method }))
const buttons = (element: HTMLElement) =>
  [...element.querySelectorAll('.button')].map((item) => item.textContent!.trim())

afterEach(() => removeStorage('order_operate_record'))

test('buttons stand from right to left, and what the staff may not do leaves no gap', async () => {
  const { element, props } = await mount(OperateList, { operates: operations('甲乙丙'), record: order })
  expect(buttons(element)).toEqual(['丙', '乙', '甲'])
  props.staticBtnIsReverse = false
  await expect.poll(() => buttons(element)).toEqual(['甲', '乙', '丙'])

  const method = vi.fn()
  props.operates = [
    { label: '交车', permission: 'zeltapp:give', method },
    { label: '还车', permission: 'zeltapp:return', method },
    { label: '取消', show: ({ status }: Order) => status === 10, method },
    { label: '备注', show: true, method },
  ]
  // Grants the return but not the handing over; 取消 is still missing, since status 100 is not 10.
  useUserInfoStore().permissons = ['zeltapp:return']
  await expect.poll(() => buttons(element)).toEqual(['还车', '备注'])
  props.record = { ...order, status: 10 }
  await expect.poll(() => buttons(element)).toEqual(['还车', '取消', '备注'])
  useUserInfoStore().permissons = []
  props.record = { ...order, status: 200 }
  // Drops 备注, the one entry that needs neither a right nor a state; with nothing left the list
  // itself must go.
  props.operates = (props.operates as OperateItem<Order>[]).slice(0, 3)
  await expect.poll(() => element.querySelector('.ve-operate-list')).toBeNull()
})

test('the list under "更多" grows in columns', () => {
  // Three entries are taken off before the columns are made: 8 allowed leave 5 in columns of 4, 16
  // leave 13 in columns of 5, and 19 leave 16 in columns of 6.
  const lengths = (allowed: number) =>
    inColumns([...Array(allowed - 3)], allowed).map((column) => column.length)
  expect([8, 16, 19].map(lengths)).toEqual([
    [4, 1],
    [5, 5, 3],
    [6, 6, 4],
  ])
})

test('an operation leaves the record behind, runs once and does not open the card', async () => {
  const openCard = vi.fn()
  // Asserted inside the operation, because the record must be stored by the time it runs.
  const method = vi.fn(() => expect(getStorage('order_operate_record')).toEqual({ id: 7, status: 100 }))
  // One card at the top and one near the bottom edge, so that the list has to open downwards for
  // one and upwards for the other.
  const Cards = defineComponent(
    () => () =>
      ['0', 'calc(100vh - 60px)'].map((top) =>
        h('div', { style: { position: 'absolute', top, width: '100%' }, onClick: openCard }, [
          h(OperateList as never, {
            operates: operations('甲乙丙丁', method),
            record: order,
            operateStoragekey: 'order_operate_record',
          }),
        ]),
      ),
  )
  const { element } = await mount(Cards)
  const more = page.getByRole('button', { name: '更多' })
  const listed = page.getByRole('button', { name: '丁' })
  const box = (selector: string, index = 0) =>
    element.querySelectorAll(selector)[index]!.getBoundingClientRect()

  await more.nth(1).click()
  await expect.element(listed).toBeVisible()
  expect(box('.operate-more').bottom).toBeLessThanOrEqual(box('.more', 1).top)
  // Another card's list takes its place.
  element.querySelectorAll<HTMLElement>('.more')[0]!.click()
  await expect.poll(() => element.querySelectorAll('.operate-more').length).toBe(1)
  expect(box('.operate-more').top).toBeGreaterThanOrEqual(box('.more', 0).bottom)

  // Two quick taps count as one, and neither may reach the card's own `onClick`.
  await listed.dblClick()
  expect(element.querySelector('.operate-more')).toBeNull()
  expect(method).toHaveBeenCalledExactlyOnceWith(order)
  expect(openCard).not.toHaveBeenCalled()
})

test('while an operation runs, the record takes no other', async () => {
  let finish!: () => void
  // Stays pending until `finish` is called, so the first tap on 乙 falls into the running 甲 and is
  // dropped; the second call comes from the tap afterwards.
  const method = vi.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  await mount(OperateList, { operates: operations('甲乙', method), record: order })
  await page.getByRole('button', { name: '甲' }).click()
  await page.getByRole('button', { name: '乙' }).click()
  expect(method).toHaveBeenCalledOnce()
  finish()
  await page.getByRole('button', { name: '乙' }).click()
  expect(method).toHaveBeenCalledTimes(2)
})
