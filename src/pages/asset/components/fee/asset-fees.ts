/*
 * Supplies the texts, columns and filter test with which asset fees are shown. The columns serve
 * both a fee and the rows nested in it, told apart by `level`, while `dueRows` words its two
 * amounts by the direction of the confirmation. Direction 0 is money received; any other value is
 * treated as money paid.
 */
import type { AssetFeeConfirmInfo, CarAssetFee } from '@/api/car-asset-fee'
import type { Id } from '@/api/post'
import type { FeeColumn } from '@/components/fee/fee-columns'
import type { RecordRow } from '@/components/record-rows/record-row'
import { assetFeeStates, isOneOf } from '@/config/order-codes'
import { hasValue, numFormatThousands } from '@/utils'
import { sameValue } from '@/vehicle-ui/same-value'

/** It may be changed and confirmed. */
export const isOpen = ({ feeStatus }: CarAssetFee) =>
  isOneOf(feeStatus, assetFeeStates.notDue, assetFeeStates.unconfirmed, assetFeeStates.partlySettled)

export const costTypes = [
  { value: 0, label: '收款' },
  { value: 1, label: '付款' },
]

/**
 * An undefined type also reads as 付款.
 */
export const directionWord = (costType?: number) => (costType === 0 ? '收款' : '付款')

/** Null means any. */
export type FeeFilter = Record<'costType' | 'feeStatus', Id | null>

/**
 * Both fields must match, but a field without a value in the filter lets every fee through. The
 * first call fixes the filter, so the result can be handed straight to an array's `filter`.
 */
export const passes = (filter: FeeFilter) => (fee: CarAssetFee) =>
  (['costType', 'feeStatus'] as const).every(
    (field) => !hasValue(filter[field]) || sameValue(filter[field], fee[field]),
  )

export const amountColumn: FeeColumn = {
  label: '费用金额',
  // A nested row has a non-zero level and shows its own `amount`; level 0 shows the fee's total.
  text: (row, level) => numFormatThousands(level ? row.amount : row.totalAmount, true),
}

/** What the fee comes to, what is open of it, and where it came from. */
export const progressColumns: FeeColumn[] = [
  amountColumn,
  { label: '待结金额', text: (row, level) => (level ? '' : numFormatThousands(row.outstandingAmount, true)) },
  { label: '生成节点', text: (row, level) => (level ? '' : row.createNodeName) },
]

/**
 * -50 becomes 50, while a missing amount stays undefined instead of turning into 0.
 */
export const unsigned = (amount?: number | null) => (hasValue(amount) ? Math.abs(amount!) : undefined)

/** What a whole confirmation comes to, and what is open of it. */
export function dueRows(info?: AssetFeeConfirmInfo): RecordRow<CarAssetFee>[] {
  // Until the info is there, the payable wording is used and both values are undefined.
  const [due, open] = info?.costType === 0 ? ['应收金额', '待收金额'] : ['应付金额', '待付金额']
  return [
    { label: due, value: () => unsigned(info?.receiveAmount), money: true },
    { label: open, value: () => unsigned(info?.receivedNotAmount), money: true },
  ]
}
