/*
 * Quotes prices and turns lease times into lengths. `quote` goes by query.type: 1 is a new lease,
 * 2 the charges on return, 3 a renewal, and anything else a cancellation. It leaves the sums to
 * the price functions and only gathers what each needs. The remaining answers give days, months, a
 * rate or an end date, without quoting a price.
 */
import type * as api from '../../src/api/order-price'
import type { Id } from '../../src/api/post'
import { addMonths, daysBetween, monthsBetween, readTime, timeText } from '../core/clock'
import { findRecord, recordOf } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import { feesOf } from '../fees/books'
import * as prices from '../fees/prices'
import { findFee } from '../fees/settling'

/**
 * `kind` is 1 for short and 2 for long orders; it selects both the order list and the way the rent
 * is reckoned.
 */
function quote(kind: 1 | 2, query: api.PriceQuery, { data }: Server): api.PriceQuote {
  const { startTime = '', endTime = '' } = query
  const type = Number(query.type)
  const model = findRecord(data.models, query.modelId)
  // This branch has to come before the order is looked up, because a new lease has no stored order
  // yet.
  if (type === 1) {
    // A missing endTime has become an empty text, which sorts before every start, so the second
    // test catches it as well.
    if (!startTime || endTime <= startTime) throw refuse('请选择租赁周期')
    const rent = prices.rentQuote(kind, model, prices.leaseLength(kind, startTime, endTime).rate)
    // The rent's own extra prices stay in front and the place charges follow; without any extras
    // the list starts empty.
    return { ...rent, otherPrice: [...(rent.otherPrice ?? []), ...prices.placeCharges(query)] }
  }
  const order = recordOf(kind === 1 ? data.shortOrders : data.longOrders, query.id)
  if (type === 2) {
    // endCarMileage is preferred when both are sent. A missing or unreadable figure becomes NaN,
    // and this, like 0, is passed on as undefined, meaning no mileage is known.
    const mileage = Number(query.endCarMileage ?? query.returnCarMileage) || undefined
    // Without an end time the car is priced as if it came back now.
    return { otherPrice: prices.returnCharges(order, model, endTime || timeText(data.now()), mileage) }
  }
  if (type === 3)
    return prices.rentQuote(kind, model, prices.renewalLength(kind, order.endTime, endTime).rate)
  // What is left is a cancellation, which is reckoned from the fees already booked and not from
  // the times in the query.
  return prices.cancellationQuote(feesOf(order, data))
}

function rateOf({ id }: { id: Id }, { data }: Server) {
  const { fee, order } = findFee(id, data)
  const { rate, text } = prices.lengthPaidBy(fee, order)
  return { rate, rentDays: text }
}

export default {
  '/V5/sOrder/calcPrice': (query, server) => quote(1, query, server),
  '/V5/czsOrderInfo/calcPrice': (query, server) => quote(2, query, server),
  '/V5/sOrder/calcRate': rateOf,
  '/V5/czsOrderInfo/calcRate': rateOf,
  '/V5/sOrder/computeRentDay': ({ startTime, endTime }) => ({ days: daysBetween(startTime, endTime) }),
  '/V5/czsOrderInfo/getMonthDiff': ({ expectedUseCarTime, expectedReturnCarTime }) => {
    // The last day counts whole, at whatever hour the car comes back.
    const { months, text } = monthsBetween(
      expectedUseCarTime,
      `${expectedReturnCarTime.slice(0, 10)} 23:59:59`,
    )
    return { months, dateStr: text }
  },
  // The last second of so many months.
  '/tool/calcDate': ({ startDateTime, addMonths: months = 0, addYears = 0 }) =>
    timeText(addMonths(readTime(startDateTime), months + addYears * 12) - 1000),
} satisfies Answers<typeof api>
