/*
 * Builds the menu of a long-term order as one array, in which each entry joins a label and a right
 * with a test on the order and a method to run. Entries written here alternate with runs from
 * sharedOperations. The array order is the menu order, so moving an entry can change which
 * operations reach the card. Nothing is sent or opened while the menu is built; that waits until a
 * method is called with an order.
 */
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'
import { orderKinds, type OrderRecord } from '@/api/order-kinds'
import { assignCar } from '@/components/order/choose-car'
import { correctPlate } from './correct-plate'
import { finishOrder } from './finish-order'
import type { OperatedCard } from './operated-card'
import { sharedOperations } from './shared'
import { all, everyStatus, opens, rightOf, statusIn, withoutWorkOrders } from './tools'

/**
 * The kind is fixed when the module loads, so right and isIn are shared by the menus of all cards.
 */
const kind = orderKinds['long-order']
const right = rightOf(kind)
/**
 * Takes state names instead of numbers. By the table in the tests awaitsCar is 10, awaitsDelivery
 * 100, inUse 200, returned 300 and finished 1000.
 */
const isIn = statusIn(kind)

/** What staff may do with a long-term order. The first three that its state allows stand on its card. */
export function longOrderOperations(card: OperatedCard): OperateItem<OrderRecord>[] {
  // The parts differ in shape: contracts and refund are single entries, editing, papers and
  // closing are arrays to be spread, and service makes a method from a page address.
  const { editing, contracts, refund, papers, closing, service } = sharedOperations(kind, card)
  return [
    { label: '排车', permission: right('platooncar'), show: isIn('awaitsCar'), method: assignCar(kind) },
    {
      label: '交车',
      permission: right('givecar'),
      show: all(isIn('awaitsDelivery'), withoutWorkOrders),
      method: opens('/pages/order/long-order/give-car'),
    },
    {
      label: '还车',
      permission: right('returncar'),
      show: all(isIn('inUse'), withoutWorkOrders),
      method: opens('/pages/order/long-order/return-car'),
    },
    { label: '完成', permission: right('complete'), show: isIn('returned'), method: finishOrder(kind, card) },
    ...editing,
    contracts,
    {
      label: '账单计划',
      permission: right('viewBillPlan'),
      show: all(isIn(...everyStatus), (order) => order.isStages),
      method: opens('/pages/order/long-order/detail/bill-plan', ({ id }) => ({ id, mode: 'view' })),
    },
    {
      label: '订单续租',
      permission: right('relet'),
      show: isIn('inUse'),
      method: opens('/pages/order/long-order/relet-order'),
    },
    {
      label: '订单换车',
      permission: right('changecar'),
      show: all(isIn('inUse'), withoutWorkOrders),
      method: opens('/pages/order/long-order/change-car'),
    },
    {
      label: '新增违章',
      permission: right('addviolation'),
      show: isIn('inUse', 'returned', 'finished'),
      method: service('/pages/asset/car-violation/components/add'),
    },
    {
      label: '新增年检',
      permission: right('addInspect'),
      show: isIn('inUse', 'returned', 'finished'),
      method: service('/pages/asset/car-inspect/components/add'),
    },
    {
      label: '新增保养',
      permission: right('addMaintenance'),
      show: isIn('inUse', 'returned', 'finished'),
      method: service('/pages/asset/car-maintenance/form/index'),
    },
    {
      label: '新增维修',
      permission: right('addRepair'),
      show: isIn('inUse', 'returned', 'finished'),
      method: service('/pages/asset/car-repair/form/index'),
    },
    refund,
    {
      label: '取消订单',
      permission: right('cancel'),
      show: isIn('awaitsCar', 'awaitsDelivery'),
      // The dialogs are asked for only when the user cancels, so building a menu for every card
      // creates none.
      method: async (order) => (await card.dialogs()).cancelOrder(order),
    },
    {
      label: '订单改排',
      permission: right('replatooncar'),
      show: isIn('awaitsDelivery'),
      method: assignCar(kind),
    },
    ...papers,
    {
      label: '修改车牌号',
      permission: right('editCarLicenseNo'),
      show: isIn('inUse', 'returned', 'finished'),
      method: correctPlate(kind, card),
    },
    ...closing,
  ]
}
