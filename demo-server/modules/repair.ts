import type * as api from '../../src/api/repair'
import { fits, paged } from '../core/paging'
import type { Answers } from '../core/types'
import { repairOrder } from '../views/service-record'

export default {
  '/V5/repair/pageList': (query, { data }) => {
    const rows = data.repairs.filter((row) => fits(row, 'orderId', query.orderId))
    return paged(
      rows.map((row) => repairOrder(row, data)),
      query,
    )
  },
} satisfies Answers<typeof api>
