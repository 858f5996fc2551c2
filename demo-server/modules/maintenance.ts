import type * as api from '../../src/api/maintenance'
import { fits, paged } from '../core/paging'
import type { Answers } from '../core/types'
import { maintenanceOrder } from '../views/service-record'

export default {
  '/V5/carMaintenance/getList': (query, { data }) => {
    const rows = data.maintenances.filter((row) => fits(row, 'orderId', query.orderId))
    return paged(
      rows.map((row) => maintenanceOrder(row, data)),
      query,
    )
  },
} satisfies Answers<typeof api>
