import type { FeeEntryPayload } from '@/api/fee-payload'
import type { FeeChange, FeeDetail, LongOrderFee } from '@/api/order-fee'
import { newFeeBlock, type OrderFeeBlock } from '@/components/fee/model/fee-form'
import { signedAmount, type PlanEntry } from '@/components/fee/model/plan-summary'
import { serializeFeeForm } from '@/components/fee/model/serialize'
import { feeFormTotal } from '@/components/fee/model/statistics'
import {
  asEditedFee,
  blockOfStoredFee,
  entriesWithoutSection,
  itemsIn,
} from '@/components/fee/model/stored-fee'
import { feeVariant } from '@/components/fee/model/variants'
import { isOneOf, longFeeStates } from '@/config/order-codes'
import { addMoney, pick, sumMoney } from '@/utils'

const headFields = ['feeName', 'feeStatus', 'feeStatusName', 'receivableTime', 'remark'] as const

/** One period of an instalment plan in the form. An unpaid one is edited in its sections, any other in `stored`. */
export interface Period extends OrderFeeBlock, Pick<LongOrderFee, (typeof headFields)[number]> {
  /** A period that was added on the page has none. */
  stored?: LongOrderFee
}

const variant = feeVariant('long-order')
const sections = ['basicStageFee', 'addServiceFee', 'preferentialFee', 'otherFee'] as const

export const isUnpaid = ({ feeStatus }: Pick<Period, 'feeStatus'>) => feeStatus === longFeeStates.notDue
/** Its amounts may change, its items not. */
export const isDue = ({ feeStatus }: Period) =>
  isOneOf(feeStatus, longFeeStates.unconfirmed, longFeeStates.partlySettled)
export const isSettled = ({ feeStatus }: Period) => feeStatus === longFeeStates.settled

const storedEntries = ({ stored }: Period) => stored?.feeDetailList ?? []

/** The lines, and the items of the groups, in order. */
export const storedItems = (period: Period) => storedEntries(period).flatMap(itemsIn)

/** A period has one remark of its own. */
export function dropSectionRemarks({ feeDetailList }: Period) {
  for (const section of feeDetailList) delete section.remarkLabel
}

export const newPeriod = (feeNameId: number, number: number): Period => ({
  ...newFeeBlock(sections),
  feeNameId,
  feeName: `${feeNameId === 1 ? '租车费' : '续租费'}-第${number}期`,
  feeStatus: longFeeStates.notDue,
  feeStatusName: '未收款',
})

export function periodOf(stored: LongOrderFee): Period {
  const block = isUnpaid(stored) ? blockOfStoredFee(variant, stored, sections) : newFeeBlock()
  const period = { ...block, ...pick(stored, [...headFields, 'feeType', 'feeNameId']), stored }
  dropSectionRemarks(period)
  for (const section of period.feeDetailList) {
    // It stays with the template that it was made with.
    section.readTemplate = false
    if (section.categoryType === 1) section.remark = undefined
    for (const item of section.childrenList ?? []) item.required = false
  }
  return period
}

const serialize = (period: Period) => serializeFeeForm(variant, { orderFee: [period] }).orderFee[0]!

/** The period's entries as they stand now. */
export const entriesOf = (period: Period): PlanEntry[] =>
  isUnpaid(period) ? serialize(period).feeDetailList : storedEntries(period)

const netOf = (entries: FeeDetail[]) => sumMoney(entries.flatMap(itemsIn).map(signedAmount))

export function amountOf(period: Period) {
  const { stored, feeDetailList } = period
  if (!isUnpaid(period)) return isDue(period) ? netOf(storedEntries(period)) : stored?.activeTotalAmount
  return addMoney(feeFormTotal([period]), stored ? netOf(entriesWithoutSection(stored, feeDetailList)) : 0)
}

const withAmounts = (entry: FeeDetail): FeeDetail =>
  entry.childrenList?.length
    ? { ...entry, childrenList: entry.childrenList.map(withAmounts) }
    : { ...entry, amount: entry.amount || 0 }

function sentFees(period: Period) {
  const { stored } = period
  if (!stored) return serialize(period)
  const feeDetailList = isUnpaid(period)
    ? asEditedFee(variant, period, stored).feeDetailList
    : (storedEntries(period).map(withAmounts) as FeeEntryPayload[])
  return { ...stored, feeDetailList }
}

/** The whole record, as it shall be from now on. */
export const sentPeriod = (period: Period): FeeChange & Partial<Pick<LongOrderFee, 'activeTotalAmount'>> => ({
  ...sentFees(period),
  ...pick(period, headFields),
  activeTotalAmount: amountOf(period),
})
