import type { CostDocument } from '../../src/api/cost'
import type { Id } from '../../src/api/post'
import { findRecord, sameId } from '../core/records'
import type { Company } from '../data/company'
import { checkPosts, checkStatuses, type Cost } from '../data/costs'
import { nameIn } from '../data/dictionaries'
import { cents } from '../fees/money'
import { linkedOrder } from './service-record'

const total = (costs: Cost[]) =>
  cents(costs.flatMap((cost) => cost.feeList).reduce((sum, line) => sum + line.amount, 0))

/** What was spent on an order. Withdrawn, rejected and void documents don't count. */
export function spentOn(orderId: Id, data: Company) {
  const costs = data.costs.filter((cost) => sameId(cost.businessId, orderId) && cost.checkStatus <= 4)
  return { feeAmount: total(costs), payAmount: total(costs.filter((cost) => cost.payStatus === 1)) }
}

export function costDocument(cost: Cost, data: Company): CostDocument {
  const order = linkedOrder(cost.businessId, data)
  const refCostType = cost.workId ? 1 : order ? 2 : 3
  return {
    ...cost,
    costTypeName: cost.costType === 1 ? '报销单' : '付款单',
    refCostType,
    refCostTypeName: { 1: '关联工单', 2: '关联业务单', 3: '无关联' }[refCostType],
    workCode: findRecord(data.workOrders, cost.workId)?.workCode,
    businessType: order?.kind,
    businessTypeName: order && (order.kind === 1 ? '短租订单' : '长租订单'),
    businessCode: order?.orderCode,
    feeOrgName: findRecord(data.organizations, cost.feeOrgId)?.orgName,
    amount: total([cost]),
    feeList: cost.feeList.map((line) => {
      const car = findRecord(data.cars, line.carId)
      const carModel = findRecord(data.models, car?.modelId)?.modelName
      return { ...line, itemName: nameIn('cost_fee_item', line.item), licenseNo: car?.licenseNo, carModel }
    }),
    applyStaffName: findRecord(data.staff, cost.applyStaffId)?.realname,
    checkStatusName: checkStatuses[cost.checkStatus],
    checkFlowList: cost.checkFlowList.map((step) => ({
      ...step,
      postName: checkPosts[step.post],
      staffName: findRecord(data.staff, step.staffId)?.realname,
      statusName: checkStatuses[step.status],
    })),
    payStatusName: { 0: '待付款', 1: '已付款', 9: '无需付款' }[cost.payStatus],
  }
}
