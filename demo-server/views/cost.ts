/*
 * Builds the full view of a cost document and the sums of what was spent on an order. costDocument
 * gathers the business order, the work order, the staff, the payee and the documents paid in the
 * same batch, and turns their codes into names. Amounts are always added up from the fee lines
 * through totalOf, so no stored total can drift from them. The signed-in user matters only for the
 * flags.
 */
import type { CostDocument } from '../../src/api/cost'
import type { Id } from '../../src/api/post'
import { findRecord, sameId } from '../core/records'
import type { Server } from '../core/types'
import { flagsOf } from '../costs/approval'
import type { Company } from '../data/company'
import { checkPosts, checkStatuses, type Cost, type CostStep } from '../data/costs'
import { nameIn } from '../data/dictionaries'
import { costNames } from '../data/names'
import type { PayeeAccount } from '../data/payee-accounts'
import { sum } from '../fees/money'
import { findOrder } from '../orders/find'

/**
 * Takes a list even for a single document, so one sum serves a document, a batch and an order.
 */
export const totalOf = (costs: Cost[]) =>
  sum(
    costs.flatMap((cost) => cost.feeList),
    (line) => line.amount,
  )

/** What was spent on an order. Withdrawn, rejected and void documents don't count. */
export function spentOn(orderId: Id, data: Company) {
  // The limit relies on the order of the status codes: those above 4 are left out. A new status
  // that should count must therefore get a code of at most 4.
  const costs = data.costs.filter((cost) => sameId(cost.businessId, orderId) && cost.checkStatus <= 4)
  // The paid sum is taken from the documents already filtered, so a paid document outside the
  // limit counts in neither amount.
  return { feeAmount: totalOf(costs), payAmount: totalOf(costs.filter((cost) => cost.payStatus === 1)) }
}

/**
 * An unknown car gives an object whose fields are all undefined, so callers can spread it without
 * a test.
 */
export function usedCar(carId: number | undefined, data: Company) {
  const car = findRecord(data.cars, carId)
  const modelName = findRecord(data.models, car?.modelId)?.modelName
  return { carId: car?.id, licenseNo: car?.licenseNo, modelId: car?.modelId, modelName }
}

function carFields(id: number | undefined, data: Company) {
  const { carId, licenseNo, modelName } = usedCar(id, data)
  return { carId, licenseNo, carModel: modelName }
}

/**
 * A step may name a post, a person or both; whichever is missing leaves its name undefined.
 */
export const approverOf = ({ post, staffId }: CostStep, data: Company) => ({
  post,
  postName: post ? checkPosts[post] : undefined,
  staffId,
  staffName: findRecord(data.staff, staffId)?.realname,
})

/**
 * collectId means a member of staff, a peer or a supplier, depending on collectType 1, 2 or 3.
 * Only the matching table is searched, since the same id in another table would give a wrong name.
 * collectBackId is the id of the account itself, not of its holder.
 */
function payeeFields({ collectType, collectId, ...account }: PayeeAccount, data: Company) {
  const person = collectType === 1 ? findRecord(data.staff, collectId) : undefined
  return {
    collectType,
    collectTypeName: costNames.collectType[collectType],
    collectId,
    collectStaffName: person?.realname,
    collectStaffPhone: person?.phone,
    collectStaffOrgName: person?.organizationName,
    collectIndustryName: collectType === 2 ? findRecord(data.peers, collectId)?.industryName : undefined,
    collectSupplierName: collectType === 3 ? findRecord(data.suppliers, collectId)?.supplierName : undefined,
    collectBackId: account.id,
    collectInExpWay: account.inExpWay,
    collectInExpWayName: costNames.inExpWayList[account.inExpWay],
    collectCard: account.bankCardNumber,
    collectBackName: account.bank,
  }
}

export function costDocument(cost: Cost, { data, user }: Server): CostDocument {
  // These three are taken out so that the rest can be spread into the reply: the account returns
  // as payee fields, the two marks as labels.
  const { account, appliedAgain, batch, ...kept } = cost
  const order = findOrder(cost.businessId, data)
  const work = findRecord(data.workOrders, cost.workId)
  const applicant = findRecord(data.staff, cost.applyStaffId)
  // Without a batch the test fails for every document, so documents that have none aren't grouped
  // together. Within a batch the document itself is in the list and in its total.
  const paidTogether = data.costs.filter((other) => batch && other.batch === batch)
  // A work order wins over a business order, and 3 stands for a document with neither.
  const refCostType = work ? 1 : order ? 2 : 3
  // The car at the top level is that of the order and is shown only when there is a work order;
  // each fee line looks up its own car. In a checking step, the fields of approverOf go over those
  // of the step, and a step without a status gets no status name.
  return {
    ...kept,
    ...flagsOf(cost, user),
    ...payeeFields(account, data),
    ...carFields(work && order?.carId, data),
    costTypeName: costNames.costType[cost.costType],
    refCostType,
    refCostTypeName: costNames.refCostType[refCostType],
    workType: work?.workType,
    workTypeName: work && costNames.workType[work.workType],
    workCode: work?.workCode,
    businessType: order?.kind,
    businessTypeName: order && costNames.businessType[order.kind],
    businessCode: order?.orderCode,
    memberName: order?.memberName,
    memberPhone: order?.memberPhone,
    feeOrgName: findRecord(data.organizations, cost.feeOrgId)?.orgName,
    amount: totalOf([cost]),
    feeList: cost.feeList.map((line) => ({
      ...line,
      ...carFields(line.carId, data),
      itemName: nameIn('cost_fee_item', line.item),
    })),
    labelList: [...(appliedAgain ? ['重新申请'] : []), ...(batch ? ['批量付款'] : [])],
    applyStaffName: applicant?.realname,
    applyStaffPhone: applicant?.phone,
    applyStaffOrgName: applicant?.organizationName,
    createTime: cost.applyTime,
    checkStatusName: checkStatuses[cost.checkStatus],
    ifOpenCheck: Number(cost.checkStatus !== 1),
    checkFlowList: cost.checkFlowList.map((step) => ({
      ...step,
      ...approverOf(step, data),
      statusName: step.status ? checkStatuses[step.status] : undefined,
    })),
    payStatusName: costNames.payStatus[cost.payStatus],
    batchPayRefList: paidTogether.map(({ code }) => ({ code })),
    batchPayAllAmount: totalOf(paidTogether),
  }
}
