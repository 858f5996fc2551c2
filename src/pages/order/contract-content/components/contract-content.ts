/*
 * Loads what a rental contract says from the order it belongs to. The use type of an address picks
 * the order kind, and that kind's name is the key into `paidContent`, whose loader asks the server
 * and gives the order's values the names of the contract. The seal check stands apart: it turns a
 * failed answer into the pieces of a message.
 */
import type { ContractContentData } from '@/api/contract'
import {
  czsOrderInfoContractOrderDetail,
  sOrderContractOrderDetail,
  type SealFailure,
} from '@/api/contract-form'
import type { MemberInfoDto } from '@/api/order'
import { orderKinds, type OrderKindName } from '@/api/order-kinds'
import type { Id } from '@/api/post'

export const contractTypes = [
  { label: '租车合同', value: 1 },
  { label: '续租合同', value: 2 },
] as const

/** The kind that an address names by its `useType`. */
export const kindOfAddress = (orderType?: string) =>
  orderKinds[orderType === '2' ? 'short-order' : 'long-order']

/** The words around the seal, when the answer says that the template lacks it. */
export function missingSeal(answer?: SealFailure | null) {
  // A code sent as text matches too; a missing answer becomes NaN and ends here.
  if (Number(answer?.resultErrorCode) !== 9999) return undefined
  const template = `${answer?.templateName ?? ''}${answer?.templateTypeName ?? ''}`
  return [`请先上传${template}模板的`, '公司印章', '，再生成电子合同'] as const
}

/**
 * An order without a member yields two undefined fields instead of throwing.
 */
const emergencyContact = (member?: MemberInfoDto | null) => ({
  emergencyContactName: member?.emergencyContactName,
  emergencyContactPhone: member?.emergencyContactPhone,
})

/** A paid contract says what its order says. */
export const paidContent: Record<OrderKindName, (id: Id) => Promise<ContractContentData>> = {
  async 'short-order'(id) {
    const { orderInfo, memberInfoDto } = (await sOrderContractOrderDetail({ id })).result
    return { ...orderInfo, ...emergencyContact(memberInfoDto) }
  },
  async 'long-order'(id) {
    const { orderInfo, memberInfoDto } = (await czsOrderInfoContractOrderDetail({ id })).result
    // The order is spread first, so the renamed fields below win over fields of the same name.
    return {
      ...orderInfo,
      ...emergencyContact(memberInfoDto),
      orderCode: orderInfo.orderNo,
      orderStatus: orderInfo.status,
      startTime: orderInfo.expectedUseCarTime,
      endTime: orderInfo.expectedReturnCarTime,
      rentDays: orderInfo.leaseNumberStr,
      carLicenseNo: orderInfo.licenseNo,
      carModelName: orderInfo.modelName,
      totalAmount: orderInfo.carRentAmount,
      carDeposit: orderInfo.carDepositAmount,
      illegalDeposit: orderInfo.violationDepositAmount,
    }
  },
}
