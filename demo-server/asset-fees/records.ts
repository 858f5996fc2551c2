import type { CarAssetFeeDetail, ViolationFeeForm } from '../../src/api/car-asset-fee'
import type { ProjectLine } from '../../src/api/service-record'
import { findRecord } from '../core/records'
import { refuse } from '../core/types'
import type { Company } from '../data/company'
import type { Policy } from '../data/policies'
import type { Violation } from '../data/violations'
import { sum } from '../fees/money'
import {
  addFee,
  amountOf,
  assetFeesOf,
  categories,
  collects,
  dropFees,
  isOpen,
  nodes,
  pays,
  readRows,
  type AssetFee,
  type AssetFeeRow,
  type NewFee,
} from './books'

type Owner = { id: number; carId: number }
type Charge = Pick<NewFee, 'feeNameId' | 'rows'>

const feeOf = (feeCategory: number, { id, carId }: Owner, charge: Charge, createNode: number): NewFee => ({
  ...{ feeCategory, businesId: id, carId, createNode },
  ...charge,
})

const costs = (rows: AssetFeeRow[]) => sum(rows, ({ amount }) => amount)

/** The fee that a record itself causes follows the record, until it is settled. Fees added by hand are left alone. */
function book(category: number, record: Owner, charge: Charge, data: Company) {
  const booked = assetFeesOf(category, record.id, data).find(
    ({ createNode, feeNameId }) => createNode === nodes.record && feeNameId === charge.feeNameId,
  )
  if (booked && !isOpen(booked)) return
  if (!costs(charge.rows)) dropFees(booked ? [booked] : [], data)
  else if (booked) Object.assign(booked, { carId: record.carId, rows: charge.rows })
  else addFee(feeOf(category, record, charge, nodes.record), data)
}

export function addByHand(category: number, record: Owner, charges: Charge[], data: Company) {
  const worth = charges.filter(({ rows }) => costs(rows))
  if (!worth.length) throw refuse('费用金额需大于0')
  for (const charge of worth) addFee(feeOf(category, record, charge, nodes.added), data)
}

const projectRow = (line: ProjectLine): CarAssetFeeDetail => ({
  itemNameId: line.maintenanceProjectId ?? line.repairItemId,
  itemName: line.maintenanceName ?? line.repairItem,
  feeUnit: 1,
  brand: line.brandName ?? line.maker,
  unitPrice: line.partPrice,
  costQuantity: line.num,
  amount: line.price || line.materialPrice,
  remark: line.remark,
})

interface ServiceWork extends Owner {
  detailList?: ProjectLine[] | null
  feeList?: (Pick<CarAssetFeeDetail, 'amount' | 'remark'> & { name?: string | null })[] | null
}

/** What the workshop gets for a finished maintenance, repair or inspection. Call it again after an edit. */
export function bookServiceFee(
  kind: 'maintenance' | 'repair' | 'inspection',
  work: ServiceWork,
  data: Company,
) {
  const sent = [
    ...(work.detailList ?? []).map(projectRow),
    ...(work.feeList ?? []).map(({ name, amount, remark }) => ({ itemName: name, amount, remark })),
  ]
  book(categories[kind], work, { rows: readRows(sent, pays) }, data)
}

export function bookPolicyFee(policy: Policy, data: Company) {
  const amount = sum(policy.carInsureDetail ?? [policy], ({ insureAmt }) => insureAmt ?? 0)
  book(categories.policy, policy, { rows: readRows([{ itemName: '保费', amount }], pays) }, data)
}

export const fineFee = 55
export const realCostFee = 551

type ViolationAmounts = Pick<ViolationFeeForm, 'eventAmount' | 'handleAmount' | 'handleRealCost'>

/** The customer pays the fine and the agency fee, the company what the handling really costs. */
export const violationCharges = ({
  eventAmount,
  handleAmount,
  handleRealCost,
}: ViolationAmounts): Charge[] => [
  {
    feeNameId: fineFee,
    rows: readRows(
      [
        { itemName: '罚款', amount: eventAmount },
        { itemName: '代办费用', amount: handleAmount },
      ],
      collects,
    ),
  },
  {
    feeNameId: realCostFee,
    rows: readRows([{ itemName: '违章代办真实成本', amount: handleRealCost }], pays),
  },
]

/** Only a violation that the company handles has fees. Call it again after every change. */
export function bookViolationFees(violation: Violation, data: Company) {
  for (const charge of violationCharges(violation.handleType === 1 ? violation : {}))
    book(categories.violation, violation, charge, data)
  keepFeeState(violation, data)
}

/** 0 not settled, 1 settled, 2 partly. Without fees the state is the violation's own business. */
export function keepFeeState(violation: Violation, data: Company) {
  const fees = assetFeesOf(categories.violation, violation.id, data)
  const settled = fees.filter(({ payment }) => payment).length
  if (fees.length) violation.violationFeeState = settled === fees.length ? 1 : settled ? 2 : 0
}

/** A violation shows the amounts and the state of its fees. */
export function followViolationFee(fee: AssetFee, data: Company) {
  const violation = fee.feeCategory === categories.violation && findRecord(data.violations, fee.businesId)
  if (!violation) return
  keepFeeState(violation, data)
  if (fee.createNode !== nodes.record) return
  const [eventAmount, handleAmount] = fee.rows.map(({ amount }) => amount)
  Object.assign(
    violation,
    fee.feeNameId === fineFee ? { eventAmount, handleAmount } : { handleRealCost: amountOf(fee) },
  )
}

/** The record is closed or deleted: its open fees go with it. */
export function dropRecordFees(kind: keyof typeof categories, recordId: number, data: Company) {
  const fees = assetFeesOf(categories[kind], recordId, data)
  if (fees.some(({ billId }) => billId)) throw refuse('费用正在扫码收款，请先取消收款')
  dropFees(fees.filter(isOpen), data)
}
