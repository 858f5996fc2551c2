/*
 * Answers the reading calls for long orders: the page, its statistics, one order's detail and the
 * choice lists. The page and the statistics both pass their query through `filterOf`, so the same
 * query counts the same orders that it lists. `getAllList` renames `orderCode` to `orderNo` on the
 * way out.
 */
import type * as api from '../../src/api/long-order'
import { holds } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'
import { dictionaries } from '../data/dictionaries'
import { orderFacts } from '../orders/facts'
import { longOrderInfo, memberInfoDto } from '../orders/info'
import { orderChoices, orderCounts, orderPage, type OrderFilter } from '../orders/list'

/**
 * Gathers the flat query fields into the groups that the order list expects. A missing status
 * becomes an empty text and is dropped, giving no statuses, while status 0 survives as `[0]`; a
 * plain truth test would lose it.
 */
const filterOf = (query: api.LongOrderQuery): OrderFilter => ({
  ...query,
  statuses: [query.status ?? ''].filter((status) => status !== ''),
  labels: query.orderLableList,
  planned: {
    start: [query.expectedUseCarTimeStart, query.expectedUseCarTimeEnd],
    end: [query.expectedReturnCarTimeStart, query.expectedReturnCarTimeEnd],
  },
  actual: {
    start: [query.realUseCarTimeStart, query.realUseCarTimeEnd],
    end: [query.realReturnCarTimeStart, query.realReturnCarTimeEnd],
  },
  created: [query.createDateBegin, query.createDateEnd],
})

export default {
  '/V5/czsOrderInfo/pageList': (query, { data }) =>
    orderPage(data.longOrders, filterOf(query), data, longOrderInfo),
  '/V5/czsOrderInfo/findStatistics': (query, { data }) => orderCounts(data.longOrders, filterOf(query), data),
  '/V5/czsOrderInfo/detail': ({ id }, { data }) => {
    const order = recordOf(data.longOrders, id)
    // Built once and handed to both views of the order.
    const facts = orderFacts(data)
    return { orderInfo: longOrderInfo(order, facts), memberInfoDto: memberInfoDto(order, facts) }
  },
  '/V5/czsOrderInfo/getAllList': ({ codeMemberNameLike }, { data }) =>
    orderChoices(data.longOrders, codeMemberNameLike, data).map(({ orderCode, ...order }) => ({
      ...order,
      orderNo: orderCode,
    })),
  '/V5/czsOrderInfo/getOrderAcquisitionTypeLike': ({ nameLike }) =>
    dictionaries.short_order_acquisition_type!.filter((item) => holds(item, nameLike, 'name')),
} satisfies Partial<Answers<typeof api>>
