/*
 * Answers the calls for notices: unread counts, the list, one notice with its neighbours, and
 * marking as read. Whether a notice is read is not a flag but the presence of the user's id in its
 * `readBy`, so each user has a state of their own. Fetching the detail leaves that state alone;
 * only the two read calls change it.
 */
import type * as api from '../../src/api/notice'
import { fits, paged } from '../core/paging'
import { recordOf, sameId } from '../core/records'
import type { Answers, Server } from '../core/types'
import type { Notice } from '../data/notices'
import { noticesOf } from '../views/notice'

const unread = ({ readBy }: Pick<Notice, 'readBy'>, { user }: Server) => !readBy.includes(user.id)

/**
 * Takes `readBy` out, so the ids of other readers are not sent, and puts this user's own state in
 * its place.
 */
const shown = ({ readBy, ...notice }: Notice, server: Server) => ({
  ...notice,
  userStatus: unread({ readBy }, server) ? 0 : 1,
})

function read(notice: Notice, server: Server) {
  // The test keeps each id in `readBy` once, however often a notice is read.
  if (unread(notice, server)) notice.readBy.push(server.user.id)
}

export default {
  '/V5/notice/userUnread': (_, server) => {
    const notices = noticesOf(server)
    const count = (kind: number) =>
      notices.filter((notice) => notice.noticeType === kind && unread(notice, server)).length
    return { type1: count(1), type2: count(2) }
  },
  '/V5/notice/userList': (query, server) =>
    paged(
      noticesOf(server)
        .filter((notice) => fits(notice, 'noticeType', query.noticeType))
        .map((notice) => shown(notice, server)),
      query,
    ),
  '/V5/notice/userNoticeDetail': ({ id, status }, server) => {
    const { notices } = server.data
    const notice = recordOf(notices, id)
    // The notice itself is kept even when it is already read, so its place can be found among
    // unread ones when `status` is 0.
    const listed = notices.filter(
      (other) =>
        other === notice ||
        (other.noticeType === notice.noticeType && (status !== 0 || unread(other, server))),
    )
    const place = listed.findIndex((other) => sameId(other.id, id))
    // At place 0 the index -1 yields undefined, so the first notice has no `lastId`; the last one
    // likewise has no `nextId`.
    return { ...shown(notice, server), lastId: listed[place - 1]?.id, nextId: listed[place + 1]?.id }
  },
  '/V5/notice/read': ({ id }, server) => {
    read(recordOf(server.data.notices, id), server)
    return null
  },
  '/V5/notice/readAll': (_, server) => {
    for (const notice of noticesOf(server)) read(notice, server)
    return null
  },
} satisfies Answers<typeof api>
