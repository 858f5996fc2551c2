import type * as api from '../../src/api/work-order'
import { workOrderInfo } from '../views/work-order'
import { holds, paged } from '../core/paging'
import { findRecord } from '../core/records'
import type { Answers } from '../core/types'
import { orderFacts } from '../orders/facts'

export default {
  '/V5/workOrderV5/getPageList': (query, { data, user }) => {
    const page = paged(
      data.workOrders.filter(
        (work) => holds(work, query.workCode, 'workCode') && (!query.ifCreateCost || work.status >= 3),
      ),
      query,
    )
    const facts = orderFacts(data)
    const orders = [...data.shortOrders, ...data.longOrders]
    const rows = page.data.flatMap((work) => {
      const order = findRecord(orders, work.refId)
      return order ? [workOrderInfo(work, order, facts, user)] : []
    })
    return { ...page, data: rows }
  },
  '/V5/workOrderV5/getReplaceOrderNo': ({ refType, refCode }, { data }) =>
    (Number(refType) === 2 ? data.longOrders : data.shortOrders)
      .filter((order) => order.orderStatus === 200 && order.carId && holds(order, refCode, 'orderCode'))
      .map((order) => ({ orderId: order.id, orderCode: order.orderCode })),
} satisfies Answers<typeof api>
