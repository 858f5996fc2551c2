import { reactive } from 'vue'
import type { OrderKindName } from '@/api/order-kinds'
import { czsOrderInfoGetMonthDiff, sOrderComputeRentDay } from '@/api/order-price'
import type { Id } from '@/api/post'
import { spacedRentDays } from '@/components/order/lease/lease'
import { useLatest } from '@/hooks/use-latest'
import { ignoreRefusal } from '@/hooks/use-submit'
import { dayStartText } from '@/utils/time-text'
import { readDate } from '@/vehicle-ui/components/date-picker/date-wheels'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

export interface RenewalLength {
  text?: string
  /** The whole months of a long-term renewal. */
  months?: number
}

type Period = Parameters<typeof sOrderComputeRentDay>[0]

export const startOfDay = (time: string, daysLater = 0) => dayStartText(readDate(time).add(daysLater, 'day'))

const counts: Record<OrderKindName, (period: Period) => Promise<RenewalLength>> = {
  async 'short-order'(period) {
    const { result } = await sOrderComputeRentDay(period)
    return { text: spacedRentDays(result?.days ?? '') }
  },
  async 'long-order'({ startTime, endTime }) {
    const period = { expectedUseCarTime: startOfDay(startTime), expectedReturnCarTime: endTime }
    const { result } = await czsOrderInfoGetMonthDiff(period)
    return { text: result?.dateStr, months: result?.months }
  },
}

/** How long a renewal is, as the server counts it. After a failure it stays as it was. */
export function useRenewalLength(kind: OrderKindName) {
  const length = reactive<RenewalLength>({})
  const latest = useLatest()

  /** Tells whether the length is now this period's. */
  async function count(startTime: string, endTime: string, siteId?: Id) {
    const counted = await latest(counts[kind]({ startTime, endTime, siteId })).catch(ignoreRefusal)
    Object.assign(length, counted)
    return !!counted
  }
  return { length, count }
}

/** The least length of a renewal, judged in milliseconds. */
export interface LeastLength {
  refuses(length: number): boolean
  message: string
}

export const anHour: LeastLength = { refuses: (length) => length < 3_600_000, message: '续租时长最短为1小时' }

/** Days are picked, and end a second before midnight: most of one passes for a whole. */
export const aDay: LeastLength = {
  refuses: (length) => length !== 0 && length < 80_063_000,
  message: '续租时长最短为1天',
}

export const endTimeRules = (start: string | null | undefined, least: LeastLength): FormRules => ({
  endTime: [
    { required: true, message: '请选择续租后还车时间' },
    {
      validator: (_, end: string, callback) =>
        callback(start && least.refuses(readDate(end).diff(readDate(start))) ? least.message : undefined),
    },
  ],
})
