/*
 * Lists, saves and switches the channel accounts, starts their order syncs and plays the login
 * check by code. `loginVerify` puts a `check` on the account and `loginVerifySmsCode` takes the
 * code. For `feizhu` the check moves on only as `detail` is polled, so reading the detail changes
 * state. `pass` ends a check by setting `verifyFlag` to 1, while `verifyStop` removes it without a
 * result. Syncs are kept in the list that `orderSyncs` returns, where `due` marks a run that has
 * not finished.
 */
import type * as api from '../../src/api/channel-account'
import { orderSyncs } from '../channels/order-syncs'
import { timeText } from '../core/clock'
import { paged } from '../core/paging'
import { change, recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { StoredAccount } from '../data/channel-accounts'
import { syncDuration } from '../data/channel-syncs'
import { channelAccountStatuses } from '../data/names'

/**
 * Source ids of the two channels whose login is checked by a code. For other sources, changed
 * login data counts as verified at once.
 */
const [wukong, feizhu] = [2, 5]
const sentCode = '123456'
const wrongCode = `验证码错误（演示验证码为${sentCode}）`

export default {
  '/V5/channelAccount/pageList'(query, { data }) {
    // A run that has ended moves its account's last time.
    orderSyncs(data)
    return paged(data.channelAccounts.map(listed), query)
  },
  '/V5/channelAccount/selectList': (_, { data }) => data.channelAccounts.map(listed),

  '/V5/channelAccount/detail'({ id }, { data }) {
    const account = recordOf(data.channelAccounts, id)
    // Has to run before `listed` copies the account: the poll that accepts the code sets
    // `verifyFlag`, and the answer should already carry it.
    const extraDataJson = advanceCheck(account)
    return { ...listed(account), password: account.password, extraDataJson }
  },

  '/V5/channelAccount/save'({ id, username, password, subject, groupId, commissionRate }, { data }) {
    const account = recordOf(data.channelAccounts, id)
    if (!subject) throw refuse('请输入运营主体')
    // An account without a stored username needs no login data, and any that is sent is not
    // stored; only the fields further down are saved.
    if (account.username && !(username && password)) throw refuse('请输入渠道账户和密码')
    if (account.username && (username !== account.username || password !== account.password)) {
      // New login data voids the old result, so the flag is set afresh and a check that was under
      // way is dropped along with the last error.
      const verifyFlag = [wukong, feizhu].includes(account.sourceId) ? 0 : 1
      Object.assign(account, { username, password, verifyFlag, errorMsg: undefined, check: undefined })
    }
    // A commission rate sent as empty text is stored as null, while 0 stays 0.
    Object.assign(account, {
      subject,
      groupId,
      commissionRate: commissionRate === '' ? null : commissionRate,
    })
    return { sourceId: account.sourceId, verifyFlag: account.verifyFlag }
  },

  '/V5/channelAccount/changeStatus'({ id, status }, { data }) {
    const account = recordOf(data.channelAccounts, id)
    // `1 - status` is the opposite state: switching to 1 needs 0 now, and switching to 0 needs 1.
    // An account at status 3 fits neither and is refused.
    if (account.status !== 1 - status) throw refuse(`渠道账号${account.statusName}，请刷新后重试`)
    Object.assign(account, { status, statusName: channelAccountStatuses[status] })
    return null
  },

  '/V5/channelAccount/changeSyncStoreStatus'({ id, syncStore, syncStoreBizList }, { data }) {
    if (recordOf(data.channelAccounts, id).status === 3) throw refuse('渠道账号开通中，暂不能同步库存')
    change(data.channelAccounts, id, { syncStore, syncStoreBizList })
    return null
  },

  '/V5/channelAccount/syncOta'({ id, startTime }, { data, user }) {
    const { id: accountId, sourceId, sourceName, username, status } = recordOf(data.channelAccounts, id)
    const [runs, now] = [orderSyncs(data), timeText(data.now())]
    if (status !== 1 || !username) throw refuse('该渠道账号不能同步订单')
    if (runs.some((run) => run.accountId === accountId && run.due)) throw refuse('订单正在同步中，请稍后再试')
    // Counted when the sync starts, and only the number is kept in `due`, so orders created during
    // the run do not change it.
    const found = data.shortOrders.filter(
      (order) => order.accountId === accountId && order.createTime >= startTime,
    )
    // `runs` must be the stored list itself, or the new run would be lost. With four runs in it
    // the new id is 920005, which stays unique only as long as runs are not removed.
    runs.unshift({
      ...{ id: 920001 + runs.length, accountId, sourceId, sourceName, username, status: 1 },
      ...{ syncStaffName: user.realname, type: 2, typeName: '手动同步', startTime: now },
      orderSyncTimeRange: `${startTime} 至 ${now}`,
      due: { time: data.now() + syncDuration, syncCount: found.length },
    })
    return null
  },

  '/V5/channelAccount/loginVerify'({ id }, { data }) {
    const account = recordOf(data.channelAccounts, id)
    if (![wukong, feizhu].includes(account.sourceId)) throw refuse('该渠道账号无需验证')
    // A new check replaces an earlier one and starts at zero polls. Joining the time to the
    // account's id sets its `msgId` apart from that of an earlier check.
    account.check = { msgId: `${account.id}-${data.now()}`, polls: 0 }
    return account.sourceId === feizhu ? account.check.msgId : null
  },

  '/V5/channelAccount/loginVerifySmsCode'({ id, smsCode }, { data }) {
    const account = recordOf(data.channelAccounts, id)
    if (!account.check) throw refuse('请先获取验证码')
    // For `feizhu` the code is only stored here, and `advanceCheck` judges it on later polls; the
    // count goes back to 0 so that accepting takes its own two polls. The other channel gets its
    // verdict at once.
    if (account.sourceId === feizhu) Object.assign(account.check, { smsCode, polls: 0 })
    else if (smsCode === sentCode) pass(account)
    else throw refuse(wrongCode)
    return null
  },

  '/V5/channelAccount/verifyStop'({ id, msgId }, { data }) {
    for (const account of data.channelAccounts) {
      if (sameId(account.id, id) || sameId(account.check?.msgId, msgId)) account.check = undefined
    }
    return null
  },
} satisfies Answers<typeof api>

/** Only the account's own form gets its password. */
const listed = (account: StoredAccount) => ({ ...account, password: undefined, check: undefined })

const pass = (account: StoredAccount) => Object.assign(account, { verifyFlag: 1, check: undefined })

/** 飞猪 takes one poll for each step: to ask for a code, and to accept it. A wrong one it refuses at once. */
function advanceCheck(account: StoredAccount): api.ChannelAccount['extraDataJson'] {
  const { check, sourceId, username } = account
  if (!check || sourceId !== feizhu) return {}
  // Hides the fourth to seventh characters: 12345678901 becomes 123****8901.
  const asking = { verifyType: 1, verifyPhone: username?.replace(/(?<=^.{3}).{4}/, '****') }
  // `polls++` gives the count before the increase, so the first poll sees 0 and is not ready, and
  // the second sees 1 and is. With the right code stored, the first poll still answers `asking`
  // and the second passes.
  const ready = check.polls++ > 0
  if (!check.smsCode) return ready ? asking : {}
  if (check.smsCode !== sentCode) return { ...asking, errMsg: wrongCode }
  if (!ready) return asking
  pass(account)
  return {}
}
