/*
 * Moves a cost document through its approval steps and tells what a user may do with it meanwhile.
 * A step with status 2 waits for the decision of its staffId; the first such step in list order is
 * the one whose turn it is, and the flags and the decision both rest on that lookup. Ending a
 * document unpaid also closes its waiting steps.
 */
import { timeText } from '../core/clock'
import { refuse, type Server } from '../core/types'
import type { Cost } from '../data/costs'
import type { Staff } from '../data/staff'

export const isInApproval = ({ checkStatus }: Cost) => checkStatus === 2 || checkStatus === 3

export const awaitsPayment = ({ checkStatus, payStatus }: Cost) =>
  (checkStatus === 1 || checkStatus === 4) && payStatus === 0

const nextStep = (cost: Cost) =>
  isInApproval(cost) ? cost.checkFlowList.find((step) => step.status === 2) : undefined

export const awaitsDecision = (cost: Cost, user: Staff) => nextStep(cost)?.staffId === user.id

/** What the user may do with the document now. */
export function flagsOf(cost: Cost, user: Staff) {
  const ownIn = (...states: number[]) =>
    Number(cost.applyStaffId === user.id && states.includes(cost.checkStatus))
  return {
    ifEdit: ownIn(2),
    ifRevoke: ownIn(2),
    ifAgain: ownIn(5, 6),
    ifNullify: ownIn(5, 6),
    ifCheck: Number(awaitsDecision(cost, user)),
    ifPay: Number(awaitsPayment(cost)),
  }
}

/** Withdrawn (5), rejected (6) or void (7): nothing is to be paid, and nobody is waited for. */
export function endUnpaid(cost: Cost, checkStatus: number) {
  Object.assign(cost, { checkStatus, payStatus: 9 })
  for (const step of cost.checkFlowList) if (step.status === 2) step.status = undefined
}

export function decide(cost: Cost, status: number, reason: string | undefined, { data }: Server) {
  if (status === 6 && !reason?.trim()) throw refuse('请填写驳回原因')
  // A step must be waiting here: without one, Object.assign gets undefined as its target and
  // throws.
  Object.assign(nextStep(cost)!, { status, reason, updateTime: timeText(data.now()) })
  // The lookup must follow the write above. Once the step has left status 2, it finds the next
  // one: with two waiting steps, the first approval gives 3 and the second 4.
  if (status === 6) endUnpaid(cost, 6)
  else cost.checkStatus = nextStep(cost) ? 3 : 4
}
