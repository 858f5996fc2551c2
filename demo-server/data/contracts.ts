import { orderStates } from '../../src/config/order-codes'
import type { ContractContentData, GenerationFailure } from '../../src/api/contract'
import { hour, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import type { Order } from './orders'

/** When each side signed. */
export interface Signatures {
  lessee?: string
  lessor?: string
}

/** An electronic contract of an order. */
export interface Contract extends GenerationFailure {
  id: number
  orderId: number
  /** 1 of the rental, 2 of a renewal. */
  contractType: 1 | 2
  /** 1: signed through the paid service. */
  payType: 0 | 1
  /** See `contractStatuses`. */
  contractStatus: number
  /** "1" by a step of the order, "2" by hand. */
  createWay: '1' | '2'
  createTime: string
  /** Who sent it out for signing, and when. */
  startPersonId?: number
  startTime?: string
  msgNum: number
  signed: Signatures
  /** The signatures under the agreement that voids it. */
  voided: Signatures
  /** What was written into it. A contract without one reads like its order. */
  content?: ContractContentData
}

export const contractStatuses: Record<number, string> = {
  [-2]: '待生成',
  [-1]: '生成失败',
  1: '未发起',
  2: '签署中',
  3: '已完成',
  4: '已撤回',
  6: '已截止签署',
  7: '作废中',
  8: '已作废',
  9: '无效',
  10: '已上传',
  11: '未上传',
}

export const wrongName = { createErrorCode: 1001, createErrorReason: '承租人姓名与已实名认证的姓名不一致' }

/** By `payType`, in turn. An ordinary contract goes out for signing as soon as it is made. */
const statuses = [
  [2, 3, 3, 4, 2, 3, 8, 3],
  [2, 3, 1, -2, 7, -1, 3, 2, 4, 6, 8, 7, 9, -1, 3],
]

/** Two orders in three have one; a renewal has its own every other time. */
export function createContracts({ orders, now }: Basics) {
  const contracts: Contract[] = []
  const turns = [0, 0]

  function add(order: Order, contractType: 1 | 2, payType: 0 | 1, made: string) {
    const turn = order.orderStatus === orderStates.finished ? 1 : turns[payType]!++
    const contractStatus = statuses[payType]![turn % statuses[payType]!.length]!
    const after = (hours: number) => timeText(Math.min(readTime(made) + hours * hour, now))
    const sentOut = contractStatus >= 2 && contractStatus <= 8
    const both = (hours: number) => ({ lessee: after(hours), lessor: after(hours + 0.2) })
    // Of those that wait, every other one waits for the lessor alone.
    const first = (hours: number) => (payType && turn % 2 ? { lessee: after(hours) } : {})
    contracts.push({
      id: 700001 + contracts.length,
      orderId: order.id,
      contractType,
      payType,
      contractStatus,
      createWay: payType && order.id % 5 ? '1' : '2',
      createTime: after(0.1),
      ...(sentOut && { startPersonId: order.giveStaffId ?? 101, startTime: after(payType ? 0.3 : 0.1) }),
      msgNum: sentOut ? payType || turn % 3 : 0,
      signed: [3, 7, 8].includes(contractStatus) ? both(0.5) : contractStatus === 2 ? first(0.5) : {},
      voided: payType && contractStatus === 8 ? both(5) : contractStatus === 7 ? first(5) : {},
      ...(contractStatus === -1 &&
        (turn % statuses[1]!.length < 10
          ? wrongName
          : { createErrorCode: 1002, createErrorReason: '电子签章服务繁忙，请稍后重新生成' })),
    })
  }

  for (const order of orders) {
    if (order.orderStatus < orderStates.awaitsDelivery) continue
    if (order.id % 3) add(order, 1, order.id % 2 ? 1 : 0, order.createTime)
    if (order.relets[0] && order.id % 2) add(order, 2, 0, order.relets[0].createTime)
  }
  return contracts
}

/** What the company has left at the signing service, and what a contract costs, in 元. */
export const createContractAccount = () => ({ balance: 1286, companyCharge: 6, personCharge: 3 })
