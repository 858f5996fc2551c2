import type { PaymentTerms } from '../../src/api/fee-payload'
import { addMonths, readTime, timeText } from '../core/clock'
import { refuse } from '../core/types'
import { net, paid, type Desk, type OrderFee } from './books'
import { minus, sum } from './money'

/** The months of one period, by `paymentMethod`. */
const periodMonths: Record<string, number> = { 2: 1, 3: 3, 4: 6, 5: 12 }

/** The periods of a rent of so many whole months: when each is due, and its share of an amount. */
export function periodsOf(months: number, { paymentMethod = '', lnstalmentFirstDate }: PaymentTerms) {
  const step = periodMonths[paymentMethod]
  if (!step) throw refuse('请选择分期方式')
  if (!lnstalmentFirstDate) throw refuse('请选择首期付款日')
  const first = readTime(lnstalmentFirstDate.slice(0, 10))
  const length = Math.max(months, 1)
  const count = Math.ceil(length / step)
  return Array.from({ length: count }, (_, index) => ({
    number: index + 1,
    receivableTime: timeText(addMonths(first, index * step)),
    /** The last period takes the odd months and cents. */
    share(amount: number) {
      const whole = Math.round(amount * 100)
      const each = Math.floor((whole * step) / length)
      return (index < count - 1 ? each : whole - each * (count - 1)) / 100
    },
  }))
}

/** Spreads a fee over the periods of a plan, of which it stays the first. */
export function splitIntoPeriods(fee: OrderFee, months: number, terms: PaymentTerms, { data }: Desk) {
  const { lines, groups } = fee
  if (lines.some((line) => paid(line) || line.billId)) throw refuse('费用已结算，不能改为分期')
  const total = net(lines)
  if (total <= 0) throw refuse('费用合计大于0才能分期')
  const [largest] = lines.filter((line) => line.costType === 10).sort((a, b) => b.amount - a.amount)
  const rest = lines.filter((line) => line !== largest)

  const periods = periodsOf(months, terms).map(({ number, receivableTime, share }): OrderFee => {
    const groupIds = new Map(groups.map(({ id }) => [id, data.nextFeeId()]))
    // The largest line evens out the others' odd cents, so that each period is what the preview promised.
    const others = sum(rest, ({ costType, amount }) => (costType === 10 ? share(amount) : -share(amount)))
    return {
      ...fee,
      id: number === 1 ? fee.id : data.nextFeeId(),
      instalment: { planId: fee.id, number, method: Number(terms.paymentMethod), receivableTime },
      groups: groups.map((group) => ({ ...group, id: groupIds.get(group.id)! })),
      lines: lines.map((line) => ({
        ...line,
        id: data.nextFeeId(),
        groupId: line.groupId && groupIds.get(line.groupId),
        amount: line === largest ? minus(share(total), others) : share(line.amount),
        settlements: [],
      })),
    }
  })
  data.orderFees.splice(data.orderFees.indexOf(fee), 1, ...periods)
  return periods
}

/** All periods of the fee's plan; a fee without one stands alone. */
export const planOf = (fee: OrderFee, fees: OrderFee[]) =>
  fee.instalment ? fees.filter((other) => other.instalment?.planId === fee.instalment!.planId) : [fee]
