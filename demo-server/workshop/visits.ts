/*
 * Holds the rules that repairs, maintenances and inspections share: filtering their lists, reading
 * their forms, and keeping the car in step. A form is read into a clean record by `readVisit`, and
 * for jobs also by `readJob`; `mustFollow` guards the status. `followCar` judges by the stored
 * records, so it has to run after a visit's new status is written.
 */
import type { Id } from '../../src/api/post'
import type { VisitQuery, WorkshopOrder, WorkshopVisit } from '../../src/api/service-record'
import { timeText, within } from '../core/clock'
import { fits, holds } from '../core/paging'
import { findRecord, isAmong, nextId, numberOf, recordOf, sameId } from '../core/records'
import { refuse } from '../core/types'
import type { Company } from '../data/company'
import type { Visit, WorkshopJob } from '../data/workshop-visits'
import { readAmount, sum } from '../fees/money'
import { findOrder } from '../orders/find'
import { rentalOf } from '../views/car'

type Time = string | null | undefined

/** The filters that the three lists share. */
export const fitsVisit = (row: WorkshopVisit, [from, to]: Time[], query: VisitQuery, { cars }: Company) =>
  holds(row, query.licenseNoOrOrderNoLike, 'licenseNo', 'orderNo') &&
  fits(row, 'carId', query.carId) &&
  fits(row, 'siteId', query.siteIdList) &&
  fits(row, 'undertakerId', query.undertakerIdList) &&
  isAmong(findRecord(cars, row.carId)?.siteId, query.carSiteIdList) &&
  within(from?.slice(0, 10), query.inDateStart, query.inDateEnd) &&
  within(to?.slice(0, 10), query.onDateStart, query.onDateEnd)

export const newVisit = (others: Visit[], data: Company) => ({
  id: nextId(others),
  createTime: timeText(data.now()),
})

/** The form sends the whole record: what it leaves out has been cleared. */
export function readVisit(sent: Partial<WorkshopVisit>, supplierId: Id | null | undefined, data: Company) {
  const car = recordOf(data.cars, sent.carId)
  const order = sent.orderId ? findOrder(Number(sent.orderId), data) : undefined
  // The order may have moved on to another car since, so its earlier car uses count as well.
  const isItsCar = sameId(order?.carId, car.id) || order?.carUses.some(({ carId }) => carId === car.id)
  if (sent.orderId && !isItsCar) throw refuse('关联订单未使用该车辆')
  // A member is kept just when no order is linked. Supplier, undertaker and member may be absent
  // and then become undefined.
  return {
    carId: car.id,
    siteId: recordOf(data.stores, sent.siteId).id,
    orderId: order?.id,
    memberId: order ? undefined : findRecord(data.members, sent.memberId)?.id,
    supplierId: findRecord(data.suppliers, supplierId)?.id,
    undertakerId: findRecord(data.staff, sent.undertakerId)?.id,
    remark: sent.remark || undefined,
    fileIdList: sent.fileIdList ?? [],
  }
}

export function readJob(sent: Partial<WorkshopOrder>) {
  const entranceKilometre = numberOf(sent.entranceKilometre)
  const exportKilometre = numberOf(sent.exportKilometre)
  return { status: sent.status ?? 0, entranceKilometre, exportKilometre, detailList: sent.detailList ?? [] }
}

/** Nothing where there are no rows. */
export const totalOf = <Row>(rows: Row[], amount: (row: Row) => number | '' | null | undefined) =>
  rows.length ? sum(rows, (row) => readAmount(amount(row) || 0)) : undefined

export const staleState = () => refuse('单据状态已变更，请刷新后重试')

/** A job stays as it is, or goes one step on. */
export function mustFollow(job: WorkshopJob, status = job.status) {
  // From 0 a job may stay or go to 1, from 1 to 2, and at 2 it can only stay; 0 to 2 is refused.
  // Status 7, set by `closeJob`, allows nothing more.
  if (job.status === 7 || status > 2 || ![job.status, job.status + 1].includes(status)) throw staleState()
}

/** A car that has gone in is off the road until the last of its visits has ended; a rented one stays on rent. */
export function followCar({ carId }: Visit, data: Company) {
  const car = recordOf(data.cars, carId)
  // A status above 30 is left untouched, whatever the visits say.
  if (car.operateStatus > 30) return
  // Being inside is status 1 for a repair or maintenance, but 2 for an inspection.
  const isInside =
    [...data.repairs, ...data.maintenances].some((job) => job.carId === carId && job.status === 1) ||
    data.inspections.some((visit) => visit.carId === carId && visit.inspectionStatus === 2)
  car.operateStatus = isInside && !rentalOf(car, data) ? 30 : 20
}

/** The odometer moves on with a finished job. */
export function noteMileage({ carId, exportKilometre = 0 }: WorkshopJob, data: Company) {
  const car = recordOf(data.cars, carId)
  // A lower reading does not turn the odometer back: with 52,000 on the car, a job that ends at
  // 51,900 leaves 52,000.
  car.totalMileage = Math.max(car.totalMileage ?? 0, exportKilometre)
  return car
}

export function closeJob(job: WorkshopJob, data: Company) {
  if (job.status > 1) throw staleState()
  // Must precede `followCar`, which would otherwise still count this job as inside.
  job.status = 7
  followCar(job, data)
  return null
}
