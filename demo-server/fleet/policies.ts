/*
 * Turns the insurance entries of a car's form into stored policies, in two steps so that a caller
 * can refuse before anything is stored. `newPolicies` checks each entry through `policyTerms` and
 * numbers the results; `addPolicies` then puts them at the head of the list and books a fee for
 * each.
 */
import type { PolicyEntry } from '../../src/api/insurance'
import { bookPolicyFee } from '../asset-fees/records'
import { findRecord, numberOf } from '../core/records'
import { refuse } from '../core/types'
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { policyCode, type Policy } from '../data/policies'

/** What is kept of a form's entry; refuses an impossible one. */
export function policyTerms(entry: PolicyEntry, id: number, car: Car, data: Company) {
  const { beginDate, endDate } = entry
  const insurer = findRecord(data.suppliers, entry.insureCompany)
  if (!insurer) throw refuse('请选择保险公司')
  if (!beginDate || !endDate) throw refuse('请选择保险有效期')
  // Compared as text, which is right only while both dates share one zero-padded, year-first
  // format. Equal dates pass.
  if (endDate < beginDate) throw refuse('保险结束日期不能早于开始日期')
  const insureKind = Number(entry.insureKind)
  // Kind 0 carries one sum and one premium; another kind carries detail rows instead. Policy
  // 560001 numbers its rows 56000100, 56000101 and so on, distinct from the next policy's for up
  // to 100 rows.
  return {
    insureKind,
    carId: car.id,
    siteId: numberOf(entry.siteId) ?? car.siteId,
    insureCompany: insurer.id,
    insureNo: entry.insureNo || undefined,
    beginDate,
    endDate,
    policyImgFileId: entry.policyImgFileId || undefined,
    ...(insureKind
      ? {
          carInsureDetail: (entry.carInsureDetail ?? []).map((row, index) => ({
            id: id * 100 + index,
            insureKindType: numberOf(row.insureKindType),
            insuredSum: numberOf(row.insuredSum),
            insureAmt: numberOf(row.insureAmt),
          })),
        }
      : { insuredSum: numberOf(entry.insuredSum), insureAmt: numberOf(entry.insureAmt) }),
  }
}

/** The car's new policies, checked and numbered, not yet in `data.policies`. */
export function newPolicies(entries: PolicyEntry[], car: Car, data: Company) {
  // An empty list starts at 560001. The numbers come from the stored policies, so add one batch
  // before numbering the next.
  const lastId = Math.max(560000, ...data.policies.map(({ id }) => id))
  return entries.map((entry, index) => {
    const id = lastId + 1 + index
    const terms = policyTerms(entry, id, car, data)
    return {
      id,
      insureCode: policyCode(id, terms.beginDate),
      ...terms,
      experiencedPorsen: entry.experiencedPorsen || undefined,
      experiencedPhone: entry.experiencedPhone || undefined,
    }
  })
}

export function addPolicies(policies: Policy[], data: Company) {
  data.policies.unshift(...policies)
  for (const policy of policies) bookPolicyFee(policy, data)
}
