import type { ChannelOrder } from '@/utils/channel-order'

/** Online fees of such an order are added on 铁行's platform, and come here from there. */
export const isBilledByTiexing = (order?: ChannelOrder | null) =>
  Number(order?.channelType) === -3 && Number(order?.channelOrderMaintenance) === 1
