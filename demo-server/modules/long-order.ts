import type * as api from '../../src/api/long-order'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'
import { orderFacts } from '../orders/facts'
import { longOrderInfo, memberInfoDto } from '../orders/info'
import { orderCounts, orderPage, type OrderFilter } from '../orders/list'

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
    const facts = orderFacts(data)
    return { orderInfo: longOrderInfo(order, facts), memberInfoDto: memberInfoDto(order, facts) }
  },
} satisfies Answers<typeof api>
