import type { CarAssetFee } from '@/api/car-asset-fee'
import { qrCodeWay, type WayRule } from '@/components/payment/way-rules'
import { assetFeeStates } from '@/config/order-codes'
import { isOpen } from '../../components/fee/asset-fees'

/** A violation's fine with the agency fee, and what handling it really cost. */
const fineFee = 55
export const realCostFee = 551

const isFine = ({ feeNameId }: CarAssetFee) => feeNameId === fineFee

export const awaitsBill = (fee: CarAssetFee) => isFine(fee) && fee.feeStatus === assetFeeStates.awaitsPayment

/** Of a fine the server says what may be done; of any other fee its state does. */
const allowedBy = (flag: 'canModify' | 'ifCanConfirm') => (fee: CarAssetFee) =>
  isFine(fee) ? fee[flag] === 1 && !awaitsBill(fee) : isOpen(fee)

export const canEdit = allowedBy('canModify')
export const canConfirm = allowedBy('ifCanConfirm')

/** `enabled` is the company's `ruzozirEnabled`. */
export const allowsQrCode = (fees: CarAssetFee[], amount = 0, enabled?: number) =>
  enabled !== 0 &&
  amount > 0 &&
  (fees.length !== 1 || fees[0]!.costType === 0) &&
  fees.every(({ feeType }) => feeType === 1)

/** Whether an order has a violation deposit that could pay. A channel keeps its own. */
export const hasDeposit = (
  order: { orderSource: number; violationDepositFee?: { feeStatus: number } | null } | null,
) =>
  !!order &&
  (order.orderSource !== 1 || (!!order.violationDepositFee && order.violationDepositFee.feeStatus !== 1))

export const violationWays =
  (allowed: { feeNameId: number; qrCode: boolean; deposit: boolean }): WayRule =>
  ({ way }) => {
    if (way === qrCodeWay) return allowed.qrCode
    if (way === '4') return allowed.deposit
    return allowed.feeNameId !== realCostFee || !['2', '3', '5'].includes(way)
  }
