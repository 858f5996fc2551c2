import type { ShortOrderFee } from '@/api/order-fee'
import { decimalMath } from '@/utils/decimal-math'

/** A fee, and how much of it is settled now. */
export interface SettlementItem extends ShortOrderFee {
  settlementAmount?: number | ''
  /** Empty while the amount is in order. */
  errorMsg?: string
}

export function amountError(amount: number | '', { waitPayAmount }: ShortOrderFee) {
  if (amount === '') return '请填写本次结算金额'
  return amount > waitPayAmount ? '本次结算金额需小于等于未结金额' : ''
}

function sums(items: SettlementItem[]) {
  const sum = (some: SettlementItem[]) => decimalMath.add(...some.map((item) => item.settlementAmount))
  return {
    all: sum(items),
    online: sum(items.filter(({ feeType }) => feeType !== 1)),
    offline: sum(items.filter(({ feeType }) => feeType === 1)),
  }
}

/** `total` is negative when the company pays. */
export function settlementTotals(items: SettlementItem[]) {
  const collection = sums(items.filter(({ costType }) => costType !== 20))
  const payment = sums(items.filter(({ costType }) => costType === 20))
  return { collection, payment, total: decimalMath.sub(collection.all, payment.all) }
}
