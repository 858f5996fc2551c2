import { czsOrderInfoModifyOrder, sOrderModifyOrder } from '@/api/order-form'
import { orderKinds } from '@/api/order-kinds'
import { markContractsViewable } from '@/components/contract/contract-entry'
import { longDelivery, longReturn } from '@/components/hand-over/field-names'
import { isLocallyMaintained, isTiexingMaintained } from '@/utils/channel-order'
import type { OrderEdit } from './edit-form'
import { shortNames } from './hand-over-sides'

export const shortEdit: OrderEdit = {
  kind: orderKinds['short-order'],
  modifyOrder: sOrderModifyOrder,
  formNames: shortNames,
  storedNames: shortNames,
  returnerOldId: 'returnStaffId',
  isLeaseOpen: (order) => isLocallyMaintained(order) || isTiexingMaintained(order),
  namesReturnSite: (order) => !isLocallyMaintained(order),
}

export const longEdit: OrderEdit = {
  kind: orderKinds['long-order'],
  modifyOrder: czsOrderInfoModifyOrder,
  formNames: { give: longDelivery, return: longReturn },
  storedNames: { give: { ...longDelivery, level: 'giveFuelAmount', remark: 'remark' }, return: longReturn },
  returnerOldId: 'giveStaffId',
  isLeaseOpen: () => true,
  namesReturnSite: (order) => order.channelOrderMaintenance === 2,
  ownFields: (order) => ({
    orderSourceName: '线下订单',
    contractList: markContractsViewable(order.contractList ?? []),
  }),
}
