import type * as api from '../../src/api/order-record'
import type { Id } from '../../src/api/post'
import { recordOf } from '../core/records'
import type { Answers, Server } from '../core/types'
import type { CarUse, Order } from '../data/orders'
import { orderFacts } from '../orders/facts'

/** The cars of an order by the times at which they came. */
function carsOf(orders: Order[], id: Id, { data }: Server) {
  const { car, model, staff } = orderFacts(data)
  const order = recordOf(orders, id)
  const named = (use: CarUse) => {
    const { licenseNo = '', modelId } = car(use.carId) ?? {}
    return { id: use.id, licenseNo, modelName: model(modelId)?.modelName ?? '' }
  }
  const changes = order.carUses.slice(1).map((use, index): api.ReplaceCarRecord => {
    const [before, after] = [named(order.carUses[index]!), named(use)]
    const changer = staff(use.giveStaffId)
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
    }
  })
  return { cars: order.carUses.map(named), changes }
}

export default {
  '/V5/sOrder/replaceList': ({ id }, server) => {
    const { cars, changes } = carsOf(server.data.shortOrders, id, server)
    return { orderCarInfoList: cars, replaceCarInfoList: changes }
  },
  '/V5/czsOrderInfo/replaceList': ({ id }, server) => carsOf(server.data.longOrders, id, server).changes,
  '/V5/czsOrderInfo/getCzsOrderCarInfoList': ({ id }, server) =>
    carsOf(server.data.longOrders, id, server).cars,
} satisfies Partial<Answers<typeof api>>
