/*
 * Works out the ETC rentals of an order and tells whether a given car has one running. `rentalsOf`
 * joins each stored record to its order and to the car use it belongs to, and both answers are
 * built on that join.
 */
import type * as stock from '../../src/api/car-stock'
import type * as api from '../../src/api/etc-order'
import type { Id } from '../../src/api/post'
import { daysBetween, startedHours } from '../core/clock'
import { findRecord, recordOf, sameId } from '../core/records'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'
import { recordCode } from '../data/workshop-visits'

/**
 * Charged for each started day: 25 started hours make two days, hence 6.
 */
const dailyPrice = 3

function rentalsOf({ refId, refType }: { refId: Id; refType: Id }, data: Company) {
  const order = recordOf(sameId(refType, 1) ? data.shortOrders : data.longOrders, refId)
  // Records of other orders, and those whose car use is not found, drop out here.
  return data.etcOrders.flatMap(({ id, orderId, carUseId }) => {
    const use = orderId === order.id && findRecord(order.carUses, carUseId)
    return use ? [{ id, order, use }] : []
  })
}

export default {
  '/V5/etcOrder/selectByRefId': (query, { data }) =>
    rentalsOf(query, data).map(({ id, order, use }) => {
      const car = findRecord(data.cars, use.carId)
      // A use without times of its own takes the order's, so a running rental is priced up to the
      // order's planned end.
      const [start, end] = [use.useStartTime ?? order.startTime, use.useEndTime ?? order.endTime]
      return {
        id,
        orderCode: recordCode('ETC', { id, createTime: start }),
        orderLabel: order.carUses[order.carUses.length - 1] === use ? undefined : '车辆已换下',
        orderStatusName: use.useEndTime ? '已结束' : '使用中',
        etcCode: car?.etcEquipmentNo,
        licenseNo: car?.licenseNo,
        carModelName: findRecord(data.models, car?.modelId)?.modelName,
        siteName: findRecord(data.stores, order.siteId)?.siteName,
        mobile: order.memberPhone,
        actualStartTime: start,
        endTime: order.endTime,
        actualEndTime: use.useEndTime,
        rentDays: daysBetween(start, end),
        amt: Math.ceil(startedHours(start, end) / 24) * dailyPrice,
        orderCreateTime: start,
      }
    }),
  '/V5/etcOrder/checkExistEtcOrder': (query, { data }) => ({
    existOrder: rentalsOf(query, data).some(({ use }) => !use.useEndTime && sameId(use.carId, query.carId)),
  }),
} satisfies Partial<Answers<typeof api & typeof stock>>
