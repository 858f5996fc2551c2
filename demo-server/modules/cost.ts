import type * as api from '../../src/api/cost'
import { fits, paged } from '../core/paging'
import type { Answers } from '../core/types'
import { costDocument, spentOn } from '../views/cost'

export default {
  '/V5/cost/list': (query, { data }) => {
    const rows = data.costs
      .map((cost) => costDocument(cost, data))
      .filter((cost) =>
        (['businessId', 'businessType', 'workCode'] as const).every((key) => fits(cost, key, query[key])),
      )
    return paged(rows, query)
  },
  '/V5/cost/amountCountByBusiness': ({ businessId }, { data }) => spentOn(businessId, data),
} satisfies Answers<typeof api>
