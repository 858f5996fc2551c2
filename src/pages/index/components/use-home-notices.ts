import { onScopeDispose, ref } from 'vue'
import { noticeUserList, noticeUserUnread, unreadTotal, type NoticeRecord } from '@/api/notice'
import type { Id } from '@/api/post'
import { useLatest } from '@/hooks/use-latest'
import { onPushReceive } from '@/platform/push'
import { getStorage, setStorage } from '@/platform/storage'
import { dateText } from '@/utils/time-text'

const shownOverHome = ({ userStatus, appPositionList }: NoticeRecord) =>
  Number(userStatus) !== 1 && !!appPositionList?.includes(2)

/** The number at the bell, and the notice that opens by itself. */
export function useHomeNotices(popup: { mayOpen: () => boolean; open: (id: Id) => void }) {
  const unread = ref(0)
  const ringing = ref(false)
  const latestCount = useLatest()
  const latestList = useLatest()

  function ring() {
    ringing.value = true
    setTimeout(() => (ringing.value = false), 1200)
  }

  // A failure, which the user has been told of, leaves everything as it was; here and below.
  async function countUnread() {
    const answer = await latestCount(noticeUserUnread()).catch(() => undefined)
    if (!answer) return
    unread.value = unreadTotal(answer.result)
    if (unread.value > 0) ring()
  }

  /** The newest notice opens until it is read; an older one once a day. */
  async function findPopup() {
    const query = { source: 1, needAppPush: 1, noticeType: 2, pageNumber: 1, pageSize: 10 }
    const answer = await latestList(noticeUserList(query)).catch(() => undefined)
    if (!answer) return
    const { data } = answer.result
    const notice = data.find(shownOverHome)
    const today = dateText()
    if (notice && popup.mayOpen()) {
      if (notice === data[0]) {
        popup.open(notice.id)
        ring()
      } else if (getStorage('noticeTime') !== today) {
        setStorage('noticeTime', today)
        popup.open(notice.id)
      }
    }
    void countUnread()
  }

  let stopListening: (() => void) | undefined
  onScopeDispose(() => stopListening?.())

  function checkNotices() {
    void countUnread()
    void findPopup()
    stopListening ??= onPushReceive(({ payload }) => {
      if (!payload) return
      ring()
      void countUnread()
      void findPopup()
    })
  }

  return { unread, ringing, checkNotices }
}
