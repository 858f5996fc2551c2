/*
 * Finds the first and last car use of an order and decides whether the staff field of one
 * hand-over side is locked. The lock reads its flag names and statuses from one table, so both
 * sides run through the same code.
 */
import type { OrderCarUse, OrderRecord } from '@/api/order-kinds'
import type { Side } from '@/components/hand-over/field-names'
import { isChannelMaintained } from '@/utils/channel-order'
import { sameValue } from '@/vehicle-ui/same-value'

export function carUsesOf(order: OrderRecord) {
  // Only null or undefined moves on to the next list; an empty short list is kept.
  const uses: OrderCarUse[] = order.shortOrderCarInfoDtos ?? order.longOrderCarInfoDtos ?? []
  // A single use is both first and last; an empty list gives undefined for both.
  return { first: uses[0], last: uses[uses.length - 1] }
}

const staffFlags = {
  give: {
    assignable: 'assignGiveCarStaffFlag',
    inProgress: 'inProgressGiveWorkOrderFlag',
    doneIn: [200, 300, 1000],
  },
  return: {
    assignable: 'assignReturnCarStaffFlag',
    inProgress: 'inProgressReturnWorkOrderFlag',
    doneIn: [300, 1000],
  },
} as const

/**
 * Where work orders hand cars over they also say who did it, unless a channel's platform keeps the order. Flags may come
 * as texts.
 */
export function staffFieldLock(order: Partial<OrderRecord>, side: Side) {
  const { assignable, inProgress, doneIn } = staffFlags[side]
  if (!sameValue(order.isCarHouseKeepOpen, 1)) {
    return sameValue(order[assignable], 0) || sameValue(order[inProgress], 1)
  }
  const keptByChannel = isChannelMaintained(order)
  const isDone = doneIn.some((status) => sameValue(status, order.orderStatus ?? order.status))
  // True means locked. For a channel-kept order with the assign flag at 1, status 200 frees the
  // give side, while the return side stays locked until 300.
  return !(sameValue(order[assignable], 1) && keptByChannel && isDone)
}
