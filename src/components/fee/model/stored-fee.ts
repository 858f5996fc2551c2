import type { FeeEntryPayload, OrderFeePayload } from '@/api/fee-payload'
import type { FeeDetail, StoredFee } from '@/api/order-fee'
import { hasValue } from '@/utils'
import {
  collected,
  findItem,
  newFeeBlock,
  paidOut,
  settledRefund,
  type FeeSection,
  type FeeSectionKey,
  type OrderFeeBlock,
} from './fee-form'
import { isLine, planSummary } from './plan-summary'
import { linesOf, serializeFeeForm } from './serialize'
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

const refund = 5

/** A fee of several sections has a remark for each; any other has one as a whole. */
const hasOneRemark = ({ feeNameId }: StoredFee) => (sectionsByFeeName[feeNameId]?.length ?? 0) <= 1

const named = (lines: FeeDetail[] | null | undefined, name?: string | null) =>
  name ? lines?.find(({ itemName }) => itemName === name) : undefined

/** A line itself, or the items of a group. */
export const itemsIn = (entry: FeeDetail) => (isLine(entry) ? [entry] : (entry.childrenList ?? []))

/** The server books the deduction itself. */
const isDeduction = ({ itemName }: FeeDetail) => itemName === '押金抵扣'

/** Gives the stored lines that it has filled in. */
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

  return (section.childrenList ?? []).flatMap((item) => {
    const line = named(entry?.childrenList, item.itemName) ?? named(entries, item.itemName)
    if (!line || isDeduction(line)) return []
    item.id = line.id
    item.amount = line.amount
    item.costType = line.costType ?? item.costType
    item.statics = true
    const priceRow = findItem(section, variant.unitPriceRows[item.itemName])
    if (priceRow) priceRow.amount = line.unitPrice ?? (priceRow.required ? 0 : undefined)
    return line
  })
}

function sectionOf(entry: FeeDetail, sections: FeeSection[]) {
  const category = entry.feeCategory === settledRefund ? refund : entry.feeCategory
  return (
    sections.find(({ feeCategory }) => hasValue(category) && feeCategory === category) ??
    sections.find((section) => section.feeName === entry.itemName || findItem(section, entry.itemName ?? ''))
  )
}

/** What the form cannot show of a fee. */
export const entriesWithoutSection = (fee: StoredFee, sections: FeeSection[]) =>
  (fee.feeDetailList ?? []).filter((entry) => !sectionOf(entry, sections) && !isDeduction(entry))

/** A line that is not sent back leaves the books, so one that the template does not name gets a row all the same. */
function addUnnamedLines(sections: FeeSection[], fee: StoredFee, filled: FeeDetail[]) {
  for (const entry of fee.feeDetailList ?? [])
    for (const line of itemsIn(entry)) {
      if (filled.includes(line) || isDeduction(line)) continue
      const section = sectionOf(entry, sections)
      section?.childrenList?.push({
        id: line.id,
        itemName: line.itemName ?? '',
        amount: line.amount,
        costType: line.costType ?? (section.feeCategory === refund ? paidOut : collected),
        showCostTypeSwitch: line.showCostTypeSwitch ?? undefined,
        feeType: line.feeCategory ?? entry.feeCategory ?? undefined,
        statics: true,
      })
    }
}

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
  const filled = block.feeDetailList.flatMap((section) => fillSection(variant, section, fee))
  addUnnamedLines(block.feeDetailList, fee, filled)
  return block
}

/** An edited fee goes back as the server keeps it: what were lines are lines again, under their ids. */
export function asEditedFee(variant: FeeVariant, block: OrderFeeBlock, fee: StoredFee): OrderFeePayload {
  const { feeType, feeDetailList } = serializeFeeForm(variant, { orderFee: [block] }).orderFee[0]!
  const edited = feeDetailList
    .flatMap((entry) => (entry.type === 1 && entry.childrenList?.length ? linesOf(entry) : entry))
    .map((entry) =>
      entry.type === 1 ? { ...entry, id: named(fee.feeDetailList, entry.itemName)?.id } : entry,
    )
  // The server takes its own entries back as it gave them.
  const kept = entriesWithoutSection(fee, block.feeDetailList) as FeeEntryPayload[]
  const remarked = block.feeDetailList.length ? feeDetailList[feeDetailList.length - 1] : fee
  return {
    feeType,
    feeNameId: fee.feeNameId,
    remark: hasOneRemark(fee) ? remarked?.remark : undefined,
    feeDetailList: [...edited, ...kept],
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
