import { hasPermission } from '@/utils/http'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import { isOrderState } from '@/config/order-codes'

export type OrderSide = 'giveStaff' | 'returnStaff'

const sides = {
  giveStaff: {
    assignable: 'assignGiveCarStaffFlag',
    task: 'giveStaffStatus',
    inProgress: 'inProgressGiveWorkOrderFlag',
    ahead: ['awaitsCar', 'awaitsDelivery'],
  },
  returnStaff: {
    assignable: 'assignReturnCarStaffFlag',
    task: 'returnStaffStatus',
    inProgress: 'inProgressReturnWorkOrderFlag',
    ahead: ['awaitsCar', 'awaitsDelivery', 'inUse'],
  },
} as const

/** Whether the card may name somebody else for the delivery or the collection. */
export function canEditStaff(order: OrderRecord, side: OrderSide, kind: OrderKind): boolean {
  const { assignable, task, inProgress, ahead: statesAhead } = sides[side]
  if (order[assignable] !== 1 || !hasPermission(`zeltapp:order:${kind.name}.edit`)) return false
  const ahead = isOrderState(order[kind.fields.status], ...statesAhead)
  const offline = kind.name === 'long-order' || order.orderSource === 1
  if (order.isCarHouseKeepOpen !== 1) return order[inProgress] === 0 && (ahead || !offline)
  // With work orders the task of whoever is named must not have begun; 3: it was refused.
  const free = ahead && [3, null, undefined].includes(order[task])
  return free || (!offline && (order.channelOrderMaintenance ?? 1) === 1)
}
