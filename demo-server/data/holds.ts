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
  const waiting = orders.filter((order) => order.orderStatus === 100 && order.carId)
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

export const createCarLoans = ({ cars, now }: Basics) =>
  cars
    .filter((car) => car.operateStatus === 60)
    .map((car, index): CarLoan => {
      const fromTime = timeText(midnight(now) - 6 * day + 10 * hour)
      const id = 715001 + index
      return {
        id,
        loanNo: recordCode('JC', { id, createTime: fromTime }),
        carId: car.id,
        peerId: createPeers()[0]!.id,
        fromTime,
        toTime: timeText(midnight(now) + 9 * day + 10 * hour),
        createUser: '徐志强',
        createTime: fromTime,
      }
    })
