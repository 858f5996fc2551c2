import type { Id } from '@/api/post'
import { hasValue } from '@/utils'

/** In 元. The empty text is a field that the user cleared. */
export type Amount = number | '' | null | undefined

export const collected = 10
export const paidOut = 20
/** The category of a refund that gives back what was settled before. */
export const settledRefund = 12

export const feeTypeOptionList = [
  { label: '线下费用', value: 1 },
  { label: '线上费用', value: 2 },
]

export const costTypeOptionList = [
  { label: '收款', value: collected },
  { label: '付款', value: paidOut },
]

/** What a store's template offers. */
export interface FeeTemplateItem {
  itemName: string
  costType: number
  /** The item's category. */
  feeType?: number
  /** The server prices it, not the template. */
  isSystem?: boolean | null
  feeAmount?: number | null
  /** 1: for each day or month; 0: once. */
  feeUnit?: number | null
  /** The user says whether it is collected or paid out. */
  showCostTypeSwitch?: boolean
}

/** By category, in the server's order. */
export type FeeTemplateGroups = Partial<Record<number, FeeTemplateItem[]>>

/** One row of a fee form. */
export interface FeeSectionItem extends FeeTemplateItem {
  id?: Id | null
  amount?: Amount
  /** By the user, since a price was last asked for: that price leaves it alone. */
  typed?: boolean
  /** The item is counted and sent. For an added service: the user has ticked it. */
  statics?: boolean
  required?: boolean
  hidden?: boolean
  disabled?: boolean
  /** The price of a day or a month: it travels with the row that it prices. */
  unitPrice?: boolean
  /** Of a settled fee that may be refunded: what was paid, and what has been given back so far. */
  payAmount?: number | null
  refundAmount?: number | null
}

export interface FeeSectionKind {
  feeName: string
  feeCategory?: number
  /** Takes its items from the store's template: those of `templateGroup`, or else of `feeCategory`. */
  readTemplate?: boolean
  templateGroup?: number
  /** Counts in the total. */
  statics: boolean
  remarkLabel?: string
  /** The page draws its content, in the pane's slot of this name. */
  slotName?: 'returnDepositFee'
  /** Offers the order's settled fees for a refund, before its own items. */
  refundsSettled?: boolean
  linksPriceCalendar?: boolean
  compensateReason?: string | number | null
  childrenList?: FeeSectionItem[]
}

export type FeeSectionKey =
  | 'basicFee'
  | 'basicFeeTemplate'
  | 'basicStageFee'
  | 'addServiceFee'
  | 'preferentialFee'
  | 'otherFee'
  | 'extraFee'
  | 'refuseFee'
  | 'returnRefuseFee'
  | 'depositFee'
  | 'depositCarRentalFee'
  | 'depositViolationFee'
  | 'returnDepositFee'
  | 'returnDepositCarRentalFee'
  | 'returnDepositViolationFee'
  | 'cancelOrder'
  | 'cancelOrderTemplate'
  | 'compensateFee'
  | 'paymentWay'

export interface FeeSection extends FeeSectionKind {
  type: FeeSectionKey
  /** Tells a section from the one that it replaces. */
  randomKey: number
  id?: Id | null
  feeNameId?: number
  remark?: string | null
  /** How the server keeps it: 1 as single lines, 0 as a group. */
  categoryType?: number | null
}

/** One fee that a form creates or edits. */
export interface OrderFeeBlock {
  /** 1 settled here, 2 on the channel's platform. */
  feeType: number
  feeNameId?: number
  priceTemplateId?: Id
  /** The sections that are still to be built. */
  feeDetailTypeList?: readonly FeeSectionKey[]
  feeDetailList: FeeSection[]
}

export interface FeeForm {
  orderFee: OrderFeeBlock[]
}

export const newFeeBlock = (sections: readonly FeeSectionKey[] = []): OrderFeeBlock => ({
  feeType: 1,
  feeDetailTypeList: sections,
  feeDetailList: [],
})

export const itemsOf = (sections: FeeSection[]) => sections.flatMap(({ childrenList }) => childrenList ?? [])

export const findItem = (section: FeeSection, name?: string) =>
  section.childrenList?.find(({ itemName }) => itemName === name)

/** What the server names as a price, as a number or its text. 0 is one, a missing or negative one is none. */
export function readPrice(value?: number | string | null) {
  const price = hasValue(value) ? Number(value) : -1
  return price >= 0 ? price : undefined
}

/** Where an amount lies in the form, for its row and its rule. */
export const amountPath = (block: number, section: number, item: number) =>
  `orderFee.${block}.feeDetailList.${section}.childrenList.${item}.amount`
