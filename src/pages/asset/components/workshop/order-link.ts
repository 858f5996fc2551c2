import { carInfoFindOrder, type CarOrderRow } from '@/api/car'
import type { WorkshopVisit } from '@/api/service-record'
import { useLatest } from '@/hooks/use-latest'
import { ignoreRefusal } from '@/hooks/use-submit'
import { pick } from '@/utils'

export const lesseeOf = (order: Partial<Pick<CarOrderRow, 'memberId' | 'memberName' | 'memberPhone'>>) =>
  pick(order, ['memberId', 'memberName', 'memberPhone'])

/** Another car has neither the order nor the lessee of the one before. */
export const unlinked = { orderId: undefined, orderNo: undefined, ...lesseeOf({}) }

/** Finds the orders of the form's car and lessee. No list: the call failed, or its question is out of date. */
export function useCarOrders(form: Partial<WorkshopVisit>, orderTypeList: number[]) {
  const latest = useLatest()
  return async () => {
    const { carId, memberId } = form
    if (!carId) return undefined
    const asked = carInfoFindOrder({ carId, memberId: memberId || undefined, orderTypeList, useAuth: 1 })
    const answer = await latest(asked).catch(ignoreRefusal)
    return answer && carId === form.carId && memberId === form.memberId ? (answer.result ?? []) : undefined
  }
}
