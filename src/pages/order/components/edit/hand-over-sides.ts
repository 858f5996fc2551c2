import type { OrderCarUse, OrderRecord } from '@/api/order-kinds'
import { shortDelivery, shortReturn } from '@/components/hand-over/field-names'
import type { HandOver, HandOverNames } from '@/components/hand-over/hand-over'
import { isChannelMaintained } from '@/utils/channel-order'
import { sameValue } from '@/vehicle-ui/same-value'

export type Side = 'give' | 'return'
export type SideNames = Record<Side, HandOverNames>

export const shortNames: SideNames = {
  give: { ...shortDelivery, gaugeFileIds: 'giveMilesFileId', fileIds: 'giveFileIds' },
  return: {
    ...shortReturn,
    gaugeFileIds: 'returnMilesFileId',
    fileIds: 'returnFileIds',
    videoFileIds: 'returnVideoFileIds',
  },
}

/** Both kinds send a corrected record under the short-term names, its staff by id alone. */
export const sentNames: SideNames = {
  give: { ...shortNames.give, staffName: undefined },
  return: { ...shortNames.return, staffName: undefined },
}

/** The parts of a hand-over that have a name on both sides. The one photo of the gauges becomes a list. */
export function rename(record: Record<string, unknown>, from: HandOverNames, to: HandOverNames) {
  const renamed: Record<string, unknown> = {}
  for (const part of Object.keys(from) as (keyof HandOver)[]) {
    const [oldName, newName] = [from[part], to[part]]
    if (!oldName || !newName) continue
    const value = record[oldName]
    renamed[newName] = part === 'gaugeFileIds' && value && !Array.isArray(value) ? [value] : value
  }
  return renamed
}

export function carUsesOf(order: OrderRecord) {
  const uses: OrderCarUse[] = order.shortOrderCarInfoDtos ?? order.longOrderCarInfoDtos ?? []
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
  return !(sameValue(order[assignable], 1) && keptByChannel && isDone)
}
