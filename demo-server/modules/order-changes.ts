/*
 * Serves one set of order-changing calls under two roots, one for short and one for long orders.
 * `changesOf` ties each change to a list of orders, and `under` puts the root in front of each
 * name to form the path.
 */
import type * as long from '../../src/api/long-order'
import type { PositiveReviews } from '../../src/api/order'
import type * as short from '../../src/api/short-order'
import type { Answers, Server } from '../core/types'
import * as changes from '../orders/changes'

/**
 * Gives the prefixed names to the type checker, so `satisfies` below can compare each path with
 * its API call.
 */
type Under<Root extends string, Calls> = { [Name in keyof Calls & string as `${Root}/${Name}`]: Calls[Name] }

/**
 * For example, root `/V5/sOrder` and the name `finish` give `/V5/sOrder/finish`. The cast is
 * needed because `Object.fromEntries` forgets the exact names.
 */
const under = <Root extends string, Calls extends object>(root: Root, calls: Calls) =>
  Object.fromEntries(Object.entries(calls).map(([name, call]) => [`${root}/${name}`, call])) as Under<
    Root,
    Calls
  >

/** Both kinds of order are changed by the same calls. */
function changesOf(kind: 'shortOrders' | 'longOrders') {
  const { on } = changes
  return {
    platoonCar: on(kind, changes.platoonCar),
    updateCarLicenseNo: on(kind, changes.updateCarLicenseNo),
    editGiveReturnStaff: on(kind, changes.editGiveReturnStaff),
    editMemberInfo: on(kind, changes.editMemberInfo),
    addCustomLabel: on(kind, changes.addCustomLabel),
    finishCheck: on(kind, changes.finishCheck),
    finish: on(kind, changes.finish),
    cancel: on(kind, changes.cancel),
    invalidOrder: on(kind, changes.invalidOrder),
    orderAuditing: on(kind, changes.orderAuditing),
    // Unlike the others, this one is given the whole list of the kind rather than being wrapped by
    // `on`.
    orderPositiveReviews: (query: PositiveReviews, { data }: Server) =>
      changes.orderPositiveReviews(data[kind], query),
  }
}

export default {
  ...under('/V5/sOrder', changesOf('shortOrders')),
  ...under('/V5/czsOrderInfo', changesOf('longOrders')),
} satisfies Partial<Answers<typeof short & typeof long>>
