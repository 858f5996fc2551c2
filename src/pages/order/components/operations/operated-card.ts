import type { Id } from '@/api/post'
import type { useWhileOpen } from '@/hooks/use-while-open'
import type OrderDialogs from '../order-dialogs.vue'

/** What an operation needs of the card on which it runs. The card may be built anew meanwhile: all this is its list's. */
export interface OperatedCard {
  /** The signed-in user's staff id. A login without one can't claim costs. */
  employeeId: () => Id
  /** The order was changed in place: the list reads it again. */
  ok: () => void
  /** After a wait an operation goes on only if the list still answers the same query and no other was begun since. */
  whileOpen: ReturnType<typeof useWhileOpen>
  /** The list's dialogs. They are made when the first of them is needed. */
  dialogs: () => Promise<InstanceType<typeof OrderDialogs>>
}
