/*
 * Turns a car's contract into fees and keeps the two in step, in both directions. From the
 * contract, bookContract compares the money terms with the former ones, works out what falls due
 * and books one fee for each due row. From the plan, changePlan edits the fees and followFees then
 * writes the totals back into the contract. Both work on the company's shared list of asset fees,
 * where a settled fee keeps its rows and at most becomes void.
 */
import type { CarContract } from '../../src/api/car'
import type { PlanRowChange, PlanTerms } from '../../src/api/payable-plan'
import type { Id } from '../../src/api/post'
import { addMonths, readTime, timeText } from '../core/clock'
import { findRecord, sameId } from '../core/records'
import { refuse } from '../core/types'
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { cents, minus, readAmount, sum } from '../fees/money'
import { addFee, amountOf, categories, dropFees, isOpen, nodes, pays, type AssetFee } from './books'

export const downPayment = -1
export const finalBalance = -2

export const periodName = (payableNum: number) =>
  ({ [downPayment]: '首款', [finalBalance]: '尾款' })[payableNum] ?? `第${payableNum}期`

/** A row of a plan; without a number, all that a contract without instalments costs. */
interface Due {
  payableNum?: number
  dueDate?: string
  amount: number
  remark?: string
}

/** Monthly instalments of equal size; the last one takes the odd cents. */
export function planOf(terms: PlanTerms): Required<Omit<Due, 'remark'>>[] {
  // Example: 10000 in 3 instalments with 10% down and 2000 at the end gives 1000 first and 2000
  // last, which leaves 7000 to spread.
  const total = readAmount(terms.contractAmount)
  const count = Number(terms.lnstalmentNum)
  const firstDay = readTime(terms.lnstalmentFirstDate ?? '')
  if (!total || !firstDay) throw refuse('请先录入合同总金额、期数、首款付款日')
  if (!Number.isInteger(count) || count < 1 || count > 360) throw refuse('期数需在1至360之间')
  // A rate other than zero wins over an amount; an empty or zero rate falls back to the amount.
  const share = (amount?: number | null, rate?: number | null) =>
    Number(rate) ? cents((total * readAmount(rate)) / 100) : readAmount(amount)
  const initial = share(terms.initialAmount, terms.initialAmountRate)
  const final = share(terms.balanceAmount, terms.balanceAmountRate)
  const rest = minus(total, initial + final)
  if (rest < 0) throw refuse('首付金额与最后一期付款金额之和不能大于合同总金额')

  // Counts in whole cents and rounds down, so the equal parts never exceed the rest: 7000 over 3
  // gives 2333.33 twice and 2333.34 for the last.
  const each = Math.floor(Math.round(rest * 100) / count) / 100
  const instalments = Array.from({ length: count }, (_, index) => ({
    payableNum: index + 1,
    amount: index + 1 < count ? each : minus(rest, each * (count - 1)),
  }))
  // Due dates follow the position in this list, one month apart. With a down payment, instalment 1
  // falls a month after the first day; without one, it falls on the first day itself.
  return [
    ...(initial ? [{ payableNum: downPayment, amount: initial }] : []),
    ...instalments,
    ...(final ? [{ payableNum: finalBalance, amount: final }] : []),
  ].map((row, months) => ({ ...row, dueDate: timeText(addMonths(firstDay, months)) }))
}

/**
 * The final balance is numbered -2 and would sort ahead of the down payment at -1, so it is moved
 * to the very end. A fee without a number counts as 0.
 */
const place = ({ payableNum = 0 }: AssetFee) => (payableNum === finalBalance ? Infinity : payableNum)

export const isContractFee = ({ feeCategory }: AssetFee) =>
  feeCategory === categories.purchase || feeCategory === categories.secondment

/** In the order of the plan. */
export const contractFees = (carId: Id, { assetFees }: Company) =>
  assetFees
    .filter((fee) => sameId(fee.carId, carId) && isContractFee(fee) && !fee.voided)
    .sort((a, b) => place(a) - place(b))

/** The open rows of its plan that must be confirmed before a fee. */
export const openBefore = (fee: AssetFee, data: Company) =>
  fee.payableNum ? contractFees(fee.carId, data).filter((row) => isOpen(row) && place(row) < place(fee)) : []

export function carOfContract(id: Id | null | undefined, { cars }: Company) {
  const car = cars.find((item) => sameId(item.contractCarPurchaseEditVo?.id, id))
  if (!car) throw refuse('合同不存在')
  return car
}

/**
 * Books a single due row as one fee with one payable line. The car's source decides the category,
 * which isContractFee later relies on to find the fee again.
 */
function bookDue({ amount, ...due }: Due, car: Car, data: Company) {
  const borrowed = car.source === 2
  const itemName = due.payableNum ? periodName(due.payableNum) : '合同总金额'
  return addFee(
    {
      ...due,
      carId: car.id,
      businesId: Number(car.contractCarPurchaseEditVo?.id),
      feeCategory: borrowed ? categories.secondment : categories.purchase,
      feeNameId: borrowed ? 59 : 50,
      createNode: nodes.contract,
      rows: [{ itemName, costType: pays, amount }],
    },
    data,
  )
}

function duesOf(contract: CarContract): Due[] {
  // A contract without an amount makes nothing due, so rebooking it only clears the old fees.
  if (!contract.contractAmount) return []
  if (contract.useInstallment === 1) return planOf(contract)
  const signed = contract.contractSignDate
  return [
    { amount: readAmount(contract.contractAmount), dueDate: signed ? timeText(readTime(signed)) : undefined },
  ]
}

/**
 * Joins the terms that shape the plan into one comparable text. Zero, null and a missing value
 * come out alike, and a number equals the same number typed as text, so such differences do not
 * cause a rebooking.
 */
const moneyTerms = ({ contractCarPurchaseEditVo: terms }: Car) =>
  [
    ...[
      terms?.contractAmount,
      terms?.useInstallment,
      terms?.lnstalmentNum,
      terms?.lnstalmentFirstDate?.slice(0, 10),
    ],
    ...[terms?.initialAmount, terms?.initialAmountRate, terms?.balanceAmount, terms?.balanceAmountRate],
  ]
    .map((value) => value || '')
    .join()

/**
 * Books what a car's contract makes due; `kept` is the car as it was. Refuses before it changes anything.
 * With another source the old contract's open fees go, and its settled ones are void.
 */
export function bookContract(car: Car, kept: Car | undefined, data: Company) {
  const sameSource = kept?.source === car.source
  if (kept && sameSource && moneyTerms(kept) === moneyTerms(car)) return
  const before = kept ? contractFees(car.id, data) : []
  if (sameSource && !before.every(isOpen)) throw refuse('合同已有确认的费用，请在费用信息中修改')
  // Worked out before the old fees are touched, because planOf throws on incomplete or impossible
  // terms.
  const dues = duesOf(car.contractCarPurchaseEditVo ?? {})
  // The mark matters only for fees that survive the next line: those settled or waiting for a
  // bill. It keeps them out of contractFees, and so out of the new plan and its totals.
  for (const fee of before) fee.voided = true
  dropFees(before.filter(isOpen), data)
  for (const due of dues) bookDue(due, car, data)
}

/** The contract says what its fees say. */
export function followFees(car: Car, data: Company) {
  const fees = contractFees(car.id, data)
  const part = (payableNum: number) => sum(fees, (fee) => (fee.payableNum === payableNum ? amountOf(fee) : 0))
  const contract = car.contractCarPurchaseEditVo!
  contract.contractAmount = sum(fees, amountOf)
  if (contract.useInstallment !== 1) return
  // The rates are cleared because planOf prefers a rate to an amount, and an old rate would
  // override the sums taken from the fees.
  Object.assign(contract, {
    lnstalmentNum: fees.filter(({ payableNum = 0 }) => payableNum > 0).length,
    initialAmount: part(downPayment) || undefined,
    balanceAmount: part(finalBalance) || undefined,
    initialAmountRate: undefined,
    balanceAmountRate: undefined,
  })
}

/** Takes the whole plan; what is settled stays as it is. */
export function changePlan(sent: PlanRowChange[], data: Company) {
  const car = carOfContract(sent[0]?.contractId, data)
  const before = contractFees(car.id, data)
  if (!sent.some(({ payableNum }) => payableNum > 0)) throw refuse('请至少保留一期')
  const gone = before.filter((fee) => !sent.some(({ id }) => sameId(id, fee.id)))
  if (!gone.every(isOpen)) throw refuse('已结算的账单不能删除')
  // Reads every row before anything is dropped or booked, so a missing date in the last row leaves
  // the plan untouched.
  const rows = sent.map(({ id, payableNum, payableTime, payableAmount, billRemark }) => {
    if (!readTime(payableTime)) throw refuse(`请录入${periodName(payableNum)}应付款日`)
    const due = { payableNum, dueDate: payableTime, remark: billRemark || undefined }
    // Looks only among this contract's own fees; a row whose id is not there has no fee and is
    // booked as a new one.
    return { fee: findRecord(before, id), due, amount: readAmount(payableAmount) }
  })

  dropFees(gone, data)
  for (const { fee, due, amount } of rows) {
    // A row that matches a settled fee, or one waiting for a bill, falls through both branches and
    // its sent values are ignored.
    if (!fee) bookDue({ ...due, amount }, car, data)
    else if (isOpen(fee)) Object.assign(fee, due, { rows: [{ ...fee.rows[0], amount }] })
  }
  followFees(car, data)
}
