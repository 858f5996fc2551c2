import { post, postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** The company's account on a travel platform that offers its cars. */
export interface ChannelAccount {
  id: Id
  /** 2 悟空, 3 哈啰, 4 携程, 5 飞猪, 6 滴滴, 7 铁行, 8 飞租. */
  sourceId: number
  sourceName: string
  /** The company that trades there. */
  subject?: string | null
  username?: string | null
  password?: string | null
  /** The franchisee's id on 悟空. */
  groupId?: string | null
  /** In per cent. */
  commissionRate?: number | '' | null
  /** 0 closed, 1 open, 3 being set up. */
  status: number
  statusName: string
  /** 1: the platform learns which cars are taken, for these kinds of orders (1 short-term, 2 long-term). */
  syncStore: number
  syncStoreBizList?: number[] | null
  lastFinishTime?: string | null
  errorMsg?: string | null
  msgList?: string[] | null
  /** 0: the login must be verified. */
  verifyFlag: number
  closeMsg?: string | null
  /** Of a running check. `verifyType` 1: the platform asks for a code, or refused; 0 or none: no news; else over. */
  extraDataJson?: { verifyType?: number | null; errMsg?: string | null; verifyPhone?: string | null } | null
}

export const channelAccountPageList = postForPage('/V5/channelAccount/pageList')<
  PageQuery,
  PagedResult<ChannelAccount>
>
export const channelAccountSelectList = postForList('/V5/channelAccount/selectList')<
  Record<string, never>,
  ChannelAccount[]
>
export const channelAccountDetail = post('/V5/channelAccount/detail', { needLoading: false })<
  { id: Id },
  ChannelAccount
>

export const channelAccountSave = post('/V5/channelAccount/save')<
  Partial<ChannelAccount>,
  Pick<ChannelAccount, 'sourceId' | 'verifyFlag'>
>
export const channelAccountChangeStatus = post('/V5/channelAccount/changeStatus')<
  { id: Id; status: 0 | 1 },
  null
>
export type StockSyncChange = Pick<ChannelAccount, 'id' | 'syncStore'> & { syncStoreBizList: number[] }

export const channelAccountChangeSyncStoreStatus = post('/V5/channelAccount/changeSyncStoreStatus')<
  StockSyncChange,
  null
>
/** Starts to fetch the platform's orders that were placed since then. */
export const channelAccountSyncOta = post('/V5/channelAccount/syncOta')<{ id: Id; startTime: string }, null>

/** Starts a login on the platform: answers the task's id, or nothing when a code was sent by text message. */
export const channelAccountLoginVerify = post('/V5/channelAccount/loginVerify')<{ id: Id }, string | null>
export const channelAccountLoginVerifySmsCode = post('/V5/channelAccount/loginVerifySmsCode')<
  { id: Id; smsCode: string },
  null
>
export const channelAccountVerifyStop = post('/V5/channelAccount/verifyStop')<
  { id?: Id; msgId?: string },
  null
>
