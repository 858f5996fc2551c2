import { showModal } from '@/platform/feedback'
import { numFormatThousands } from '@/utils'

/** A fee, one of its detail rows or one of their items, as a fee table reads it. */
export interface FeeRow {
  feeName?: string | null
  /** 0: the row has no `itemName` and is shown under its `feeCategoryName`. */
  type?: number | null
  feeCategoryName?: string | null
  itemName?: string | null
  totalAmount?: number | null
  activeTotalAmount?: number | null
  activeAmount?: number | null
  amount?: number | '' | null
  waitPayAmount?: number | null
  outstandingAmount?: number | null
  payAmount?: number | null
  createNodeName?: string | null
  /** Of an operating cost. */
  occurTime?: string | null
  licenseNo?: string | null
  carModel?: string | null
  remark?: string | null
  settlementRemark?: string | null
  feeDetailList?: FeeRow[] | null
  childrenList?: FeeRow[] | null
}

/** A column behind the names. `level` is 0 for the fee itself. */
export interface FeeColumn {
  label: string
  text(row: FeeRow, level: number): string | number | null | undefined
  /** Free text: one line, cut when it is too long. */
  cut?: boolean
  /** Only a cell that holds something hears a tap. */
  tap?(text: string, level: number): unknown
}

const showRemark = (content: string) => showModal({ title: '备注', content, showCancel: false })

/** What is in force of an order's fee. */
export const amountColumn = (zeroWithCents = false): FeeColumn => ({
  label: '费用金额',
  text: (row, level) => numFormatThousands(level ? row.activeAmount : row.activeTotalAmount, zeroWithCents),
})

const grouped = (label: string, field: 'waitPayAmount' | 'payAmount'): FeeColumn => ({
  label,
  text: (row, level) => (level ? row[field] : numFormatThousands(row[field])),
})

/** Where a long-term order's fee came from, and how far it is settled. */
export const progressColumns: FeeColumn[] = [
  { label: '生成节点', text: (row) => row.createNodeName },
  grouped('待结金额', 'waitPayAmount'),
  grouped('实结金额', 'payAmount'),
]

export const remarkColumn = (
  label: string,
  field: 'remark' | 'settlementRemark',
  tap: FeeColumn['tap'] = showRemark,
): FeeColumn => ({ label, text: (row) => row[field], cut: true, tap })

const showOfFee: FeeColumn['tap'] = (text, level) => level === 0 && showRemark(text)

export const longOrderRemarkColumns = [
  remarkColumn('费用备注', 'remark', showOfFee),
  remarkColumn('结算备注', 'settlementRemark', showOfFee),
]
