import { channelNames } from './channels'

export type OrderKindName = 'short-order' | 'long-order'

/** A filter that is switched on with one tap. The server knows it by its name. */
export interface QuickLabel {
  name: string
  /** Where the statistics tell its number. */
  numProp?: string
  num: number
}

/** The labels in their order, with their key in the statistics, and an x for each status tab that offers them. */
const labels = [
  // In the order of the tabs:           全部, 待排车, 待用车, 用车中, 已还车, 已完成, 已取消
  ['即将交车', 'giveSoon', 'xxx....'],
  ['今日交车', 'giveToday', 'xxxxxx.'],
  ['今日还车', 'returnToday', 'xxxxxx.'],
  ['24小时内新增订单', 'addOrder24', 'xxxxxxx'],
  ['明日交车', 'giveTomorrow', 'xxx....'],
  ['明日还车', 'returnTomorrow', 'xxx....'],
  ['未结算', 'waitConfirm', 'x..xx.x'],
  ['逾期未交', 'giveOverdue', 'xxx....'],
  ['逾期未还', 'returnOverdue', 'x..x...'],
  ['车辆冲突', 'carRepeat', 'x.xxxx.'],
  ['续租', 'reletCount', 'x..xxx.'],
  ['换车', 'replaceCar', 'x..xxx.'],
  ['异店还车', 'diffSite', 'xxxxxxx'],
  ['租车押金未退', 'carDeposit', 'x...x.x'],
  ['违章押金即将到期', 'illegalDeposit', 'x...xx.'],
  ['合同未发起(付费版)', 'unSigningNum', 'xxxxxxx'],
  ['合同签署中(付费版)', 'signingNum', 'xxxxxxx'],
  ['合同签署中(普通版)', 'ordinaryNum', 'xxxxxxx'],
  ['已签租车合同', 'signingRentNum', 'xxxxxxx'],
  ['已签续租合同', 'signingReletNum', 'xxxxxxx'],
  ['未签租车合同', 'unSigningRentNum', 'xxxxxxx'],
  ['未签续租合同', 'unSigningReletNum', 'xxxxxxx'],
  ['临时占用冲突', 'carTempRepeat', 'x.xx...'],
  ['已好评', 'positiveReviewsNum', 'x...xx.'],
  ['订单已修改', 'updateOrderNum', 'xxxxxxx'],
  ['虚拟车钥匙', 'carControlNum', 'xxxxxxx'],
] as const

/** Offered when the company has its orders checked. */
const auditLabels = { 待审核: 'pendingReviewNum', 已审核: 'reviewedNum' }

const channelLabels = {
  飞猪: 'channelN1',
  携程: 'channel1',
  悟空: 'channel2',
  哈啰: 'channel3',
  滴滴: 'channelN2',
  铁行: 'channelN3',
  飞租: 'channelN4',
}

/** Long-term orders have fees to confirm where short-term ones have them to settle. */
const nameFor = (kind: OrderKindName, name: string) =>
  kind === 'long-order' && name === '未结算' ? '未确认费用' : name

const countsOf = (kind: OrderKindName): Record<string, string> => ({
  ...Object.fromEntries(labels.map(([name, count]) => [nameFor(kind, name), count])),
  ...auditLabels,
  ...(kind === 'short-order' && channelLabels),
})

export const orderLabelCountMap = {
  'short-order': countsOf('short-order'),
  'long-order': countsOf('long-order'),
}

export const toQuickLabels = (kind: OrderKindName, names: string[]): QuickLabel[] =>
  names.map((name) => ({ name, numProp: orderLabelCountMap[kind][name], num: 0 }))

/** What the status tab at this position offers. */
export function quickLabelsOf(kind: OrderKindName, tab: number) {
  const names = labels.filter(([, , tabs]) => tabs[tab] === 'x').map(([name]) => nameFor(kind, name))
  // Whoever looks at long-term cars that came back is after the open fees.
  if (kind === 'long-order' && tab === 4)
    names.sort((a, b) => Number(b === '未确认费用') - Number(a === '未确认费用'))
  return toQuickLabels(kind, names)
}

/** The company's own labels: those of its order check before the last one, its channels at the end. */
export function withCompanyLabels(
  kind: OrderKindName,
  offered: QuickLabel[],
  { checksOrders, channels }: { checksOrders: boolean; channels: number[] },
) {
  const audit = checksOrders ? toQuickLabels(kind, Object.keys(auditLabels)) : []
  const names = kind === 'short-order' ? channels.map((id) => channelNames[id]).filter((name) => name) : []
  return [...offered.slice(0, -1), ...audit, ...offered.slice(-1), ...toQuickLabels(kind, names as string[])]
}
