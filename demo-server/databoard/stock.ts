/*
 * Counts the cars that the company still has, by store and by operating status. fleetOf chooses
 * the cars, stockStatistics settles one status for each and splits them up, and carGroup adds the
 * numbers by series and model through byModel. Both views read the same status map, so they agree
 * on which cars are out.
 */
import type { CarGroup, StockStatistics } from '../../src/api/databoard'
import type { Id } from '../../src/api/post'
import { fits } from '../core/paging'
import { findRecord } from '../core/records'
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { operateStatuses } from '../data/names'
import { cents } from '../fees/money'
import { rentalOf } from '../views/car'

/** The cars that have been neither sold nor given back. */
export const fleetOf = (siteId: Id | undefined, { cars }: Company) =>
  cars.filter((car) => car.operateStatus in operateStatuses && fits(car, 'siteId', siteId))

/** Rows under the series or the model of their cars; those without a model are left out. */
export function byModel<Row extends { modelId?: number }>(
  rows: Row[],
  name: 'seriesName' | 'modelName',
  data: Company,
) {
  const groups = new Map<string, Row[]>()
  for (const row of rows) {
    const key = findRecord(data.models, row.modelId)?.[name]
    if (key) groups.set(key, [...(groups.get(key) ?? []), row])
  }
  // The largest group first; groups of equal size stay in the order in which their first rows
  // came.
  return [...groups].sort(([, a], [, b]) => b.length - a.length)
}

const carGroup = (cars: Car[], data: Company): CarGroup => ({
  count: cars.length,
  carSeriesInfoDto: byModel(cars, 'seriesName', data).map(([seriesName, { length }]) => ({
    seriesName,
    count: length,
  })),
  carModelInfoDto: byModel(cars, 'modelName', data).map(([modelName, { length }]) => ({
    modelName,
    count: length,
  })),
})

export function stockStatistics(siteId: Id | undefined, data: Company): StockStatistics {
  const fleet = fleetOf(siteId, data)
  // A car of status 20 that has a rental counts as 10. The car itself isn't changed.
  const statusOf = new Map(
    fleet.map((car) => [car, car.operateStatus === 20 && rentalOf(car, data) ? 10 : car.operateStatus]),
  )
  // The total includes cars of stores whose status isn't 10, though these stores get no entry of
  // their own, so the entries may add up to less.
  return {
    totalCount: fleet.length,
    carCountDto: data.stores
      .filter((store) => store.siteStatus === 10 && fits(store, 'id', siteId))
      .map(({ id, siteName }) => {
        const cars = fleet.filter((car) => car.siteId === id)
        return {
          siteName,
          outboundCount: cars.filter((car) => statusOf.get(car) !== 20).length,
          ...carGroup(cars, data),
        }
      }),
    carOccupancyRate: Object.entries(operateStatuses).map(([status, name]) => {
      // Object keys are strings, hence the conversion. The rate is a percentage, 3 cars of 40
      // giving 7.5, and 0 for an empty fleet.
      const cars = fleet.filter((car) => statusOf.get(car) === Number(status))
      return {
        name,
        rate: fleet.length && cents((cars.length * 100) / fleet.length),
        ...carGroup(cars, data),
      }
    }),
  }
}
