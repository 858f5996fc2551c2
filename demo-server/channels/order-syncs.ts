/*
 * Finishes order sync runs when their list is asked for. A run whose due time has passed gets its
 * end time and count, its channel account gets the finish time, and a notice goes to the front of
 * the list.
 */
import { timeText } from '../core/clock'
import { change, nextId } from '../core/records'
import type { OrderSync } from '../data/channel-syncs'
import type { Company } from '../data/company'

function tellOfEnd(
  { sourceId, sourceName, startTime, type, status, syncCount }: OrderSync,
  sendTime: string,
  data: Company,
) {
  const id = nextId(data.notices)
  data.notices.unshift({
    ...{ id, type: 2, typeName: '订单同步提醒', noticeType: 1, sendTime, readBy: [], appPositionList: [] },
    title: `${sourceName}订单同步完成`,
    content: `本次共同步${syncCount}个订单。`,
    bizDataJson: { type: 2, noticeType: 1, msgId: id, startTime, sourceId, otaType: type, status },
  })
}

/** The runs as they stand now: one that was started by hand ends a few seconds later, with a notice. */
export function orderSyncs(data: Company) {
  for (const run of data.orderSyncs) {
    if (!run.due || run.due.time > data.now()) continue
    const endTime = timeText(run.due.time)
    // Clearing due keeps a later call from finishing the run again. The notice reads status and
    // syncCount, so it must come after this.
    Object.assign(run, { status: 0, endTime, syncCount: run.due.syncCount, due: undefined })
    change(data.channelAccounts, run.accountId, { lastFinishTime: endTime })
    tellOfEnd(run, endTime, data)
  }
  return data.orderSyncs
}
