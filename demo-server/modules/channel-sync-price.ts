/*
 * Lists the write-backs of prices to the channels, counts them by status and restarts those that
 * failed. No timer runs: `resync` sets a `dueTime`, and `priceSyncs` finishes what has fallen due
 * when a handler next reads the records. That is why the handlers go through `priceSyncs` and not
 * straight to the stored list. A status of 0 means running, 1 done, 2 partly failed and -1 failed.
 */
import type * as api from '../../src/api/channel-sync-price'
import { timeText, within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import { priceSyncStatuses, syncDuration, type PriceSync } from '../data/channel-syncs'
import type { Company } from '../data/company'

/** The write-backs as they stand now: one that was started again succeeds a few seconds later. */
function priceSyncs(data: Company) {
  for (const record of data.priceSyncs) {
    // Skips records with no restart pending and those whose time is still ahead; one due exactly
    // now is finished.
    if (!record.dueTime || record.dueTime > data.now()) continue
    // The finish time is the moment the record fell due, not the moment of this read. Clearing
    // `dueTime` keeps later reads from finishing it again.
    Object.assign(record, { status: 1, finishTime: timeText(record.dueTime), dueTime: undefined })
    for (const item of record.items) item.status = 1
  }
  return data.priceSyncs
}

/**
 * Each field is checked against the query's list of the same name, `modelId` against
 * `modelIdList`. One fitting site is enough, and a record without items never matches.
 */
const found = (query: api.ChannelSyncPriceQuery, data: Company) =>
  priceSyncs(data).filter(
    (record) =>
      (['modelId', 'templateId', 'sourceId', 'status'] as const).every((field) =>
        fits(record, field, query[`${field}List`]),
      ) &&
      record.items.some((item) => fits(item, 'siteId', query.siteIdList)) &&
      holds(record, query.operatorNameLike, 'operatorUserName') &&
      within(record.createTime, query.createTimeStart, query.createTimeEnd) &&
      within(record.finishTime, query.finishTimeStart, query.finishTimeEnd),
  )

const named = <Row extends { status: number }>(row: Row) => ({
  ...row,
  statusName: priceSyncStatuses[row.status]!,
})
const countOf = (rows: { status: number }[], wanted: number) =>
  rows.filter(({ status }) => status === wanted).length

/**
 * Takes `items` out of the row, so the list carries only their count and site names; `detail`
 * sends the items themselves.
 */
const listed = ({ items, ...record }: PriceSync) => ({
  ...named(record),
  siteCount: items.length,
  siteNameList: items.map(({ siteName }) => siteName),
})

export default {
  '/V5/channelSyncPrice/pageList': (query, { data }) => paged(found(query, data).map(listed), query),

  '/V5/channelSyncPrice/findStatistics'(query, { data }) {
    // The counts cover the rows that pass the whole query, its `statusList` included.
    const rows = found(query, data)
    return {
      doing: countOf(rows, 0),
      partFail: countOf(rows, 2),
      fail: countOf(rows, -1),
      success: countOf(rows, 1),
    }
  },

  '/V5/channelSyncPrice/detail'({ id }, { data }) {
    const { modelName, items } = recordOf(priceSyncs(data), id)
    return {
      modelName,
      successCount: countOf(items, 1),
      failCount: countOf(items, -1),
      itemList: items.map(named),
    }
  },

  '/V5/channelSyncPrice/resync'({ id }, { data }) {
    const record = recordOf(priceSyncs(data), id)
    if (![2, -1].includes(record.status)) throw refuse('只有失败的记录可以重新反写')
    Object.assign(record, { status: 0, finishTime: undefined, dueTime: data.now() + syncDuration })
    // Items that had succeeded keep their 1 during the new run; only the failed ones go back to 0
    // and lose their error.
    for (const item of record.items)
      if (item.status === -1) Object.assign(item, { status: 0, errorMsg: undefined })
    return null
  },
} satisfies Answers<typeof api>
