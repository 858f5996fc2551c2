/*
 * Tells which cars an order has had and how one replaced another. `carsOf` derives both lists from
 * order.carUses: the cars with their names, and a change for each pair of neighbours. Short orders
 * get the two lists in one answer, long orders through separate paths. No change is stored as a
 * record of its own, so a new remark is written to the car use from which the change is read.
 */
import type * as api from '../../src/api/order-record'
import type { Id } from '../../src/api/post'
import { recordOf } from '../core/records'
import type { Answers, Server } from '../core/types'
import type { CarUse, Order } from '../data/orders'
import { on, type OrderChange } from '../orders/changes'
import { orderFacts } from '../orders/facts'

/** The cars of an order by the times at which they came. */
function carsOf(orders: Order[], id: Id, { data }: Server) {
  const { car, model, staff } = orderFacts(data)
  const order = recordOf(orders, id)
  const named = (use: CarUse) => {
    // A car or model that is not found gives empty texts, so the row stays in the list.
    const { licenseNo = '', modelId } = car(use.carId) ?? {}
    return { id: use.id, licenseNo, modelName: model(modelId)?.modelName ?? '' }
  }
  // Uses must be in the order in which the cars came. Since slice(1) drops the first, `index`
  // points at the use before this one in the full list: of three uses, index 0 pairs the first
  // with the second and index 1 the second with the third. An order with a single car has no
  // changes.
  const changes = order.carUses.slice(1).map((use, index): api.ReplaceCarRecord => {
    const taken = order.carUses[index]!
    const [before, after] = [named(taken), named(use)]
    // The change is credited to whoever handed out the new car; if that person is not found, name
    // and phone stay undefined.
    const changer = staff(use.giveStaffId)
    // Joins the return half of the old use with the delivery half of the new one. Short and long
    // orders name the fuel figures differently; only short ones show the mileage files, and only
    // long ones the contract, found by the id of the new use.
    return {
      replaceReturnId: before.id,
      replaceGiveId: after.id,
      replaceTime: use.useStartTime ?? '',
      replaceStaffName: changer?.realname,
      replaceStaffPhone: changer?.phone,
      replaceRemark: use.useStartRemark,
      replaceReturnLicenseNo: before.licenseNo,
      replaceReturnModelName: before.modelName,
      replaceGiveLicenseNo: after.licenseNo,
      replaceGiveModelName: after.modelName,
      replaceReturnCarMileage: taken.endCarMileage,
      replaceGiveCarMileage: use.startCarMileage,
      returnFileIds: taken.returnFileIds,
      giveFileIds: use.giveFileIds,
      returnVideoFileIds: taken.returnVideoFileIds,
      giveVideoFileIds: use.giveVideoFileIds,
      ...(order.kind === 1
        ? {
            replaceReturnOil: taken.endCarOil,
            replaceGiveOil: use.startCarOil,
            returnMilesFileId: taken.returnMilesFileId,
            giveMilesFileId: use.giveMilesFileId,
          }
        : {
            replaceReturnFuelNum: taken.endCarOil,
            replaceGiveFuelNum: use.startCarOil,
            contractFileId: order.papers.find(({ refId }) => refId === use.id)?.contractFileId,
          }),
    }
  })
  // `cars` also holds the first car, so it is one longer than `changes` unless the order has had
  // no car.
  return { cars: order.carUses.map(named), changes }
}

/** The remark of a change is the one with which its new car went out. */
const remarkOnChange: OrderChange<api.ReplaceCarRemark, null> = (order, { replaceGiveId, replaceRemark }) => {
  // The id is sought among this order's own uses. It is the replaceGiveId that carsOf handed out,
  // and carsOf reads the same field back as replaceRemark.
  recordOf(order.carUses, replaceGiveId).useStartRemark = replaceRemark
  return null
}

export default {
  '/V5/sOrder/modifyReplaceCarRemark': on('shortOrders', remarkOnChange),
  '/V5/czsOrderInfo/modifyReplaceCarRemark': on('longOrders', remarkOnChange),
  '/V5/sOrder/replaceList': ({ id }, server) => {
    const { cars, changes } = carsOf(server.data.shortOrders, id, server)
    // Only the names change here: the short path expects both lists under its own field names.
    return { orderCarInfoList: cars, replaceCarInfoList: changes }
  },
  '/V5/czsOrderInfo/replaceList': ({ id }, server) => carsOf(server.data.longOrders, id, server).changes,
  '/V5/czsOrderInfo/getCzsOrderCarInfoList': ({ id }, server) =>
    carsOf(server.data.longOrders, id, server).cars,
} satisfies Partial<Answers<typeof api>>
