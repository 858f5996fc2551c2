/*
 * Selects costs by the list's query and counts how many pass each label's test. Counting and
 * filtering share one table of tests, so a chip's number and its filter follow the same rule.
 * Codes and texts are compared with the document as it is shown; labels, steps, fee lines and
 * times with the cost as it is kept.
 */
import type { CostLabelCounts, CostListQuery } from '../../src/api/cost'
import { within } from '../core/clock'
import { fits, holds } from '../core/paging'
import type { Server } from '../core/types'
import type { Cost } from '../data/costs'
import type { Staff } from '../data/staff'
import { costDocument } from '../views/cost'
import { awaitsDecision, awaitsPayment } from './approval'

/** The chips of the list; the first has the value 1. */
const labels: Record<keyof CostLabelCounts, (cost: Cost, user: Staff) => unknown> = {
  waitMeProcessingCount: awaitsDecision,
  waitPayCount: awaitsPayment,
  meApplyCount: (cost, user) => cost.applyStaffId === user.id,
  // An approval and a rejection both leave an updateTime on the step, so either counts.
  meProcessingCount: (cost, user) =>
    cost.checkFlowList.some((step) => step.staffId === user.id && step.updateTime),
  // A missing file list and an empty one are treated alike.
  notPayFileCount: (cost) => cost.payStatus === 1 && !cost.payFileIdList?.length,
  payFileCount: (cost) => cost.payFileIdList?.length,
  batchPayCount: (cost) => cost.batch,
}

/**
 * One cost may count under several labels, so the numbers need not add up to the length of the
 * list.
 */
export const labelCounts = (costs: Cost[], user: Staff): CostLabelCounts =>
  Object.fromEntries(
    Object.entries(labels).map(([name, has]) => [name, costs.filter((cost) => has(cost, user)).length]),
  )

const codes = [
  ...['checkStatus', 'costType', 'refCostType', 'workType', 'businessType', 'payStatus'],
  ...['feeOrgId', 'applyStaffId', 'businessId', 'workCode'],
] as const

const texts = [
  ...['code', 'workCode', 'businessCode', 'applyStaffName'],
  ...['collectStaffName', 'collectIndustryName', 'collectSupplierName'],
] as const

/**
 * A label's value is its place in the table above: 5 reads index 4, notPayFileCount, so reordering
 * the table changes what a query means. Several labels must hold together, and a value beyond the
 * table finds no cost.
 */
export const findCosts = (query: CostListQuery, server: Server) =>
  server.data.costs.filter((cost) => {
    const shown = costDocument(cost, server)
    return (
      codes.every((field) => fits(shown, field, query[field])) &&
      holds(shown, query.mixCode, ...texts) &&
      (query.labelList ?? []).every((value) => Object.values(labels)[value - 1]?.(cost, server.user)) &&
      (!query.checkStaffId || cost.checkFlowList.some((step) => fits(step, 'staffId', query.checkStaffId))) &&
      cost.feeList.some((line) => fits(line, 'item', query.feeItem)) &&
      within(cost.applyTime, query.applyTimeStart, query.applyTimeEnd) &&
      within(cost.payTime, query.payTimeStart, query.payTimeEnd)
    )
  })
