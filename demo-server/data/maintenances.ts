/*
 * Makes the seeded maintenance jobs out of planned workshop visits, adding the work done, its cost
 * and the mileages. The next job is then forecast twice, by date and by distance.
 */
import { addMonths, dateText, readTime } from '../core/clock'
import { sum } from '../fees/money'
import type { Basics } from './basics'
import { drawProjects } from './projects'
import { createRandom } from './random'
import { planVisits, recordCode, seededMileages, type WorkshopJob } from './workshop-visits'

export interface Maintenance extends WorkshopJob {
  maintenanceNo: string
  entranceDate?: string
  exportDate?: string
  lastTimeKilometre?: number
  /** When the next one is due. */
  estimatedTime?: string
  estimatedKilometre?: number
  maintenanceAmount?: number
}

/** The company has its cars maintained every half year, or after so many kilometres. */
export const maintenanceKilometres = 8000
/**
 * Six months on, as a date: 2024-01-15 gives 2024-07-15.
 */
export const maintenanceAfter = (time: string) => dateText(addMonths(readTime(time), 6))

export const maintenanceStatuses: Record<number, string> = {
  0: '待保养',
  1: '保养中',
  2: '保养完成',
  7: '已关闭',
}

export function createMaintenances(basics: Basics) {
  const random = createRandom('maintenances')
  return planVisits(basics, { firstId: 750001, supplierType: 1, offRoad: 1 }, random).map(
    ({ visit, car, stage, from, to }): Maintenance => {
      // The last argument is true for a car with a green plate. Each project becomes one line with
      // a quantity of 1, so the sum of the prices is also the sum of the lines.
      const work = drawProjects(1, random, car.licenseNoColor === 2)
      // The forecast builds on the mileage at the exit: 42000 gives 50000. Without such a mileage
      // there is no forecast.
      const mileages = seededMileages(car, stage)
      return {
        ...visit,
        maintenanceNo: recordCode('BY', visit),
        status: { pending: 0, underWay: 1, done: 2, closed: 7 }[stage],
        entranceDate: from,
        exportDate: to,
        lastTimeKilometre: car.maintainKilometre ?? undefined,
        ...mileages,
        estimatedTime: maintenanceAfter(to),
        estimatedKilometre: mileages.exportKilometre && mileages.exportKilometre + maintenanceKilometres,
        detailList: work.map(({ id, name, brand, price }) => ({
          ...{ maintenanceProjectId: id, maintenanceName: name, brandName: brand },
          ...{ partPrice: price, num: 1, materialPrice: price },
        })),
        maintenanceAmount: sum(work, ({ price }) => price),
      }
    },
  )
}
