/*
 * Connects the work order calls to the list, the counts and the steps that move a work order
 * along. The steps are passed in directly and receive query and server themselves; only the detail
 * and the search for orders whose car may be changed are put together here.
 */
import type * as api from '../../src/api/work-order'
import { holds, paged } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'
import { orderFacts } from '../orders/facts'
import { shortOrderInfo } from '../orders/info'
import { workOrderInfo } from '../views/work-order'
import { countWorkOrders, listWorkOrders } from '../work-orders/list'
import * as steps from '../work-orders/steps'

export default {
  '/V5/workOrderV5/getPageList': (query, server) => paged(listWorkOrders(query, server), query),
  '/V5/workOrderV5/getStatistics': countWorkOrders,
  '/V5/workOrderV5/detail': ({ id }, { data, user }) => {
    const work = recordOf(data.workOrders, id)
    // The view depends on the user who asks; the log is added for the detail.
    return { ...workOrderInfo(work, orderFacts(data), user), operationsLogList: work.log }
  },
  '/V5/workOrderV5/assignDutyPeople': steps.assign,
  '/V5/workOrderV5/acceptWork': steps.accept,
  '/V5/workOrderV5/refuseWork': steps.decline,
  '/V5/workOrderV5/applyForReassignment': steps.askReassignment,
  '/V5/workOrderV5/examineReassignment': steps.reviewReassignment,
  '/V5/workOrderV5/goHandle': steps.start,
  '/V5/workOrderV5/carInStorage': steps.putInStorage,
  '/V5/workOrderV5/updateCarInStorage': steps.correctStorage,
  '/V5/workOrderV5/closeWork': steps.closeByDriver,
  '/V5/workOrderV5/createReplaceCarWork': steps.createChange,
  '/V5/workOrderV5/getReplaceOrderNo': ({ refType, refCode }, { data }) => {
    const facts = orderFacts(data)
    // Type 2 searches the long orders, any other value the short ones. Both kinds go out in the
    // short order's form, with the id repeated as orderId.
    return (Number(refType) === 2 ? data.longOrders : data.shortOrders)
      .filter((order) => steps.mayChangeCar(order, data) && holds(order, refCode, 'orderCode'))
      .map((order) => ({ ...shortOrderInfo(order, facts), orderId: order.id }))
  },
} satisfies Answers<typeof api>
