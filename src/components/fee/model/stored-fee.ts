import type { FeeDetail, OrderFeePayload, StoredFee } from '@/api/order-fee'
import { hasValue } from '@/utils'
import {
  findItem,
  newFeeBlock,
  paidOut,
  settledRefund,
  type FeeSection,
  type FeeSectionKey,
  type OrderFeeBlock,
} from './fee-form'
import { planSummary } from './plan-summary'
import { linesOf } from './serialize'
import { buildFeeStatistics, sumOf, type OriginFeeSummary } from './statistics'
import { expandFeeSections, groupFeeTemplate } from './template'
import type { FeeVariant } from './variants'

export const rentSections = ['basicFee', 'addServiceFee', 'preferentialFee', 'otherFee'] as const

const sectionsByFeeName: Partial<Record<number, readonly FeeSectionKey[]>> = {
  1: rentSections,
  2: rentSections,
  3: ['extraFee'],
  4: ['otherFee'],
  5: ['refuseFee'],
  6: ['addServiceFee', 'preferentialFee', 'otherFee'],
  7: ['extraFee', 'returnRefuseFee', 'returnDepositFee'],
  8: ['addServiceFee'],
  9: ['extraFee'],
  10: ['cancelOrder'],
  11: ['preferentialFee'],
  12: ['depositCarRentalFee'],
  13: ['depositViolationFee'],
  14: ['returnDepositCarRentalFee'],
  15: ['returnDepositViolationFee'],
  17: ['compensateFee'],
}

/** A fee of several sections has a remark for each; any other has one as a whole. */
const hasOneRemark = ({ feeNameId }: StoredFee) => (sectionsByFeeName[feeNameId]?.length ?? 0) <= 1

const named = (lines: FeeDetail[] | null | undefined, name?: string | null) =>
  name ? lines?.find(({ itemName }) => itemName === name) : undefined

function fillSection(variant: FeeVariant, section: FeeSection, fee: StoredFee) {
  const entries = fee.feeDetailList ?? []
  const entry = entries.find(
    ({ feeCategory, itemName }) =>
      (hasValue(feeCategory) && feeCategory === section.feeCategory) || itemName === section.feeName,
  )
  section.categoryType = entry?.type ?? 0
  if (entry) {
    section.id = entry.id
    section.compensateReason = entry.compensateReason
    section.remark = entry.type === 1 ? fee.remark : entry.remark
  } else if (hasOneRemark(fee)) {
    section.remark = fee.remark
  }

  for (const item of section.childrenList ?? []) {
    const line = named(entry?.childrenList, item.itemName) ?? named(entries, item.itemName)
    // The server books the deduction itself.
    if (!line || item.itemName === '押金抵扣') continue
    item.id = line.id
    item.amount = line.amount
    item.costType = line.costType ?? item.costType
    item.statics = true
    const priceRow = findItem(section, variant.unitPriceRows[item.itemName])
    if (priceRow) priceRow.amount = line.unitPrice ?? (priceRow.required ? 0 : undefined)
  }
  if (section.refundsSettled) section.childrenList?.unshift(...settledRefundsOf(entries))
}

/** No template names these, and saving the fee must not lose them. */
const settledRefundsOf = (entries: FeeDetail[]) =>
  entries
    .flatMap((entry) => (entry.childrenList?.length ? entry.childrenList : entry))
    .filter(({ feeCategory }) => feeCategory === settledRefund)
    .map(({ id, itemName, amount }) => ({
      id,
      itemName: itemName ?? '',
      amount,
      costType: paidOut,
      feeType: settledRefund,
      statics: true,
    }))

function snapshotGroups({ priceTemplateSnapshot }: StoredFee) {
  try {
    return groupFeeTemplate(JSON.parse(priceTemplateSnapshot || '[]'))
  } catch {
    return {}
  }
}

/** A stored fee as a form shows it: with the items of the template that it was made with. */
export function blockOfStoredFee(
  variant: FeeVariant,
  fee: StoredFee,
  sections = sectionsByFeeName[fee.feeNameId],
): OrderFeeBlock {
  const block = { ...newFeeBlock(sections), feeType: fee.feeType }
  expandFeeSections(variant, block, snapshotGroups(fee))
  for (const section of block.feeDetailList) fillSection(variant, section, fee)
  return block
}

/** An edited fee goes back as the server keeps it: what were lines are lines again, under their ids. */
export function asEditedFee({ feeType, feeDetailList }: OrderFeePayload, fee: StoredFee): OrderFeePayload {
  return {
    feeType,
    feeNameId: fee.feeNameId,
    remark: hasOneRemark(fee) ? feeDetailList[feeDetailList.length - 1]?.remark : undefined,
    feeDetailList: feeDetailList
      .flatMap((entry) => (entry.type === 1 && entry.childrenList?.length ? linesOf(entry) : entry))
      .map((entry) =>
        entry.type === 1 ? { ...entry, id: named(fee.feeDetailList, entry.itemName)?.id } : entry,
      ),
  }
}

/** What an order cost before a renewal: its rent fee, if it has one. */
export function originFeeSummary(
  variant: FeeVariant,
  fees?: StoredFee[] | null,
): OriginFeeSummary | undefined {
  const [rent, ...laterPeriods] = fees?.filter(({ feeNameId }) => feeNameId === 1) ?? []
  if (!rent) return undefined
  // A rent in instalments is listed period by period.
  if (laterPeriods.length)
    return planSummary([rent, ...laterPeriods].flatMap((fee) => fee.feeDetailList ?? []))
  const feeList = buildFeeStatistics([blockOfStoredFee(variant, rent)], variant.childrenToggle)
  return { sum: sumOf(feeList), feeList }
}
