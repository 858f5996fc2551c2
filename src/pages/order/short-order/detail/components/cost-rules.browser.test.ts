/*
 * Pins the money rules of a short order: which operations a fee offers, which amounts are refused,
 * how a settlement is totalled and with what a cancellation starts. The fee cases vary one
 * unsettled offline fee of 100. The rules are called directly, without a page or a check of
 * permissions.
 */
import { expect, test, vi } from 'vitest'
import type { ShortOrderFee } from '@/api/order-fee'
import { amountObjection } from './amount-rules'
import { quotedAmounts } from './cancellation'
import { feeOperations } from './fee-operations'
import { settlementTotals, type SettlementItem } from './settlement-item'

const open = { feeType: 1, feeStatus: 0, amount: 100, payAmount: 0, waitBillAmount: 0, billStatus: 0 }
const feeWith = (fields: object) => ({ ...open, ...fields }) as ShortOrderFee
/**
 * `billedAmount` is left out, so the one settlement of 40 counts as not reconciled.
 */
const partly = { feeStatus: 3, payAmount: 40, waitBillAmount: 40, settlementCount: 1 }

// The rows with `feeType` 2 are online fees: deleting needs maintenance 2 or an order that is
// over, settling needs an order that is over.
test.each([
  [{}, undefined, '删除 添加费用备注 结算'],
  [partly, undefined, '撤销结算 添加费用备注 结算'],
  [{ ...partly, feeStatus: 2, billStatus: 9 }, undefined, '添加费用备注'],
  [{ feeStatus: 1 }, undefined, '添加费用备注 取消收款 收款码'],
  [{ feeStatus: 90 }, undefined, ''],
  [{ feeType: 2 }, undefined, '添加费用备注'],
  [{ feeType: 2 }, { orderStatus: 300, channelOrderMaintenance: 1 }, '添加费用备注'],
  [{ feeType: 2 }, { orderStatus: 300, channelOrderMaintenance: 2 }, '删除 添加费用备注'],
  [{ feeType: 2 }, { orderStatus: -100, channelOrderMaintenance: 1 }, '删除 添加费用备注 结算'],
])('a fee with %o of the order %o offers "%s"', (fields, order, labels) => {
  // `show` may return a number, and a 0 hides the operation just as false does.
  const shown = feeOperations(order, { delete: vi.fn(), revoke: vi.fn() }).filter(
    ({ show }) => typeof show === 'function' && show(feeWith(fields)),
  )
  expect(shown.map(({ label }) => label).join(' ')).toBe(labels)
})

// One unreconciled settlement lets the total fall to 0.01. A second settlement or a billed amount
// holds it at the settled 40, and payment by QR code (-1) at the present 100.
test.each([
  [partly, 'amount', 0.01, undefined],
  [partly, 'amount', 0, '>=实结金额'],
  [{ ...partly, settlementCount: 2 }, 'amount', 39.99, '>=实结金额'],
  [{ ...partly, billedAmount: 40 }, 'amount', 39.99, '>=实结金额'],
  [{ ...partly, payTypeList: ['-1'] }, 'amount', 99, '>=聚合支付金额'],
  [partly, 'payAmount', 0, undefined],
  [partly, 'payAmount', 101, '<=总额'],
] as const)('a fee with %o: its %s becomes %d', (fields, field, value, objection) => {
  expect(amountObjection(feeWith(fields), field, value)).toBe(
    objection && `修改金额需${objection}，请重新输入`,
  )
})

test('the totals of a settlement are exact', () => {
  // Type 10 is collected and 20 is paid; the empty amount counts as 0, so the total is 2.02 - 3.3.
  const items = [
    { costType: 10, feeType: 1, settlementAmount: 0.01 },
    { costType: 10, feeType: 2, settlementAmount: 2.01 },
    { costType: 20, feeType: 1, settlementAmount: 3.3 },
    { costType: 20, feeType: 2, settlementAmount: '' },
  ] as SettlementItem[]
  expect(settlementTotals(items)).toEqual({
    collection: { all: 2.02, offline: 0.01, online: 2.01 },
    payment: { all: 3.3, offline: 3.3, online: 0 },
    total: -1.28,
  })
})

// A negative refund is raised to 0 but still counts as quoted, so the penalty of 0 stands. With no
// refund quoted the penalty starts empty, and a null penalty is left out.
test.each([
  [
    { refundAmount: 300, breachAmount: 100 },
    { refundAmount: 300, breachAmount: 100 },
  ],
  [
    { refundAmount: -5, breachAmount: 0 },
    { refundAmount: 0, breachAmount: 0 },
  ],
  [{ breachAmount: 0 }, { refundAmount: 0, breachAmount: '' }],
  [{ refundAmount: 80, breachAmount: null }, { refundAmount: 80 }],
])('a cancellation quoted as %o starts with %o', (quote, amounts) => {
  expect(quotedAmounts(quote)).toEqual(amounts)
})
