/*
 * Answers the calls for car insurance policies: looking them up, adding, editing, refunding and
 * renewing. Stored policies pass through `insurancePolicy` before they are sent, and the page list
 * filters mostly on those finished rows. Adding and renewing both build policies with
 * `newPolicies` and store them with `addPolicies`, while editing and refunding change the stored
 * policy in place.
 */
import type * as api from '../../src/api/insurance'
import { bookPolicyFee } from '../asset-fees/records'
import { within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { findRecord, isAmong, numberOf, recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import { addPolicies, newPolicies, policyTerms } from '../fleet/policies'
import { insurancePolicy, policyStatus } from '../views/policy'

export default {
  '/V5/carInsurance/detail': ({ id }, { data }) => insurancePolicy(recordOf(data.policies, id), data),
  '/V5/carInsurance/findDetail': (query, { data }) => {
    const rows = data.policies.filter(
      (policy) => sameId(policy.carId, query.carId) && fits(policy, 'insureKind', query.insureKind),
    )
    return paged(
      rows.map((policy) => insurancePolicy(policy, data)),
      query,
    )
  },
  '/V5/carInsurance/getPageList': (query, { data }) => {
    // This compares the site of the car itself, looked up by id; `siteIdList` further down is
    // compared with the row's own `siteId`.
    const rows = data.policies
      .filter(({ carId }) => isAmong(findRecord(data.cars, carId)?.siteId, query.carSiteIdList))
      .map((policy) => insurancePolicy(policy, data))
      .filter(
        (row) =>
          fits(row, 'insureStatus', query.insureStatusList) &&
          fits(row, 'insureKind', query.insureKind) &&
          fits(row, 'siteId', query.siteIdList) &&
          fits(row, 'insureCompany', query.supplierIdList) &&
          holds(row, query.licenseNoLike, 'licenseNo') &&
          holds(row, query.insureNoLike, 'insureNo', 'insureCode') &&
          within(row.beginDate, query.startDateStart, query.startDateEnd) &&
          within(row.endDate, query.endDateStart, query.endDateEnd),
      )
    return paged(rows, query)
  },
  '/V5/carInsurance/insertInsure': ({ carId, insureAddList }, { data }) => {
    addPolicies(newPolicies(insureAddList, recordOf(data.cars, carId), data), data)
  },
  '/V5/carInsurance/editInsure': (entry, { data }) => {
    const policy = recordOf(data.policies, entry.id)
    // A policy with a refund date can no longer be edited.
    if (policy.backDate) throw refuse('已退保的保单不能编辑')
    // The car comes from the stored policy, so the entry cannot move a policy to another car by
    // naming one. The fee is booked afterwards, from the new terms.
    Object.assign(policy, policyTerms(entry, policy.id, recordOf(data.cars, policy.carId), data))
    bookPolicyFee(policy, data)
  },
  '/V5/carInsurance/refundInsure': ({ id, backDate, backAmount }, { data }) => {
    const policy = recordOf(data.policies, id)
    if (policyStatus(policy, data) !== 1) throw refuse('只有已生效的保单可以退保')
    if (!backDate) throw refuse('请选择退保时间')
    // Storing `backDate` is also what makes `editInsure` refuse the policy from now on.
    Object.assign(policy, { backDate, backAmount: numberOf(backAmount) })
  },
  '/V5/carInsurance/renewInsure': (entry, { data }) => {
    const policy = recordOf(data.policies, entry.id)
    // Asks the view's own `renewInsure` flag, so the refusal follows the same rule as the flag
    // that clients receive. The renewal is added as a new policy for the same car.
    if (!insurancePolicy(policy, data).renewInsure) throw refuse('该保单不能续保')
    addPolicies(newPolicies([entry], recordOf(data.cars, policy.carId), data), data)
  },
} satisfies Answers<typeof api>
