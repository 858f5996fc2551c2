import { carInfoFindOrder, type CarOrderRow } from '@/api/car'
import type { WorkshopVisit } from '@/api/service-record'
import { useFormWork } from '@/hooks/use-form-work'
import { useLatest } from '@/hooks/use-latest'
import { ignoreRefusal } from '@/hooks/use-submit'
import { pick } from '@/utils'

export const lesseeOf = (order: Partial<Pick<CarOrderRow, 'memberId' | 'memberName' | 'memberPhone'>>) =>
  pick(order, ['memberId', 'memberName', 'memberPhone'])

/** Another car has neither the order nor the lessee of the one before. */
export const unlinked = { orderId: undefined, orderNo: undefined, ...lesseeOf({}) }

/** Finds the orders of the form's car and lessee, for `link` to choose from. The form is not sent meanwhile. */
export function useCarOrders(
  form: Partial<WorkshopVisit>,
  orderTypeList: number[],
  link: (orders: CarOrderRow[]) => void,
) {
  const latest = useLatest()
  const work = useFormWork()

  async function find() {
    const { carId, memberId } = form
    if (!carId) return
    const isWanted = () => carId === form.carId && memberId === form.memberId
    const asked = carInfoFindOrder({ carId, memberId: memberId || undefined, orderTypeList, useAuth: 1 })
    const answer = await latest(asked).catch((failure) => {
      // An order that may be another lessee's is none.
      if (isWanted()) link([])
      throw failure
    })
    if (answer && isWanted()) link(answer.result ?? [])
  }
  return () => work.during(find()).catch(ignoreRefusal)
}
