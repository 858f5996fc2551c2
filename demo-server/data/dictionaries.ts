import type { DictItem } from '../../src/api/dictionaries'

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

const items = (names: Names): DictItem[] =>
  Object.entries(names).map(([value, name]) => ({ value, name, isEnabled: 1, desc: '' }))

export const dictionaries: Record<string, DictItem[]> = {
  short_order_channel_type: channels.map(({ channelType, name }) => ({
    value: String(channelType),
    name,
    isEnabled: 1,
    desc: '',
  })),
  short_order_acquisition_type: items({
    1: '门店散客',
    2: '电话预订',
    3: '老客户推荐',
    4: '企业协议',
    5: '线上渠道',
    6: '公众号',
  }),
  short_order_custom_label: items({
    1: 'VIP客户',
    2: '加急交车',
    3: '需儿童座椅',
    4: '接送机',
    5: '车损待处理',
  }),
}

export const nameIn = (code: string, value: unknown) =>
  dictionaries[code]?.find((item) => String(item.value) === String(value))?.name
