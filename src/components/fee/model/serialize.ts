import type { DepositPayload, FeeEntryPayload, FeeItemPayload, OrderFeePayload } from '@/api/fee-payload'
import { hasValue } from '@/utils'
import { findItem, readPrice, settledRefund, type Amount, type FeeForm, type FeeSection } from './fee-form'
import type { FeeVariant } from './variants'

export interface FeeFormPayload extends DepositPayload {
  orderFee: OrderFeePayload[]
}

/** An amount of 0 is sent, an empty one is not. */
const sent = (amount: Amount) => (hasValue(amount) ? Number(amount) : undefined)

const headOf = ({ feeCategory, remark, feeNameId, id, compensateReason }: FeeSection) => ({
  feeCategory,
  remark,
  feeNameId,
  id,
  compensateReason,
})

/** Basic fees are lines of their own, each with the unit price that it was worked out from. */
function basicLines({ unitPriceRows }: FeeVariant, section: FeeSection): FeeEntryPayload[] {
  return (section.childrenList ?? []).flatMap(({ itemName, amount, costType, id, unitPrice }) => {
    const priceRow = unitPriceRows[itemName]
    const carriesRemark = priceRow && section.remark
    if (unitPrice || !(hasValue(amount) || carriesRemark)) return []
    const price = findItem(section, priceRow)?.amount
    return {
      ...headOf(section),
      itemName,
      amount: sent(amount),
      unitPrice: readPrice(price),
      costType,
      id: id ?? section.id,
      type: 1,
    }
  })
}

const groupLines = ({ childrenList = [], refundsSettled }: FeeSection): FeeItemPayload[] =>
  childrenList
    .filter(({ statics, amount }) => statics && hasValue(amount))
    .map(({ itemName, costType, amount, id, feeType }) => ({
      itemName,
      costType,
      amount: sent(amount),
      id,
      // Refunds of two categories share this section.
      feeCategory: refundsSettled || feeType === settledRefund ? feeType : undefined,
    }))

function depositsOf(lines: FeeItemPayload[], { remark }: FeeSection): DepositPayload {
  const amountOf = (name: string) => lines.find(({ itemName }) => itemName === name)?.amount ?? 0
  return {
    carDeposit: amountOf('租车押金'),
    illegalDeposit: amountOf('违章押金'),
    otherDepositList: lines.filter(({ itemName }) => itemName !== '租车押金' && itemName !== '违章押金'),
    carDepositRemark: remark,
  }
}

const isBasic = ({ feeCategory, type, childrenList }: FeeSection) =>
  feeCategory === 0 && type !== 'basicFeeTemplate' && childrenList?.length

/** The fee part of a request. The form stays as it is. */
export function serializeFeeForm(variant: FeeVariant, form: FeeForm): FeeFormPayload {
  let deposits: DepositPayload = {}
  const orderFee = form.orderFee.map(({ feeType, feeNameId, priceTemplateId, feeDetailList: sections }) => {
    const basic = sections.find(isBasic)
    const feeDetailList = sections.flatMap((section): FeeEntryPayload[] => {
      if (section === basic) return basicLines(variant, section)
      const lines = groupLines(section)
      // What the page draws itself, it sends itself.
      if (section.slotName || !(lines.length || section.remark)) return []
      if (section.type !== 'depositFee')
        return [{ ...headOf(section), type: section.categoryType ?? 0, childrenList: lines }]
      deposits = depositsOf(lines, section)
      return []
    })
    return { feeType, feeNameId, priceTemplateId, feeDetailList }
  })
  return { orderFee, ...deposits }
}

/** A group's lines, each able to stand alone. */
export const linesOf = ({
  childrenList,
  feeCategory,
  compensateReason,
}: FeeEntryPayload): FeeEntryPayload[] =>
  (childrenList ?? []).map((line) => ({
    ...line,
    type: 1,
    feeCategory: line.feeCategory ?? feeCategory,
    compensateReason: hasValue(compensateReason) ? compensateReason : undefined,
  }))

/** A fee that is added to an order has lines only, and one remark. */
export function asAddedFee(fee: OrderFeePayload): OrderFeePayload {
  const groups = fee.feeDetailList.filter(({ childrenList }) => childrenList?.length)
  return { ...fee, feeDetailList: groups.flatMap(linesOf), remark: groups[groups.length - 1]?.remark }
}

/** The server books nothing for such a line. */
export const hasZeroAmount = ({ feeDetailList }: OrderFeePayload) =>
  feeDetailList
    .flatMap<FeeEntryPayload>((entry) => entry.childrenList ?? entry)
    .some(({ amount }) => amount === 0)
