/*
 * Works out where a stored policy stands today and widens it into the record that the client
 * shows. `insurancePolicy` leads: it takes the status from `policyStatus`, asks `isRenewed`
 * whether a successor exists, and falls back on `coveredSum` where the policy has no sum of its
 * own. Nothing is stored, so the status moves on with the clock.
 */
import type { InsurancePolicy } from '../../src/api/insurance'
import { decimalMath } from '../../src/utils/decimal-math'
import { dateText } from '../core/clock'
import { findRecord } from '../core/records'
import type { Company } from '../data/company'
import { nameIn } from '../data/dictionaries'
import type { Policy } from '../data/policies'
import { carInfo } from './car'

export function policyStatus({ backDate, beginDate, endDate }: Policy, data: Company) {
  const today = dateText(data.now())
  // The order matters: a surrendered policy is 3 whatever its dates say. Both bounds are
  // inclusive, so a policy that ends today is still 1. The dates are compared as text and must
  // share a format that sorts by time.
  return backDate ? 3 : endDate < today ? 2 : beginDate > today ? 0 : 1
}

/** Its car has a later policy of the same kind. */
export const isRenewed = ({ carId, insureKind, endDate }: Policy, { policies }: Company) =>
  policies.some(
    (other) =>
      other.carId === carId && other.insureKind === insureKind && !other.backDate && other.endDate > endDate,
  )

/** A commercial policy insures what its kinds do together. */
const coveredSum = ({ carInsureDetail }: Policy) =>
  decimalMath.add(0, ...(carInsureDetail ?? []).map(({ insuredSum }) => insuredSum)) || undefined

/**
 * `renewInsure` is 1 only for status 1 or 2 without a later policy. A car that is not found leaves
 * its fields undefined.
 */
export function insurancePolicy(policy: Policy, data: Company): InsurancePolicy {
  const kept = findRecord(data.cars, policy.carId)
  const car = kept && carInfo(kept, data)
  const insurer = findRecord(data.suppliers, policy.insureCompany)?.supplierName
  const insureStatus = policyStatus(policy, data)
  return {
    ...policy,
    insuredSum: policy.insuredSum ?? coveredSum(policy),
    insureKindStr: ['交强险', '商业险'][policy.insureKind],
    insureStatus,
    insureStatusStr: ['待生效', '已生效', '已失效', '已退保'][insureStatus],
    renewInsure: Number([1, 2].includes(insureStatus) && !isRenewed(policy, data)),
    insureCompanyName: insurer,
    insureCompanyStr: insurer,
    siteName: findRecord(data.stores, policy.siteId)?.siteName,
    licenseNo: car?.licenseNo,
    modelName: car?.modelName,
    vin: car?.vin,
    carSiteName: car?.siteName,
    libraryName: car?.libraryName,
    carInsureDetail: policy.carInsureDetail?.map((row) => ({
      ...row,
      insureKindTypeStr: nameIn('insure_business_kind_type', row.insureKindType),
    })),
  }
}
