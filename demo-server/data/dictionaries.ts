/*
 * Holds the option lists by their code and looks names up in them. Values are kept as strings
 * throughout, and an entry that is switched off stays in its list with `isEnabled` 0, so records
 * that use it can still show its name.
 */
import type { DictItem } from '../../src/api/dictionaries'
import { channels, type Names } from './names'

/**
 * Whole-number keys come out in ascending order, however the table was written.
 */
export const items = (names: Names): DictItem[] =>
  Object.entries(names).map(([value, name]) => ({ value, name, isEnabled: 1, desc: '' }))

/** Lists that the company keeps itself; it switched off the last custom label. */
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
  short_order_custom_label: [
    ...items({ 1: 'VIP客户', 2: '加急交车', 3: '需儿童座椅', 4: '接送机', 5: '车损待处理' }),
    { value: '6', name: '节日活动', isEnabled: 0, desc: '' },
  ],
  short_order_compensate_reason: items({ 1: '车辆故障', 2: '交车延误', 3: '服务投诉', 4: '其他' }),
  violation_agent_type: items({ 1: '窗口办理', 2: '线上平台代办', 3: '合作代办公司' }),
  violation_label_type: [
    ...items({ 1: '需现场处理', 2: '已联系客户', 3: '客户有异议' }),
    { value: '4', name: '异地违章', isEnabled: 0, desc: '' },
  ],
  cost_fee_item: items({
    1: '加油费',
    2: '充电费',
    3: '停车费',
    4: '过路费',
    5: '洗车费',
    6: '打车费',
    7: '维修费',
    8: '办公用品',
  }),
  insure_business_kind_type: items({
    1: '车辆损失险',
    2: '第三者责任险',
    3: '车上人员责任险（司机）',
    4: '车上人员责任险（乘客）',
    5: '车身划痕险',
  }),
  equipment_brand: items({ 1: '途强', 2: '康凯斯', 3: '谷米' }),
  connection_mode: items({ 1: '有线', 2: '无线' }),
}

/**
 * Both sides are compared as strings, so 2 finds the entry '2'. An unknown code or value gives
 * undefined, and the caller decides what to show.
 */
export const nameIn = (code: string, value: unknown) =>
  dictionaries[code]?.find((item) => String(item.value) === String(value))?.name
