/*
 * Gathers what it takes to edit and show an insurance policy: a blank insured kind, the rules for
 * its fields, the validity as text, and the rows for sums and premiums.
 */
import type { InsuredKind, PolicyEntry } from '@/api/insurance'
import type { RecordRow } from '@/components/record-rows/record-row'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

/**
 * A function rather than a constant, so that two entries in a form never edit the same object.
 */
export const emptyInsuredKind = (): InsuredKind => ({ insureKindType: '', insuredSum: '', insureAmt: '' })

/** What `policy-fields` must hold; for a list of policies, give it to `rowRules`. */
export const policyRules: FormRules = {
  insureCompany: { required: true, message: '请选择' },
  times: { required: true, type: 'array', min: 2, message: '请选择' },
}

/** "2026-01-01至2026-12-31"; nothing unless both are set. */
export const validityOf = ({ beginDate, endDate }: PolicyEntry) =>
  beginDate && endDate ? `${beginDate}至${endDate}` : ''

/**
 * Asking for only these two fields lets the rows below serve any record that has them,
 * `InsuredKind` included.
 */
type Cover = Pick<InsuredKind, 'insuredSum' | 'insureAmt'>

export const sumRow: RecordRow<Cover> = { label: '保额', value: 'insuredSum', money: true }
export const premiumRow: RecordRow<Cover> = { label: '保险费', value: 'insureAmt', money: true }
export const insuredKindRows: RecordRow<InsuredKind>[] = [
  { label: '承保险种', value: 'insureKindTypeStr' },
  sumRow,
  premiumRow,
]
