/*
 * Answers the operation log query: a row must fit both `bizId` and `bizType` before the result is
 * paged.
 */
import type * as api from '../../src/api/biz-operate-log'
import { fits, paged } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/V5/bizOperateLog/getList': (query, { data }) =>
    paged(
      data.operateLogs.filter(
        (log) => fits(log, 'bizId', query.bizId) && fits(log, 'bizType', query.bizType),
      ),
      query,
    ),
} satisfies Answers<typeof api>
