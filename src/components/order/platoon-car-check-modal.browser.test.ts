import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { mount } from '../../../testing/mount'
import { sOrderPageList, type ShortOrderInfo } from '@/api/short-order'
import { setStorage } from '@/platform/storage'
import CheckModal from './platoon-car-check-modal.vue'

let modal: InstanceType<typeof CheckModal>
let order: ShortOrderInfo

const mountModal = () => mount(CheckModal, { ref: (instance: typeof modal) => (modal = instance) })
const button = (name: string) => page.getByRole('button', { name })
const dialog = page.getByRole('alertdialog')
const params = (refId?: ShortOrderInfo['id']) => {
  const { carId, startTime, endTime } = order
  return { refId, carId, startTime, endTime, useType: 2 }
}

beforeAll(async () => {
  setStorage('userInfoStore', await (await fetch('/demo/session')).text())
  await mountModal()
  const { data } = (await sOrderPageList({ orderStatus: 100, pageSize: 50 })).result
  order = data.find((item) => item.carId && !/冲突/.test(String(item.orderLabelList)))!
})

test('a car that somebody else has is taken only on purpose, and a failure asks again', async () => {
  await mountModal()
  const onOk = vi.fn().mockRejectedValueOnce({ statusCode: 500 })
  const onCancel = vi.fn()
  const check = { params: params(), title: '请确认是否排车？', onOk, onCancel }
  await modal.confirm(check)
  await expect.element(dialog).toHaveTextContent(order.orderCode)
  await expect.element(dialog).toHaveTextContent('请确认是否排车？')
  expect(onOk).not.toHaveBeenCalled()
  await button('取消').click()
  expect(onCancel).toHaveBeenCalledOnce()

  await modal.confirm(check)
  await button('确认').click()
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument()
  onOk.mockImplementation((done: () => void) => done())
  await button('确认').click()
  await expect.element(dialog).not.toBeInTheDocument()
  expect(onOk).toHaveBeenCalledTimes(2)
})

test('a free car needs no question unless it is wanted, no car no check', async () => {
  await mountModal()
  const onOk = vi.fn((done: () => void) => done())
  await modal.confirm({ params: { ...params(), carId: '' }, onOk })
  expect(onOk).not.toHaveBeenCalled()
  await modal.confirm({ params: params(order.id), onOk })
  expect(onOk).toHaveBeenCalledOnce()
  await modal.confirm({ params: params(order.id), onOk, required: true })
  await expect.element(dialog).toHaveTextContent('是否确认提交？')
  expect(onOk).toHaveBeenCalledOnce()
})
