/*
 * Answers the short-order queries by turning the flat fields of a call into the filter that the
 * order lists share. Page and statistics go through the same filter, so their numbers rest on the
 * same conditions.
 */
import type * as api from '../../src/api/short-order'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'
import { orderFacts } from '../orders/facts'
import { memberInfoDto, shortOrderInfo } from '../orders/info'
import { orderChoices, orderCounts, orderPage, type OrderFilter } from '../orders/list'

/**
 * A status list wins over the single status, even when it is empty. Without a list, status 0
 * becomes [0], while a missing or blank one gives no statuses at all.
 */
const filterOf = (query: api.ShortOrderQuery): OrderFilter => ({
  ...query,
  statuses: query.orderStatusList ?? [query.orderStatus ?? ''].filter((status) => status !== ''),
  labels: query.orderLabels,
  modelId: query.carModelId,
  planned: {
    start: [query.startTimeBegin, query.startTimeEnd],
    end: [query.endTimeBegin, query.endTimeEnd],
  },
  actual: {
    start: [query.actualStartTimeBegin, query.actualStartTimeEnd],
    end: [query.actualEndTimeBegin, query.actualEndTimeEnd],
  },
  created: [query.createTimeBegin, query.createTimeEnd],
})

export default {
  '/V5/sOrder/pageList': (query, { data }) =>
    orderPage(data.shortOrders, filterOf(query), data, shortOrderInfo),
  '/V5/sOrder/findStatistics': (query, { data }) => orderCounts(data.shortOrders, filterOf(query), data),
  '/V5/sOrder/detail': ({ id }, { data }) => {
    const order = recordOf(data.shortOrders, id)
    // Gathered once and used for both halves of the answer.
    const facts = orderFacts(data)
    return { orderInfo: shortOrderInfo(order, facts), memberInfoDto: memberInfoDto(order, facts) }
  },
  '/V5/sOrder/getAllList': ({ codeMemberNameLike }, { data }) =>
    orderChoices(data.shortOrders, codeMemberNameLike, data),
} satisfies Partial<Answers<typeof api>>
