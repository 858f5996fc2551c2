/*
 * Holds the fixed texts, tabs and filters for the lists of members and enterprise clients.
 */
import { oneOf } from '@/components/filter-navbar/common-filters'
import type { FilterField } from '@/components/filter-navbar/filter-field'
import type { DictOption } from '@/utils/dictionaries'

export const searchHints = { member: '请输入姓名/手机号', client: '请输入企业名称' }

/**
 * The first tab has an empty query, so it sets no condition on `memberStatus`.
 */
export const memberTabs = [
  { label: '全部', query: {} },
  { label: '正常', query: { memberStatus: 0 } },
  { label: '已拉黑', query: { memberStatus: 1 } },
]

export type CustomerFilters = FilterField<{ ecAuthenticationStatus?: number }>[]

/**
 * Without options the filter is still built, just with nothing to choose.
 */
export const customerFilters = (options: DictOption[] = []): CustomerFilters => [
  oneOf('ecAuthenticationStatus', '电子合同认证状态', options),
]
