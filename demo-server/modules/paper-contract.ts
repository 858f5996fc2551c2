/*
 * Lists, changes and numbers the paper contracts of long orders. A new number is HT, the digits of
 * the current time and the last three digits of the clock value.
 */
import type * as api from '../../src/api/order-record'
import { timeText } from '../core/clock'
import type { Answers } from '../core/types'
import { on } from '../orders/changes'
import { changePapers } from '../orders/papers'

export default {
  '/V5/czsOrderInfo/contractList': on('longOrders', (order) => order.papers),
  '/V5/czsOrderInfo/uploadContract': on('longOrders', (order, query) => {
    // A single contract is wrapped in a list, as changePapers takes several.
    changePapers(order, 'contract' in query ? [query.contract] : query.contractList)
    return null
  }),
  '/V5/czsOrderInfo/getContractNo': (_, { data }) =>
    `HT${timeText(data.now()).replace(/\D/g, '')}${String(data.now()).slice(-3)}`,
} satisfies Partial<Answers<typeof api>>
