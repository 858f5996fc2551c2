/*
 * Leads the user from a notice to the page where its matter is handled. A table maps the notice's
 * type to a function that turns the notice into a target, a right together with a way to open the
 * page. Making a target has no effect of its own, so `noticeNavigate` can check the right first
 * and call `open` only if it is held. Without a target or the right, the user ends up in the
 * message centre.
 */
import { noticeRead, type NoticePayload } from '@/api/notice'
import { showModal } from '@/platform/feedback'
import { openPage, topPage, type PageAddress, type QueryInput } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { hasPermission } from './http'
import { jumpToOrderList, type OrderJump } from './order-jumps'

interface NoticeTarget {
  /** The right without which the notice does not lead there. */
  permission: string
  open: () => unknown
}

/**
 * Undefined means that the notice leads nowhere, as type 34 does with an `orderType` outside 1 to
 * 3. It is then treated like an unknown type, without a refusal.
 */
type FindTarget = (notice: NoticePayload) => NoticeTarget | undefined

/**
 * The query is built inside `open`, so only once the right has been confirmed. Without a `query`
 * function the address is opened with undefined.
 */
const page =
  (permission: string, address: PageAddress, query?: (notice: NoticePayload) => QueryInput): FindTarget =>
  (notice) => ({ permission, open: () => openPage(address, query?.(notice)) })

/**
 * Strictly 0: a notice that lacks `batch` counts as being about several.
 */
const aboutOne = ({ batch }: NoticePayload) => batch === 0

/** The order that the notice names, or all that the filter finds. */
const orders =
  (filter: OrderJump): FindTarget =>
  (notice) => {
    // Any `orderType` but 1, even a missing one, means the long orders, and so their right as
    // well.
    const kind = notice.orderType === 1 ? 'short-order' : 'long-order'
    return {
      permission: `zeltapp:order:${kind}`,
      // The code replaces the filter rather than narrowing it: type 1 with `batch` 0 and code
      // 'A&1' jumps with those keywords alone, without `orderStatus` '100'.
      open: () => jumpToOrderList(aboutOne(notice) ? { keywords: notice.code ?? undefined } : filter, kind),
    }
  }

/** The work order that the notice names, or all in a state. */
const workOrders = (statusList?: number) =>
  page('zeltapp:work-order', '/pages/work/workOrder/list', (notice) =>
    aboutOne(notice) ? { workOrderCode: notice.code } : { statusList },
  )

/**
 * Goes by the code whatever `batch` says, unlike orders and work orders.
 */
const costDocument = page('zeltapp:operate-cost', '/pages/operate-cost/list', ({ code }) => ({ code }))

const orderSync: FindTarget = ({ startTime, sourceId, otaType, status }) => ({
  permission: 'zeltapp:order-sync',
  open() {
    // The filter travels through storage, not the address, so it is written before the page is
    // opened.
    setStorage('pushOrderSync', { startTime, sourceId, otaType, status })
    return openPage('/pages/order/order-sync-record/index')
  },
})

/**
 * The order's id goes out under two names: order 7 of type 1 gives id=7, tab=expense, orderId=7
 * and bizType=1.
 */
const orderFees = (permission: string, address: PageAddress) =>
  page(permission, address, ({ orderId, orderType }) => ({
    id: orderId,
    tab: 'expense',
    orderId,
    bizType: orderType,
  }))

/** By `orderType`. */
const fees: Record<number, FindTarget> = {
  1: orderFees('zeltapp:order:short-order', '/pages/order/short-order/detail/index'),
  2: orderFees('zeltapp:order:long-order', '/pages/order/long-order/detail/index'),
  3: page('zeltapp:car-violation.fee', '/pages/asset/asset-fee/list', ({ orderId }) => ({
    feeCategory: 4,
    businesId: orderId,
    orderId,
    bizType: 3,
    tabIndex: 0,
  })),
}

/** Where the notices of each type lead. Those of other types lead nowhere. */
export const noticeTargetTable = new Map<number, FindTarget>([
  [1, orders({ orderStatus: '100' })],
  [2, orderSync],
  [3, orders({ orderStatus: '10' })],
  [4, orders({ orderLabels: ['今日交车'] })],
  [5, orders({ orderLabels: ['今日还车'] })],
  [6, orders({ orderLabels: ['逾期未交'] })],
  [7, orders({ orderLabels: ['逾期未还'] })],
  [8, orders({ orderLabels: ['合同签署中(付费版)'] })],
  [11, page('zelapp:1:operation:caroilview', '/pages/operate/caroilmileage')],
  [12, page('zelapp:1:operation:mileageview', '/pages/operate/carmileage')],
  [13, page('zelapp:1:operation:insureCompulsoryview', '/pages/operate/jqinsure')],
  [14, page('zelapp:1:operation:insureBusinessview', '/pages/operate/businessinsure')],
  [15, page('zelapp:1:operation:imaintenanceWaitview', '/pages/operate/upmaintenance')],
  [16, page('zelapp:1:operation:inspectionWaitview', '/pages/operate/upyearannually')],
  [17, page('zeltapp:car-repair', '/pages/asset/car-repair/list', () => ({ status: '待维修' }))],
  [18, page('zeltapp:car-violation', '/pages/asset/car-violation/list', () => ({ eventStatus: 0 }))],
  [19, orders({ orderLabels: ['车辆冲突'] })],
  [20, workOrders(1)],
  [21, workOrders()],
  [22, workOrders()],
  [23, workOrders()],
  [24, workOrders(3)],
  [25, workOrders()],
  [26, costDocument],
  [27, costDocument],
  [28, costDocument],
  [29, costDocument],
  [
    30,
    page(
      'zeltapp:inventory-occupy-record',
      '/pages/order/inventory-occupy-record/index',
      ({ sourceId, accountId, account }) => ({ sourceId, accountId, account, syncStatus: 0 }),
    ),
  ],
  [33, page('zeltapp:sync-ota-price', '/pages/sync-ota-price/list')],
  [34, (notice) => fees[notice.orderType!]?.(notice)],
])

function openMessageCentre() {
  // Read when the timer fires, so it is the page in front by then that counts. Without a top page
  // nothing opens. The route's path has no leading slash, while the address to open has one.
  const top = topPage()
  if (top && top.route.path !== 'pages/info/list') void openPage('/pages/info/list')
}

/** Marks a notice as read and opens the page on which the user deals with the matter. */
export function noticeNavigate(type: number | undefined, notice: NoticePayload) {
  const { msgId } = notice
  // The user has been told of a failure; the way on does not depend on it.
  if (msgId) noticeRead({ id: msgId }).catch(() => undefined)
  // A message is only text to read, so it needs neither a table entry nor a right.
  if (notice.noticeType === 2) return void openPage('/pages/info/detail', { id: msgId })

  // An undefined type simply finds no entry.
  const target = noticeTargetTable.get(type!)?.(notice)
  if (target && hasPermission(target.permission)) return void target.open()
  // Both steps share one timer, so the centre is asked for before the refusal is shown over it.
  setTimeout(() => {
    openMessageCentre()
    if (target) void showModal({ title: '提示', content: '暂未分配查看权限', showCancel: false })
  }, 300)
}
