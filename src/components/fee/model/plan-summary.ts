/*
 * Sums the fee entries of several periods into one list of rows with a grand total. An entry's fee
 * category picks the set of rows, and its signed amount goes to the row with its name. Group
 * totals and the sum come last, because they read the filled rows.
 */
import type { FeeDetail } from '@/api/order-fee'
import { addMoney } from '@/utils'
import { collected, paidOut } from './fee-form'
import { sumOf, type FeeStatisticRow, type OriginFeeSummary } from './statistics'

/** A line or a group of a fee, be it stored or about to be sent. */
export interface PlanEntry extends Pick<FeeDetail, 'type' | 'feeCategory' | 'itemName' | 'costType'> {
  amount?: number | string | null
  childrenList?: PlanEntry[] | null
}

export const isLine = ({ type, childrenList }: PlanEntry) => type === 1 && !childrenList?.length

/** What is paid out is negative. */
export const signedAmount = ({ amount, costType }: PlanEntry) =>
  costType === paidOut ? 0 - Number(amount ?? 0) : Number(amount ?? 0)

const groupNames = ['增值服务费', '优惠费用', '其他费用']

/** The entries of all periods of an instalment plan, added up by name. */
export function planSummary(entries: PlanEntry[]): OriginFeeSummary {
  const basic = ['车辆租金', '手续费', '基础保险'].map((name) => ({ name, value: 0, costType: collected }))
  const groups = groupNames.map((name) => ({ name, children: [] as FeeStatisticRow[] }))
  // The index is the fee category: 0 for the basic rows, 1 to 3 for the groups. These are the
  // groups' own `children` arrays, so a row pushed here appears in its group.
  const rowsByCategory: FeeStatisticRow[][] = [basic, ...groups.map(({ children }) => children)]

  function add(rows: FeeStatisticRow[], item: PlanEntry) {
    const row = rows.find(({ name }) => name === item.itemName)
    if (!row) return
    row.value = addMoney(row.value, signedAmount(item))
    // The mark follows the net value: 100 collected and 130 paid out give -30, marked as paid out.
    // At 0 the previous mark stays.
    if (row.value) row.costType = row.value < 0 ? paidOut : collected
  }

  for (const entry of entries) {
    const rows = rowsByCategory[entry.feeCategory ?? -1]
    if (!rows) continue
    if (isLine(entry)) add(rows, entry)
    for (const item of entry.childrenList ?? []) {
      if (!(Number(item.amount) > 0)) continue
      if (!rows.some(({ name }) => name === item.itemName)) rows.push({ name: item.itemName ?? '', value: 0 })
      add(rows, item)
    }
  }

  const feeList = [
    ...basic,
    ...groups.map((group) => ({ ...group, value: sumOf(group.children), childrenToggle: true })),
  ]
  return { sum: sumOf(feeList), feeList }
}
