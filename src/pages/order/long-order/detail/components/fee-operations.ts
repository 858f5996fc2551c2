/*
 * Decides what can be done with one fee of a long order and opens the page for it. Two tests on
 * the fee work independently: whether a violation bills it steers the conditions and the QR code's
 * owner, whether it is an asset fee steers the pages. Nothing is changed here; the opened pages
 * receive ids and do the rest.
 */
import type { ListedLongFee as Fee } from '@/components/fee/long-order-fees'
import { qrOperations } from '@/components/payment/qr-operations'
import { isOneOf, longFeeStates } from '@/config/order-codes'
import { openPage } from '@/platform/pages'
import { hasValue } from '@/utils'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'

/** Its bill is the violation's, not the order's. */
const isBilledByViolation = ({ feeNameId }: Fee) => feeNameId === 55 || feeNameId === 551
/** The pages of the asset fees edit and confirm it. */
const isAssetFee = ({ feeCategory }: Fee) => feeCategory === 4 || feeCategory === 41
const isOpen = ({ feeStatus }: Fee) =>
  isOneOf(feeStatus, longFeeStates.unconfirmed, longFeeStates.toCollect, longFeeStates.partlySettled)

/**
 * `canModify` is needed in both cases, but a violation's fee skips the checks of node and state.
 */
const canEdit = (fee: Fee) =>
  fee.canModify === 1 && (isBilledByViolation(fee) || (fee.createNode !== 0 && isOpen(fee)))

/** An order's fee and a violation's name the same direction by different codes. */
const canConfirm = (orderCostType: number, violationCostType: number) => (fee: Fee) =>
  fee.costType === violationCostType
    ? fee.ifCanConfirm
    : fee.costType === orderCostType &&
      fee.feeType === 1 &&
      !(fee.feeNameId === 7 && fee.refId) &&
      isOpen(fee) &&
      !isBilledByViolation(fee)

function edit(fee: Fee) {
  const { id, feeNameId, paymentWay } = fee
  if (isAssetFee(fee))
    return openPage('/pages/asset/asset-fee/edit-fee', {
      id,
      feeCategory: 4,
      addorEdit: 1,
      businesId: id,
      feeNameId,
    })
  // The way of payment may be text or number: '1' or no value leads to the plain page, 2 to the
  // one for instalments.
  const inInstalments = hasValue(paymentWay) && Number(paymentWay) !== 1
  return openPage(`/pages/order/long-order/${inInstalments ? 'edit-stages-fees' : 'edit-fees'}`, { id })
}

function confirm(fee: Fee) {
  const { id, orderId, feeNameId } = fee
  if (isAssetFee(fee))
    return openPage('/pages/asset/asset-fee/confirm-fee', {
      id,
      feeCategory: 4,
      orderId,
      orderType: 3,
      feeNameId,
    })
  // This page takes a list, so the single id 5 travels as the text `[5]`.
  return openPage('/pages/order/long-order/detail/confirmExpenses', {
    idList: JSON.stringify([id]),
    pagefrom: 'expense',
  })
}

/**
 * The first code is the order's, the second the violation's. When the second matches,
 * `ifCanConfirm` alone decides and the state is not looked at.
 */
export const feeOperations: OperateItem<Fee>[] = [
  { label: '修改费用', show: canEdit, method: edit },
  { label: '确认收款', show: canConfirm(10, 0), method: confirm },
  { label: '确认付款', show: canConfirm(20, 1), method: confirm },
  ...qrOperations<Fee>({
    from: 'order/long-order/detail/index',
    rights: 'zeltapp:order:long-order',
    show: (fee) => fee.feeStatus === longFeeStates.awaitsPayment,
    // The id and `bizType` belong together: 3 goes with the violation's id, 2 with the order's.
    owner: (fee) =>
      isBilledByViolation(fee) ? { refId: fee.businesId, bizType: 3 } : { refId: fee.orderId, bizType: 2 },
  }),
]
