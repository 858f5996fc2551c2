import { post, postForPage, postForSummary, type Id, type PagedResult, type PageQuery } from './post'

/** Either count may be missing. */
export interface UnreadCounts {
  /** Notices (通知). */
  type1?: number | string | null
  /** Messages (消息). */
  type2?: number | string | null
}

export const noticeUserUnread = postForSummary('/V5/notice/userUnread')<void, UnreadCounts>

export const unreadTotal = ({ type1, type2 }: UnreadCounts) => Number(type1 || 0) + Number(type2 || 0)

/** What a notice tells of the record that it is about. */
export interface NoticePayload {
  /** The kind of event; it decides which page the notice opens. */
  type?: number | null
  /** 1 notice, 2 message. */
  noticeType?: number | null
  msgId?: Id | null
  /** 0: about the one record of `code`; else about several. */
  batch?: number | null
  code?: string | null
  orderType?: number | null
  orderId?: Id | null
  startTime?: string | null
  sourceId?: Id | null
  otaType?: number | null
  status?: number | null
  accountId?: Id | null
  account?: string | null
}

export interface NoticeRecord {
  id: Id
  type: number
  typeName: string
  /** 1 notice (通知), 2 message (消息). */
  noticeType: number
  title: string
  /** HTML. */
  content: string
  sendTime: string
  /** 1: the user has read it. */
  userStatus: number
  /** Notices only. */
  bizDataJson?: NoticePayload | null
  /** Where else the app shows it; 2: over the home page. */
  appPositionList?: number[] | null
}

export interface NoticeQuery extends PageQuery {
  noticeType: number
  source?: number
  needAppPush?: number
}

/** The newest first. */
export const noticeUserList = postForPage('/V5/notice/userList')<NoticeQuery, PagedResult<NoticeRecord>>

/** With the notices before and after it: with `status` 0 only those not yet read. */
export const noticeUserNoticeDetail = post('/V5/notice/userNoticeDetail')<
  { id: Id; status?: number; needAppPush?: number },
  NoticeRecord & { lastId?: Id | null; nextId?: Id | null }
>

export const noticeRead = post('/V5/notice/read')<{ id: Id }, null>
export const noticeReadAll = post('/V5/notice/readAll')<void, null>
