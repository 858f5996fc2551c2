import type { Basics } from './basics'
import { createRandom } from './random'
import { planVisits, recordCode, type Visit } from './workshop-visits'

export interface Repair extends Visit {
  repairNo: string
  status: number
  arrivalTime?: string
  leaveTime?: string
  repairAmount?: number
}

export const repairStatuses: Record<number, string> = { 0: '待维修', 1: '维修中', 2: '维修完成', 7: '已关闭' }

export function createRepairs(basics: Basics) {
  const random = createRandom('repairs')
  return planVisits(basics, { firstId: 740001, supplierType: 0, offRoad: 0 }, random).map(
    ({ visit, stage, from, to }): Repair => ({
      ...visit,
      repairNo: recordCode('WX', visit),
      status: { pending: 0, underWay: 1, done: 2, closed: 7 }[stage],
      arrivalTime: from,
      leaveTime: to,
      repairAmount: stage === 'done' ? random.between(18, 260) * 10 : undefined,
    }),
  )
}
