/*
 * Plays an expense through application, approval and payment by calling the cost module's answers
 * directly, without HTTP. `office` builds a new company with a clerk who applies and two
 * approvers. The tests then check whose turn it is, when payment is possible and what a rejection
 * does to the remaining steps.
 */
import { expect, test } from 'vitest'
import type { CostForm } from '../../src/api/cost'
import type { Server } from '../core/types'
import { createCompany } from '../data/company'
import answers from '../modules/cost'
import { spentOn } from '../views/cost'

function office() {
  const data = createCompany()
  const as = (username: string) =>
    ({ data, user: data.staff.find((person) => person.username === username) }) as Server
  const [clerk, manager, chief] = [as('clerk'), as('dispatcher'), as('demo')]
  // An order without costs, so that the sums checked later come from the test's own cost alone.
  const order = data.shortOrders.find(({ id }) => !data.costs.some((cost) => cost.businessId === id))!
  const account = data.payeeAccounts.find(
    (item) => item.collectType === 1 && item.collectId === clerk.user.id,
  )!
  // An undefined approver yields a post without a `staffId`. `fields` come last and can replace
  // any part of the form.
  function apply(approvers: (Server | undefined)[], fields?: Partial<CostForm>) {
    const form: CostForm = {
      ...{ costType: 1, refCostType: 2, businessId: order.id, feeOrgId: order.siteId, amount: 30 },
      ...{ collectType: 1, collectId: clerk.user.id, collectBackId: account.id },
      feeList: [{ amount: 30, item: 3, occurTime: '2026-06-17 09:00:00', fileIdList: ['1'] }],
      checkFlowList: approvers.map((approver, index) => ({ post: index + 1, staffId: approver?.user.id })),
      ...fields,
    }
    answers['/V5/cost/edit'](form, clerk)
    // New costs are put at the front, so this is the one just made, and the live record: later
    // decisions show in it.
    return data.costs[0]!
  }
  return { data, order, clerk, manager, chief, apply }
}

/**
 * Status 4 agrees and 6 rejects; the cost itself reaches 4 once its last approver has agreed.
 */
const agree = (costId: number, approver: Server) => answers['/V5/cost/check']({ costId, status: 4 }, approver)
const pay = (id: number, payer: Server) =>
  answers['/V5/cost/pay']({ id, payTime: '2026-06-17 10:00:00', payWay: 9, payFileIdList: [] }, payer)

test('approvers decide in their turn, and only then is the document paid, once', () => {
  const { data, order, clerk, manager, chief, apply } = office()
  const { id } = apply([manager, chief])
  // The manager stands first in the list and hasn't decided yet.
  expect(() => agree(id, chief)).toThrow('不能审批')
  agree(id, manager)
  // One decision is enough to stop the applicant from withdrawing, even though the chief's is
  // still due.
  expect(() => answers['/V5/cost/revoke']({ id }, clerk)).toThrow('不能撤回')
  expect(() => pay(id, chief)).toThrow('不能支付')
  agree(id, chief)
  pay(id, chief)
  expect(() => pay(id, chief)).toThrow('不能支付')
  // The refused second payment adds nothing: 30 was applied for and 30 paid, not 60.
  expect(spentOn(order.id, data)).toEqual({ feeAmount: 30, payAmount: 30 })
})

test('a post without an approver is passed over, but one approver there must be while approval is on', () => {
  const { data, chief, apply } = office()
  const cost = apply([undefined, chief])
  // The first step has no approver, so the chief's agreement alone completes the approval.
  agree(cost.id, chief)
  expect(cost.checkStatus).toBe(4)
  expect(() => apply([undefined, undefined])).toThrow('请至少选择一个审批人')
  data.costFlow.ifOpen = 0
  // With approval off, an empty list is accepted and the cost starts at 1 instead of 2.
  expect(apply([]).checkStatus).toBe(1)
})

test('after a rejection the later approvers are no longer waited for', () => {
  const { manager, chief, apply } = office()
  const cost = apply([manager, chief])
  answers['/V5/cost/check']({ costId: cost.id, status: 6, reason: '缺少发票' }, manager)
  // The chief's step began with status 2; the manager's rejection takes it away, so the chief has
  // nothing left to decide.
  expect(cost.checkFlowList.map(({ status }) => status)).toEqual([6, undefined])
  expect(() => agree(cost.id, chief)).toThrow('不能审批')
})

test("money goes only to the payee's own account", () => {
  const { chief, apply } = office()
  // The form still names the clerk's account while `collectId` names the chief; readApplication
  // demands that the two belong together.
  expect(() => apply([chief], { collectId: chief.user.id })).toThrow('收款账号不存在')
})
