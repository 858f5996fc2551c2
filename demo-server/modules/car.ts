/*
 * Looks up cars and the orders tied to them, without changing any record itself. Car fields come
 * from `carInfo`, and orders pass through `row`, so the order searches and `orderCarInfo` draw on
 * the same fields. Both order searches start from `ordersOfCar`, and one of them narrows the
 * result to a moment in time.
 */
import type * as api from '../../src/api/car'
import { carHistory, carInfo, inspectionLinks } from '../views/car'
import { isWanted } from '../views/stock'
import { fits, holds, paged } from '../core/paging'
import { recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { orderKinds } from '../data/names'
import type { Order } from '../data/orders'
import { ordersOfCar } from '../orders/of-car'

/**
 * `kind` counts from 0 and `orderType` from 1, so kind 1 goes out as type 2, while the type's name
 * is still looked up by `kind`. The model name follows `originalModelId` and is undefined when no
 * model has that id.
 */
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
    // The filters work on stored cars, and those with status 50, the returned ones, are left out.
    const page = paged(
      data.cars.filter(
        (car) =>
          car.operateStatus !== 50 &&
          holds(car, query.licenseNoLike, 'licenseNo') &&
          fits(car, 'siteId', query.carSiteId) &&
          isWanted(car, query, data),
      ),
      query,
    )
    // Gives 1 while the car has a maintenance with a status of 1 or lower, otherwise 0.
    const useType = ({ id }: Car) =>
      Number(data.maintenances.some(({ carId, status }) => carId === id && status <= 1))
    // Done after the paging, so `carInfo` runs only for the cars on the page.
    return { ...page, data: page.data.map((car) => ({ ...carInfo(car, data), useType: useType(car) })) }
  },
  '/V5/carInfo/orderCarInfo': ({ id, type }, { data }) => {
    // Type 2 looks in the short orders and another value in the long ones, so the id has to belong
    // to the list that the type names.
    const order = recordOf<Order>(Number(type) === 2 ? data.shortOrders : data.longOrders, id)
    if (!order.carId) throw refuse('该订单尚未排车')
    const { licenseNo, vin, modelName, siteId, siteName, libraryName } = carInfo(
      recordOf(data.cars, order.carId),
      data,
    )
    // This answer calls the number `orderCode` and the type `type`, where `row` has `orderNo` and
    // `orderType`.
    const { orderId, orderNo: orderCode, orderType, memberId, memberName, memberPhone } = row(order, data)
    return {
      ...{ carId: order.carId, licenseNo, vin, modelName, siteId, siteName, libraryName },
      ...{ orderId, orderCode, type: orderType, memberId, memberName, memberPhone },
      startTime: order.actualStartTime ?? order.startTime,
    }
  },
  '/V5/carInfo/findOrder': (query, { data }) => ordersOfCar(data, query).map((order) => row(order, data)),
  '/V5/carInfo/findOrderInTime': (query, { data }) =>
    ordersOfCar(data, query)
      .filter(({ actualStartTime, actualEndTime }) => {
        // Times are compared as text. A missing one becomes '9', which sorts after a time whose
        // year starts with 2: an order that has not started does not match, and one that has not
        // ended counts as still running. Without an `orderTime` every order passes.
        const time = query.orderTime ?? ''
        return !time || ((actualStartTime ?? '9') <= time && (actualEndTime ?? '9') >= time)
      })
      .map((order) => row(order, data)),
} satisfies Answers<typeof api>
