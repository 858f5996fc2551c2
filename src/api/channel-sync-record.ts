import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** One run in which the server fetched the orders of a channel account. */
export interface ChannelSyncRecord {
  id: Id
  sourceName: string
  username?: string | null
  /** 1 running, 0 done, 3 failed. */
  status: number
  statusName: string
  syncStaffName?: string | null
  /** By the server's schedule, or by hand. */
  type: number
  typeName?: string | null
  startTime?: string | null
  endTime?: string | null
  /** The times of the orders that the run asked for. */
  orderSyncTimeRange?: string | null
  syncCount?: number | null
  errorMsg?: string | null
}

export interface ChannelSyncRecordQuery extends PageQuery {
  keyword?: string
  /** The empty text for all. */
  status?: number | string
  sourceId?: Id
  type?: Id
  startTimeStart?: string
  startTimeEnd?: string
  endTimeStart?: string
  endTimeEnd?: string
}

export interface ChannelSyncRecordCounts {
  status1?: number | null
  status3?: number | null
}

export const channelSyncRecordPageList = postForPage('/V5/channelSyncRecord/pageList')<
  ChannelSyncRecordQuery,
  PagedResult<ChannelSyncRecord>
>
export const channelSyncRecordStatistics = post('/V5/channelSyncRecord/statistics')<
  ChannelSyncRecordQuery,
  ChannelSyncRecordCounts
>
