/*
 * Checks which operations a long order's fee offers and which page each of them opens. The cases
 * lay a few fields over one open fee, so a row names just what changes the outcome.
 */
import { expect, test, vi } from 'vitest'
import type { ListedLongFee } from '@/components/fee/long-order-fees'
import { openPage } from '@/platform/pages'
import { feeOperations } from './fee-operations'

// With `spy` the module keeps its real functions but records their calls; the second test also
// replaces `openPage`, so that nothing is opened.
vi.mock('@/platform/pages', { spy: true })

const open = {
  id: 5,
  orderId: 9,
  feeNameId: 1,
  feeType: 1,
  costType: 10,
  feeStatus: 1,
  createNode: 1,
  canModify: 1,
}
/**
 * Category 41 counts as an asset fee, yet the pages below are given 4.
 */
const violation = { feeNameId: 55, feeCategory: 41, costType: 0, businesId: 77 }
const feeWith = (fields: object) => ({ ...open, ...fields }) as ListedLongFee

test.each([
  [{}, '修改费用 确认收款'],
  [{ costType: 20, createNode: 0 }, '确认付款'],
  [{ feeNameId: 7, refId: 3 }, '修改费用'],
  [{ feeType: 2, canModify: 0 }, ''],
  [{ feeStatus: 6 }, '取消收款 收款码'],
  [{ ...violation, feeStatus: 0 }, '修改费用'],
  [{ ...violation, canModify: 0, costType: 1, ifCanConfirm: 1 }, '确认付款'],
])('a fee with %o offers "%s"', (fields, labels) => {
  const shown = feeOperations.filter(({ show }) => typeof show === 'function' && show(feeWith(fields)))
  expect(shown.map(({ label }) => label).join(' ')).toBe(labels)
})

test.each([
  ['修改费用', { paymentWay: '1' }, 'long-order/edit-fees', { id: 5 }],
  ['修改费用', { paymentWay: 2 }, 'edit-stages-fees', { id: 5 }],
  ['修改费用', { ...violation, paymentWay: 2 }, 'asset-fee/edit-fee', { feeCategory: 4, businesId: 5 }],
  ['确认收款', violation, 'asset-fee/confirm-fee', { feeCategory: 4, orderId: 9, orderType: 3 }],
  ['收款码', violation, 'qrcode', { id: 5, refId: 77, bizType: 3 }],
])('%s of %o opens %s', (label, fields, path, query) => {
  vi.mocked(openPage).mockImplementation(vi.fn())
  // The method is called without asking `show`, so these fees need not offer the operation.
  feeOperations.find((operation) => operation.label === label)!.method(feeWith(fields))
  expect(openPage).toHaveBeenLastCalledWith(expect.stringContaining(path), expect.objectContaining(query))
})
