import { sumMoney } from '@/utils'
import { paidOut, type FeeSectionItem, type OrderFeeBlock } from './fee-form'

export interface FeeStatisticRow {
  name: string
  /** In 元; what is paid out is negative. */
  value: number
  costType?: number
  feeCategory?: number
  children?: FeeStatisticRow[]
  /** Its children are shown at first. */
  childrenToggle?: boolean
}

/** Fees as the page "原费用信息" lists them. */
export interface OriginFeeSummary {
  sum: number
  feeList: FeeStatisticRow[]
}

export const sumOf = (rows: FeeStatisticRow[]) => sumMoney(rows.map(({ value }) => value))

function itemRow({ itemName, amount, costType }: FeeSectionItem): FeeStatisticRow {
  const value = Number(amount || 0)
  return { name: itemName, value: costType === paidOut && value > 0 ? -value : value, costType }
}

/** A row for each section that counts; the basic fees have a row each. */
export function buildFeeStatistics(orderFee: OrderFeeBlock[], childrenToggle?: boolean): FeeStatisticRow[] {
  const rows = orderFee
    .flatMap(({ feeDetailList }) => feeDetailList)
    .filter(({ statics, childrenList }) => statics && childrenList?.length)
    .map(({ feeName, feeCategory, childrenList = [] }): FeeStatisticRow => {
      const children = childrenList.filter(({ statics }) => statics).map(itemRow)
      const row = { name: feeName, value: sumOf(children), feeCategory }
      return children.length ? { ...row, children, childrenToggle } : row
    })
  const basic = rows.find(({ feeCategory, children }) => feeCategory === 0 && children)
  return rows.flatMap((row) => (row === basic && row.children) || row)
}

export const feeFormTotal = (orderFee: OrderFeeBlock[]) => sumOf(buildFeeStatistics(orderFee))
