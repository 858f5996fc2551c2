import type { CancelOrder } from '@/api/order'
import type { PriceQuote } from '@/api/order-price'
import { hasValue } from '@/utils'

/** The amounts with which the form starts. Where nothing can be refunded, the user decides on a penalty of 0. */
export function quotedAmounts({ refundAmount, breachAmount }: PriceQuote): Omit<CancelOrder, 'id'> {
  const refund = { refundAmount: Math.max(refundAmount ?? 0, 0) }
  if (!hasValue(breachAmount)) return refund
  if (breachAmount! > 0) return { ...refund, breachAmount: breachAmount! }
  return { ...refund, breachAmount: hasValue(refundAmount) ? 0 : '' }
}
