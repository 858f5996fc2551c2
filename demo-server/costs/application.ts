/*
 * Turns an expense form into a stored cost. `apply` has the form checked piece by piece against
 * the company's records, and every check refuses by throwing. The record is added only at the end,
 * so a refused form leaves the costs untouched.
 */
import type { CostForm, CostFormLine } from '../../src/api/cost'
import { timeText } from '../core/clock'
import { findRecord, nextId, sameId } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Company } from '../data/company'
import { costCode, type Cost, type CostStep } from '../data/costs'
import { findOrder } from '../orders/find'

function readLine({ amount, item, occurTime, carId, fileIdList }: CostFormLine, data: Company) {
  if (!item || !occurTime || !fileIdList?.length) throw refuse('费用明细不完整')
  // Written as a negation so that NaN, which undefined or a word gives, is refused along with
  // negative amounts. 0 passes.
  if (!(Number(amount) >= 0)) throw refuse('费用金额不正确')
  const car = findRecord(data.cars, carId)
  // An unknown car is no reason to refuse; the line is kept without one.
  return { amount: Number(amount), item: String(item), occurTime, carId: car?.id, fileIdList }
}

function readLink({ refCostType, workId, businessId }: CostForm, data: Company) {
  const work = refCostType === 1 ? findRecord(data.workOrders, workId) : undefined
  const order = findOrder(refCostType === 2 ? Number(businessId) : work?.refId, data)
  // Type 1 reaches its order through the work order's `refId`, type 2 names it directly, and only
  // type 3 may go without.
  if (refCostType !== 3 && !order) throw refuse('关联单据不存在')
  return { workId: work?.id, businessId: order?.id }
}

/** What an applicant says, and may change until someone has decided. */
export function readApplication(form: CostForm, data: Company) {
  const organization = findRecord(data.organizations, form.feeOrgId)
  const account = findRecord(data.payeeAccounts, form.collectBackId)
  if (!organization) throw refuse('请选择费用产生机构')
  if (!form.feeList.length || form.feeList.length > 10) throw refuse('费用明细须为1至10条')
  if (!account || account.collectType !== form.collectType || !sameId(account.collectId, form.collectId))
    throw refuse('收款账号不存在，请重新选择')
  // The account is copied, so replacing a field of the payee's account later doesn't alter this
  // cost.
  return {
    ...readLink(form, data),
    feeOrgId: Number(organization.id),
    feeList: form.feeList.map((line) => readLine(line, data)),
    remark: form.remark ?? undefined,
    account: { ...account },
  }
}

function readApprovers({ checkFlowList }: CostForm, data: Company): CostStep[] {
  if (!data.costFlow.ifOpen) return []
  const steps = (checkFlowList ?? []).map(({ post, staffId }) => {
    const approver = findRecord(data.staff, staffId)
    // Only a step whose staff member is found gets status 2; a post left empty stays in the list
    // without a status.
    return { post: post ? Number(post) : undefined, staffId: approver?.id, status: approver && 2 }
  })
  if (!steps.some((step) => step.staffId)) throw refuse('请至少选择一个审批人')
  return steps
}

export function apply(form: CostForm, { data, user }: Server) {
  // The first id is at least 770001.
  const id = nextId(data.costs, 770000)
  // Built first because costCode needs these fields. Any cost type other than 2 becomes 1.
  const head = { id, costType: form.costType === 2 ? 2 : 1, applyTime: timeText(data.now()) }
  const cost: Cost = {
    ...head,
    ...readApplication(form, data),
    code: costCode(head),
    applyStaffId: user.id,
    appliedAgain: form.ifReApply === 1,
    checkStatus: data.costFlow.ifOpen ? 2 : 1,
    checkFlowList: readApprovers(form, data),
    payStatus: 0,
  }
  // The newest cost stands first.
  data.costs.unshift(cost)
}
