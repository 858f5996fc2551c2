/**
 * Holds the board's labels and the codes sent for them, as lists of choices.
 */
export const allStores = '全部门店'
export const allOrganizations = '全部机构'

export interface Choice<Value = number> {
  label: string
  value: Value
}

/**
 * The list keeps the order in which the keys are written, except that a label like "2024" would
 * move to the front, as integer keys do.
 */
const choices = <Value>(values: Record<string, Value>): Choice<Value>[] =>
  Object.entries(values).map(([label, value]) => ({ label, value }))

export const overviewTimes = choices({
  本周: 1,
  上周: 5,
  本月: 2,
  上月: 6,
  本季度: 3,
  上季度: 7,
  本年: 4,
  上年: 8,
})
export const rateTimes = choices({ 前后15天: 1, 近1年: 2 })
export const orderTimes = choices({ 近1周: 1, 近1个月: 2, 近1年: 3 })

/** The board's own codes, not those of the channel accounts. */
export const channelList = choices<number | ''>({
  全部渠道: '',
  飞猪: -1,
  自营: 0,
  携程: 1,
  悟空: 2,
  哈啰: 3,
  铁行: -3,
  滴滴: -2,
  飞租: -4,
  其他: 99,
})
