/*
 * Supplies what lists of contract sign records share: status tabs, filters and the first rows of a
 * card. Tabs and filters carry the query fields that narrow a list, while the rows read their text
 * from a record by key or by function. A tap on the order number goes through `openOrder` to the
 * order's own view.
 */
import type { ContractSignRecord, SignRecordQuery } from '@/api/contract'
import { kindOfRefType } from '@/api/order-kinds'
import { lesseeOf, templateRows, type ContractRow } from '@/components/contract/contract-rows'
import { hasCompanyLessee } from '@/components/contract/contract-status'
import { oneOf } from '@/components/filter-navbar/common-filters'
import type { FilterField } from '@/components/filter-navbar/filter-field'
import { viewOrder } from '@/components/order/view-order'
import type { EnumLists } from '@/utils/dictionaries'

export const rightsPrefix = 'zeltapp:contract'
export const searchHint = '请输入合同编号/关联订单号/客户名称'

/**
 * Negative keys need the brackets, as an object literal takes no bare `-2`. There is no name for
 * 5.
 */
const statusNames: Record<number, string> = {
  [-2]: '待生成',
  [-1]: '生成失败',
  1: '未发起',
  2: '签署中',
  3: '已完成',
  4: '已撤回',
  6: '已截止签署',
  7: '作废中',
  8: '已作废',
  9: '无效',
}

/**
 * `statusTabs(2, 3)` gives 全部, 签署中 and 已完成, in the order of the arguments. Pass only statuses
 * named above: the `!` silences the compiler, and any other gets an undefined label.
 */
export const statusTabs = (...statuses: number[]) => [
  { label: '全部', query: {} },
  ...statuses.map((contractStatus) => ({ label: statusNames[contractStatus]!, query: { contractStatus } })),
]

type Filter = FilterField<SignRecordQuery>

/** The filters of both lists; each has its own choice of contract types. */
export const sharedFilters = (enums: EnumLists, contractTypes?: EnumLists[string]): Filter[] => [
  oneOf('orderType', '业务类型', enums.orderType),
  oneOf('contractType', '合同服务类型', contractTypes),
  oneOf('leaseType', '承租人类型', enums.leaseType),
  { prop: 'siteList', label: '所属门店', type: 'remote-select', attrs: { type: 'site', multiple: true } },
  { prop: ['startTimeStart', 'startTimeEnd'], label: '发起签署时间', type: 'daterange-picker' },
  { prop: ['completeTimeStart', 'completeTimeEnd'], label: '完成签署时间', type: 'daterange-picker' },
  {
    prop: 'startPersonIdList',
    label: '发起人',
    type: 'remote-select',
    attrs: { type: 'store_staff_list_Limit', multiple: true },
  },
]

/**
 * The record's numeric or text `orderType` is not what `viewOrder` takes, so it is turned into a
 * kind first.
 */
const openOrder = ({ orderType, orderId }: ContractSignRecord) =>
  viewOrder(kindOfRefType(orderType), { id: orderId })

/** With these both kinds of card begin. */
export const orderRows: ContractRow[] = [
  { label: '关联单号', value: 'orderCode', tap: openOrder },
  { label: '所属门店', value: 'siteName' },
  { label: '业务类型', value: 'orderTypeName' },
  ...templateRows,
  { label: '客户类型', value: (contract) => (hasCompanyLessee(contract) ? '企业' : '个人') },
  { label: '客户信息', value: lesseeOf },
]
