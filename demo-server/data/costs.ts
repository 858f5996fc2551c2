import { day, hour, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import { fileIds } from './files'
import { createRandom } from './random'
import type { WorkOrder } from './work-orders'
import { recordCode } from './workshop-visits'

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
  applyStaffId: number
  applyTime: string
  checkStatus: number
  checkFlowList: { post: number; staffId: number; status: number; updateTime?: string; reason?: string }[]
  payStatus: number
  payTime?: string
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

/** The document's state, those of its two approvals, and whether it is paid. */
const states = [
  [4, [4, 4], 1],
  [2, [2, 2], 0],
  [4, [4, 4], 0],
  [3, [4, 2], 0],
  [6, [6, 2], 9],
  [5, [2, 2], 9],
  [7, [2, 2], 9],
  [1, [], 1],
] as const

/** What staff laid out for the deliveries of these weeks, the newest first. */
export function createCosts({ now, orders, staff }: Basics, workOrders: WorkOrder[]) {
  const random = createRandom('costs')
  const delivered = orders.filter(
    (order) => order.orderStatus >= 200 && order.actualStartTime! < timeText(now - 2 * day),
  )
  const spentOn = [
    ...delivered.filter((order) => order.kind === 2 && order.orderStatus === 200).slice(0, 4),
    ...delivered
      .filter((order) => order.kind === 1)
      .sort((a, b) => b.startTime.localeCompare(a.startTime))
      .slice(0, 12),
  ]
  return spentOn
    .map((order, index): Cost => {
      const [checkStatus, steps, payStatus] = states[index % states.length]!
      const occurred = Math.max(readTime(order.actualStartTime!), now - 20 * day)
      const after = (hours: number) => timeText(occurred + hours * hour)
      const line = (item: string, amount: number, carId?: number) => ({
        amount,
        item,
        occurTime: after(0),
        carId,
        fileIdList: [fileIds.receipt],
      })
      const [id, costType, applyTime] = [770001 + index, index % 3 === 2 ? 2 : 1, after(3)]
      const work = workOrders.find((item) => item.refId === order.id && item.status === 5)
      return {
        id,
        code: recordCode(costType === 1 ? 'BX' : 'FK', { id, createTime: applyTime }),
        costType,
        workId: costType === 1 ? work?.id : undefined,
        businessId: order.id,
        feeOrgId: order.siteId,
        feeList:
          costType === 1
            ? [line('1', random.between(10, 30) * 10, order.carId), line('6', random.between(180, 650) / 10)]
            : [line('5', random.pick([60, 120, 180]), order.carId)],
        remark: costType === 1 ? '送车前加油，送达后打车返店' : '交车前精洗',
        applyStaffId: order.giveStaffId ?? staff[0]!.id,
        applyTime,
        checkStatus,
        checkFlowList: steps.map((status, step) => ({
          post: step + 1,
          staffId: (staff.find((person) => person.staffPostName === checkPosts[step + 1]) ?? staff[0]!).id,
          status,
          updateTime: status === 2 ? undefined : after(8 + step * 12),
          reason: status === 6 ? '缺少发票' : undefined,
        })),
        payStatus,
        payTime: payStatus === 1 ? after(26) : undefined,
      }
    })
    .sort((a, b) => b.applyTime.localeCompare(a.applyTime))
}
