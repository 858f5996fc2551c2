/*
 * Holds what sets short-term and long-term orders apart when they are edited, such as the call
 * that saves them and the tests that read the order record. Both objects have the same OrderEdit
 * shape, so editRules can take either.
 */
import { czsOrderInfoModifyOrder, sOrderModifyOrder } from '@/api/order-form'
import { orderKinds } from '@/api/order-kinds'
import { markContractsViewable } from '@/components/contract/contract-entry'
import { isLocallyMaintained, isTiexingMaintained } from '@/utils/channel-order'
import type { OrderEdit } from './edit-form'

export const shortEdit: OrderEdit = {
  kind: orderKinds['short-order'],
  modifyOrder: sOrderModifyOrder,
  returnerOld: 'return',
  isLeaseOpen: (order) => isLocallyMaintained(order) || isTiexingMaintained(order),
  namesReturnSite: (order) => !isLocallyMaintained(order),
}

export const longEdit: OrderEdit = {
  kind: orderKinds['long-order'],
  modifyOrder: czsOrderInfoModifyOrder,
  returnerOld: 'give',
  isLeaseOpen: () => true,
  namesReturnSite: (order) => order.channelOrderMaintenance === 2,
  // An order without a contract list still hands on an array, an empty one.
  ownFields: (order) => ({
    orderSourceName: '线下订单',
    contractList: markContractsViewable(order.contractList ?? []),
  }),
}
