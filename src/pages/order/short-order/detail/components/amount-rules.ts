import type { ShortOrderFee } from '@/api/order-fee'

/** A single settlement that nobody has reconciled shrinks with the total. */
const leastTotal = ({ settlementCount, billedAmount, payAmount }: ShortOrderFee) =>
  settlementCount > 1 || (settlementCount === 1 && billedAmount > 0) ? payAmount : 0.01

/** Why a fee's total (`amount`) or settled amount (`payAmount`) can't become `value`; nothing when it can. */
export function amountObjection(fee: ShortOrderFee, field: 'amount' | 'payAmount', value: number) {
  const paidByQrCode = fee.payTypeList?.some((way) => Number(way) === -1)
  if (paidByQrCode && value < fee.amount) return '修改金额需>=聚合支付金额，请重新输入'
  if (field === 'amount' && value < leastTotal(fee)) return '修改金额需>=实结金额，请重新输入'
  if (field === 'payAmount' && value > fee.amount) return '修改金额需<=总额，请重新输入'
}
