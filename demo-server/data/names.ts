/** The names of codes, in the order in which lists show them. */
export type Names = Record<string | number, string>

export const orderStatuses: Names = {
  10: '待排车',
  100: '待用车',
  200: '用车中',
  300: '已还车',
  1000: '已完成',
  [-100]: '已取消',
}
export const orderKinds: Names = { 1: '短租', 2: '长租' }
export const orderSources: Names = { 1: '线下订单', 2: '渠道订单' }
export const carSources: Names = { 1: '门店车辆', 3: '跨门店调车' }
export const memberTypes: Names = { 1: '企业客户', 2: '个人客户' }
export const cardTypes: Names = { 0: '身份证', 1: '护照' }
export const memberStatuses: Names = { 0: '正常', 1: '已拉黑' }
export const memberLabels: Names = { 1: '普通会员', 2: '优质会员', 3: '失信会员' }
export const authenticationStatuses: Names = { [-1]: '未认证', 0: '认证失败', 1: '已认证', 2: '认证中' }
export const staffStatuses: Names = { 1: '在岗', 0: '休假', 2: '离职' }
/** How far the staff member is with the delivery or collection that they were given. */
export const taskStatuses: Names = { 1: '待处理', 2: '已接受', 3: '已拒绝' }
export const workTypes: Names = { 1: '交车', 2: '还车', 3: '换车' }
export const workLabels: Names = {
  1: '今日交车',
  2: '今日还车',
  3: '明日交车',
  4: '明日还车',
  5: '逾期未完成',
}
export const workSonStatusNames: Names = {
  31: '待审核改派',
  32: '改派被驳回',
  33: '已拒绝',
  41: '待入库',
  42: '待入库',
}
export const workStatuses: Names = {
  1: '待指派',
  2: '待处理',
  3: '待开始',
  4: '进行中',
  5: '已完成',
  6: '已关闭',
}
export const channelAccountStatuses: Names = { 0: '已关闭', 1: '已开启', 3: '开通中' }
export const operateStatuses: Names = { 10: '租赁中', 20: '空闲可租', 30: '运维中', 60: '已借出' }
export const formerCarStatuses: Names = { 40: '已处置', 50: '已归还' }
export const mileageEvents: Names = { 1: '交车', 2: '还车', 3: '换车', 4: '保养', 5: '维修', 6: '手动修改' }
export const carOrigins: Names = { 1: '购买', 2: '借调' }

/** The platforms on which the company's cars are offered: the channel's code on an order, and its account's. */
export const channels = [
  { channelType: 1, sourceId: 4, name: '携程', count: 'channel1' },
  { channelType: -1, sourceId: 5, name: '飞猪', count: 'channelN1' },
  { channelType: 2, sourceId: 2, name: '悟空', count: 'channel2' },
  { channelType: 3, sourceId: 3, name: '哈啰', count: 'channel3' },
  { channelType: -2, sourceId: 6, name: '滴滴', count: 'channelN2' },
  { channelType: -3, sourceId: 7, name: '铁行', count: 'channelN3' },
  { channelType: -4, sourceId: 8, name: '飞租', count: 'channelN4' },
]

export const feeTypes: Names = { 1: '线下费用', 2: '线上费用' }
export const costTypes: Names = { 10: '收款', 20: '付款' }
/** Of a short-term order's fees. */
export const feeStatuses: Names = {
  0: '待结算',
  1: '结算中',
  2: '已结算',
  3: '部分结算',
  9: '无需结算',
  90: '已作废',
}
/** 0 is a period that isn't due yet; only a violation's fee has 3 or 4. */
export const longFeeStatuses: Names = {
  0: '未收款',
  1: '待确认',
  2: '已结算',
  3: '待收款',
  4: '待付款',
  5: '部分结算',
  6: '结算中',
  9: '无需结算',
}
export const feeNames: Names = {
  0: '基础费用',
  1: '租车费',
  2: '续租费',
  3: '额外费用',
  4: '其他费用',
  5: '退款',
  6: '交车费用',
  7: '还车费用',
  8: '增值服务费',
  9: '换车费用',
  10: '取消订单',
  11: '优惠费',
  12: '租车押金',
  13: '违章押金',
  14: '退租车押金',
  15: '退违章押金',
  17: '赔款',
  [-1]: '订单取消费',
}
export const feeCategories: Names = {
  0: '基础费用',
  1: '增值服务费',
  2: '优惠费用',
  3: '其他费用',
  4: '额外费用',
  5: '退款费用',
  6: '押金费用',
  12: '已结算费用退款',
  17: '赔款',
  [-1]: '订单取消费',
}
/** The step of an order that brought a fee. */
export const feeNodes: Names = {
  1: '创建订单',
  2: '交车',
  3: '还车',
  4: '续租',
  5: '换车',
  6: '添加费用',
  7: '取消订单',
}
export const billStatuses: Names = { 0: '未支付', 1: '已支付', 9: '已取消' }
/** Those below 6 are the system's own; the company has set up the others. */
export const paymentWays: Names = {
  1: '平台代收',
  3: '退款抵扣',
  4: '违章押金抵扣',
  5: '租车押金抵扣',
  6: '现金',
  7: '微信',
  8: '支付宝',
  9: '银行转账',
  10: 'POS刷卡',
  [-1]: '聚合支付',
}
/** What a car is taken for. */
export const carUses: Names = {
  2: '短租',
  3: '长租',
  4: '维修',
  5: '保养',
  6: '年检',
  11: '临时占用',
  12: '借调',
}
export const plateColours: Names = { 1: '蓝牌', 2: '绿牌', 3: '黄牌' }
export const boxStatuses: Names = { [-1]: '无设备', 1: '在线', 2: '离线', 3: '未激活' }
export const boxFirms: Names = { 1: '车联科技', 2: '路畅智联' }
export const etcStatuses: Names = { [-1]: '无设备', 1: '正常', 2: '停用', 3: '异常' }
export const invoiceTypes: Names = { 1: '增值税普通发票', 2: '增值税专用发票' }
export const sexes: Names = { 0: '男', 1: '女' }
export const serviceStatuses: Names = { 0: '待开始', 1: '进行中', 3: '已完成', 7: '已关闭' }

/** The codes of cost documents, under the names of their option lists. */
export const costNames: Record<
  'costType' | 'refCostType' | 'workType' | 'businessType' | 'payStatus' | 'collectType' | 'inExpWayList',
  Names
> = {
  costType: { 1: '报销单', 2: '付款单' },
  refCostType: { 1: '关联工单', 2: '关联业务单', 3: '无关联' },
  workType: { 1: '交车工单', 2: '还车工单', 3: '换车工单' },
  businessType: { 1: '短租订单', 2: '长租订单' },
  payStatus: { 0: '待付款', 1: '已付款', 9: '无需付款' },
  collectType: { 1: '员工', 2: '同行', 3: '供应商' },
  inExpWayList: { 1: '银行卡', 2: '支付宝', 3: '微信' },
}
