import type { NoticePayload, NoticeRecord } from '../../src/api/notice'
import { hour, timeText } from '../core/clock'
import type { Order } from './orders'

export type Notice = NoticeRecord & { id: number }

type Row = [
  type: number,
  typeName: string,
  title: string,
  content: string,
  more?: { read?: true; payload?: NoticePayload; positions?: number[] },
]

/** Texts to be read: what is new, what the company announces. The newest first, like the notices. */
const messages: Row[] = [
  [
    9,
    '系统升级通知',
    '今晚23:30至次日01:00系统升级，期间无法下单和交还车',
    '<p>升级期间请使用<strong>纸质交接单</strong>登记，次日补录。</p>',
  ],
  [
    9,
    '运营公告',
    '春节期间各门店营业时间调整：除夕营业至15:00，初一至初三09:00-18:00，初四起恢复正常。请提前与客户确认取还车时间，节日值班表见正文；如需临时调班，请提前一天报店长审批。',
    '<p>除夕营业至15:00，初一至初三09:00-18:00。</p><p>值班表已发至各门店群。</p>',
    { positions: [2] },
  ],
  [9, '功能上新', '交车照片支持断网续传', '<p>网络恢复后自动继续上传，无需重新拍照。</p>'],
  [9, '运营公告', '新能源车辆交车电量不得低于80%', '<p>低于80%请先补电再交车。</p>'],
  [9, '功能上新', '订单列表支持按车牌后四位查找', '<p>在搜索框输入车牌后四位即可。</p>'],
  [9, '运营公告', '门店季度安全检查安排', '<p>请各门店于月底前完成消防自查。</p>', { read: true }],
]

/** What happened to orders and cars. */
function noticesOf(orders: Order[]): Row[] {
  const waiting = orders.filter((order) => order.orderStatus === 10)
  const first = waiting[0]
  return [
    [
      3,
      '待排车提醒',
      '您有1个订单待排车',
      `<p>订单${first?.orderCode}即将到取车时间，请尽快排车。</p>`,
      { payload: { batch: 0, code: first?.orderCode, orderType: first?.kind } },
    ],
    [
      11,
      '车辆油电量异常',
      '有车辆交车油电量低于上次还车',
      '<p>请核实是否有未登记的用车。</p>',
      { payload: { batch: 1 } },
    ],
    [
      6,
      '逾期未交提醒',
      '您有多个订单逾期未交车',
      '<p>请联系客户确认取车时间。</p>',
      { read: true, payload: { batch: 1, orderType: 1 } },
    ],
  ]
}

export function createNotices(orders: Order[], now: number) {
  const kind = (noticeType: 1 | 2, rows: Row[]) =>
    rows.map(([type, typeName, title, content, { read, payload, positions } = {}], index): Notice => {
      const id = 780001 + noticeType * 1000 - index
      return {
        id,
        type,
        typeName,
        noticeType,
        title,
        content,
        sendTime: timeText(now - (index * 31 + noticeType) * hour),
        userStatus: read ? 1 : 0,
        ...(payload && { bizDataJson: { type, noticeType, msgId: id, ...payload } }),
        appPositionList: positions ?? [],
      }
    })
  return [...kind(1, noticesOf(orders)), ...kind(2, messages)]
}
