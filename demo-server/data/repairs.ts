/*
 * Turns the workshop visits that `planVisits` lays out for the fleet into repair records. Each
 * visit's stage decides its status, and a random run of repair projects supplies the detail lines
 * and the amount.
 */
import { sum } from '../fees/money'
import type { Basics } from './basics'
import { drawProjects } from './projects'
import { createRandom } from './random'
import { planVisits, recordCode, seededMileages, type WorkshopJob } from './workshop-visits'

export interface Repair extends WorkshopJob {
  repairNo: string
  arrivalTime?: string
  leaveTime?: string
  repairAmount?: number
}

/**
 * The keys must match the numbers that `createRepairs` assigns to the stages.
 */
export const repairStatuses: Record<number, string> = { 0: '待维修', 1: '维修中', 2: '维修完成', 7: '已关闭' }

export function createRepairs(basics: Basics) {
  const random = createRandom('repairs')
  return planVisits(basics, { firstId: 740001, supplierType: 0, offRoad: 0 }, random).map(
    ({ visit, car, stage, from, to }): Repair => {
      // One to three projects; the draw starts within the first six of eight, so the run is not
      // cut short.
      const work = drawProjects(0, random)
      // Every line has a quantity of 1, so the sum of the prices agrees with `detailList`.
      return {
        ...visit,
        repairNo: recordCode('WX', visit),
        status: { pending: 0, underWay: 1, done: 2, closed: 7 }[stage],
        arrivalTime: from,
        leaveTime: to,
        ...seededMileages(car, stage),
        detailList: work.map(({ id, name, brand, price }) => ({
          ...{ repairItemId: id, repairItem: name, maker: brand },
          ...{ partPrice: price, num: 1, price },
        })),
        repairAmount: sum(work, ({ price }) => price),
      }
    },
  )
}
