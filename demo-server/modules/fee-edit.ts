import type * as api from '../../src/api/order-fee'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'
import { addFees } from '../fees/booking'
import { changeFee, changeLongFee } from '../fees/changes'

/** What the pages that add and edit fees save. */
export default {
  '/V5/sOrder/addOrderCost': (query, server) =>
    addFees(recordOf(server.data.shortOrders, query.id), query, server),
  '/V5/czsOrderInfo/addOrderCost': (query, server) =>
    addFees(recordOf(server.data.longOrders, query.id), query, server),
  '/V5/orderFee/modify': (change, server) =>
    changeFee(recordOf(server.data.orderFees, change.id), change, server),
  '/V5/czsOrderFee/modify': ({ id, czsOrderFeeList }, server) =>
    changeLongFee(recordOf(server.data.orderFees, id), czsOrderFeeList, server),
} satisfies Partial<Answers<typeof api>>
