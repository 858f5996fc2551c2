import type { ChannelAccount } from '@/api/channel-account'
import { accountVerifyPollTimer, stopAccountVerifyPoll } from '@/utils/timers'

/** How a check ended, or what it waits for. */
export interface VerifyReport {
  closeMsg?: string
  verifyFlag?: 1
  verifyType?: number
  errMsg?: string
  verifyPhone?: string | null
  /** Comes with the platform's wish for a code: polls on. */
  loop?: () => void
}

/** Asks for the account every two seconds until its check has news, or `stopAccountVerifyPoll` is called. */
export function accountVerifyPoller(
  onReport: (report: VerifyReport) => void,
  onFailure: (failure: unknown) => void,
  fetchAccount: () => Promise<ChannelAccount | null>,
  ignoreClose = false,
) {
  stopAccountVerifyPoll()
  const { stops } = accountVerifyPollTimer
  const isWanted = () => stops === accountVerifyPollTimer.stops

  function loop() {
    if (isWanted()) accountVerifyPollTimer.pending = setTimeout(poll, 2000)
  }

  function read(account: ChannelAccount | null) {
    if (!ignoreClose && account?.status === 0 && account.closeMsg)
      return onReport({ closeMsg: account.closeMsg })
    if (account?.verifyFlag === 1) return onReport({ verifyFlag: 1 })
    const check = account?.extraDataJson
    if (!check || typeof check !== 'object') return onFailure({ errMsg: 'no state of the check' })
    const { verifyType, errMsg, verifyPhone } = check
    if (!verifyType) loop()
    else if (verifyType !== 1) onReport({ verifyType })
    else onReport({ verifyType, verifyPhone, ...(errMsg ? { errMsg } : { loop }) })
  }

  function poll() {
    fetchAccount().then(
      (account) => isWanted() && read(account),
      (failure) => isWanted() && onFailure(failure),
    )
  }
  poll()
}
