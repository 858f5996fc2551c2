import type { ContractContentData, GenerationFailure } from '../../src/api/contract'
import type { Id } from '../../src/api/post'
import { timeText } from '../core/clock'
import { findRecord, nextId, recordOf } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Company } from '../data/company'
import { wrongName, type Contract, type Signatures } from '../data/contracts'
import type { Order } from '../data/orders'
import { draftContent, orderOfContract } from './content'

/** Somebody else may have been quicker. */
export function contractIn(id: Id, statuses: number[], data: Company) {
  const contract = recordOf(data.contracts, id)
  if (!statuses.includes(contract.contractStatus)) throw refuse('合同状态已变更，请刷新后重试')
  return contract
}

export function sendOut(contract: Contract, { data, user }: Server) {
  Object.assign(contract, { contractStatus: 2, startPersonId: user.id, startTime: timeText(data.now()) })
}

/** The signing service knows a lessee only by the name that passed its real-name check. */
const failureFor = ({ memberId, memberName }: Order, data: Company): GenerationFailure => {
  const member = findRecord(data.members, memberId)
  return member && member.memberName !== memberName ? wrongName : {}
}

/** Writes the order into a paid contract, or keeps why that failed. */
export function generate(contract: Contract, data: Company) {
  const order = orderOfContract(contract, data)
  const { createErrorCode, createErrorReason } = failureFor(order, data)
  Object.assign(contract, { contractStatus: createErrorCode ? -1 : 1, createErrorCode, createErrorReason })
  if (!createErrorCode) contract.content = draftContent(order, contract.contractType, data)
  return { createErrorCode, createErrorReason }
}

export interface NewContract extends Pick<Contract, 'contractType' | 'payType'> {
  /** The contract that is made anew. */
  id?: Id | null
  /** What was entered beside the order's own data. */
  content?: ContractContentData
}

/** Makes a contract by hand; an ordinary one goes out for signing at once. After a failure nothing has changed. */
export function createContract(order: Order, wanted: NewContract, server: Server): GenerationFailure {
  const { data } = server
  const { id, contractType, payType, content } = wanted
  if (order.orderStatus < 0) throw refuse('订单已取消，无法生成合同')
  const failure = payType ? failureFor(order, data) : {}
  if (failure.createErrorCode) return failure

  const old = id ? contractIn(id, [-2, -1, 1], data) : undefined
  const contract: Contract = {
    id: old?.id ?? nextId(data.contracts, 700000),
    orderId: order.id,
    contractType,
    payType,
    contractStatus: 1,
    createWay: '2',
    createTime: timeText(data.now()),
    msgNum: 0,
    signed: {},
    voided: {},
    content: { ...draftContent(order, contractType, data), ...content },
  }
  if (!payType) sendOut(contract, server)
  if (old) data.contracts[data.contracts.indexOf(old)] = contract
  else data.contracts.push(contract)
  return {}
}

/** One side signs the contract, or the agreement that voids it. Tells whether there was anything to sign. */
export function sign(contract: Contract, side: keyof Signatures, data: Company) {
  const signatures = { 2: contract.signed, 7: contract.voided }[contract.contractStatus]
  if (!signatures || signatures[side]) return false
  signatures[side] = timeText(data.now())
  // An ordinary contract gets the company's seal by itself.
  if (!contract.payType) signatures.lessor ??= signatures[side]
  if (signatures.lessee && signatures.lessor) contract.contractStatus++
  return true
}
