import { orderStates } from '../../src/config/order-codes'
import { day, hour, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import { fileIds } from './files'
import type { PayeeAccount } from './payee-accounts'
import { createRandom } from './random'
import type { WorkOrder } from './work-orders'
import { recordCode } from './workshop-visits'

/** A post for which nobody was chosen has no status, and is passed over; nor has one whose turn will never come. */
export interface CostStep {
  post?: number
  staffId?: number
  status?: number
  updateTime?: string
  reason?: string
}

/** A reimbursement form (1) or a payment form (2). */
export interface Cost {
  id: number
  code: string
  costType: number
  workId?: number
  /** The rental order; with a work order, the one that it serves. */
  businessId?: number
  feeOrgId: number
  feeList: { amount: number; item: string; occurTime: string; carId?: number; fileIdList: string[] }[]
  remark?: string
  /** The payee's account, as it was when the document was saved. */
  account: PayeeAccount
  applyStaffId: number
  applyTime: string
  appliedAgain?: boolean
  checkStatus: number
  checkFlowList: CostStep[]
  payStatus: number
  payTime?: string
  payWay?: number
  payAccountId?: number
  payFileIdList?: string[]
  /** The same for documents that were paid together. */
  batch?: number
}

export const checkStatuses: Record<number, string> = {
  1: '无需审批',
  2: '待审批',
  3: '审批中',
  4: '审批完成',
  5: '已撤回',
  6: '已驳回',
  7: '已作废',
}
export const checkPosts: Record<number, string> = { 1: '门店经理', 2: '总经理' }

/** Whether documents need approval, and by which posts in turn. */
export const createCostFlow = () => ({ ifOpen: 1, posts: [1, 2] })

export const costCode = ({ id, costType, applyTime }: Pick<Cost, 'id' | 'costType' | 'applyTime'>) =>
  recordCode(costType === 1 ? 'BX' : 'FK', { id, createTime: applyTime })

/** The document's state, those of its two approvals, and whether it is paid. */
const states = [
  [4, [4, 4], 1],
  [2, [2, 2], 0],
  [4, [4, 4], 0],
  [3, [4, 2], 0],
  [6, [6, undefined], 9],
  [5, [undefined, undefined], 9],
  [7, [undefined, undefined], 9],
  [1, [], 1],
] as const

/** What was laid out for the deliveries of these weeks and for the office, the newest first. */
export function createCosts(
  { now, orders, staff }: Basics,
  workOrders: WorkOrder[],
  accounts: PayeeAccount[],
) {
  const random = createRandom('costs')
  // The approvers are among the accounts that a newcomer signs in with.
  const [manager, chief] = ['dispatcher', 'demo'].map((name) =>
    staff.find(({ username }) => username === name)!,
  )
  const delivered = orders.filter(
    (order) => order.orderStatus >= orderStates.inUse && order.actualStartTime! < timeText(now - 2 * day),
  )
  const spentOn = [
    ...delivered.filter((order) => order.kind === 2 && order.orderStatus === orderStates.inUse).slice(0, 4),
    ...delivered
      .filter((order) => order.kind === 1)
      .sort((a, b) => b.startTime.localeCompare(a.startTime))
      .slice(0, 12),
  ]
  const forTheOffice = Array.from(states, () => undefined)
  return [...spentOn, ...forTheOffice]
    .map((order, index): Cost => {
      const [checkStatus, steps, payStatus] = states[index % states.length]!
      const occurred = order
        ? Math.max(readTime(order.actualStartTime!), now - 20 * day)
        : now - random.between(40, 200) * hour
      const after = (hours: number) => timeText(occurred + hours * hour)
      const line = (item: string, amount: number, carId?: number) => ({
        amount,
        item,
        occurTime: after(0),
        carId,
        fileIdList: [fileIds.tillReceipt],
      })
      const [id, costType, applyTime] = [770001 + index, index % 3 === 2 ? 2 : 1, after(3)]
      const applyStaffId = order?.giveStaffId ?? chief!.id
      const payee = costType === 1 ? 1 : 2 + (index % 2)
      const work = workOrders.find((item) => item.refId === order?.id && item.status === 5)
      const spending = !order
        ? { feeList: [line('8', random.between(12, 90) * 10)], remark: '采购打印纸和交接单' }
        : costType === 1
          ? {
              feeList: [
                line('1', random.between(10, 30) * 10, order.carId),
                line('6', random.between(180, 650) / 10),
              ],
              remark: '送车前加油，送达后打车返店',
            }
          : { feeList: [line('5', random.pick([60, 120, 180]), order.carId)], remark: '交车前精洗' }
      return {
        id,
        code: costCode({ id, costType, applyTime }),
        costType,
        workId: costType === 1 ? work?.id : undefined,
        businessId: order?.id,
        feeOrgId: order?.siteId ?? chief!.siteId,
        ...spending,
        account: accounts.find(
          ({ collectType, collectId }) =>
            collectType === payee && (payee !== 1 || collectId === applyStaffId),
        )!,
        applyStaffId,
        applyTime,
        checkStatus,
        checkFlowList: steps.map((status, step) => ({
          post: step + 1,
          staffId: (step ? chief : manager)!.id,
          status,
          updateTime: status === 4 || status === 6 ? after(8 + step * 12) : undefined,
          reason: status === 6 ? '缺少发票' : undefined,
        })),
        payStatus,
        ...(payStatus === 1 && {
          payTime: after(26),
          payWay: 9,
          payFileIdList: checkStatus === 4 ? [fileIds.receipt] : [],
          batch: order ? undefined : 1,
        }),
      }
    })
    .sort((a, b) => b.applyTime.localeCompare(a.applyTime))
}
