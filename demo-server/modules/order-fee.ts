/*
 * Answers questions about fees: those of an order, their single lines, one fee in detail, the
 * instalments, and the names for filters. The handlers find the order or fee, take the fees from
 * the books and leave the shape of the answer to the views. `listed` serves both short and long
 * orders, so mergeFlag means the same for each. The payable preview reads its months out of a
 * text: "12个月" gives 12, and a text without such a number gives 0.
 */
import type * as api from '../../src/api/order-fee'
import type { Id } from '../../src/api/post'
import { fits } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers, Server } from '../core/types'
import { items } from '../data/dictionaries'
import { templateFees, templateIdOf } from '../data/fee-templates'
import { costTypes, feeTypes, longFeeStatuses } from '../data/names'
import type { Order } from '../data/orders'
import { canBeSettled, feesOf, isOpen, unpaid, type OrderFee } from '../fees/books'
import { refundable } from '../fees/entry'
import { periodsOf, planOf } from '../fees/instalments'
import { lengthPaidBy } from '../fees/prices'
import { findFee } from '../fees/settling'
import { orderFacts } from '../orders/facts'
import { orderOf } from '../orders/find'
import { longOrderInfo, shortOrderInfo } from '../orders/info'
import * as views from '../views/fee'

/**
 * One line that is already on a payment bill rules out the whole fee, even if its other lines are
 * still unpaid.
 */
const awaitsPayment = (fee: OrderFee, order: Order) =>
  isOpen(fee) && canBeSettled(fee, order) && !fee.lines.some((line) => line.billId)

/** With `mergeFlag`, only those that can be confirmed now. */
const listed = (order: Order, mergeFlag: 1 | undefined, { data }: Server) =>
  feesOf(order, data).filter((fee) => !mergeFlag || awaitsPayment(fee, order))

function shortFees({ id, mergeFlag }: { id: Id; mergeFlag?: 1 }, server: Server) {
  const order = recordOf(server.data.shortOrders, id)
  return {
    orderFeeList: listed(order, mergeFlag, server).map((fee) => views.storedFee(fee, order, server.data)),
  }
}

/**
 * One path serves two kinds of query: with orderId it lists single lines, with id alone whole
 * fees. The overloads tie each query to its answer, so callers need no cast.
 */
function shortLines(query: api.ShortOrderFeeQuery, server: Server): api.ShortOrderFee[]
function shortLines(query: { id: Id }, server: Server): ReturnType<typeof shortFees>
function shortLines(query: api.ShortOrderFeeQuery | { id: Id }, server: Server) {
  // The test is for the key, not its value: a query with an orderId key goes on to the single
  // lines even if the value is undefined.
  if (!('orderId' in query)) return shortFees(query, server)
  const order = recordOf(server.data.shortOrders, query.orderId)
  const filters = ['feeType', 'costType', 'feeStatus', 'createNode'] as const
  // With confirmFlag each line is judged by itself: unlike in awaitsPayment, a line on a bill does
  // not rule out its neighbours. canBeSettled needs the fee, so this happens before the lines are
  // flattened. The four filters come last because they compare fields of the finished view, not of
  // the stored line.
  return feesOf(order, server.data)
    .flatMap((fee) =>
      fee.lines
        .filter((line) => !query.confirmFlag || (canBeSettled(fee, order) && unpaid(line) && !line.billId))
        .map((line) => views.shortOrderFee(fee, line)),
    )
    .filter((line) => filters.every((field) => fits(line, field, query[field])))
}

/** What reads the fee books. */
export default {
  '/V5/tenantCostTemplate/selectBySiteId': ({ siteId, templateSort }, { data }) => {
    // Number makes "2" and 2 alike; a templateSort that is missing or anything else counts as 1.
    const id = templateIdOf(recordOf(data.stores, siteId).id, Number(templateSort) === 2 ? 2 : 1)
    return { id, tenantPriceFeeList: templateFees(id) }
  },
  '/V5/orderFee/getEnums': () => ({
    orderFeeTypeEnum: items(feeTypes),
    costTypeEnum: items(costTypes),
    orderFeeStatusEnum: items(longFeeStatuses),
  }),

  '/V6/sOrder/orderFeeDetailList': shortLines,
  '/V5/sOrder/orderFeeList': shortFees,
  '/V6/sOrder/orderFeeStatistics': ({ orderId }, { data }) =>
    views.shortOrderFeeSummary(recordOf(data.shortOrders, orderId), data),
  '/V5/orderFee/detail': ({ id }, { data }) => {
    // The id is that of a fee; findFee also yields the order it belongs to, which the view and the
    // order info need.
    const { fee, order } = findFee(id, data)
    const info = shortOrderInfo(order, orderFacts(data))
    // canModify must come after the spread, since it replaces whatever value the order info has
    // under that name with canAddOnlineFee.
    return { ...views.storedFee(fee, order, data), shortOrder: { ...info, canModify: info.canAddOnlineFee } }
  },
  '/V5/orderFee/remarkLogList': ({ id }, { data }) => findFee(id, data).lines.flatMap((line) => line.remarks),
  '/V6/orderFee/selectGroupFee': ({ id }, { data }) => refundable(feesOf(orderOf(id, data), data)),

  '/V5/czsOrderInfo/orderFeeList': ({ id, mergeFlag }, server) => {
    const order = recordOf(server.data.longOrders, id)
    // The summary is made from the whole order, so its other fields are the same with and without
    // mergeFlag; only orderFeeList is narrowed below.
    const summary = views.longOrderFeeSummary(order, server.data)
    const ids = listed(order, mergeFlag, server).map((fee) => fee.id)
    // `includes` compares strictly, so the id of the viewed fee is turned into a number to match
    // the ids from the books.
    return { ...summary, orderFeeList: summary.orderFeeList.filter((fee) => ids.includes(Number(fee.id))) }
  },
  '/V5/czsOrderFee/selectById': ({ id }, { data }) => {
    const { fee, order } = findFee(id, data)
    // The id of one fee can answer with several rows, one for each period that planOf finds for it
    // among the order's fees. The months are those paid by the fee asked for, not by the whole
    // plan.
    return {
      czsOrderFeeList: planOf(fee, data.orderFees).map((period) => views.longOrderFee(period, order, data)),
      months: lengthPaidBy(fee, order).months,
      orderInfo: longOrderInfo(order, orderFacts(data)),
    }
  },
  '/V5/czsOrderInfo/billPlanList': ({ orderId }, { data }) =>
    views.billPlans(feesOf(recordOf(data.longOrders, orderId), data)),
  '/V5/czsOrderInfo/payablePreview': ({ rentDays = '', contractAmount = 0, ...terms }) =>
    periodsOf(Number(/(\d+)个月/.exec(rentDays)?.[1] ?? 0), terms).map(
      ({ number, receivableTime, share }) => ({
        id: number,
        payableNumName: `第${number}期`,
        payableTimeStr: receivableTime.slice(0, 10),
        payableAmount: share(contractAmount),
      }),
    ),
} satisfies Partial<Answers<typeof api>>
