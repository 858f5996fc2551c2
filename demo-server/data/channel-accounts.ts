/*
 * Builds one account for each entry of `channels`, anew on every call. The status decides what
 * depends on it: only an account with status 1 has its store sync on and a last finish time, which
 * lies one hour further back for each place in the list.
 */
import type { ChannelAccount } from '../../src/api/channel-account'
import { hour, timeText } from '../core/clock'
import { channelAccountStatuses, channels } from './names'

export interface StoredAccount extends ChannelAccount {
  id: number
  /** The login that is under way on the platform, and how often it was asked for since its last step. */
  check?: { msgId: string; polls: number; smsCode?: string }
}

const statuses: Record<string, number> = { 飞租: 3, 滴滴: 0 }

export const createChannelAccounts = (now: number) =>
  channels.map(({ sourceId, name }, index): StoredAccount => {
    // `??` keeps the 0 of 滴滴, which `||` would turn into 1. Names outside the table get 1.
    const status = statuses[name] ?? 1
    return {
      id: 9000 + sourceId,
      sourceId,
      sourceName: name,
      subject: index % 3 === 2 ? '澜帆出行（滨江）' : '澜帆出行（杭州）',
      username: sourceId < 7 ? `13857100${100 + sourceId}` : undefined,
      password: sourceId < 7 ? 'demo1234' : undefined,
      groupId: name === '悟空' ? 'JM330106' : undefined,
      commissionRate: 8 + index,
      status,
      statusName: channelAccountStatuses[status]!,
      syncStore: status === 1 ? 1 : 0,
      syncStoreBizList: [1],
      lastFinishTime: status === 1 ? timeText(now - (index + 1) * hour) : undefined,
      errorMsg: name === '滴滴' ? '登录名或密码错误' : undefined,
      msgList: name === '飞猪' ? ['有2个车型未匹配'] : [],
      verifyFlag: name === '悟空' || name === '飞猪' ? 0 : 1,
    }
  })
