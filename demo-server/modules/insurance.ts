import type * as api from '../../src/api/insurance'
import { fits, paged } from '../core/paging'
import { recordOf, sameId } from '../core/records'
import type { Answers } from '../core/types'
import { insurancePolicy } from '../views/policy'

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
} satisfies Answers<typeof api>
