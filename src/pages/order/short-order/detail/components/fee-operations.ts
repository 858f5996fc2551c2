/*
 * Builds the operations offered for the fees of one short order. What depends on the order is
 * worked out once per call, so a changed order needs a new list; what depends on the fee is
 * decided in `show`. Revoking and deleting are handed to the caller through `ask`, while remarks
 * and settlement open pages.
 */
import type { ShortOrderFee as Fee } from '@/api/order-fee'
import type { ShortOrderInfo } from '@/api/short-order'
import { qrOperations } from '@/components/payment/qr-operations'
import { feeStates, isOneOf, isOrderState } from '@/config/order-codes'
import { openPage } from '@/platform/pages'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'

const rights = 'zeltapp:order:short-order'

/** Until the order has come, nothing can be done with an online fee. */
export function feeOperations(
  order: Pick<ShortOrderInfo, 'orderStatus' | 'channelOrderMaintenance'> | undefined,
  ask: Record<'revoke' | 'delete', (fee: Fee) => unknown>,
): OperateItem<Fee>[] {
  // This holds back online fees only; offline ones pass `offlineOr` whatever the order's state.
  const isOver = isOrderState(order?.orderStatus, 'finished', 'cancelled')
  const maintainedBy = order?.channelOrderMaintenance
  const offlineOr = ({ feeType }: Fee, online: boolean) => feeType === 1 || (feeType === 2 && online)
  return [
    {
      label: '撤销结算',
      permission: `${rights}.revokeConfirmFee`,
      // A settled and a waiting amount are both needed; 0 or a missing value in either hides it.
      show: (fee) => Number(fee.payAmount) && Number(fee.waitBillAmount) && fee.billStatus !== 9,
      method: ask.revoke,
    },
    {
      label: '删除',
      permission: `${rights}.delete`,
      // With maintenance 2 an online fee can be deleted at once, with 1 only when the order is
      // over.
      show: (fee) =>
        isOneOf(fee.feeStatus, feeStates.unsettled, feeStates.nothingDue) &&
        offlineOr(fee, maintainedBy === 2 || (maintainedBy === 1 && isOver)),
      method: ask.delete,
    },
    {
      label: '添加费用备注',
      permission: `${rights}.addremark`,
      show: (fee) => fee.feeStatus !== feeStates.void,
      method: ({ id, itemName }) =>
        openPage('/pages/order/short-order/add-remark', {
          id,
          mode: `费用名称,${itemName}`,
          title: '添加费用备注',
        }),
    },
    ...qrOperations<Fee>({
      from: 'order/short-order/detail/index',
      rights,
      show: (fee) => fee.feeStatus === feeStates.awaitsPayment,
      owner: (fee) => ({ refId: fee.orderId, bizType: 1 }),
    }),
    {
      label: '结算',
      permission: `${rights}.confirmfee`,
      // Unlike deleting, this stays open to a partly settled fee, and maintenance plays no part.
      show: (fee) =>
        isOneOf(fee.feeStatus, feeStates.unsettled, feeStates.partlySettled) && offlineOr(fee, isOver),
      method: ({ id }) =>
        openPage('/pages/order/short-order/detail/settlement', {
          idList: JSON.stringify([id]),
          pagefrom: 'expense',
        }),
    },
  ]
}
