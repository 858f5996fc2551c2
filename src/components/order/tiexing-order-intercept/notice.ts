import { orderStates } from '@/config/order-codes'
import { isTiexingMaintained, type ChannelOrder } from '@/utils/channel-order'

export interface TiexingOrder extends ChannelOrder {
  channelOrderCode?: string | null
  carLicenseNo?: string | null
  carModelName?: string | null
  orderStatus?: number | string
}

export type TiexingScene = keyof typeof refusals | keyof typeof matchings | 'notCallTiexing'

/** A piece of the notice's text, marked where it matters. */
export interface Phrase {
  text?: string | null
  mark?: 'subject' | 'failure' | 'place'
}

export interface Notice {
  phrases: Phrase[]
  /** The user may still say no. */
  asks?: boolean
}

/** The platform refused what the app asked for. */
const refusals = {
  giveCarSubmit: '交车失败！',
  returnCarSubmit: '还车失败！',
  changeCarSubmit: '更换车辆失败！',
  editShortOrder: '更换车辆失败！',
  editShortOrderReschedule: '更换车辆失败！',
  editShortOrderLicenseNo: '更换车辆失败！',
}

/** The platform's car must be matched to one of the company before it changes hands. */
const matchings = {
  givecar: { operation: '交车', orderStatus: orderStates.awaitsDelivery },
  returnCar: { operation: '还车', orderStatus: orderStates.inUse },
  changecar: { operation: '换车', orderStatus: orderStates.inUse },
}

/** What the user must know of an order that 铁行 keeps; nothing when the operation may simply go on. */
export function tiexingNotice(order: TiexingOrder, scene: TiexingScene): Notice | undefined {
  if (!isTiexingMaintained(order)) return undefined
  if (scene === 'notCallTiexing') {
    const text = '无法变更铁行平台已还车和已完成的订单的车辆。请确认是否只在澜帆修改车牌号？'
    return { phrases: [{ text }], asks: true }
  }
  if (scene in refusals) {
    return {
      phrases: [
        { text: '订单' },
        { text: order.channelOrderCode, mark: 'subject' },
        { text: '在铁行平台' },
        { text: refusals[scene as keyof typeof refusals], mark: 'failure' },
        { text: '请前往铁行平台查看' },
        { text: order.carLicenseNo, mark: 'subject' },
        { text: '的车辆情况。' },
      ],
    }
  }
  const matching = matchings[scene as keyof typeof matchings]
  if (order.carModelName || Number(order.orderStatus) !== matching?.orderStatus) return undefined
  return {
    phrases: [
      { text: '请先前往' },
      { text: 'PC端后台-业务>渠道管理>OTA渠道管理模块', mark: 'place' },
      { text: `，完成当前渠道订单车辆的匹配，再进行${matching.operation}操作` },
    ],
  }
}
