/*
 * Lists and counts the order syncs returned by `orderSyncs`. Both answers go through `found`,
 * which filters the runs, adds the status name and blanks `due` on a copy, so the stored run keeps
 * it.
 */
import type * as api from '../../src/api/channel-sync-record'
import { orderSyncs } from '../channels/order-syncs'
import { within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import type { Answers } from '../core/types'
import { orderSyncStatuses } from '../data/channel-syncs'
import type { Company } from '../data/company'

const found = (query: api.ChannelSyncRecordQuery, data: Company) =>
  orderSyncs(data)
    .filter(
      (run) =>
        holds(run, query.keyword, 'username', 'syncStaffName') &&
        (['status', 'sourceId', 'type'] as const).every((field) => fits(run, field, query[field])) &&
        within(run.startTime, query.startTimeStart, query.startTimeEnd) &&
        within(run.endTime, query.endTimeStart, query.endTimeEnd),
    )
    .map((run) => ({ ...run, statusName: orderSyncStatuses[run.status]!, due: undefined }))

export default {
  '/V5/channelSyncRecord/pageList': (query, { data }) => paged(found(query, data), query),
  '/V5/channelSyncRecord/statistics'(query, { data }) {
    // Replaces the query's own status and keeps its other filters, so with status 3 chosen on the
    // page `status1` still counts the runs at 1.
    const count = (status: number) => found({ ...query, status }, data).length
    return { status1: count(1), status3: count(3) }
  },
} satisfies Answers<typeof api>
