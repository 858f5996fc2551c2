import type { Lessee } from '@/api/order'
import type { Lease } from '@/api/order-form'
import type { FeeSectionKey } from '@/components/fee/model/fee-form'
import { lesseeRules } from '@/components/order/order-member-card/rules'
import { hasValue } from '@/utils'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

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

/** A new order asks a little more of its customer than one that is edited. */
export const customerRules = ({ memberType }: NewOrderForm): FormRules => ({
  ...lesseeRules,
  ...(memberType === 1 && { memberName: { required: true, message: '请选择承租人' } }),
  emergencyContactPhone: { pattern: /^\d{11}$/, message: '请输入正确格式的紧急联系人手机号' },
})
