/*
 * Builds the work order list and the numbers on its tabs and chips from one shared pipeline.
 * `filtered` narrows the stored work orders by user and assigner, sorts them, turns them into rows
 * of shown fields and labels, and applies the search form. The tab and chip conditions stay apart
 * from the form's filters, so that counting can swap them while it reuses the same rows. Labels
 * are not stored; they follow from the due time and the company's clock.
 */
import type * as api from '../../src/api/work-order'
import { workOrderStatuses as statuses, workSonStatuses } from '../../src/config/work-order-codes'
import { dateText, day, timeText, within } from '../core/clock'
import { fits, holds } from '../core/paging'
import { isAmong } from '../core/records'
import type { Server } from '../core/types'
import { workLabels } from '../data/names'
import { orderFacts } from '../orders/facts'
import { workOrderInfo } from '../views/work-order'
import { isPending, type WorkOrder } from './record'

type Query = api.WorkOrderListQuery

interface Row {
  shown: api.WorkOrder
  /** "今日交车" and the like. */
  labels: string[]
}

/**
 * Work that is over or waits for storage gets no labels. With the clock at noon on the 3rd, a
 * delivery due that day at 10:00 gets 今日交车 and 逾期未完成, one due on the 4th gets 明日交车, and one due on
 * the 5th gets none.
 */
function labelsOf(work: WorkOrder, now: number) {
  if (!isPending(work)) return []
  const when = { [dateText(now)]: '今日', [dateText(now + day)]: '明日' }[work.expectEndTime.slice(0, 10)]
  const what = { 1: '交车', 2: '还车', 3: '换车' }[work.workType]
  return [...(when ? [when + what] : []), ...(work.expectEndTime < timeText(now) ? ['逾期未完成'] : [])]
}

/**
 * Filters must all pass, but `codeAll` may match either the work order's own fields or the order's
 * channel code. A false `ifCreateCost` becomes undefined, so that it sets no condition instead of
 * asking for rows without the payment form. An unknown `workLabel` finds no text and matches
 * nothing.
 */
function passesFilters({ shown: work, labels }: Row, query: Query) {
  const order = work.orderInfo
  return (
    holds(work, query.workCode, 'workCode') &&
    (holds(
      work,
      query.codeAll,
      'workCode',
      'refCode',
      'carLicenseNo',
      'replacedCarLicenseNo',
      'workOperatorName',
    ) ||
      holds(order, query.codeAll, 'channelOrderCode')) &&
    fits(work, 'workType', query.workTypeList) &&
    fits(work, 'siteId', query.siteIdList) &&
    fits(work, 'workOperatorId', query.workOperatorList) &&
    fits(work, 'refType', query.refType) &&
    fits(work, 'showPaymentForm', query.ifCreateCost || undefined) &&
    fits(order, 'carModelId', query.carModelId) &&
    fits(order, 'orderSource', query.orderSource) &&
    fits(order, 'orderStatus', query.orderStatus) &&
    fits(order, 'channelType', query.orderChanne) &&
    (!query.workLabel || labels.includes(workLabels[query.workLabel]!)) &&
    within(work.expectEndTime, query.expectEndTimeStart, query.expectEndTimeEnd) &&
    within(work.startTime, query.startTimeStart, query.startTimeEnd) &&
    within(work.endTime, query.endTimeStart, query.endTimeEnd) &&
    within(order.startTime, query.orderStartTimeBegin, query.orderStartTimeEnd) &&
    within(order.endTime, query.orderEndTimeBegin, query.orderEndTimeEnd) &&
    within(order.actualStartTime, query.actualStartTimeBegin, query.actualStartTimeEnd) &&
    within(order.actualEndTime, query.actualEndTimeBegin, query.actualEndTimeEnd)
  )
}

const inTab = ({ shown }: Row, { statusList, workSonStatus }: Query) =>
  fits(shown, 'status', statusList) && fits(shown, 'workSonStatus', workSonStatus)

/**
 * Several chips widen the result: one shared label is enough.
 */
const underChip = ({ labels }: Row, { orderLabelList }: Query) =>
  !orderLabelList?.length || orderLabelList.some((label) => labels.includes(label))

/** What is still to do comes first, the most urgent on top; then what is over, the latest on top. */
function byUrgency(a: WorkOrder, b: WorkOrder) {
  // Done and closed both count as over, since closed has the higher status number.
  const isOver = (work: WorkOrder) => Number(work.status >= statuses.done)
  return isOver(a) - isOver(b) || a.expectEndTime.localeCompare(b.expectEndTime) * (isOver(a) ? -1 : 1)
}

/** A driver sees their own work, everybody else all of it. */
function filtered(query: Query, { data, user }: Server) {
  const facts = orderFacts(data)
  // Filtering first also makes the copy that `sort` reorders. Sorting the stored array itself
  // would break `raise`, which takes the next id from its last element.
  return data.workOrders
    .filter((work) => user.staffPostName !== '司机' || work.workOperatorId === user.id)
    .filter((work) => isAmong(work.assignerId, query.workCompleteIdList))
    .sort(byUrgency)
    .map((work): Row => ({ shown: workOrderInfo(work, facts, user), labels: labelsOf(work, data.now()) }))
    .filter((row) => passesFilters(row, query))
}

export const listWorkOrders = (query: Query, server: Server) =>
  filtered(query, server)
    .filter((row) => inTab(row, query) && underChip(row, query))
    .map(({ shown }) => shown)

/** Each number is what a tap on its tab or chip would list. */
export function countWorkOrders(query: Query, server: Server): api.WorkOrderCounts {
  const rows = filtered(query, server)
  const count = (asked: Query) => rows.filter((row) => inTab(row, asked) && underChip(row, asked)).length
  // Replaces the query's own tab but keeps its chips. An empty status list stands for all states,
  // which gives the total. Work with a reassignment request is still accepted, so it counts under
  // both `waitStartCount` and `waitReviewAndReassignment`.
  const tab = (status?: number, workSonStatus?: number) =>
    count({ ...query, statusList: status ? [status] : [], workSonStatus })
  // Here the chosen tab stays in force, and just the chips are replaced.
  const chip = (label: string) => count({ ...query, orderLabelList: [label] })
  return {
    waitAssignedCount: tab(statuses.unassigned),
    waitAcceptanceCount: tab(statuses.assigned),
    waitStartCount: tab(statuses.accepted),
    waitReviewAndReassignment: tab(statuses.accepted, workSonStatuses.reassignmentAsked),
    inProgressCount: tab(statuses.underWay),
    completedCount: tab(statuses.done),
    closedCount: tab(statuses.closed),
    total: tab(),
    giveToday: chip('今日交车'),
    returnToday: chip('今日还车'),
    giveTomorrow: chip('明日交车'),
    returnTomorrow: chip('明日还车'),
  }
}
