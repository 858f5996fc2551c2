/*
 * Describes the filters of the work order list as data for the shared filter bar. loadFilters asks
 * for the option lists and returns a function that builds the fields for a given query. The groups
 * refer to those fields by position, so the two have to change together.
 */
import type { WorkOrderListQuery } from '@/api/work-order'
import { oneOf, timeRange } from '@/components/filter-navbar/common-filters'
import type { FilterField, FilterGroup } from '@/components/filter-navbar/filter-field'
import { loadDicts, loadEnums } from '@/utils/dictionaries'

type Field = FilterField<WorkOrderListQuery>

/**
 * The bounds are positions in the array built below, with `end` not included: 0 to 4, then 5 to
 * 14, which covers its 15 fields. Adding, removing or moving a field shifts them.
 */
export const filterGroups: FilterGroup[] = [
  { title: '工单筛选', start: 0, end: 5 },
  { title: '订单筛选', start: 5, end: 15 },
]

/** Asks for the option lists, and gives the list's filters for a query. */
export function loadFilters() {
  // Asked for once per call of loadFilters; building the fields again for another query sends no
  // new request from here.
  const enums = loadEnums('syncWorkOrderDict')
  const dicts = loadDicts(['short_order_channel_type', 'short_order_acquisition_type'])

  // The query matters only to the selects for sites and assignees, which pass on the ids already
  // chosen.
  return (query: WorkOrderListQuery): Field[] => [
    oneOf('workLabel', '标签', enums.workLabel),
    {
      prop: 'siteIdList',
      label: '归属门店',
      type: 'remote-select',
      attrs: {
        type: 'site',
        multiple: true,
        params: { idList: query.siteIdList },
        // Another site clears the chosen car model together with its label, so that neither
        // outlives the site it was picked under.
        change: (form, labels) => (form.carModelId = labels.carModelId = undefined),
      },
    },
    {
      prop: 'workCompleteIdList',
      label: '工单指派人',
      type: 'remote-select',
      attrs: { type: 'get_work_complete', multiple: true, params: { oldIdList: query.workCompleteIdList } },
    },
    { prop: 'carModelId', label: '订单车型', type: 'remote-select', attrs: { type: 'carModel' } },
    timeRange('工单预计完成时间', 'expectEndTimeStart', 'expectEndTimeEnd'),
    timeRange('工单实际开始时间', 'startTimeStart', 'startTimeEnd'),
    timeRange('工单实际完成时间', 'endTimeStart', 'endTimeEnd'),
    oneOf('refType', '订单类型', enums.orderType),
    oneOf('orderSource', '订单来源', enums.orderSourceEnum),
    oneOf('orderStatus', '订单状态', enums.orderStatus),
    oneOf('orderChanne', '订单渠道', dicts?.short_order_channel_type),
    timeRange('预计取车时间', 'orderStartTimeBegin', 'orderStartTimeEnd'),
    timeRange('实际取车时间', 'actualStartTimeBegin', 'actualStartTimeEnd'),
    timeRange('预计还车时间', 'orderEndTimeBegin', 'orderEndTimeEnd'),
    timeRange('实际还车时间', 'actualEndTimeBegin', 'actualEndTimeEnd'),
  ]
}
