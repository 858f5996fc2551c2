/*
 * Composes notices from the records of a company, so that the codes, plates and dates in them
 * belong to something that exists. Small helpers pick a record by kind and status and shape the
 * payload that goes with the text. Many lookups assert that they find something, so the company
 * must be complete, with a record in each state asked for, before this runs.
 */
import type { NoticePayload } from '../../src/api/notice'
import { dueInspections, dueMaintenances, duePolicies, type Due } from '../alerts/due'
import { dateText, day, timeText } from '../core/clock'
import type { Company } from './company'
import { firstViolation } from './logs'
import type { Order } from './orders'

export type BusinessEvent = [
  type: number,
  typeName: string,
  title: string,
  content: string,
  payload: NoticePayload,
]

/**
 * The payload of notices about more than one thing, hence without a code. The same object is
 * shared by several events, so changing it in one would change it in the others.
 */
const several = { batch: 1 }

/** What happened to orders, cars and accounts of late: at least one event of every type, the newest first. */
export function businessEvents(company: Company, now: number): BusinessEvent[] {
  const { workOrders, cars, channelAccounts } = company
  const orders = [...company.shortOrders, ...company.longOrders]
  // Only an order that ends after now will do; the times are compared as text. If none matches,
  // the assertion hides the undefined, and the helpers that take the order apart throw.
  const order = (kind: 1 | 2, status: number) =>
    orders.find((item) => item.kind === kind && item.orderStatus === status && item.endTime > timeText(now))!
  const about = ({ kind, orderCode }: Order) => ({ batch: 0, code: orderCode, orderType: kind })
  // Fee notices lead to an order by its id, whereas the order notices above carry its code.
  const feesOf = ({ kind, id }: Order) => ({ orderType: kind, orderId: id })
  const times = ({ startTime, endTime }: Order) => `预计取车：${startTime}\n预计还车：${endTime}`
  // Takes the first work order in list order whose status is among those given. The order of the
  // arguments is no preference: work(6, 5) may well return one with 5.
  const work = (...statuses: number[]) => {
    const { workCode } = workOrders.find(({ status }) => statuses.includes(status))!
    return { batch: 0, code: workCode }
  }
  // Works like the lookup of work orders, but the type must match too: cost(2, 2, 3) wants
  // costType 2 with checkStatus 2 or 3, the two states that count as being in approval.
  const cost = (costType: number, ...statuses: number[]) => ({
    code: company.costs.find((item) => item.costType === costType && statuses.includes(item.checkStatus))!
      .code,
  })
  const plate = (index: number) => cars[index]!.licenseNo
  // Gives one line per row, each led by the car's plate. Without rows the content is an empty
  // string, and the event is still listed.
  const lines = (rows: Due[], text: (row: Due) => string) =>
    rows.map((row) => `${row.licenseNo}：${text(row)}`).join('\n')
  // The kind is 0 for the compulsory and 1 for the commercial insurance, as the two events that
  // use it show.
  const ending = (insureKind: number) =>
    lines(duePolicies(insureKind, company), (row) => `${row.endDate}到期`)
  // Counts days from now: on(0) is today.
  const on = (days: number) => dateText(now + days * day)
  // Picked once up front, since an order's code, times and payload must all come from the same
  // record.
  const [waiting, booked, longBooked] = [order(1, 10), order(1, 100), order(2, 100)]
  const [rented, longRented] = [order(1, 200), order(2, 200)]
  // The two channel events both describe this account, so at least one must exist.
  const account = channelAccounts[0]!

  // The position in this list sets the order, not the type number. Type 34 appears three times,
  // once for each orderType from 1 to 3, and the third refers to a violation instead of an order.
  return [
    [
      3,
      '待排车提醒',
      '您有1个订单待排车',
      `订单<b>${waiting.orderCode}</b>即将到取车时间，请尽快排车。\n${times(waiting)}`,
      about(waiting),
    ],
    [11, '车辆油电量异常', '有车辆交车油电量低于上次还车', '请核实是否有未登记的用车。', several],
    [
      1,
      '新订单提醒',
      '您有1个新订单',
      `订单<b>${booked.orderCode}</b>已排车。\n${times(booked)}`,
      about(booked),
    ],
    [
      4,
      '今日交车提醒',
      '今天有多个订单需要交车',
      '请提前备好车辆，与客户确认取车时间。',
      { batch: 1, orderType: 1 },
    ],
    [5, '今日还车提醒', '今天有长租车辆到期', '请联系客户确认还车时间和地点。', { batch: 1, orderType: 2 }],
    [6, '逾期未交提醒', '您有多个订单逾期未交车', '请联系客户确认取车时间。', { batch: 1, orderType: 1 }],
    [7, '逾期未还提醒', '您有多个订单逾期未还车', '请联系客户还车或办理续租。', { batch: 1, orderType: 1 }],
    [19, '车辆冲突提醒', '您有多个订单的车辆冲突', '请尽快为其中一个订单换车。', { batch: 1, orderType: 1 }],
    [8, '合同签署提醒', '您有合同等待承租人签署', `订单<b>${longBooked.orderCode}</b>`, about(longBooked)],
    [
      34,
      '费用待结算',
      '短租订单有费用待结算',
      `订单<b>${rented.orderCode}</b>新增了一笔费用。`,
      feesOf(rented),
    ],
    [
      34,
      '费用待确认',
      '长租订单有费用待确认',
      `订单<b>${longRented.orderCode}</b>本期租金已到收款日。`,
      feesOf(longRented),
    ],
    [
      34,
      '费用待确认',
      '违章费用待确认',
      `车辆<b>${plate(4)}</b>的违章罚款等待收款。`,
      { orderType: 3, orderId: firstViolation },
    ],
    [20, '工单待指派', '您有多个工单待指派', '请为工单安排司机。', several],
    [21, '工单指派提醒', '您有1个新工单', '请在两小时内接单。', work(2)],
    [22, '改派申请', '有司机申请改派工单', '原因：与上一工单时间冲突。', work(3)],
    [23, '工单完成提醒', '1个工单已完成', '车辆已交给客户。', work(5)],
    [24, '工单待开始', '您有多个工单即将开始', '请提前出发，注意路况。', several],
    [25, '工单关闭提醒', '1个工单已关闭', '订单已取消，无需交车。', work(6, 5)],
    [
      2,
      '订单同步提醒',
      '携程订单同步失败',
      '有订单未能同步，请到同步记录中查看原因。',
      { startTime: `${on(0)} 00:00:00`, sourceId: account.sourceId, otaType: 1, status: 3 },
    ],
    [
      30,
      '库存同步提醒',
      '携程库存同步失败',
      `渠道账号：${account.username}`,
      { sourceId: account.sourceId, accountId: account.id, account: account.username },
    ],
    [33, '反写价格提醒', '有车型反写价格失败', '请到反写价格结果中重试。', {}],
    [12, '车辆里程异常', '有车辆里程异常', '有车辆交车里程与上次还车里程不符，请核实。', several],
    [13, '交强险到期提醒', '有车辆交强险即将到期', ending(0), {}],
    [14, '商业险到期提醒', '有车辆商业险即将到期', ending(1), {}],
    [15, '保养提醒', '有车辆即将保养', lines(dueMaintenances(company), (row) => row.warningTypeName!), {}],
    [
      16,
      '年检提醒',
      '有车辆即将年检',
      lines(dueInspections(company), (row) => `${row.expectedDate}前完成年检`),
      {},
    ],
    [17, '维修提醒', '有车辆待维修', '请尽快安排送修，以免影响出租。', {}],
    [18, '违章提醒', '有违章待处理', `车辆<b>${plate(4)}</b>新增违章：罚款200元，记3分。`, {}],
    [26, '报销单待审核', '您有1张报销单待审核', '请及时审批。', cost(1, 3)],
    [27, '报销单已通过', '您的报销单已通过', '财务将在三个工作日内打款。', cost(1, 4)],
    [28, '付款单待审核', '您有1张付款单待审核', '请及时审批。', cost(2, 2, 3)],
    [29, '付款单已驳回', '您的付款单被驳回', '原因：缺少发票。', cost(2, 6)],
    [10, '账号提醒', '您的账号在新设备上登录', '如非本人操作，请及时修改密码。', {}],
    [31, '短信余量提醒', '短信余量不足100条', '请联系管理员充值。', {}],
  ]
}
