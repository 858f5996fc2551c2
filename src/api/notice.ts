import { post } from './post'

/** Either count may be missing. */
export interface UnreadCounts {
  /** Notices (通知). */
  type1?: number | string
  /** Messages (消息). */
  type2?: number | string
}

export const noticeUserUnread = post('/V5/notice/userUnread')<void, UnreadCounts>
