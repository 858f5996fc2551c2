import { carInfoFindOrderInTime } from '@/api/car'
import { czsOrderInfoGetViolationDepositFee, sOrderGetViolationDepositFee } from '@/api/order-deposit'
import type { Id } from '@/api/post'
import type { ViolationRecord } from '@/api/violation'
import { useFormWork } from '@/hooks/use-form-work'
import { useLateFill } from '@/hooks/use-late-fill'
import { ignoreRefusal } from '@/hooks/use-submit'
import { hasValue, setFields } from '@/utils'
import type { EnumLists } from '@/utils/dictionaries'
import { sameValue } from '@/vehicle-ui/same-value'

/** The way of a violation deposit that has not been collected. */
const notCollected = -99

interface Order {
  orderId?: Id
  orderNo?: string | null
  orderType?: number | null
  violationChargeType?: Id | null
}

/**
 * Finds who had the car at the violation's time, and how that order's violation deposit was collected. The form is not
 * sent meanwhile.
 */
export function useOrderLink(form: Partial<ViolationRecord>, enums: EnumLists) {
  /** Counts the changes of the link: an answer to an earlier one must not land on this car or order. */
  let turn = 0
  /** The way that the linked order has brought. It goes with that order; one that the user chose stays. */
  let brought: Id | null | undefined
  const work = useFormWork()

  const search = () => {
    const time = form.eventTime ?? undefined
    return { carId: form.carId!, orderTime: time, dzOrderTime: time, orderTypeList: [2, 3], useAuth: 1 }
  }

  function choose({ orderId, orderNo, orderType }: Order) {
    setFields(form, { orderId, orderCode: orderNo, orderType })
    if (hasValue(brought) && form.violationChargeType === brought) form.violationChargeType = null
    brought = undefined
    return ++turn
  }

  /** Links the order together with the way of its deposit, unless the user has chosen one meanwhile. */
  async function link(order: Order, fill = useLateFill(form)()) {
    const asked = choose(order)
    const propose = (way?: Id | null) => {
      brought = fill({ violationChargeType: way }).violationChargeType
    }
    if (hasValue(order.violationChargeType)) return propose(order.violationChargeType)
    const ask = order.orderType === 3 ? czsOrderInfoGetViolationDepositFee : sOrderGetViolationDepositFee
    async function askWay() {
      const fee = (await ask({ id: order.orderId! })).result?.violationDepositFee
      if (!fee || asked !== turn) return
      // The company's ways may come later than the order's.
      const known = enums.inExpWayList?.some(({ value }) => sameValue(value, fee.payType)) ?? true
      propose(fee.feeStatus === 1 ? notCollected : known ? fee.payType : null)
    }
    await work.wanted(askWay)
  }

  function find() {
    const asked = choose({})
    const fill = useLateFill(form)()
    if (!form.carId || !form.eventTime) return
    async function linkFirst() {
      const first = (await carInfoFindOrderInTime(search())).result?.[0]
      if (first && asked === turn) await link(first, fill)
    }
    work.wanted(linkFirst).catch(ignoreRefusal)
  }

  return {
    search,
    choose,
    link: (order: Order) => void link(order).catch(ignoreRefusal),
    find,
  }
}
