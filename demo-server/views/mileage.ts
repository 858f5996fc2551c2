/*
 * Gathers a car's odometer readings from its uses in orders and from manual edits, and gives both
 * the same row shape so that they can be sorted and named together.
 */
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { carUses, mileageEvents } from '../data/names'

/** Each time that the car's odometer was read: at hand-overs, and in its form. The newest first. */
export function mileageRecords(car: Car, { shortOrders, longOrders, mileageEdits }: Company) {
  const handOvers = [...shortOrders, ...longOrders].flatMap((order) =>
    order.carUses.flatMap((use, index) => {
      // Other cars are skipped here, not filtered out before, so that `index` stays the place
      // within the whole order.
      if (use.carId !== car.id) return []
      const of = { refCode: order.orderCode, businessType: order.kind + 1 }
      // Of three uses the first gives events 1 and 3, the middle 3 and 3, the last 3 and 2; a lone
      // use gives 1 and 2.
      const isLast = index === order.carUses.length - 1
      return [
        { ...of, event: index ? 3 : 1, refTime: use.useStartTime, mileage: use.startCarMileage },
        { ...of, event: isLast ? 2 : 3, refTime: use.useEndTime, mileage: use.endCarMileage },
      ]
    }),
  )
  const edits = mileageEdits
    .filter(({ carId }) => carId === car.id)
    .map(({ time, mileage }) => ({ businessType: 0, event: 6, refTime: time, mileage }))
  // Rows without a time must go before the sort, which compares `refTime` as text.
  return [...handOvers, ...edits]
    .filter(({ refTime }) => refTime)
    .sort((a, b) => b.refTime!.localeCompare(a.refTime!))
    .map((row) => ({
      ...row,
      refTypeName: carUses[row.businessType] ?? '车辆管理',
      refStatusName: mileageEvents[row.event],
    }))
}
