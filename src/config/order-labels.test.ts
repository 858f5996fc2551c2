/*
 * Checks the quick labels of the order tabs: which ones a company's settings append, and which
 * ones lead the list in a given status. Labels are compared by name and position, so their order
 * counts too.
 */
import { expect, test } from 'vitest'
import { withCompanyLabels } from './order-labels'
import { orderTabConfig } from './order-tabs'

const namesOf = (labels: { name: string }[]) => labels.map(({ name }) => name)

test('a company adds its order check and its channels', () => {
  // Channel 99 has no name and is left out; 4 and 2 keep the company's order, so 携程 comes before
  // 悟空.
  const company = { checksOrders: true, channels: [4, 99, 2] }
  for (const { qucikLabels } of orderTabConfig['short-order']) {
    const names = namesOf(withCompanyLabels('short-order', qucikLabels, company))
    expect(names.slice(-5)).toEqual(['待审核', '已审核', '虚拟车钥匙', '携程', '悟空'])
  }
  const long = withCompanyLabels('long-order', orderTabConfig['long-order'][0]!.qucikLabels, company)
  // Long-term orders get the check labels but no channels.
  expect(namesOf(long).slice(-3)).toEqual(['待审核', '已审核', '虚拟车钥匙'])
  expect(long.every(({ numProp }) => numProp)).toBe(true)
})

test('each tab offers the labels that make sense in its status', () => {
  // Only the first five names are compared, where the tabs differ.
  const labels = (kind: keyof typeof orderTabConfig, label: string) =>
    namesOf(orderTabConfig[kind].find((tab) => tab.label === label)!.qucikLabels).slice(0, 5)
  expect(labels('short-order', '已还车')).toEqual([
    '今日交车',
    '今日还车',
    '24小时内新增订单',
    '未结算',
    '车辆冲突',
  ])
  expect(labels('long-order', '已还车')).toEqual([
    '未确认费用',
    '今日交车',
    '今日还车',
    '24小时内新增订单',
    '车辆冲突',
  ])
  expect(labels('short-order', '已取消')).toEqual([
    '24小时内新增订单',
    '未结算',
    '异店还车',
    '租车押金未退',
    '合同未发起(付费版)',
  ])
})
