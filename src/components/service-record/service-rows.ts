import type { ServiceRecord } from '@/api/service-record'
import type { ValueRow } from '../record-rows/record-row'

/** A lessee who can't be called is not named. */
export const lesseeRow: ValueRow<ServiceRecord> = {
  label: '承租人信息',
  value: ({ memberName, memberPhone }) => memberName && memberPhone && `${memberName} | ${memberPhone}`,
}

/** How a detail shows kilometres: 0 means that none were noted. */
export const mileage = { unit: '公里', zeroIsEmpty: true }
