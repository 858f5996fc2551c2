/*
 * A fixed table that ties the label of an addable fee to one section key of the fee form and to a
 * numeric `feeNameId`.
 */
import type { FeeSectionKey } from './model/fee-form'

/** A fee that can be added to an order; `value` is its one section. */
export interface FeeName {
  label: string
  value: FeeSectionKey
  feeNameId: number
}

/**
 * `satisfies` checks the entries but keeps the exact keys, so a misspelt `feeNames` key fails to
 * compile.
 */
export const feeNames = {
  basic: { label: '基础费用', value: 'basicFeeTemplate', feeNameId: 0 },
  service: { label: '增值服务费', value: 'addServiceFee', feeNameId: 8 },
  extra: { label: '额外费用', value: 'extraFee', feeNameId: 3 },
  discount: { label: '优惠费', value: 'preferentialFee', feeNameId: 11 },
  other: { label: '其他费用', value: 'otherFee', feeNameId: 4 },
  refund: { label: '退款', value: 'refuseFee', feeNameId: 5 },
  cancellation: { label: '订单取消费', value: 'cancelOrderTemplate', feeNameId: -1 },
  compensation: { label: '赔款', value: 'compensateFee', feeNameId: 17 },
} satisfies Record<string, FeeName>
