/*
 * Adds remarks to orders and fees, and shows an order's remarks as an operation log. Short and
 * long orders share `create` and `log`, and `on` is told which list to use.
 */
import type * as fees from '../../src/api/order-fee'
import type * as api from '../../src/api/order-record'
import type { Answers } from '../core/types'
import type { Order } from '../data/orders'
import { remarkOnFee } from '../fees/changes'
import { addRemark, on, type OrderChange } from '../orders/changes'

const create: OrderChange<api.NewRemark, null> = (order, { remark = '' }, server) => {
  addRemark(order, remark, server)
  return null
}

/**
 * Moves the text from `remark` to `operateLog` and gives each entry the same type name; other
 * fields and the stored order stay as they are.
 */
const log = (order: Order) =>
  order.remarks.map(({ remark, ...entry }) => ({ ...entry, operateTypeName: '订单备注', operateLog: remark }))

export default {
  '/V5/sOrder/createOrderRemark': on('shortOrders', create),
  '/V5/czsOrderInfo/createOrderRemark': on('longOrders', create),
  '/V5/sOrder/operateRemarkLogList': on('shortOrders', log),
  '/V5/czsOrderInfo/operateRemarkLogList': on('longOrders', log),
  '/V5/orderFee/createRemark': ({ id, remark = '' }, server) => remarkOnFee({ id, remark }, server),
} satisfies Partial<Answers<typeof api & typeof fees>>
