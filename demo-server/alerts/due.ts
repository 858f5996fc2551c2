/*
 * Works out, at each call, which cars need a reminder of maintenance or inspection and which
 * policies are running out. Each of the three lists picks its rows by a date or mileage limit from
 * `notice`, leaves out what is already planned or renewed, and fills the shared columns through
 * `due`. Nothing is stored: a row goes away once its cause does. The time of a warning is
 * therefore computed from the due date, not remembered.
 */
import type { DueWarning } from '../../src/api/warning'
import { day, hour, midnight, readTime, timeText } from '../core/clock'
import { findRecord } from '../core/records'
import { isInFleet, type Car } from '../data/cars'
import type { Company } from '../data/company'
import { insurancePolicy, isRenewed } from '../views/policy'
import { nextInspection, nextMaintenance } from '../workshop/due'

/** `siteId` is the store of the last record; before the first, the car's. */
export type Due = DueWarning & { siteId: number; carSiteId: number }

/** How long before, and how many kilometres, the company wants to be warned. */
const notice = { maintenanceDays: 15, kilometres: 1500, inspectionDays: 45, policyDays: 30 }

const fleet = ({ cars }: Company) => cars.filter(isInFleet)
/**
 * Counted from today's midnight, so a date still to come gives a negative number: ten days ahead
 * is -10.
 */
const daysSince = (date: string | undefined, data: Company) =>
  date ? (midnight(data.now()) - readTime(date)) / day : undefined
/**
 * There is no lower limit, so a date that has passed stays near. No date is never near.
 */
const isNear = (date: string | undefined, days: number, data: Company) =>
  !!date && -daysSince(date, data)! <= days

/** The check runs just after midnight, on the first day that a date is near, or today. */
function due(car: Car, siteId: number | undefined, nearFrom: number, data: Company): Due {
  // With 15 days' notice, a date of 20 March is near from 5 March, and on 10 March the warning
  // still reads 5 March, 00:01. A date not yet near, when mileage alone raised the row, gives
  // today.
  const raised = timeText(Math.min(nearFrom, midnight(data.now())) + hour / 60)
  const storeName = (id: number) => findRecord(data.stores, id)?.siteName
  return {
    ...{ id: car.id, carId: car.id, licenseNo: car.licenseNo },
    modelName: findRecord(data.models, car.modelId)?.modelName,
    ...{ carSiteId: car.siteId, carSiteName: storeName(car.siteId) },
    ...{ siteId: siteId ?? car.siteId, siteName: storeName(siteId ?? car.siteId) },
    ...{ createTime: raised, warningTime: raised },
  }
}

/**
 * Infinity loses against today in the `Math.min` of `due`, so a car without a date is warned of as
 * of today.
 */
const daysBefore = (date: string | undefined, days: number) => (date ? readTime(date) - days * day : Infinity)
/**
 * Comparing the times as text orders them rightly only while timeText writes the year first and
 * pads its numbers. Sorts the given array itself.
 */
const longestDueFirst = (rows: Due[]) => rows.sort((a, b) => a.warningTime!.localeCompare(b.warningTime!))

/** A car whose maintenance is planned already needs no reminder. */
export function dueMaintenances(data: Company) {
  const rows = fleet(data).flatMap((car): Due[] => {
    if (data.maintenances.some(({ carId, status }) => carId === car.id && status <= 1)) return []
    const { done, lastDate, lastMileage, date, mileage } = nextMaintenance(car, data)
    const driven = car.totalMileage ?? 0
    const byDate = isNear(date, notice.maintenanceDays, data)
    // Either limit is enough: with the next maintenance at 20000 km, a car at 18600 has 1400 left
    // and is listed, whatever its date. Without a planned mileage only the date counts.
    if (!byDate && !(mileage && mileage - driven <= notice.kilometres)) return []
    // A car that is near by both is labelled as a reminder by date.
    return [
      {
        ...due(car, done?.siteId, daysBefore(date, notice.maintenanceDays), data),
        ...{ lastNo: done?.maintenanceNo, exportDate: lastDate, exportMileage: lastMileage },
        ...{ mileage: driven, expectedDate: date, expectedMileage: mileage },
        intervalDay: daysSince(lastDate, data),
        intervalMileage: lastMileage && driven - lastMileage,
        warningTypeName: byDate ? '时间提醒' : '里程提醒',
      },
    ]
  })
  return longestDueFirst(rows)
}

export function dueInspections(data: Company) {
  const rows = fleet(data).flatMap((car): Due[] => {
    // An inspection in either of these states counts as planned and silences the reminder, as open
    // maintenance does above.
    const planned = data.inspections.some(
      (row) => row.carId === car.id && [0, 2].includes(row.inspectionStatus),
    )
    const { done, lastDate, date } = nextInspection(car, data)
    if (planned || !isNear(date, notice.inspectionDays, data)) return []
    return [
      {
        ...due(car, done?.siteId, daysBefore(date, notice.inspectionDays), data),
        ...{ lastNo: done?.inspectionNo, expectInspectionTime: lastDate, expectedDate: date },
        intervalDay: daysSince(lastDate, data),
        violationCount: data.violations.filter((row) => row.carId === car.id && row.eventStatus === 0).length,
      },
    ]
  })
  return longestDueFirst(rows)
}

/** Policies that end soon, or have ended, with none to follow them. */
export function duePolicies(insureKind: number, data: Company) {
  // Policies are looked up among the fleet's cars only, so one whose car has left the fleet drops
  // out below.
  const cars = fleet(data)
  const rows = data.policies.flatMap((policy): Due[] => {
    const { id, endDate } = policy
    // Another kind of insurance, a policy with a `backDate` and an end date still far off are
    // passed over before the costlier lookups.
    if (policy.insureKind !== insureKind || policy.backDate || !isNear(endDate, notice.policyDays, data))
      return []
    const car = findRecord(cars, policy.carId)
    if (!car || isRenewed(policy, data)) return []
    const { insureCode, insureNo, insureCompanyStr, carInsureDetail } = insurancePolicy(policy, data)
    return [
      {
        ...due(car, policy.siteId, daysBefore(endDate, notice.policyDays), data),
        ...{ id, insureId: id, insureCode, insureNo, insureCompanyStr, endDate },
        detailNameList: carInsureDetail?.flatMap((row) => row.insureKindTypeStr ?? []),
      },
    ]
  })
  return longestDueFirst(rows)
}
