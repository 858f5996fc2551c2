import type { EditMemberInfo } from '@/api/order'
import type { OrderKind } from '@/api/order-kinds'
import type { Id } from '@/api/post'

/** The last correction of each order's lessee. It may still be on its way. */
const corrections = new Map<string, Promise<unknown>>()
const nameOf = (kind: OrderKind, id: Id) => `${kind.name} ${id}`

export function correctLessee(kind: OrderKind, lessee: EditMemberInfo) {
  const answer = kind.calls.editMemberInfo(lessee)
  corrections.set(
    nameOf(kind, lessee.id),
    answer.catch(() => undefined),
  )
  return answer
}

/** The order with its lessee as last corrected, for a dialog that sends them back. */
export async function readWithLessee(kind: OrderKind, id: Id) {
  await corrections.get(nameOf(kind, id))
  return kind.calls.detail({ id })
}
