import type * as api from '../../src/api/inspection'
import { fits, paged } from '../core/paging'
import type { Answers } from '../core/types'
import { inspectionOrder } from '../views/service-record'

export default {
  '/V5/inspection/getList': (query, { data }) => {
    const rows = data.inspections.filter((row) => fits(row, 'orderId', query.businessOrderId))
    return paged(
      rows.map((row) => inspectionOrder(row, data)),
      query,
    )
  },
} satisfies Answers<typeof api>
