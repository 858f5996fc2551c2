import type * as api from '../../src/api/notice'
import { fits, paged } from '../core/paging'
import { change, recordOf, sameId } from '../core/records'
import type { Answers } from '../core/types'
import type { Notice } from '../data/notices'
import { noticesOf } from '../views/notice'

const unread = (notice: Notice) => notice.userStatus === 0

export default {
  '/V5/notice/userUnread': (_, server) => {
    const notices = noticesOf(server)
    const count = (kind: number) =>
      notices.filter((notice) => notice.noticeType === kind && unread(notice)).length
    return { type1: count(1), type2: count(2) }
  },
  '/V5/notice/userList': (query, server) =>
    paged(
      noticesOf(server).filter((notice) => fits(notice, 'noticeType', query.noticeType)),
      query,
    ),
  '/V5/notice/userNoticeDetail': ({ id, status }, { data: { notices } }) => {
    const notice = recordOf(notices, id)
    const listed = notices.filter(
      (other) =>
        other === notice || (other.noticeType === notice.noticeType && (status !== 0 || unread(other))),
    )
    const place = listed.findIndex((other) => sameId(other.id, id))
    return { ...notice, lastId: listed[place - 1]?.id, nextId: listed[place + 1]?.id }
  },
  '/V5/notice/read': ({ id }, { data }) => {
    change(data.notices, id, { userStatus: 1 })
    return null
  },
  '/V5/notice/readAll': (_, server) => {
    for (const notice of noticesOf(server)) notice.userStatus = 1
    return null
  },
} satisfies Answers<typeof api>
