/*
 * Drives the register through the demo server's calls and then inspects the data behind them: a
 * refused save adds neither a car nor a policy, and deleting a car leaves its orders readable.
 */
import { expect, test } from 'vitest'
import { connect } from '../core/test-client'

test('a refused car leaves the register as it was', async () => {
  const { ask, data } = await connect()
  const { licenseNo, modelId, siteId } = data.cars[0]!
  const car = { licenseNo: '浙A00001', vin: 'LNEW', modelId, siteId, source: 1 }
  const before = [data.cars.length, data.policies.length]
  // Each case spoils one thing in an otherwise complete car, so the refusals come from different
  // stages: the identity check, the reading of numbers, and the policies, which are checked last
  // before writing starts.
  for (const [fields, message] of [
    [{ licenseNo }, '车牌号已存在'],
    [{ totalMileage: '三万' }, '“三万”不是有效的数字'],
    [{ carInsuranceList: [{ insureKind: 0 }] }, '请选择保险公司'],
  ] as const) {
    expect(await ask('/V5/carInfo/modify', { ...car, ...fields })).toMatchObject({ message })
  }
  expect([data.cars.length, data.policies.length]).toEqual(before)
})

test('the orders of a deleted car can still be read', async () => {
  const { ask, data } = await connect()
  const order = data.shortOrders.find(({ orderStatus }) => orderStatus === 200)!
  await ask('/V5/carInfo/deleteCarAllInfo', { id: order.carId })
  expect(data.policies.filter(({ carId }) => carId === order.carId)).toEqual([])
  for (const path of ['sOrder/detail', 'sOrder/pageList', 'workOrderV5/getPageList']) {
    expect(await ask(`/V5/${path}`, { id: order.id, pageSize: 1000 })).toMatchObject({ code: 200 })
  }
})
