import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** What became of a stock change on one channel account. */
export interface SyncTarget {
  sourceName: string
  subject?: string | null
  username?: string | null
  /** 0 failed, 1 done, 2 under way; none while there is no result. */
  syncStatus?: number | null
  syncStatusName?: string | null
  errorMsg?: string | null
  /** What the platform holds for it, as one text and line by line. */
  channelStore?: string | null
  channelStoreList?: string[] | null
  startTime?: string | null
  endTime?: string | null
}

/** A car was taken or released, and the channels were told. */
export interface ChannelSyncStore {
  id: Id
  licenseNo?: string | null
  /** 1 taken, 0 released. */
  status: number
  statusName: string
  useType: number
  useTypeName: string
  /** The order's number, or the id of the temporary occupancy. */
  refCode?: string | null
  refCodeChannel?: string | null
  /** 1 offline, 2 from a channel. */
  refOrderSource?: number | null
  refOrderSourceName?: string | null
  refChannelType?: number | null
  refChannelTypeName?: string | null
  refOperateUserName?: string | null
  refOperateTime?: string | null
  fromTime?: string | null
  toTime?: string | null
  sourceList?: SyncTarget[] | null
}

export interface ChannelSyncStoreQuery extends PageQuery {
  keyword?: string
  useType?: Id
  syncStatus?: Id
  status?: Id
  refOrderSource?: Id
  refChannelType?: Id
  sourceId?: Id
  accountId?: Id
  /** The name by which a notice knows the account. */
  account?: string
  refOperateUserId?: Id
  fromTimeStart?: string
  fromTimeEnd?: string
  toTimeStart?: string
  toTimeEnd?: string
  endTimeStart?: string
  endTimeEnd?: string
}

export const channelSyncStorePageList = postForPage('/V5/channelSyncStore/pageList')<
  ChannelSyncStoreQuery,
  PagedResult<ChannelSyncStore>
>
export const channelSyncStoreDetail = post('/V5/channelSyncStore/detail')<{ id: Id }, ChannelSyncStore>
