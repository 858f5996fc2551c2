/*
 * Defines the tabs of the work order list and the query it opens with. Each tab couples a query
 * with the name of its count. The user's dispatch context decides whether the tab for unassigned
 * work is there, and startQuery searches that same list, so a notice cannot open a tab that the
 * user lacks.
 */
import type { WorkOrderCounts, WorkOrderListQuery } from '@/api/work-order'
import type { ListTab } from '@/components/record-list/list-tab'
import { workSonStatuses } from '@/config/work-order-codes'
import type { DispatchContext } from './action-rules'

type Tab = ListTab<WorkOrderListQuery, WorkOrderCounts>

const unassigned: Tab = { label: '待指派', query: { statusList: ['1'] }, count: 'waitAssignedCount' }
const others: Tab[] = [
  { label: '待处理', query: { statusList: ['2'] }, count: 'waitAcceptanceCount' },
  { label: '待开始', query: { statusList: ['3'] }, count: 'waitStartCount' },
  {
    label: '待审核改派',
    query: { statusList: [3], workSonStatus: workSonStatuses.reassignmentAsked },
    count: 'waitReviewAndReassignment',
  },
  { label: '进行中', query: { statusList: ['4'] }, count: 'inProgressCount' },
  { label: '已完成', query: { statusList: ['5'] }, count: 'completedCount' },
  { label: '已关闭', query: { statusList: ['6'] }, count: 'closedCount' },
  { label: '全部', query: {}, count: 'total' },
]

/**
 * The role alone is not enough: without an employeeId the unassigned tab stays away.
 */
export const isHousekeeper = ({ employeeId, isSiteCarHouseKeep }: DispatchContext) =>
  !!employeeId && isSiteCarHouseKeep === 1

export const statusTabs = (context: DispatchContext) =>
  isHousekeeper(context) ? [unassigned, ...others] : others

/** Staff start on what waits for them, unless a notice names a status or one work order. */
export function startQuery(
  context: DispatchContext,
  { statusList, workOrderCode }: { statusList?: string; workOrderCode?: string },
): WorkOrderListQuery {
  // A single work order is looked for in all statuses, so the code wins over a status named beside
  // it.
  if (workOrderCode) return { statusList: undefined, codeAll: workOrderCode }
  const tabs = statusTabs(context)
  // The comparison is strict and with text: '3' finds the tab whose status is '3', not the one for
  // reviews, whose 3 is a number.
  const named = statusList && tabs.find(({ query }) => query.statusList?.[0] === statusList)
  if (named) return named.query
  // The first tab depends on the role: status 1 for a housekeeper, 2 for other staff. Users
  // without an employee start unfiltered.
  return context.employeeId ? tabs[0]!.query : { statusList: undefined }
}
