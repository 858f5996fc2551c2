import type { Lease } from '@/api/order-form'
import type { OrderKind, OrderKindName } from '@/api/order-kinds'
import { readDate } from '@/vehicle-ui/components/date-picker/date-wheels'
import type { FormRule, FormRules } from '@/vehicle-ui/components/form/rules'

/** How far an order that is edited has come. */
export type EditPhase = 'notStarted' | 'orderInProgress' | 'orderCompleted'

/** The names under which a form holds its period. */
export type PeriodFields = Pick<OrderKind['fields'], 'start' | 'end' | 'length'>

export function dropCar(form: Lease) {
  form.carId = form.carLicenseNo = form.licenseNo = form.carModelId = form.carModelName = undefined
}

export function bookModel(form: Lease, model?: { id: Lease['originalModelId']; modelName: string }) {
  form.originalModelId = model?.id
  form.originalModelName = model?.modelName
}

/** Only then is there a stock to choose a model or a car from. */
export const hasPeriodAndStore = (form: Lease, { start, end }: PeriodFields) =>
  !!(form[start] && form[end] && form.siteId)

/** "3天2小时" as "3 天 2 小时". */
export const spacedRentDays = (days: string) =>
  days.replace('天', days.includes('小时') ? ' 天 ' : ' 天').replace('小时', ' 小时')

/** A period is that of the rental, or of a renewal. */
export type PeriodWord = '租赁' | '续租'

const leastLengths = { 'short-order': '周期最小时间范围为1小时', 'long-order': '周期最小时间范围为1个月' }
export const leastLength = (kind: OrderKindName, word: PeriodWord = '租赁') => word + leastLengths[kind]

const askForPeriod = '请选择预计租赁周期'
const hour = 3_600_000

/** Months are counted by the server, once a period has been picked. */
export function leasePeriodValidator(
  kind: OrderKindName,
  form: Lease,
  word?: PeriodWord,
): FormRule['validator'] {
  return (_, range, callback) => {
    const [start, end] = (range as Lease['timeRange']) ?? []
    if (!start || !end) return callback(askForPeriod)
    const tooShort =
      kind === 'short-order'
        ? readDate(end).valueOf() - readDate(start).valueOf() < hour
        : form.leaseMonths === 0
    callback(tooShort ? leastLength(kind, word) : undefined)
  }
}

/** The rules of the lease card, for a `computed`. */
export const leaseRules = (kind: OrderKindName, form: Lease, word?: PeriodWord): FormRules => ({
  siteId: { required: true, message: '请选择取车门店' },
  orderSource: { required: true, message: '请选择订单来源' },
  timeRange: [
    { required: true, message: askForPeriod },
    { validator: leasePeriodValidator(kind, form, word) },
  ],
  ...(form.orderSource === 2 && {
    channelType: { required: true, message: '请选择订单渠道' },
    channelOrderCode: { required: true, message: '请输入渠道单号' },
  }),
})
