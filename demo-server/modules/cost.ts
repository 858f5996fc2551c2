/*
 * Answers the calls around cost documents: lists and totals, applying and editing, approval, and
 * payment. Lists and counts start from the same search, so they agree for the same query. Most
 * changes first fetch the document through one guard, which asks the flags for this user and
 * document, and then hand over to the approval or application code. Payment is written here
 * directly.
 */
import type * as api from '../../src/api/cost'
import type { Id } from '../../src/api/post'
import { paged } from '../core/paging'
import { findRecord, recordOf } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import { apply, readApplication } from '../costs/application'
import { awaitsPayment, decide, endUnpaid, flagsOf, isInApproval } from '../costs/approval'
import { findCosts, labelCounts } from '../costs/list'
import type { Company } from '../data/company'
import { checkStatuses } from '../data/costs'
import type { Order } from '../data/orders'
import { approverOf, costDocument, spentOn, totalOf, usedCar } from '../views/cost'

/** The document, if the user may do that with it now. */
function costFor(flag: keyof ReturnType<typeof flagsOf>, word: string, id: Id, { data, user }: Server) {
  const cost = recordOf(data.costs, id)
  // The flags are worked out from the document and the user at the moment of the call, so a page
  // that still shows an old button gets a refusal.
  if (!flagsOf(cost, user)[flag]) throw refuse(`当前不能${word}该支出单`)
  return cost
}

/**
 * The cars of an order in order of use, each once, with the present car last if no use names it.
 * Uses of cars 3, 5 and 3 with car 5 at present give 3 and 5. Empty ids are dropped before the
 * lookup.
 */
const carsOf = ({ carUses, carId }: Order, data: Company) =>
  [...new Set([...carUses.map((use) => use.carId), carId])].filter(Boolean).map((id) => usedCar(id, data))

export default {
  '/V5/cost/list': (query, server) =>
    paged(
      findCosts(query, server).map((cost) => costDocument(cost, server)),
      query,
    ),
  '/V5/cost/listCount': (query, server) => {
    // The totals cover everything that the query finds, not just one page of it.
    const costs = findCosts(query, server)
    return {
      waitPayAmount: totalOf(costs.filter(awaitsPayment)),
      checkAmount: totalOf(costs.filter(isInApproval)),
      payAmount: totalOf(costs.filter((cost) => cost.payStatus === 1)),
    }
  },
  '/V5/cost/statusCount': (query, server) => {
    const costs = findCosts(query, server)
    // Goes through the known statuses instead of the costs, so a status without documents is still
    // listed with 0. Object keys are text and have to become numbers for the strict comparison.
    return Object.keys(checkStatuses)
      .map(Number)
      .map((checkStatus) => ({
        checkStatus,
        num: costs.filter((cost) => cost.checkStatus === checkStatus).length,
      }))
  },
  '/V5/cost/count': (query, server) => labelCounts(findCosts(query, server), server.user),
  '/V5/cost/amountCountByBusiness': ({ businessId }, { data }) => spentOn(businessId, data),

  '/V5/cost/detail': ({ id }, server) => costDocument(recordOf(server.data.costs, id), server),
  '/V5/cost/detailForRenew': ({ id }, server) => {
    const cost = costFor('ifAgain', '重新申请', id, server)
    // Keeps just the post and the person of each step, so decisions from the earlier round do not
    // show up in the new application.
    const checkFlowList = cost.checkFlowList.map(({ post, staffId }) => ({ post, staffId }))
    // Built on a copy, so the stored document keeps its own status and steps. Asking for this form
    // changes nothing yet.
    return costDocument({ ...cost, checkStatus: 2, payStatus: 0, checkFlowList }, server)
  },
  '/V5/cost/edit': (form, server) => {
    // With an id the form overwrites the stored document in place. The guard is evaluated before
    // the form is read, so a document that may not be edited is refused first.
    if (form.id) Object.assign(costFor('ifEdit', '修改', form.id, server), readApplication(form, server.data))
    else apply(form, server)
    return null
  },
  '/V5/cost/revoke': ({ id }, server) => {
    endUnpaid(costFor('ifRevoke', '撤回', id, server), 5)
    return null
  },
  '/V5/cost/nullify': ({ id }, server) => {
    endUnpaid(costFor('ifNullify', '作废', id, server), 7)
    return null
  },

  '/V5/costCheckFlow/list': (_, { data }) => ({
    ifOpen: data.costFlow.ifOpen,
    flowList: data.costFlow.posts.map((post) => approverOf({ post }, data)),
  }),
  '/V5/cost/checkHistory': (_, { data, user }) => {
    // Looks for an application by this user whose posts equal the present flow in number and
    // order: "1,2" does not match "2,1". The first match in stored order is used, so approvers
    // chosen for another flow are not offered.
    const last = data.costs.find(
      ({ applyStaffId, checkFlowList }) =>
        applyStaffId === user.id &&
        checkFlowList.map(({ post }) => post).join() === data.costFlow.posts.join(),
    )
    return last?.checkFlowList.map((step) => approverOf(step, data)) ?? []
  },
  '/V5/cost/check': ({ costId, status, reason }, server) => {
    decide(costFor('ifCheck', '审批', costId, server), status, reason, server)
    return null
  },

  '/V5/cost/pay': ({ id, payTime, payWay, payAccountId, payFileIdList }, server) => {
    const cost = costFor('ifPay', '支付', id, server)
    // The account is optional, so a missing one is no error at this point.
    const account = findRecord(server.data.paymentAccounts, payAccountId)
    if (!payTime || !payWay) throw refuse('请选择付款时间和付款方式')
    // An account that was sent must exist and belong to the chosen way. An unknown id has no way
    // to compare and is refused here too. The way is converted because it may arrive as text.
    if (payAccountId && account?.way !== Number(payWay)) throw refuse('付款账号与付款方式不符')
    // Written in one go after the checks, so a refused payment leaves the document unpaid.
    Object.assign(cost, {
      payStatus: 1,
      payTime,
      payWay: Number(payWay),
      payAccountId: account?.id,
      payFileIdList,
    })
    return null
  },
  '/V5/cost/updatePayFile': ({ id, payFileIdList }, { data }) => {
    const cost = recordOf(data.costs, id)
    if (cost.payStatus !== 1) throw refuse('该支出单尚未付款')
    // Replaces the whole list, so files that should stay must be sent again.
    cost.payFileIdList = payFileIdList
    return null
  },

  '/V5/sOrder/getCarUseRecordByOrderId': ({ id }, { data }) => carsOf(recordOf(data.shortOrders, id), data),
  '/V5/czsOrderInfo/getCarUseRecordByOrderId': ({ id }, { data }) =>
    carsOf(recordOf(data.longOrders, id), data),
} satisfies Answers<typeof api>
