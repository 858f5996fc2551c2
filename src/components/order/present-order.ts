import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import { sameValue } from '@/vehicle-ui/same-value'

/** An order as its list would show it by now: the one on a card may be older. For `changeRecord`. */
export async function presentOrder(kind: OrderKind, order: OrderRecord) {
  const keywords = order[kind.fields.code] || order.channelOrderCode || undefined
  const answer = await kind.calls.pageList({ pageNumber: 1, pageSize: 10, keywords })
  return { ...answer, result: answer.result.data.find(({ id }) => sameValue(id, order.id)) ?? order }
}
