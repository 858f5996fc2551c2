/*
 * Answers the list and detail calls for stock syncs from the company data. A listed task must pass
 * the keyword, field and time filters itself and also have at least one target that passes the
 * target filters. The exported hook hands the data and the calling user's name to the stock
 * mirror.
 */
import type * as api from '../../src/api/channel-sync-store'
import { mirrorStock, type StockSync } from '../channels/stock-syncs'
import { within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers, Server } from '../core/types'

const ofTask = ['useType', 'status', 'refOrderSource', 'refChannelType', 'refOperateUserId'] as const
/**
 * Tested together on one target, so an account taken from one target and a status taken from
 * another do not make a match.
 */
const ofTarget = ['sourceId', 'accountId', 'syncStatus'] as const

/** A change that no account follows was sent nowhere, and is not listed. */
const matches = (query: api.ChannelSyncStoreQuery) => (task: StockSync) =>
  holds(task, query.keyword, 'licenseNo', 'refCode', 'refCodeChannel') &&
  ofTask.every((field) => fits(task, field, query[field])) &&
  within(task.fromTime, query.fromTimeStart, query.fromTimeEnd) &&
  within(task.toTime, query.toTimeStart, query.toTimeEnd) &&
  task.sourceList.some(
    (target) =>
      ofTarget.every((field) => fits(target, field, query[field])) &&
      within(target.endTime, query.endTimeStart, query.endTimeEnd),
  )

/** Whoever takes or releases a car is named in its record. */
export const afterCall = ({ data, user }: Server) => mirrorStock(data, user.realname)

export default {
  '/V5/channelSyncStore/pageList': (query, { data }) => paged(data.stockSyncs.filter(matches(query)), query),
  '/V5/channelSyncStore/detail': ({ id }, { data }) => recordOf(data.stockSyncs, id),
} satisfies Answers<typeof api>
