/*
 * Offers the payment ways of a type, then the accounts behind a way. A way without an account of
 * that type is not offered.
 */
import type * as api from '../../src/api/payment-account'
import type { Answers } from '../core/types'
import { paymentWays } from '../data/names'

export default {
  '/V5/inExpAccount/getWayByType': ({ type, ignoreWays }, { data }) => {
    const accounts = data.paymentAccounts.filter((account) => account.type === Number(type))
    // Ways become text because ignoreWays is compared as text. The set drops repeats: 1, 1 and 3
    // give "1" and "3".
    return [...new Set(accounts.map(({ way }) => String(way)))]
      .filter((way) => !ignoreWays?.includes(way))
      .map((way) => ({ way, wayStr: paymentWays[way]!, type: Number(type) }))
  },
  '/V5/inExpAccount/getAccountByWayAndType': ({ way, type }, { data }) =>
    data.paymentAccounts.filter((account) => account.way === Number(way) && account.type === Number(type)),
} satisfies Answers<typeof api>
