/*
 * Moves an order through delivery, change of cars and return, keeping its `carUses`, its staff and
 * times and the mileage of the car in step. `deliver` opens a use, `takeBack` closes the last one,
 * and `changeCar` closes one and opens the next around the assignment of the new car.
 * `followOrder` runs last in each, when the order already holds its new data.
 */
import { orderStates } from '../../src/config/order-codes'
import type { DepositUse } from '../../src/api/fee-payload'
import type { Id } from '../../src/api/post'
import { findRecord, numberOf, recordOf } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { CarUse, Order } from '../data/orders'
import { bookFee, type Charge } from '../fees/booking'
import { bookReturn } from '../fees/ending'
import { followOrder } from '../work-orders/follow-order'
import { assignCar, mustBe } from './changes'

/** A car changes hands. Each call has its own names for these, and maps them. */
export interface HandOver {
  time: string
  staffId?: Id | null
  mileage?: number | string | null
  /** The fuel or charge level. */
  level?: number | string | null
  gaugeFileId?: string | null
  fileIds?: string[] | null
  videoFileIds?: string[] | null
  remark?: string | null
}

/**
 * `startUse` appends, so the last use is the current one. It is undefined while the order has
 * none, which callers have to allow for.
 */
export const currentUse = ({ carUses }: Order) => carUses[carUses.length - 1]

function noteMileage(carId: number, { mileage }: HandOver, { data }: Server) {
  const car = recordOf(data.cars, carId)
  // Without a mileage in the hand-over the car keeps its last known total.
  car.totalMileage = numberOf(mileage) ?? car.totalMileage
}

function startUse(order: Order, carId: number, side: HandOver, server: Server) {
  const { shortOrders, longOrders, staff } = server.data
  // Ids are unique over the uses of both kinds of order. The first one given out is 400001; with a
  // highest id of 400007 the next is 400008.
  const ids = [...shortOrders, ...longOrders].flatMap(({ carUses }) => carUses.map(({ id }) => id))
  const use: CarUse = {
    id: Math.max(400_000, ...ids) + 1,
    carId,
    useStartTime: side.time,
    giveStaffId: findRecord(staff, side.staffId)?.id,
    startCarMileage: numberOf(side.mileage),
    startCarOil: numberOf(side.level),
    giveMilesFileId: side.gaugeFileId ?? undefined,
    giveFileIds: side.fileIds ?? [],
    giveVideoFileIds: side.videoFileIds ?? [],
    useStartRemark: side.remark ?? undefined,
  }
  order.carUses.push(use)
  noteMileage(carId, side, server)
  return use
}

/**
 * Sixteen characters reach to the minute, so a return picked as 10:30 passes after a start at
 * 10:30:45. If no use is recorded, an empty text and a mileage of 0 stand in for its start.
 */
function mustFollowStart(order: Order, { time, mileage }: HandOver) {
  const use = currentUse(order)
  // A picked time has no seconds.
  if (!time || time.slice(0, 16) < (use?.useStartTime ?? '').slice(0, 16))
    throw refuse('时间不能早于交车时间')
  // A missing mileage counts as Infinity and passes. After a start at 12000, 11999 is refused and
  // 12000 is accepted.
  if ((numberOf(mileage) ?? Infinity) < (use?.startCarMileage ?? 0)) throw refuse('里程不能小于交车里程')
}

function endUse(order: Order, side: HandOver, server: Server) {
  const use = currentUse(order)
  // A platform may have handed out a car that nobody here knows.
  if (!use) return
  Object.assign(use, {
    useEndTime: side.time,
    returnStaffId: findRecord(server.data.staff, side.staffId)?.id,
    endCarMileage: numberOf(side.mileage),
    endCarOil: numberOf(side.level),
    returnMilesFileId: side.gaugeFileId ?? undefined,
    returnFileIds: side.fileIds ?? [],
    returnVideoFileIds: side.videoFileIds ?? [],
    useEndRemark: side.remark ?? undefined,
  } satisfies Partial<CarUse>)
  noteMileage(use.carId, side, server)
}

// Each of the three checks and books first: after a refusal the order is as it was.

export function deliver(order: Order, side: HandOver, charge: Charge, server: Server) {
  mustBe(order, 'awaitsDelivery')
  if (!order.carId) throw refuse('请先排车')
  if (!side.time) throw refuse('请选择交车时间')
  bookFee(order, 'delivery', charge, server)
  // If the staff member of this side isn't found, the new use has no `giveStaffId` and the default
  // keeps the one that the order already had.
  const { giveStaffId = order.giveStaffId } = startUse(order, order.carId, side, server)
  Object.assign(order, { orderStatus: orderStates.inUse, actualStartTime: side.time, giveStaffId })
  followOrder(order, server)
}

export function takeBack(order: Order, side: HandOver, charge: Charge & DepositUse, server: Server) {
  mustBe(order, 'inUse')
  mustFollowStart(order, side)
  bookReturn(order, charge, server)
  endUse(order, side, server)
  order.actualEndTime = side.time
  order.returnStaffId = findRecord(server.data.staff, side.staffId)?.id ?? order.returnStaffId
  followOrder(order, server)
}

/** The customer brings one car `back` and drives `out` with another: two neighbours in `carUses` are one change. */
export function changeCar(
  order: Order,
  { carId, back, out }: { carId: Id; back: HandOver; out: HandOver },
  charge: Charge,
  server: Server,
) {
  mustBe(order, 'inUse')
  const car = recordOf(server.data.cars, carId)
  if (car.id === order.carId) throw refuse('换上车辆不能与换下车辆相同')
  mustFollowStart(order, back)
  bookFee(order, 'carChange', charge, server)
  // The old use has to end before the new one starts: `endUse` works on the last entry of
  // `carUses`, which after `startUse` would be that of the new car.
  endUse(order, back, server)
  assignCar(order, car.id, server)
  startUse(order, car.id, out, server)
  followOrder(order, server)
}
