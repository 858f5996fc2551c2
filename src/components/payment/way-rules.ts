import type { PaymentWay } from '@/api/payment-account'

/** The aggregated payment: the server issues a bill, and the customer scans its code. */
export const qrCodeWay = '-1'

export type WayRule = (way: PaymentWay) => boolean

/** Ways 1 to 5 are the server's own: a platform's collection, deductions from deposits and refunds. */
export const isCompanyWay = ({ way }: Pick<PaymentWay, 'way'>) =>
  !['1', '2', '3', '4', '5'].includes(String(way))

/** The `type` of the ways that suit an order fee's `costType`. */
export const wayTypeOf = (costType?: number) => (costType === 10 ? 0 : 1)

type Fee = { feeType: number; costType: number; feeNameId: number }

/** Whether these fees of an order may be paid by QR code. `enabled` is the company's `ruzozirEnabled`. */
export const allowsQrCode = (fees: Fee[], amount: number, enabled?: number) =>
  enabled !== 0 &&
  amount > 0 &&
  (fees.length > 1 || fees[0]?.costType === 10) &&
  fees.every(({ feeType, feeNameId }) => feeType === 1 && feeNameId !== 12 && feeNameId !== 13)

/** For fees that are confirmed whole. The violation deposit (4) pays only where the server has preset a way. */
export const wholeAmountWays =
  (qrCode: boolean, preset: boolean): WayRule =>
  (way) =>
    way.way === qrCodeWay ? qrCode : isCompanyWay(way) || (preset && way.way === '4')

/** For fees that are settled in parts, whose total may turn either way (`type`). */
export const partialWays =
  (qrCode: boolean, type: number): WayRule =>
  ({ way, type: own }) =>
    !['4', '5', '-2'].includes(way) && Number(own) !== 1 - type && (way !== qrCodeWay || qrCode)
