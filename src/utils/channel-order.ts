/** What tells where an order came from and who keeps it. Codes may come as texts. */
export interface ChannelOrder {
  /** 2: from a channel. */
  orderSource?: number | string
  /** 1 the channel's platform keeps the order, 2 the company does. */
  channelOrderMaintenance?: number | string | null
  channelType?: number | string | null
}

/** Such an order can be worked on in this app without restriction. */
export const isLocallyMaintained = (order: ChannelOrder = {}) =>
  Number(order.orderSource) !== 2 || Number(order.channelOrderMaintenance) === 2

/** Its channel's platform keeps it up to date. */
export const isChannelMaintained = (order: ChannelOrder) =>
  Number(order.orderSource) === 2 && Number(order.channelOrderMaintenance) === 1

/** Kept by 铁行's platform, which is told of every change and may refuse it. */
export const isTiexingMaintained = (order: ChannelOrder = {}) =>
  !isLocallyMaintained(order) && Number(order.channelType) === -3
