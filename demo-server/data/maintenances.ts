import type { Basics } from './basics'
import { createRandom } from './random'
import { planVisits, recordCode, type Visit } from './workshop-visits'

export interface Maintenance extends Visit {
  maintenanceNo: string
  status: number
  entranceDate?: string
  exportDate?: string
  totalAmount?: number
}

export const maintenanceStatuses: Record<number, string> = {
  0: '待保养',
  1: '保养中',
  2: '保养完成',
  7: '已关闭',
}

export function createMaintenances(basics: Basics) {
  const random = createRandom('maintenances')
  return planVisits(basics, { firstId: 750001, supplierType: 1, offRoad: 1 }, random).map(
    ({ visit, stage, from, to }): Maintenance => ({
      ...visit,
      maintenanceNo: recordCode('BY', visit),
      status: { pending: 0, underWay: 1, done: 2, closed: 7 }[stage],
      entranceDate: from,
      exportDate: to,
      totalAmount: stage === 'done' ? random.between(36, 98) * 10 : undefined,
    }),
  )
}
