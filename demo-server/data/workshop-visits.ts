import { orderStates } from '../../src/config/order-codes'
import type { ProjectLine } from '../../src/api/service-record'
import { codeDate, day, hour, midnight, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import type { Car } from './cars'
import { fileIds } from './files'
import { createSuppliers } from './partners'
import type { Random } from './random'

/** What repairs, maintenance and inspections keep alike: whose car goes where, and who sees to it. */
export interface Visit {
  id: number
  carId: number
  siteId: number
  orderId?: number
  /** The lessee, where no order names one. */
  memberId?: number
  supplierId?: number
  undertakerId?: number
  createTime: string
  remark?: string
  fileIdList?: string[]
}

/** A repair or a maintenance. */
export interface WorkshopJob extends Visit {
  /** 0 pending, 1 in progress, 2 done, 7 closed. */
  status: number
  entranceKilometre?: number
  exportKilometre?: number
  detailList: ProjectLine[]
}

export type VisitStage = 'pending' | 'underWay' | 'done' | 'closed'

/** "WX2603081001" */
export const recordCode = (letters: string, { id, createTime }: { id: number; createTime: string }) =>
  `${letters}${codeDate(createTime)}${String(id).slice(-4)}`

/** A car that has come out again has been driven since. */
export function seededMileages({ totalMileage }: Car, stage: VisitStage) {
  const now = totalMileage ?? 0
  if (stage !== 'done') return { entranceKilometre: now }
  return { entranceKilometre: now - 306, exportKilometre: now - 300 }
}

interface VisitPlan {
  firstId: number
  supplierType: number
  /** Which of the cars that are off the road is there now. */
  offRoad: number
}

/** Cars on long rentals have been there or are due, the newest first; one without an order is there now. */
export function planVisits({ now, orders, cars, staff }: Basics, plan: VisitPlan, random: Random) {
  const shops = createSuppliers().filter((shop) => shop.supplierType === plan.supplierType && shop.status)
  const offRoad = cars.filter((car) => car.operateStatus === 30)
  const rentals = orders.filter(
    ({ kind, orderStatus, startTime }) =>
      kind === 2 && orderStatus === orderStates.inUse && readTime(startTime) < now - 10 * day,
  )
  const morning = (days: number) => midnight(now) + days * day + random.between(9, 11) * hour
  const stays = [
    ...rentals
      .slice(0, 2)
      .map((order) => ({ order, stage: 'pending' as const, from: morning(random.between(2, 6)) })),
    { order: undefined, stage: 'underWay' as const, from: morning(-1) },
    ...rentals.map((order, index) => ({
      order,
      stage: index === 1 ? ('closed' as const) : ('done' as const),
      from: morning(-random.between(3, 9)),
    })),
  ]
  return stays
    .sort((a, b) => a.from - b.from)
    .map(({ order, stage, from }, index) => {
      const car = cars.find(({ id }) => id === order?.carId) ?? offRoad[plan.offRoad % offRoad.length]!
      const siteId = order?.siteId ?? car.siteId
      const visit: Visit = {
        id: plan.firstId + index,
        carId: car.id,
        siteId,
        orderId: order?.id,
        supplierId: random.pick(shops).id,
        undertakerId: (staff.find((person) => person.siteId === siteId && person.status === 1) ?? staff[0]!)
          .id,
        createTime: timeText(Math.min(from, now) - day),
        fileIdList: stage === 'done' ? [fileIds.receipt] : [],
      }
      const to = from + (stage === 'underWay' ? 3 * day : 0) + random.between(3, 7) * hour
      return { visit, car, stage: stage as VisitStage, from: timeText(from), to: timeText(to) }
    })
    .reverse()
}
