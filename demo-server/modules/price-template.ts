import type * as api from '../../src/api/price-template'
import { holds } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/V5/tenantPriceTemplate/selectList': ({ templateNameLike }, { data }) =>
    data.priceTemplates.filter((template) => holds(template, templateNameLike, 'templateName')),
} satisfies Answers<typeof api>
