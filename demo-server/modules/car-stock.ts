import type * as api from '../../src/api/car-stock'
import { sameId } from '../core/records'
import type { Answers } from '../core/types'
import { isUnderWay } from '../orders/facts'

export default {
  '/V5/carStock/checkCarStock': ({ refId, carId, startTime, endTime }, { data }) => {
    const clashes = (from: string, to: string) => from < endTime && to > startTime
    const period = (from: string, to: string) => `${from.slice(0, 16)}至${to.slice(0, 16)}`
    const orders = [...data.shortOrders, ...data.longOrders]
      .filter((order) => isUnderWay(order) && sameId(order.carId, carId) && !sameId(order.id, refId))
      .filter((order) => clashes(order.startTime, order.endTime))
      .map((order) => `${period(order.startTime, order.endTime)}：订单${order.orderCode}`)
    const holds = data.carHolds
      .filter((hold) => sameId(hold.carId, carId) && clashes(hold.fromTime, hold.toTime))
      .map((hold) => `${period(hold.fromTime, hold.toTime)}：临时占用`)
    return { resultMsg: [...orders, ...holds] }
  },
} satisfies Partial<Answers<typeof api>>
