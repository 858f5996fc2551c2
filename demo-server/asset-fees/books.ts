import type { CarAssetFeeDetail } from '../../src/api/car-asset-fee'
import type { Id } from '../../src/api/post'
import { timeText } from '../core/clock'
import { recordOf, sameId } from '../core/records'
import { refuse } from '../core/types'
import type { Company } from '../data/company'
import { removeWhere, type Payment } from '../fees/books'
import { readAmount, sum } from '../fees/money'

export const categories = {
  purchase: 0,
  maintenance: 1,
  repair: 2,
  inspection: 3,
  violation: 4,
  other: 5,
  secondment: 6,
  policy: 7,
} as const

export const collects = 0
export const pays = 1

/** Where a fee came from: its contract or record, or somebody's hand. */
export const nodes = { contract: 1, record: 2, added: 3 }

export interface AssetFeeRow extends CarAssetFeeDetail {
  itemName: string
  costType: number
  amount: number
}

/** What the company pays or collects for one of its cars. It is settled as a whole. */
export interface AssetFee {
  id: number
  carId: number
  feeCategory: number
  /** The contract, the service record or the policy. */
  businesId: number
  feeNameId?: number
  createNode: number
  createTime: string
  /** Each row of a payable plan is a fee of its own. */
  payableNum?: number
  dueDate?: string
  remark?: string
  rows: AssetFeeRow[]
  payment?: Payment
  /** The QR bill that waits for the customer's payment. */
  billId?: number
  /** It was settled under a contract that is no more. */
  voided?: boolean
}

export const isOpen = ({ payment, billId }: AssetFee) => !payment && !billId

/** Collections less payments. */
export const balance = (fees: AssetFee[]) =>
  sum(fees, ({ rows }) => sum(rows, ({ costType, amount }) => (costType === collects ? amount : -amount)))

export const amountOf = (fee: AssetFee) => Math.abs(balance([fee]))

export function costTypeOf(fees: AssetFee[]) {
  const total = balance(fees)
  if (total) return total > 0 ? collects : pays
  return fees[0]?.rows[0]?.costType ?? pays
}

export const assetFeesOf = (feeCategory: Id, businesId: Id, { assetFees }: Company) =>
  assetFees.filter((fee) => sameId(fee.feeCategory, feeCategory) && sameId(fee.businesId, businesId))

export function openFee(id: Id | undefined, { assetFees }: Company) {
  const fee = recordOf(assetFees, id)
  if (fee.billId) throw refuse('费用正在扫码收款，请先取消收款')
  if (fee.payment) throw refuse('费用已结算，请刷新后重试')
  return fee
}

/** Rows as a form sends them. */
export const readRows = (sent: CarAssetFeeDetail[], costType: number): AssetFeeRow[] =>
  sent.map(({ itemNameId, itemName, feeUnit, brand, unitPrice, costQuantity, amount, remark }) => {
    if (!itemName?.trim()) throw refuse('请输入费用名称')
    const typed = { itemNameId, itemName, feeUnit, brand, unitPrice, costQuantity, remark }
    return { ...typed, costType, amount: readAmount(amount) }
  })

export type NewFee = Omit<AssetFee, 'id' | 'createTime'>

export function addFee(terms: NewFee, data: Company) {
  const fee: AssetFee = { id: data.nextFeeId(), createTime: timeText(data.now()), ...terms }
  data.assetFees.push(fee)
  return fee
}

export const dropFees = (fees: AssetFee[], { assetFees }: Company) =>
  removeWhere(assetFees, (fee) => fees.includes(fee))
