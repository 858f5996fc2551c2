import { orderStates } from '../../src/config/order-codes'
import { day, hour, midnight, timeText } from '../core/clock'
import type { Basics } from './basics'
import type { Order } from './orders'
import { createPeers } from './partners'
import { recordCode } from './workshop-visits'

/** A time for which somebody keeps a car off the market. */
export interface CarHold {
  id: number
  carId: number
  fromTime: string
  toTime: string
  remark?: string
  createUser: string
  createTime: string
}

/** The first of them clashes with a customer who comes soon. */
export function createCarHolds(orders: Order[], now: number): CarHold[] {
  const waiting = orders.filter((order) => order.orderStatus === orderStates.awaitsDelivery && order.carId)
  const hold = (index: number, carId: number, from: number, to: number, remark: string) => ({
    id: 710001 + index,
    carId,
    fromTime: timeText(now + from * hour),
    toTime: timeText(now + to * hour),
    remark,
    createUser: '徐志强',
    createTime: timeText(now - 20 * hour),
  })
  return [
    hold(
      0,
      waiting.find((order) => order.startTime < timeText(now + 72 * hour))?.carId ?? 1001,
      -2,
      76,
      '展厅展示',
    ),
    hold(1, 1042, 24, 96, '等待上牌'),
  ]
}

/** A car that a peer has borrowed. */
export interface CarLoan extends Omit<CarHold, 'remark'> {
  loanNo: string
  peerId: number
}

/** The peer who has the car is a day late, and the next one has asked for it already. */
export function createCarLoans({ cars, now }: Basics) {
  const lent = cars.find((car) => car.operateStatus === 60)!
  const morning = (days: number) => timeText(midnight(now) + days * day + 10 * hour)
  const loan = (index: number, from: number, to: number): CarLoan => {
    const [id, createTime] = [715001 + index, morning(Math.min(from, -2))]
    return {
      id,
      loanNo: recordCode('JC', { id, createTime }),
      carId: lent.id,
      peerId: createPeers()[index]!.id,
      fromTime: morning(from),
      toTime: morning(to),
      createUser: '徐志强',
      createTime,
    }
  }
  return [loan(0, -6, -1), loan(1, 1, 9)]
}
