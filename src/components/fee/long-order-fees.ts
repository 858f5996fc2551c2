import type { LongOrderFee, LongOrderFeeSummary, LongOrderViolationFee } from '@/api/order-fee'
import { hasValue, subtractMoney } from '@/utils'
import { sameValue } from '@/vehicle-ui/same-value'
import type { FeeRow } from './fee-columns'

/** A fee of the order or of one of its violations, ready for a fee table. */
export interface ListedLongFee extends Omit<LongOrderFee, 'receiveAmount' | 'feeDetailList'> {
  waitPayAmount: number
  ifCanConfirm?: LongOrderViolationFee['ifCanConfirm']
  feeDetailList: FeeRow[]
}

const filterFields = ['feeType', 'costType', 'feeStatus'] as const
export type LongFeeFilter = Record<(typeof filterFields)[number], string | number | null>

/** A violation's fee has codes of its own; the filters speak those of the order. */
const orderCostTypes: Record<number, number> = { 0: 10, 1: 20 }
const orderStatuses: Record<number, number> = { 0: 3, 1: 4, 2: 2, 3: 1, 5: 5, 9: 9 }

/** The order's own fees, then those of its violations. */
export function listLongFees(summary?: LongOrderFeeSummary, filter?: LongFeeFilter): ListedLongFee[] {
  const passes = (codes: Partial<LongFeeFilter>) =>
    filterFields.every((field) => !hasValue(filter?.[field]) || sameValue(filter?.[field], codes[field]))
  const own = (summary?.orderFeeList ?? [])
    .filter(passes)
    .map((fee) => ({ ...fee, waitPayAmount: subtractMoney(fee.totalAmount, fee.payAmount) }))
  const ofViolations = (summary?.violationFeeList ?? [])
    .filter(({ feeType, costType, feeStatus }) =>
      passes({ feeType, costType: orderCostTypes[costType], feeStatus: orderStatuses[feeStatus] }),
    )
    .map((fee) => ({
      ...fee,
      activeTotalAmount: fee.totalAmount,
      waitPayAmount: fee.outstandingAmount,
      feeDetailList: (fee.feeDetailList ?? []).map((row) => ({ ...row, activeAmount: row.amount })),
    }))
  return [...own, ...ofViolations]
}
