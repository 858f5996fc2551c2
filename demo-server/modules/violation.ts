import type * as api from '../../src/api/violation'
import { fits, paged } from '../core/paging'
import type { Answers } from '../core/types'
import { violationRecord } from '../views/service-record'

export default {
  '/V5/violation/getList': (query, { data }) => {
    const rows = data.violations.filter((row) => fits(row, 'orderId', query.orderId))
    return paged(
      rows.map((row) => violationRecord(row, data)),
      query,
    )
  },
} satisfies Answers<typeof api>
