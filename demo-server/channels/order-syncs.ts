import { timeText } from '../core/clock'
import { change } from '../core/records'
import type { Company } from '../data/company'

/** The runs as they stand now: one that was started by hand ends a few seconds later. */
export function orderSyncs(data: Company) {
  for (const run of data.orderSyncs) {
    if (!run.due || run.due.time > data.now()) continue
    const endTime = timeText(run.due.time)
    Object.assign(run, { status: 0, endTime, syncCount: run.due.syncCount, due: undefined })
    change(data.channelAccounts, run.accountId, { lastFinishTime: endTime })
  }
  return data.orderSyncs
}
