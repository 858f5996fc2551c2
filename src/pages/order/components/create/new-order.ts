import type { Lessee } from '@/api/order'
import type { Lease } from '@/api/order-form'
import type { FeeSectionKey } from '@/components/fee/model/fee-form'
import { hasValue } from '@/utils'

export type NewOrderForm = Lease & Partial<Lessee>

/** A private customer who comes to the store, for one of its own cars. */
export const newOrderDefaults: NewOrderForm = {
  memberType: 2,
  cardType: 0,
  orderSource: 1,
  carSource: 1,
  sendServiceFlag: 0,
  returnServiceFlag: 0,
}

export const newOrderSections: FeeSectionKey[] = [
  'basicFee',
  'addServiceFee',
  'preferentialFee',
  'otherFee',
  'depositFee',
]

/** Nothing that every order needs is empty; whether it is well-formed, the rules say. */
export function isFilledIn(form: NewOrderForm) {
  const [start, end] = form.timeRange ?? []
  const customer = form.memberType === 1 ? form.clientId : form.memberPhone
  const channel = form.orderSource === 2 ? [form.channelType, form.channelOrderCode] : []
  return [form.memberName, customer, form.siteId, start, end, ...channel].every(hasValue)
}

/** The form as it is sent: an emergency phone that was typed and deleted again is none. */
export const sentFields = <Form extends NewOrderForm>(form: Form) => ({
  ...form,
  emergencyContactPhone: form.emergencyContactPhone === '' ? null : form.emergencyContactPhone,
})
