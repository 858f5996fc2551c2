/*
 * Keeps a log of the stock changes that channel platforms were told about. Occupancies backed by
 * an order or a hold are turned into uses, and mirrorStock compares these with the log's entries
 * still marked as held: a vanished use is logged as released, a new one as taken. The seeding
 * fills the same log with held entries, so a later comparison recognises them and does not
 * announce them again.
 */
import type { ChannelSyncStore, SyncTarget } from '../../src/api/channel-sync-store'
import { readTime, timeText } from '../core/clock'
import { findRecord } from '../core/records'
import type { StoredAccount } from '../data/channel-accounts'
import type { Company } from '../data/company'
import { carUses, channels, orderSources } from '../data/names'
import { occupancies, type Occupancy } from '../orders/occupancy'

export interface StockSync extends ChannelSyncStore {
  id: number
  refOperateUserId?: number
  sourceList: (SyncTarget & { sourceId: number; accountId: number })[]
  /** The platforms still hold the car for it. */
  held?: boolean
}

type Use = Omit<StockSync, 'id' | 'status' | 'statusName' | 'sourceList'>
type Cause = { name?: string | null; time: string }

function useOf({ useType, refId, carId, fromTime, toTime, order }: Occupancy, data: Company): Use {
  return {
    licenseNo: findRecord(data.cars, carId)?.licenseNo,
    useType,
    useTypeName: carUses[useType]!,
    refCode: order?.orderCode ?? String(refId),
    refCodeChannel: order?.channelOrderCode,
    refOrderSource: order?.orderSource,
    refOrderSourceName: order && orderSources[order.orderSource!],
    refChannelType: order?.channelType,
    refChannelTypeName: channels.find(({ channelType }) => channelType === order?.channelType)?.name,
    fromTime,
    // An overdue order's occupancy grows by the second; the platforms know what was agreed.
    toTime: order?.endTime ?? toTime,
  }
}

/**
 * Identifies a use by its car and period as well as its code. If an order's agreed end moves from
 * the 5th to the 8th, the key changes: the old period is released and the new one taken.
 */
const keyOf = ({ refCode, licenseNo, fromTime, toTime }: Use) => [refCode, licenseNo, fromTime, toTime].join()
const mirrored = (data: Company) => occupancies(data).filter(({ order, hold }) => order || hold)

/** A temporary occupancy goes to every platform, an order only to those that follow its kind. */
const follows = ({ status, syncStore, syncStoreBizList }: StoredAccount, { useType }: Use) =>
  status === 1 && syncStore === 1 && (useType === 11 || !!syncStoreBizList?.includes(useType - 1))

function tellPlatforms(use: Use, held: boolean, { name, time }: Cause, data: Company) {
  // Apart from temporary occupancies, follows looks for the use type less one: type 3 needs a 2 in
  // syncStoreBizList. If no account follows, the entry is still logged, with an empty list.
  const sourceList = data.channelAccounts
    .filter((account) => follows(account, use))
    .map(({ id, sourceId, sourceName, subject, username }) => {
      const lines = held
        ? [`${use.licenseNo}：${use.fromTime?.slice(5, 16)} 至 ${use.toTime?.slice(5, 16)}`]
        : []
      return {
        ...{ accountId: id, sourceId, sourceName, subject, username, syncStatus: 1, syncStatusName: '成功' },
        ...{ channelStore: lines.join(), channelStoreList: lines },
        ...{ startTime: time, endTime: timeText(readTime(time) + 2000) },
      }
    })
  // Newest entries come first. Ids grow with the length of the list, from 930001, so they stay
  // unique only as long as entries are not removed.
  data.stockSyncs.unshift({
    ...use,
    id: 930001 + data.stockSyncs.length,
    status: held ? 1 : 0,
    statusName: held ? '占用库存' : '释放库存',
    refOperateUserId: data.staff.find(({ realname }) => realname === name)?.id,
    refOperateUserName: name,
    refOperateTime: time,
    sourceList,
    held,
  })
}

/** Tells the platforms of every car that was taken or released since they were last told. */
export function mirrorStock(data: Company, name: string) {
  const cause = { name, time: timeText(data.now()) }
  const untold = new Map(
    mirrored(data)
      .map((taken) => useOf(taken, data))
      .map((use) => [keyOf(use), use]),
  )
  // The filter makes a copy, which the loop needs because tellPlatforms puts new entries at the
  // front of the same list.
  for (const task of data.stockSyncs.filter(({ held }) => held)) {
    // A use that is still there needs no message; deleting it leaves only the new ones in the map
    // for the last loop.
    if (untold.delete(keyOf(task))) continue
    task.held = false
    tellPlatforms(task, false, cause, data)
  }
  for (const use of untold.values()) tellPlatforms(use, true, cause, data)
}

const setbacks: Partial<SyncTarget>[] = [
  { syncStatus: 0, syncStatusName: '失败', errorMsg: '渠道中未找到该车辆，请先关联车辆' },
  { syncStatus: 2, syncStatusName: '同步中', channelStore: '', channelStoreList: [], endTime: undefined },
  { syncStatus: null, syncStatusName: null, endTime: undefined },
]

/** What the platforms were told of today's stock; some of it went wrong, or is still on its way. */
export function seedStockSyncs(data: Company) {
  const told = mirrored(data).map((taken) => ({
    use: useOf(taken, data),
    name: taken.order?.createUserName ?? taken.hold?.createUser,
    time: taken.order?.createTime ?? taken.hold!.createTime,
  }))
  // Oldest first, because each entry is put at the front and the log should end up newest first.
  told.sort((a, b) => a.time.localeCompare(b.time))
  told.forEach(({ use, ...cause }, index) => {
    // The uses at positions 4, 13, 22 and so on get a release logged just before they are taken.
    if (index % 9 === 4) tellPlatforms(use, false, cause, data)
    tellPlatforms(use, true, cause, data)
  })
  // Only entries with at least three platforms qualify, so that each setback finds a platform of
  // its own in the first of them.
  const reached = data.stockSyncs.filter(({ sourceList }) => sourceList.length >= setbacks.length)
  setbacks.forEach((setback, index) => Object.assign(reached[0]!.sourceList[index]!, setback))
  // Positions 5, 13, 21 and so on also get a failure on their first platform.
  for (const { sourceList } of reached.filter((_, index) => index % 8 === 5)) {
    Object.assign(sourceList[0]!, setbacks[0])
  }
}
