/*
 * Counts what is waiting for the user on the workbench: orders by state, due dates, open alerts,
 * repairs, violations and costs. Nothing is stored; each call counts afresh from the company data.
 * The store asked for limits all numbers but the costs.
 */
import type * as api from '../../src/api/workbench'
import { dueInspections, dueMaintenances, duePolicies, type Due } from '../alerts/due'
import { currentAlerts } from '../alerts/raised'
import { fits } from '../core/paging'
import type { Answers } from '../core/types'
import { awaitsDecision, awaitsPayment } from '../costs/approval'
import type { Order } from '../data/orders'
import { orderCounts, type OrderFilter } from '../orders/list'

export default {
  '/V5/workbench/toDoStatistics': ({ siteId }, { data, user }) => {
    /** The same numbers as above the order lists. */
    const orders = (list: Order[]) => {
      // Empty bounds set no limit in time. Each call makes a new object, so planned and actual
      // share no arrays.
      const period = (): OrderFilter['planned'] => ({ start: [], end: [] })
      const filter = { siteId, planned: period(), actual: period(), created: [] } satisfies OrderFilter
      const counts = orderCounts(list, filter, data)
      // The same number goes out under a second name as well.
      return { ...counts, waitPlatoon: counts.waitPlatoonNumber }
    }
    const inStore = (rows: Due[]) => rows.filter((row) => fits(row, 'siteId', siteId)).length
    const operate: api.OperateToDos = {
      maintenanceWait: inStore(dueMaintenances(data)),
      inspectionWait: inStore(dueInspections(data)),
      insureCompulsory: inStore(duePolicies(0, data)),
      insureBusiness: inStore(duePolicies(1, data)),
    }
    // The alert's kind is itself the key of its count. Two open alerts of a kind take it from
    // missing to 1 to 2; a kind without open alerts gets no entry here.
    for (const alert of currentAlerts(data)) {
      if (alert.status === 0 && fits(alert, 'siteId', siteId))
        operate[alert.kind] = (operate[alert.kind] ?? 0) + 1
    }
    operate.repairWait = data.repairs.filter((row) => row.status === 0 && fits(row, 'siteId', siteId)).length
    operate.violationNotDeal = data.violations.filter(
      (violation) => violation.eventStatus === 0 && fits(violation, 'siteId', siteId),
    ).length
    // Of all stores, like the list that they lead to.
    operate.costWaitProcessing = data.costs.filter((cost) => awaitsDecision(cost, user)).length
    // Counted over all stores too.
    operate.costWaitPay = data.costs.filter(awaitsPayment).length
    return { shortOrder: orders(data.shortOrders), czsOrder: orders(data.longOrders), operate }
  },
  '/V5/enterpriseWarnConfig/getWarnConfig': (_, { data }) => data.warnConfig,
} satisfies Answers<typeof api>
