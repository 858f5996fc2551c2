/*
 * Holds the rules for editing a car's payment plan, a list of rows told apart by `payableNum`.
 * Instalments count up from 1, while the down payment and final balance have negative numbers. The
 * predicates take the row together with the whole list, since a row's place in it decides what is
 * allowed. `addInstalment` changes the list in place; `planChangeSummary` compares it with the
 * loaded one, and `planBody` turns it into what is sent.
 */
import dayjs from 'dayjs'
import type { PayablePlanRow as Row, PlanRowChange } from '@/api/payable-plan'
import type { Id } from '@/api/post'
import { decimalMath } from '@/utils/decimal-math'
import type { FormRule } from '@/vehicle-ui/components/form/rules'

/**
 * Negative, so that neither ever counts as the highest instalment.
 */
const downPayment = -1
const finalBalance = -2

/** The amounts are typed as free text, and summed and sent as numbers. */
export const amountRules: FormRule[] = [
  { required: true, message: '请输入' },
  { pattern: /^\s*\d{1,8}(\.\d{1,2})?\s*$/, message: '请输入正确的金额，最多两位小数' },
]

export const isSettled = (row: Row) => row.settlementStatusStr === '已结算'
const isPaid = (row: Row) => row.payableStatus === 'paid'
const isInstalment = ({ payableNum }: Row) => payableNum !== downPayment && payableNum !== finalBalance
/**
 * The floor is also the answer for an empty list, where `Math.max` alone would give -Infinity.
 */
const highestNumber = (rows: Row[], floor: number) => Math.max(floor, ...rows.map((row) => row.payableNum))
const amountOf = (row: Row) => Number(row.payableAmount ?? 0)
/**
 * Dates come with slashes or dashes; one form makes them comparable and fit to send.
 */
const dueDay = (row: Row) => (row.payableTimeStr ?? '').replace(/\//g, '-')

/** A plan is shortened from its ends only. */
export const isDeletable = (row: Row, rows: Row[]) =>
  !isSettled(row) &&
  !isPaid(row) &&
  (!isInstalment(row) || (rows.length > 1 && row.payableNum === highestNumber(rows, 0)))

/**
 * Once the highest number equals the count of paid rows, every row stays. A plan with no
 * instalments and nothing paid gives 0 === 0, so its rows stay too.
 */
export const mustStay = (row: Row, rows: Row[]) =>
  row.payableNum === 1 || highestNumber(rows, 0) === rows.filter(isPaid).length

/**
 * The final balance never passes, as -2 lies below the floor of -1.
 */
export const mayBeFollowed = (row: Row, rows: Row[]) =>
  !isPaid(row) && row.payableNum === highestNumber(rows, -1)

/** What must be entered before another instalment may follow the row; empty when nothing. */
export function missingEntries({ payableNumStr, payableTimeStr, payableAmount }: Row) {
  // A numeric 0 counts as not entered, but the text "0" does not.
  const missing = [!payableTimeStr && '应付款日', !payableAmount && '每期应付金额'].filter(Boolean)
  return missing.length ? `请录入${payableNumStr}${missing.join('和')}` : ''
}

export function addInstalment(rows: Row[], after: Row, contractId: Id) {
  const payableNum = after.payableNum + 1
  const balance = rows.findIndex((row) => row.payableNum === finalBalance)
  // `findIndex` gives -1 without a final balance, and the row is then appended.
  rows.splice(balance < 0 ? rows.length : balance, 0, {
    payableNum,
    payableNumStr: `第${payableNum}期`,
    settlementStatusStr: '待结算',
    payableStatusName: '未付款',
    contractId,
  })
}

/** The first instalment that is due before the one above it. */
export const firstOutOfOrder = (rows: Row[]) =>
  rows.find(
    (row, index) =>
      index > 0 &&
      row.payableNum !== 1 &&
      row.payableNum !== finalBalance &&
      dayjs(dueDay(row)).isBefore(dueDay(rows[index - 1]!), 'day'),
  )

export interface PlanChange {
  change: boolean
  prev?: number
  now?: number | '删除'
}

export function planChangeSummary(loaded: Row[], rows: Row[]) {
  const compare = (measure: (plan: Row[]) => number | undefined): PlanChange => {
    const prev = measure(loaded)
    // A measure that was absent before is no change, even if it exists now; one that has vanished
    // reads as 删除.
    const now = measure(rows) ?? '删除'
    return { change: prev !== undefined && prev !== now, prev, now }
  }
  // An absent row gives `undefined` and a row without an amount gives 0, so deleting a row differs
  // from emptying it.
  const amountAt = (payableNum: number) => (plan: Row[]) =>
    plan.filter((row) => row.payableNum === payableNum).map(amountOf)[0]
  return {
    initialAmount: compare(amountAt(downPayment)),
    balanceAmount: compare(amountAt(finalBalance)),
    totalAmount: compare((plan) => decimalMath.add(0, ...plan.map(amountOf))),
    lnstalmentNum: compare((plan) => plan.filter(isInstalment).length),
  }
}

export type PlanChangeSummary = ReturnType<typeof planChangeSummary>

/**
 * Expects every row to have its day, which is sent as midnight.
 */
export const planBody = (rows: Row[]) =>
  rows.map((row): PlanRowChange => ({
    id: row.id,
    payableNum: row.payableNum,
    payableTime: `${dueDay(row)} 00:00:00`,
    payableAmount: amountOf(row),
    billRemark: row.billRemark,
    contractId: row.contractId,
  }))
