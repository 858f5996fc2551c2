/*
 * Routes the saving of settlements, bills and fee changes to the fee modules. All three confirm
 * paths share one function, so short and long orders settle alike: `readSettling` turns the form
 * into a settlement first, and `settleOrBill` then acts on the result.
 */
import type * as api from '../../src/api/fee-settlement'
import type * as fees from '../../src/api/order-fee'
import type { Answers, Server } from '../core/types'
import { settleOrBill } from '../fees/bills'
import { changeAmount, deleteFee } from '../fees/changes'
import { readSettling, revokeSettlements } from '../fees/settling'

const confirm = (form: api.FeeConfirmForm, server: Server) => settleOrBill(readSettling(form, server), server)

/** What the cost tabs and the settling pages save. */
export default {
  '/V5/orderFee/confirm': confirm,
  '/V6/orderFee/confirmFee': confirm,
  '/V5/czsOrderFee/confirm': confirm,
  '/V5/shortOrderBill/rejectBill': ({ idList }, server) => revokeSettlements(idList, server),
  '/V6/orderFee/modify': changeAmount,
  '/V6/orderFee/delete': ({ id }, server) => deleteFee(id, server),
} satisfies Partial<Answers<typeof api & typeof fees>>
