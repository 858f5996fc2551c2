import type * as api from '../../src/api/car'
import { carHistory, carInfo, inspectionLinks } from '../views/car'
import { isWanted } from '../views/stock'
import { fits, holds, paged } from '../core/paging'
import { recordOf, sameId } from '../core/records'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'
import { orderKinds } from '../data/names'
import type { Order } from '../data/orders'

/** In this module short-term orders are of type 2, long-term ones of type 3. */
function ordersOf(
  company: Company,
  { carId, memberId, orderTypeList }: Parameters<typeof api.carInfoFindOrder>[0],
) {
  return [...company.shortOrders, ...company.longOrders]
    .filter((order) => order.orderStatus >= 100 && order.carUses.some((use) => sameId(use.carId, carId)))
    .filter(
      (order) => fits({ type: order.kind + 1 }, 'type', orderTypeList) && fits(order, 'memberId', memberId),
    )
    .sort((a, b) => b.startTime.localeCompare(a.startTime))
}

const row = (order: Order, { models }: Company): api.CarOrderRow => ({
  orderId: order.id,
  orderNo: order.orderCode,
  orderType: order.kind + 1,
  orderTypeStr: orderKinds[order.kind]!,
  modelName: models.find((model) => model.id === order.originalModelId)?.modelName,
  memberId: order.memberId,
  memberName: order.memberName,
  memberPhone: order.memberPhone,
})

export default {
  '/V5/carInfo/detail': ({ id }, { data, origin }) => {
    const car = recordOf(data.cars, id)
    return {
      ...carInfo(car, data),
      ...carHistory(car, data),
      inspectionFileUrls: inspectionLinks(car, origin),
    }
  },
  '/V5/carInfo/getLicenseNoLike': (query, { data }) => {
    const page = paged(
      data.cars.filter(
        (car) =>
          car.operateStatus !== 50 &&
          holds(car, query.licenseNoLike, 'licenseNo') &&
          isWanted(car, query, data),
      ),
      query,
    )
    return { ...page, data: page.data.map((car) => carInfo(car, data)) }
  },
  '/V5/carInfo/findOrder': (query, { data }) => ordersOf(data, query).map((order) => row(order, data)),
  '/V5/carInfo/findOrderInTime': (query, { data }) =>
    ordersOf(data, query)
      .filter(({ actualStartTime, actualEndTime }) => {
        const time = query.orderTime ?? ''
        return !time || ((actualStartTime ?? '9') <= time && (actualEndTime ?? '9') >= time)
      })
      .map((order) => row(order, data)),
} satisfies Answers<typeof api>
