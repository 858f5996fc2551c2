/*
 * Makes the seeded yearly inspections out of planned workshop visits. The stage of a visit decides
 * its status code and whether it has a fee, and the end of the visit decides when the next one is
 * due.
 */
import { addMonths, dateText, readTime } from '../core/clock'
import type { Basics } from './basics'
import { createRandom } from './random'
import { planVisits, recordCode, type Visit } from './workshop-visits'

export interface Inspection extends Visit {
  inspectionNo: string
  inspectionStatus: number
  inspectionTime?: string
  expectInspectionTime?: string
  /** When the next one is due. */
  planTime?: string
  feeList: { name: string; amount: number; remark?: string }[]
  inspectionAmount?: number
}

/**
 * Twelve months on, as a date without the time: a visit that ended on 2024-05-10 gives 2025-05-10.
 */
export const inspectionAfter = (time: string) => dateText(addMonths(readTime(time), 12))

export const inspectionStatuses: Record<number, string> = {
  0: '待年检',
  2: '年检中',
  1: '年检完成',
  3: '已关闭',
}

export function createInspections(basics: Basics) {
  const random = createRandom('inspections')
  const visits = planVisits(basics, { firstId: 760001, supplierType: 6, offRoad: 2 }, random)
  // Once a year: a car that is due has not just been there.
  const due = visits.filter(({ stage }) => stage === 'pending').map(({ visit }) => visit.carId)
  return visits
    .filter(({ visit, stage }) => stage !== 'done' || !due.includes(visit.carId))
    .map(({ visit, stage, from, to }): Inspection => {
      // Only a finished inspection has a fee. For the others the list is empty, which leaves
      // `inspectionAmount` undefined.
      const feeList = stage === 'done' ? [{ name: '检测费', amount: random.pick([260, 300, 380]) }] : []
      return {
        ...visit,
        inspectionNo: recordCode('NJ', visit),
        inspectionStatus: { pending: 0, underWay: 2, done: 1, closed: 3 }[stage],
        inspectionTime: from,
        expectInspectionTime: to,
        planTime: inspectionAfter(to),
        feeList,
        inspectionAmount: feeList[0]?.amount,
      }
    })
}
