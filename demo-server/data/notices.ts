/*
 * Makes the inbox of a company: notices about business events, followed by texts to be read. Both
 * kinds are written newest first, and the position in the list yields the id and the sending time.
 * Who has read a notice is kept as a list of staff ids on the notice itself.
 */
import type { NoticeRecord } from '../../src/api/notice'
import { day, hour, midnight, timeText } from '../core/clock'
import { businessEvents } from './business-events'
import type { Company } from './company'

/**
 * `userStatus` differs from reader to reader, so the stored notice leaves it out and holds
 * `readBy` instead.
 */
export type Notice = Omit<NoticeRecord, 'userStatus'> & {
  id: number
  /** The ids of the staff who have read it. */
  readBy: number[]
}

interface Message {
  typeName: string
  title: string
  content: string
  read?: true
  /** 2: over the home page. */
  positions?: number[]
}

/**
 * Embedded below as a base64 data URI, so the message shows its picture without another request.
 */
const picture =
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 540" width="1080" height="540">` +
  `<path fill="#dcebff" d="M0 0h1080v540H0z"/><path fill="#9fc3f5" d="M0 400h1080v140H0z"/>` +
  `<path fill="#3072f6" d="M250 330c0-20 12-36 32-40l70-14 78-92c12-14 28-22 46-22h170c22 0 42 10 54 28l58 86 74 16c26 6 44 28 44 54v54H250z"/>` +
  `<path fill="#dcebff" d="M436 272l52-62c4-4 8-6 14-6h54v68zM588 272v-68h60c6 0 12 4 16 8l38 60z"/>` +
  `<g fill="#191c27" stroke="#fff" stroke-width="14"><circle cx="390" cy="404" r="50"/><circle cx="738" cy="404" r="50"/></g></svg>`

/** Texts to be read: what is new, what the company announces. The newest first. */
const messages: Message[] = [
  {
    typeName: '系统升级通知',
    title: '今晚23:30至次日01:00系统升级，期间无法下单和交还车',
    content: '<p>升级期间请使用<strong>纸质交接单</strong>登记，次日补录。</p>',
  },
  {
    typeName: '运营公告',
    title:
      '节假日各门店营业时间调整：节前一天营业至15:00，假期内09:00-18:00，节后恢复正常。请提前与客户确认取还车时间，节日值班表见正文；如需临时调班，请提前一天报店长审批。',
    content: `<p>请提前与客户确认取还车时间。各店值班安排：</p>
<table width="100%"><tbody>
<tr><th>门店</th><th>节前一天</th><th>假期内</th><th>值班店长</th></tr>
<tr><td>杭州东站店</td><td>09:00-15:00</td><td>09:00-18:00</td><td>徐志强</td></tr>
<tr><td>萧山机场店</td><td>全天</td><td>全天</td><td>赵文静</td></tr>
<tr><td>西湖黄龙店</td><td>09:00-15:00</td><td>休息</td><td>朱丽娜</td></tr>
</tbody></table><p>初四起恢复正常营业。</p>`,
    positions: [2],
  },
  {
    typeName: '功能上新',
    title: '交车照片支持断网续传',
    content: `<p>这次更新了：</p><ul><li>交车、还车照片断网后自动续传，无需重新拍照</li>
<li>订单列表可按<span style="color: #f53f3f">车牌后四位</span>查找</li><li>合同可直接转发给承租人</li></ul>
<p>使用说明：<a href="https://help.example.com/handover">交还车拍照指南</a></p>`,
  },
  {
    typeName: '运营公告',
    title: '新能源车辆交车电量不得低于80%',
    content: `<p><img src="data:image/svg+xml;base64,${Buffer.from(picture).toString('base64')}" width="1080"></p>
<p>低于<strong>80%</strong>请先补电再交车。各门店充电桩使用情况请每天登记。</p>`,
  },
  {
    typeName: '功能上新',
    title: '订单列表支持按车牌后四位查找',
    content: '<p>在搜索框输入车牌后四位即可。</p>',
  },
  {
    typeName: '运营公告',
    title: '门店季度安全检查安排',
    content: '<p>请各门店于月底前完成消防自查。</p>',
    read: true,
  },
]

/** Of the notices only the newest two are still to be read. */
const unreadEvents = 2

/** Two within the last hours, then four each working day. */
function sendTime(now: number, index: number) {
  // Indexes 2 to 5 fall on yesterday, 6 to 9 on the day before, and so on; 0 and 1 give no day at
  // all.
  const daysAgo = Math.ceil((index - 1) / 4)
  // Index 0 was sent 25 minutes ago, index 1 95 minutes ago.
  if (daysAgo < 1) return timeText(now - (index * 70 + 25) * 60_000)
  // Within a day the times run backwards from 18:00 in steps of 2.7 hours: indexes 2 to 5 give
  // 18:00, 15:18, 12:36 and 09:54. So a higher index is always an older notice.
  return timeText(midnight(now) - daysAgo * day + 18 * hour - ((index + 2) % 4) * 2.7 * hour)
}

export function createNotices(company: Company, now: number): Notice[] {
  // A new array for each notice: with a shared one, adding a reader to one notice would mark the
  // others as read too.
  const everybody = () => company.staff.map(({ id }) => id)
  const notices = businessEvents(company, now).map(
    ([type, typeName, title, content, payload], index): Notice => {
      // Ids count down, so the newest notice has the highest. The texts count down from 782001 in
      // the same way, well clear of these.
      const id = 781001 - index
      return {
        id,
        type,
        typeName,
        noticeType: 1,
        title,
        content,
        sendTime: sendTime(now, index),
        readBy: index < unreadEvents ? [] : everybody(),
        bizDataJson: { type, noticeType: 1, msgId: id, ...payload },
        appPositionList: [],
      }
    },
  )
  // Here the `read` mark of each message decides, not its position as with the business events.
  const texts = messages.map(({ typeName, title, content, read, positions = [] }, index): Notice => ({
    id: 782001 - index,
    type: 40,
    typeName,
    noticeType: 2,
    title,
    content,
    sendTime: sendTime(now, index),
    readBy: read ? everybody() : [],
    appPositionList: positions,
  }))
  // The two lists are joined, not merged by time: each is newest first, but the texts start again
  // from the latest time.
  return [...notices, ...texts]
}
