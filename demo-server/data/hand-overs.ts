/*
 * Turns a planned booking into what really happened: the actual times and the record of each car
 * used. The status decides how far the story goes, and a breakdown splits the one use into two,
 * with the change of cars as the border between them.
 */
import { orderStates } from '../../src/config/order-codes'
import { hour, timeText } from '../core/clock'
import type { Booking } from './bookings'
import { fileIds } from './files'
import type { CarUse, Source } from './orders'
import type { Random } from './random'
import type { Staff } from './staff'

const minute = 60_000

/** How the customer got the car, and gave it back. Now and then one breaks down and another takes its place. */
export function handOver(
  { start, end, status, car, mileage }: Booking,
  id: number,
  { giver, taker }: { giver: Staff; taker: Staff },
  { now, cars }: Source,
  random: Random,
) {
  // Nobody comes to the minute.
  const late = random.between(-20, 50) * minute
  // Both ends share the same delay, and nothing happens later than five minutes ago: with 20
  // minutes' delay, a plan for 10:00 gives 10:20 unless that is still to come.
  const actual = (planned: number) => timeText(Math.min(planned + late, now - 5 * minute))
  const [startOil, endOil] = [random.between(60, 100), random.between(30, 100)]
  // Eight hours leave room for the change of cars, six hours after the start plus up to 50
  // minutes' delay.
  const brokenDown = random.chance(0.05) && start < now - 8 * hour
  const useStartTime = status >= orderStates.inUse ? actual(start) : undefined
  const useEndTime = status >= orderStates.returned ? actual(end) : undefined
  const times = { actualStartTime: useStartTime, actualEndTime: useEndTime }
  if (!car || !useStartTime) return { ...times, carUses: [] }

  const use: CarUse = {
    id,
    carId: car.id,
    startCarMileage: mileage?.[0],
    startCarOil: startOil,
    giveStaffId: giver.id,
    useStartTime,
    giveMilesFileId: fileIds.dashboard,
    giveFileIds: [fileIds.carFront, fileIds.carBack, fileIds.carLeft, fileIds.carRight],
    giveVideoFileIds: [fileIds.handoverVideo],
  }
  if (useEndTime) Object.assign(use, returned(mileage?.[1], endOil, taker, useEndTime))
  if (!brokenDown) return { ...times, carUses: [use] }

  // The broken car is one with operateStatus 30, so the list must hold at least one.
  const first = random.pick(cars.filter((item) => item.operateStatus === 30))
  const changed = actual(start + 6 * hour)
  const before: CarUse = {
    ...use,
    carId: first.id,
    startCarMileage: first.totalMileage! - 90,
    ...returned(first.totalMileage!, startOil - 10, giver, changed),
  }
  // The second use takes the next id, so the caller must leave `id + 1` free. It keeps the booked
  // car and any return details.
  const after = { ...use, id: id + 1, useStartTime: changed, useStartRemark: '原车故障，换车后继续使用' }
  return { ...times, carUses: [before, after] }
}

const returned = (mileage: number | undefined, oil: number, staff: Staff, time: string) => ({
  endCarMileage: mileage,
  endCarOil: oil,
  returnStaffId: staff.id,
  useEndTime: time,
  returnMilesFileId: fileIds.dashboard,
  returnFileIds: [fileIds.carFront, fileIds.carBack],
})
