/*
 * Makes up past order syncs and price write-backs, counted back from `now` so that they look
 * recent on any day. Both builders use only accounts with a username and status 1, and copy the
 * account's source and username into each record. Records hold bare status codes; the two tables
 * here give the names.
 */
import type { ChannelSyncPriceItem, ChannelSyncPriceRecord } from '../../src/api/channel-sync-price'
import type { ChannelSyncRecord } from '../../src/api/channel-sync-record'
import { dateText, day, hour, timeText } from '../core/clock'
import type { Basics } from './basics'
import type { StoredAccount } from './channel-accounts'
import { createPriceTemplates } from './partners'
import { createRandom } from './random'

/**
 * The two tables disagree: 0 is finished here but under way in `priceSyncStatuses`, and 1 is under
 * way here but a success there.
 */
export const orderSyncStatuses: Record<number, string> = { 1: '同步中', 0: '同步完成', 3: '同步失败' }
export const priceSyncStatuses: Record<number, string> = {
  [-1]: '反写失败',
  0: '反写中',
  1: '反写成功',
  2: '部分失败',
}

/** How long the platforms take for what the user starts. */
export const syncDuration = 8000

export interface OrderSync extends Omit<ChannelSyncRecord, 'statusName'> {
  id: number
  accountId: number
  sourceId: number
  /** Of a run that was started by hand: when it ends, and how many orders it will have found. */
  due?: { time: number; syncCount: number }
}

export interface PriceSync extends Omit<ChannelSyncPriceRecord, 'statusName' | 'siteCount' | 'siteNameList'> {
  id: number
  modelId: number
  templateId: number
  sourceId: number
  items: (Omit<ChannelSyncPriceItem, 'statusName'> & { siteId: number; siteName: string })[]
  /** When a write-back that was started again ends. */
  dueTime?: number
}

const withLogin = (accounts: StoredAccount[]) =>
  accounts.filter(({ username, status }) => username && status === 1)

/** The first account's newest run has just failed: a notice tells of it. */
export function createOrderSyncs({ now, staff }: Basics, channelAccounts: StoredAccount[]) {
  const random = createRandom('orderSyncs')
  const accounts = withLogin(channelAccounts)
  return Array.from({ length: 26 }, (_, index): OrderSync => {
    // Runs go round the accounts in turn, so run 0, the newest, belongs to the first. With no
    // usable account the index is NaN and this line throws.
    const { id, sourceId, sourceName, username } = accounts[index % accounts.length]!
    const start = now - index * 2 * hour
    // Runs 0, 12 and 24 fail, run 1 is still going and so has no end time or count, and the others
    // are done. Run 0 starts at `now`, so its end is capped there to keep it out of the future.
    const status = index % 12 === 0 ? 3 : index === 1 ? 1 : 0
    const byHand = index % 5 === 3
    return {
      ...{ id: 920026 - index, accountId: id, sourceId, sourceName, username, status },
      syncStaffName: byHand ? random.pick(staff).realname : '系统',
      type: byHand ? 2 : 1,
      typeName: byHand ? '手动同步' : '自动同步',
      startTime: timeText(start),
      endTime: status === 1 ? undefined : timeText(Math.min(now, start + random.between(20, 90) * 1000)),
      orderSyncTimeRange: `${timeText(start - (byHand ? 7 * day : 8 * hour))} 至 ${timeText(start)}`,
      syncCount: status === 1 ? undefined : status === 3 ? 0 : random.between(0, 12),
      errorMsg: status === 3 ? '渠道平台响应超时，请稍后重新同步' : undefined,
    }
  })
}

export function createPriceSyncs({ now, stores, models, staff }: Basics, channelAccounts: StoredAccount[]) {
  const random = createRandom('priceSyncs')
  // `createRecords` calls this function again for the company's own list, so the template ids kept
  // here match that list only while each call gives the same ones.
  const templates = createPriceTemplates()
  return Array.from({ length: 14 }, (_, index): PriceSync => {
    const { sourceId, sourceName, username } = random.pick(withLogin(channelAccounts))
    const { id: modelId, modelName, dayPrice } = models[index]!
    const { id: templateId, templateName } = templates[index % templates.length]!
    const status = [2, 0, -1, 1, 1, 1, 1][index % 7]!
    const start = now - (index * 9 + 1) * hour
    // At least two stores are asked for, because a partial failure (2) needs the one at place 1 to
    // fail while the rest succeed. With other statuses each store shares the record's own.
    const items = stores.slice(0, random.between(2, 5)).map(({ id, siteName }, place) => {
      const result = status === 2 ? (place === 1 ? -1 : 1) : status
      return {
        ...{ siteId: id, siteName, channelSiteName: `澜帆租车（${siteName}）`, status: result },
        channelModelName: modelName.split(' ')[0],
        errorMsg: result === -1 ? '渠道门店未上架该车型' : undefined,
      }
    })
    // The newest write-back began an hour ago and takes at most 90 seconds, so its end needs no
    // cap. Weekend prices go to even indexes with varying days: index 0 gets 5, 6 and 7, index 2
    // only 7, index 4 gets 6 and 7.
    return {
      ...{ id: 940014 - index, modelId, modelName, templateId, templateName, status, items },
      ...{ sourceId, sourceIdName: sourceName, username, operatorUserName: random.pick(staff).realname },
      createTime: timeText(start),
      finishTime: status === 0 ? undefined : timeText(start + random.between(20, 90) * 1000),
      price: dayPrice,
      poundageAmount: 20,
      ...(index % 2 === 0 && { weekendPrice: dayPrice + 40, weekendDayList: [5, 6, 7].slice(index % 3) }),
      ...(index % 3 === 0 && {
        holidayInfoJson: [
          { typeName: '国庆节', price: dayPrice * 2 },
          { typeName: '春节', price: dayPrice * 3 },
        ],
        customInfoJson: [
          { startTime: dateText(now + 10 * day), endTime: dateText(now + 20 * day), price: dayPrice + 60 },
        ],
      }),
    }
  })
}
