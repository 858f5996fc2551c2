import type { DepositUse } from '@/api/fee-payload'
import type { OrderDepositBalance } from '@/api/order-deposit'
import { addMoney, subtractMoney } from '@/utils'

/**
 * How the deposits meet the fees of a return. Only the rental deposit pays for fees; what an edited fee has
 * `deducted` from it before is there to be used again.
 */
export function splitDeposits(
  balance: Partial<OrderDepositBalance> | null | undefined,
  { depositDeductFlag, changeDepositFlag }: DepositUse,
  feeTotal: number,
  deducted?: number | null,
) {
  const rental = addMoney(balance?.carDepositAmount ?? 0, deducted ?? 0)
  const held = addMoney(rental, balance?.customDepositAmount ?? 0)
  const deduction = depositDeductFlag && feeTotal > 0 ? Math.min(rental, feeTotal) : 0
  const left = subtractMoney(held, deduction)
  const usable = balance?.carDepositStatus === 30 || balance?.carDepositStatus === 50
  return {
    rental,
    deduction,
    left,
    transfer: changeDepositFlag ? left : 0,
    canDeduct: usable && held > 0,
    canTransfer: usable && balance?.illegalDepositStatus === 10 && left > 0,
  }
}
