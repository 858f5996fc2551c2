import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** The prices of one model, written to a channel account for some stores. */
export interface ChannelSyncPriceRecord {
  id: Id
  createTime: string
  finishTime?: string | null
  modelName?: string | null
  templateName?: string | null
  siteCount?: number | null
  siteNameList?: string[] | null
  sourceIdName?: string | null
  username?: string | null
  /** -1 failed, 0 under way, 1 done, 2 failed for some stores. */
  status: number
  statusName: string
  operatorUserName?: string | null
  /** Of a weekday. */
  price?: number | null
  weekendPrice?: number | null
  /** 5 Friday, 6 Saturday, 7 Sunday. */
  weekendDayList?: number[] | null
  poundageAmount?: number | null
  holidayInfoJson?: { typeName: string; price: number }[] | null
  customInfoJson?: { startTime: string; endTime: string; price: number }[] | null
}

/** The result for one store. */
export interface ChannelSyncPriceItem {
  siteName?: string | null
  channelSiteName?: string | null
  channelModelName?: string | null
  status: number
  statusName: string
  errorMsg?: string | null
}

export interface ChannelSyncPriceDetail {
  modelName?: string | null
  successCount?: number | null
  failCount?: number | null
  itemList?: ChannelSyncPriceItem[] | null
}

export interface ChannelSyncPriceQuery extends PageQuery {
  modelIdList?: Id[]
  siteIdList?: Id[]
  templateIdList?: Id[]
  sourceIdList?: Id[]
  operatorNameLike?: string
  createTimeStart?: string
  createTimeEnd?: string
  finishTimeStart?: string
  finishTimeEnd?: string
  statusList?: number[]
}

export type ChannelSyncPriceCounts = { [Count in 'doing' | 'partFail' | 'fail' | 'success']?: number | null }

export const channelSyncPricePageList = postForPage('/V5/channelSyncPrice/pageList')<
  ChannelSyncPriceQuery,
  PagedResult<ChannelSyncPriceRecord>
>
export const channelSyncPriceFindStatistics = post('/V5/channelSyncPrice/findStatistics')<
  ChannelSyncPriceQuery,
  ChannelSyncPriceCounts
>
export const channelSyncPriceDetail = post('/V5/channelSyncPrice/detail')<{ id: Id }, ChannelSyncPriceDetail>
export const channelSyncPriceResync = post('/V5/channelSyncPrice/resync')<{ id: Id }, null>
