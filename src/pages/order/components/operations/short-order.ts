/*
 * Builds the operations that staff can start from a short-term order, each with a label, a
 * permission, a test of the order and a method that takes the order. The tests are put together
 * from the state and from who maintains the order. Methods that need a car go through a check for
 * one first, and those that hand a car over look for a Tiexing notice before that. Rows from the
 * shared operations are mixed in at fixed places.
 */
import { tiexingNotice, type TiexingScene } from '@/components/order/tiexing-order-intercept/notice'
import { showToast } from '@/platform/feedback'
import type { PageAddress } from '@/platform/pages'
import { isLocallyMaintained, isTiexingMaintained } from '@/utils/channel-order'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'
import { orderKinds, type OrderRecord } from '@/api/order-kinds'
import { assignCar } from '@/components/order/choose-car'
import { correctPlate } from './correct-plate'
import { finishOrder } from './finish-order'
import type { OperatedCard } from './operated-card'
import { sharedOperations } from './shared'
import { all, opens, rightOf, statusIn, withoutWorkOrders } from './tools'

const kind = orderKinds['short-order']
const right = rightOf(kind)
const isIn = statusIn(kind)

/** Other platforms keep their orders to themselves: there is nothing to assign or to finish here. */
const isOperated = (order: OrderRecord) => isLocallyMaintained(order) || isTiexingMaintained(order)

/**
 * Only an exact 1 counts, so an order whose flag is null or absent offers neither 交车 nor 还车,
 * whatever its state.
 */
const changesHands = all(withoutWorkOrders, (order) => order.autoCancelOperate === 1)

type Method = (order: OrderRecord) => unknown

/** A channel's car is none of the company's until it has been matched to one. */
const withCar =
  (operation: string, method: Method): Method =>
  (order) => {
    // The method's result is passed on, so a caller can wait for a page or a request that it
    // starts. A carId of null, undefined or 0 counts as no car.
    if (order.carId) return method(order)
    // The operation completes the sentence: 续租 gives "…匹配后再续租". With void the caller gets
    // undefined, so a refusal looks like nothing to wait for.
    return void showToast(`当前车辆为渠道车辆，请先同平台车辆匹配后再${operation}`)
  }

/** What staff may do with a short-term order. The first three that its state allows stand on its card. */
export function shortOrderOperations(card: OperatedCard): OperateItem<OrderRecord>[] {
  const { editing, contracts, refund, papers, closing, service } = sharedOperations(kind, card)

  const handOver = (operation: string, scene: TiexingScene, address: PageAddress): Method =>
    async function (order) {
      // The notice comes before the check for a car: an order that has one gets the dialog even
      // without a carId, and the page is not opened from here. The dialogs are awaited only on
      // this path.
      if (tiexingNotice(order, scene)) return (await card.dialogs()).intercept(order, scene)
      return withCar(operation, opens(address))(order)
    }

  // The order of the rows decides what reaches the card. An order in use with both handover
  // conditions met passes over 排车, 交车 and 完成, so 还车 comes first among the rows written out here.
  // Moving a row can push another off the card.
  return [
    {
      label: '排车',
      permission: right('platooncar'),
      show: all(isIn('awaitsCar'), isOperated),
      method: assignCar(kind),
    },
    {
      label: '交车',
      permission: right('givecar'),
      show: all(isIn('awaitsDelivery'), changesHands),
      method: handOver('交车', 'givecar', '/pages/order/short-order/give-car'),
    },
    {
      label: '还车',
      permission: right('returncar'),
      show: all(isIn('inUse'), changesHands),
      method: handOver('还车', 'returnCar', '/pages/order/short-order/return-car'),
    },
    {
      label: '完成',
      permission: right('complete'),
      show: all(isIn('returned'), isOperated),
      method: finishOrder(kind, card),
    },
    ...editing,
    {
      label: '订单续租',
      permission: right('relet'),
      show: isIn('inUse'),
      method: withCar('续租', opens('/pages/order/short-order/relet-order')),
    },
    {
      label: '订单换车',
      permission: right('changecar'),
      show: all(isIn('inUse'), withoutWorkOrders),
      method: handOver('换车', 'changecar', '/pages/order/short-order/change-car'),
    },
    {
      label: '新增违章',
      permission: right('addviolation'),
      show: isIn('inUse', 'returned', 'finished'),
      method: withCar('新增违章', service('/pages/asset/car-violation/components/add')),
    },
    {
      label: '新增维修',
      permission: right('repair'),
      show: isIn('inUse', 'returned', 'finished'),
      method: withCar('新增维修', service('/pages/asset/car-repair/form/index')),
    },
    refund,
    {
      label: '取消订单',
      permission: right('cancel'),
      show: all(isIn('awaitsCar', 'awaitsDelivery'), isLocallyMaintained),
      method: opens('/pages/order/short-order/detail/cancel-order', (order) => ({
        id: order.id,
        startTime: order.startTime,
        endTime: order.endTime,
        siteId: order.siteId,
        returnSiteId: order.returnSiteId,
        sendServiceFlag: order.sendServiceFlag,
        returnServiceFlag: order.returnServiceFlag,
        modelId: order.carModelId,
        type: 4,
      })),
    },
    {
      label: '订单改排',
      permission: right('replatooncar'),
      show: all(isIn('awaitsDelivery'), isOperated),
      method: withCar('改排', assignCar(kind)),
    },
    ...papers,
    {
      label: '修改车牌号',
      permission: right('editCarLicenseNo'),
      // From delivery on, the state is enough. Before it, channelOrderMaintenance must be exactly
      // 1 as well, so null hides the row. The state tests are built anew here because the order is
      // only known now.
      show: (order) =>
        isIn('inUse', 'returned', 'finished')(order) ||
        (isIn('awaitsDelivery')(order) && order.channelOrderMaintenance === 1),
      method: correctPlate(kind, card),
    },
    contracts,
    ...closing,
  ]
}
