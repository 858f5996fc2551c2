import type { FormRules } from '@/vehicle-ui/components/form/rules'

/** The rules of the customer card. Each counts only while its row is shown. */
export const lesseeRules: FormRules = {
  memberType: { required: true, message: '请选择客户类型' },
  memberPhone: [
    { required: true, message: '请输入联系电话' },
    { pattern: /^\d{11}$/, message: '仅支持数字，长度11位' },
  ],
  memberName: { required: true, message: '请输入承租人' },
  cardNumber: { pattern: /^[a-zA-Z\d]*$/, message: '支持数字、英文' },
  clientId: { required: true, message: '请选择客户公司名称' },
}
