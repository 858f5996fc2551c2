import { day, timeText } from '../core/clock'
import { findRecord, nextId } from '../core/records'
import type { Alert } from '../data/alerts'
import type { Order } from '../data/orders'
import type { Staff } from '../data/staff'

/** Between a return and the next delivery: so much fuel may go, and so far may the odometer differ. */
const oilTolerance = 25
const mileageTolerance = 50

/** Adds an alert for each delivery of the last month whose readings do not fit the car's return before it. */
export function raiseHandOverAlerts(alerts: Alert[], orders: Order[], staff: Staff[], now: number) {
  const uses = orders
    .flatMap((order) => order.carUses.map((use) => ({ order, use, time: use.useStartTime ?? '' })))
    .filter(({ time }) => time)
    .sort((a, b) => a.time.localeCompare(b.time))
  const since = timeText(now - 30 * day)
  const lastOfCar = new Map<number, (typeof uses)[number]>()

  for (const delivery of uses) {
    const { order, use, time } = delivery
    const before = lastOfCar.get(use.carId)
    lastOfCar.set(use.carId, delivery)
    if (!before || time < since) continue

    const raise = (kind: Alert['kind'], readings: Alert['details']) => {
      if (alerts.some((alert) => alert.kind === kind && alert.carId === use.carId && alert.time === time))
        return
      alerts.push({
        id: nextId(alerts, 770000),
        ...{ kind, carId: use.carId, siteId: order.siteId, status: 0, time },
        details: {
          ...readings,
          newRefCode: order.orderCode,
          newRefType: 6 + order.kind,
          newStaffName: findRecord(staff, use.giveStaffId)?.realname,
          oldRefCode: before.order.orderCode,
          oldRefType: 6 + before.order.kind,
          oldStaffName: findRecord(staff, before.use.returnStaffId)?.realname,
        },
      })
    }
    // A reading that was not taken raises nothing.
    const [newOil, oldOil] = [use.startCarOil ?? NaN, before.use.endCarOil ?? NaN]
    const [newMileage, oldMileage] = [use.startCarMileage ?? NaN, before.use.endCarMileage ?? NaN]
    if (oldOil - newOil >= oilTolerance) raise('carOilError', { newOil, oldOil })
    if (Math.abs(newMileage - oldMileage) >= mileageTolerance)
      raise('carMileageError', { newMileage, oldMileage })
  }
}
