/*
 * Runs a car of a given state and source through the `show` conditions and compares the remaining
 * labels, order included. Permissions play no part here.
 */
import { expect, test } from 'vitest'
import type { CarRow } from '@/api/car-register'
import { disposedCardActions, vehicleCardActions } from './vehicle-actions'

test.each([
  ['on rent', vehicleCardActions, 10, 1, '编辑 车辆库存 费用信息 更换车牌号 添加费用 更换车型'],
  ['idle', vehicleCardActions, 20, 1, '编辑 车辆库存 费用信息 更换车牌号 添加费用 处置 更换车型'],
  ['borrowed', vehicleCardActions, 20, 2, '编辑 车辆库存 归还 费用信息 更换车牌号 更换车型'],
  ['disposed of', vehicleCardActions, 40, 1, '费用信息 添加费用'],
  ['borrowed, among the disposed', disposedCardActions, 40, 2, '费用信息'],
])('what a car offers: %s', (_, actions, operateStatus, source, offered) => {
  const car = { operateStatus, source } as CarRow
  // An action without a `show` function counts as offered, which is how 费用信息 appears in every
  // case.
  const shown = actions.filter(({ show }) => typeof show !== 'function' || show(car))
  expect(shown.map(({ label }) => label).join(' ')).toBe(offered)
})
