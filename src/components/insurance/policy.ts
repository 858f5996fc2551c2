import type { InsuredKind, PolicyEntry } from '@/api/insurance'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

export const emptyInsuredKind = (): InsuredKind => ({ insureKindType: '', insuredSum: '', insureAmt: '' })

/** What `policy-fields` must hold; for a list of policies, give it to `rowRules`. */
export const policyRules: FormRules = {
  insureCompany: { required: true, message: '请选择' },
  times: { required: true, type: 'array', min: 2, message: '请选择' },
}

/** "2026-01-01至2026-12-31"; nothing unless both are set. */
export const validityOf = ({ beginDate, endDate }: PolicyEntry) =>
  beginDate && endDate ? `${beginDate}至${endDate}` : ''
