/*
 * Works out when a car is next due for maintenance and inspection, from its latest finished record
 * or else from the fields on the car itself.
 */
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { inspectionAfter } from '../data/inspections'
import { maintenanceAfter, maintenanceKilometres } from '../data/maintenances'

/**
 * Sorts in place, so callers pass the fresh array of a `filter`. Rows without a time come last,
 * and no rows give undefined.
 */
const last = <Row>(rows: Row[], time: (row: Row) => string | undefined) =>
  rows.sort((a, b) => (time(b) ?? '').localeCompare(time(a) ?? ''))[0]

/** What the car's last finished maintenance says; before its first, what was entered with the car. */
export function nextMaintenance(car: Car, { maintenances }: Pick<Company, 'maintenances'>) {
  const done = last(
    maintenances.filter(({ carId, status }) => carId === car.id && status === 2),
    ({ exportDate }) => exportDate,
  )
  // An empty text or 0 on the car counts as not entered.
  const lastDate = done?.exportDate?.slice(0, 10) ?? (car.maintenanceTime || undefined)
  const lastMileage = done?.exportKilometre ?? (car.maintainKilometre || undefined)
  // The record's own next date and mileage win; otherwise they are computed from the last ones.
  return {
    done,
    lastDate,
    lastMileage,
    date: done?.estimatedTime ?? (lastDate && maintenanceAfter(lastDate)),
    mileage: done?.estimatedKilometre ?? (lastMileage && lastMileage + maintenanceKilometres),
  }
}

/** The same of its annual inspection. */
export function nextInspection(car: Car, { inspections }: Pick<Company, 'inspections'>) {
  const done = last(
    inspections.filter(({ carId, inspectionStatus }) => carId === car.id && inspectionStatus === 1),
    ({ expectInspectionTime }) => expectInspectionTime,
  )
  const lastDate = done?.expectInspectionTime?.slice(0, 10) ?? (car.inspectionPlanTime || undefined)
  // Without any last date, `date` has no value either.
  return { done, lastDate, date: done?.planTime ?? (lastDate && inspectionAfter(lastDate)) }
}
