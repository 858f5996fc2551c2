import type * as api from '../../src/api/car-stock'
import { sameId } from '../core/records'
import type { Answers } from '../core/types'
import { occupanciesOf } from '../orders/occupancy'

export default {
  '/V5/carStock/checkCarStock': ({ refId, carId, startTime, endTime }, { data }) => {
    const resultMsg = occupanciesOf(carId, { fromTime: startTime, toTime: endTime }, data)
      .filter((taken) => !sameId(taken.refId, refId))
      .map(({ fromTime, toTime, title }) => `${fromTime.slice(0, 16)}至${toTime.slice(0, 16)}：${title}`)
    return { resultMsg }
  },
} satisfies Partial<Answers<typeof api>>
