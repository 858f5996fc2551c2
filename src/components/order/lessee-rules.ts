/*
 * Builds the card's rules from the current `memberType`, so they must be computed again when it
 * changes: 1 makes `clientId` required, 2 asks for a typed rather than a chosen `memberName`.
 */
import type { Lessee } from '@/api/order'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

/**
 * Exactly eleven digits, without spaces or a prefix.
 */
const phone = /^\d{11}$/

/** The rules of the customer card, for a `computed`. */
export const lesseeRules = ({ memberType }: Partial<Lessee>): FormRules => ({
  memberType: { required: true, message: '请选择客户类型' },
  clientId: { required: memberType === 1, message: '请选择客户公司名称' },
  memberPhone: [
    { required: true, message: '请输入联系电话' },
    { pattern: phone, message: '仅支持数字，长度11位' },
  ],
  memberName: { required: true, message: memberType === 2 ? '请输入承租人' : '请选择承租人' },
  cardNumber: { pattern: /^[a-z\d]+$/i, message: '支持数字、英文' },
  emergencyContactPhone: { pattern: phone, message: '请输入正确格式的紧急联系人手机号' },
})
