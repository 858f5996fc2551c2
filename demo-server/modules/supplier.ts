/*
 * Searches the suppliers by name, type and status. Both calls share the search, so the plain list
 * holds the same suppliers as the paged one, which merely cuts it into pages.
 */
import type * as api from '../../src/api/supplier'
import { fits, holds, paged } from '../core/paging'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'

const search = ({ suppliers }: Company, query: Parameters<typeof api.supplierFindList>[0]) =>
  suppliers.filter(
    (supplier) =>
      holds(supplier, query.supplierName, 'supplierName') &&
      fits(supplier, 'supplierType', query.supplierType) &&
      fits(supplier, 'status', query.status),
  )

export default {
  '/supplier/findList': (query, { data }) => search(data, query),
  '/supplier/getList': (query, { data }) => paged(search(data, query), query),
} satisfies Answers<typeof api>
