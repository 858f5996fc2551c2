/*
 * Describes the fields of an order list's filter page as data: what each is called, which part of
 * the query it fills and which control it uses. Both kinds share one sequence, into which the
 * short-term list puts some fields of its own. The date ranges come from a table, since the two
 * kinds name their query keys differently.
 */
import type { FilterField, FilterOption } from '@/components/filter-navbar/filter-field'
import type { OrderTab } from '@/stores/modules/list-query'
import type { OrderListQuery } from '@/api/order-kinds'

type Field = FilterField<OrderListQuery>
type Key = keyof OrderListQuery
/**
 * The start key must come before the end key: both are handed on in this order as the field's
 * prop.
 */
type Period = [label: string, start: Key, end: Key]

/**
 * Labels and their order agree between the kinds, but the keys do not: 创建时间 fills createTimeBegin
 * for short-term orders and createDateBegin for long-term ones. A key of the wrong kind would
 * still compile, as OrderListQuery holds both sets.
 */
const periods: Record<OrderTab, Period[]> = {
  'short-order': [
    ['预计取车时间', 'startTimeBegin', 'startTimeEnd'],
    ['预计还车时间', 'endTimeBegin', 'endTimeEnd'],
    ['实际取车时间', 'actualStartTimeBegin', 'actualStartTimeEnd'],
    ['实际还车时间', 'actualEndTimeBegin', 'actualEndTimeEnd'],
    ['创建时间', 'createTimeBegin', 'createTimeEnd'],
  ],
  'long-order': [
    ['预计取车时间', 'expectedUseCarTimeStart', 'expectedUseCarTimeEnd'],
    ['预计还车时间', 'expectedReturnCarTimeStart', 'expectedReturnCarTimeEnd'],
    ['实际取车时间', 'realUseCarTimeStart', 'realUseCarTimeEnd'],
    ['实际还车时间', 'realReturnCarTimeStart', 'realReturnCarTimeEnd'],
    ['创建时间', 'createDateBegin', 'createDateEnd'],
  ],
}

interface Options {
  sources: FilterOption[]
  channels: FilterOption[]
}

/** What the filter page of an order list offers. */
export function orderFilters(kind: OrderTab, query: OrderListQuery, { sources, channels }: Options): Field[] {
  const short = kind === 'short-order'
  // The stores already chosen go along as idList, as they stand in the query when the list is
  // built.
  const store = (prop: 'siteIdList' | 'returnSiteIdList', label: string): Field => ({
    prop,
    label,
    type: 'remote-select',
    attrs: { type: 'site_all', multiple: true, params: { idList: query[prop] }, title: `选择${label}` },
  })
  // Source and channel are chosen from options that the caller supplies, unlike the remote
  // selects, which name a type instead.
  const channelFilters: Field[] = [
    { prop: 'orderSource', label: '订单来源', type: 'picker', attrs: { options: sources } },
    { prop: 'channelType', label: '订单渠道', type: 'picker', attrs: { options: channels } },
  ]
  const account: Field = {
    prop: 'accountIdList',
    label: '运营主体',
    type: 'remote-select',
    attrs: { type: 'operatingSubject', multiple: true },
  }
  // The sequence here is the sequence of the result. A long-term list has 14 fields; a short-term
  // one has 17, with source, channel and 运营主体 added.
  return [
    {
      prop: short ? 'carModelId' : 'modelId',
      label: '车型',
      type: 'remote-select',
      attrs: { type: 'carModel' },
    },
    ...(short ? channelFilters : []),
    {
      prop: 'orderAcquisitionType',
      label: '订单获取方式',
      type: 'remote-select',
      attrs: { type: 'order_acquisition', title: '选择订单获取方式' },
    },
    {
      prop: 'customLabelList',
      label: '自定义标签',
      type: 'remote-select',
      attrs: { type: 'customLabel', multiple: true },
    },
    ...(short ? [account] : []),
    store('siteIdList', '取车门店'),
    store('returnSiteIdList', '还车门店'),
    { prop: 'giveStaffNameLike', label: '交车人' },
    { prop: 'replaceStaffName', label: '换车人' },
    { prop: 'returnStaffNameLike', label: '还车人' },
    ...periods[kind].map(([label, start, end]): Field => ({
      prop: [start, end],
      label,
      type: 'daterange-picker',
    })),
    { prop: 'createUserNameLike', label: '创建人' },
  ]
}
