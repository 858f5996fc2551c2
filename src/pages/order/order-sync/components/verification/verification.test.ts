/*
 * Checks the countdown for text message codes and the poll of an account's check on a fake clock.
 * The helper `poll` starts the real poller with an answer that stays the same, so a case turns on
 * how much time passes and which callback was called.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ChannelAccount } from '@/api/channel-account'
import { stopAccountVerifyPoll } from '@/utils/timers'
import { accountVerifyPoller } from './account-verify-poller'
import { smsCodeCountdown } from './sms-code-countdown'

// The fake clock must be in place before a countdown or poll starts, or their timers would run in
// real time.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a code can be asked for again after the countdown, not before', () => {
  const { btnText, doLoop } = smsCodeCountdown()
  expect(doLoop()).toBe(false)
  // The steps add up to 0, 51 and 60 seconds, which leaves 60, 9 and 0. Calling `doLoop` again on
  // the way must not restart the count.
  const shown = [0, 51, 9].map((seconds) => {
    vi.advanceTimersByTime(seconds * 1000)
    return [doLoop(), btnText.value]
  })
  expect(shown).toEqual(['60', '09', '00'].map((left) => [true, `重新获取(${left}s)`]))
  // At 61 seconds -1 is left, which ends the interval; hence no timer remains.
  vi.advanceTimersByTime(1000)
  expect([btnText.value, vi.getTimerCount()]).toEqual(['重新获取', 0])
  expect(doLoop()).toBe(false)
})

function poll(answer: Partial<ChannelAccount>, ignoreClose?: boolean) {
  const [report, fail] = [vi.fn(), vi.fn()]
  // The empty `extraDataJson` means a check without news, which is polled again; null in its place
  // is a failure.
  const account = { status: 1, verifyFlag: 0, extraDataJson: {}, ...answer } as ChannelAccount
  const fetchAccount = vi.fn(() => Promise.resolve(account))
  accountVerifyPoller(report, fail, fetchAccount, ignoreClose)
  return { report, fail, fetchAccount }
}

const closed = { status: 0, closeMsg: '账号已停用' }
const asking = { verifyType: 1, verifyPhone: '138****0105' }

// The first row shows that a closed account outranks a verified one, the third that an error text
// is reported for type 1 only.
test.each([
  [{ ...closed, verifyFlag: 1 }, { closeMsg: '账号已停用' }],
  [{ verifyFlag: 1, extraDataJson: null }, { verifyFlag: 1 }],
  [{ extraDataJson: { verifyType: 2, errMsg: '过期' } }, { verifyType: 2 }],
  [{ extraDataJson: { ...asking, errMsg: '验证码错误' } }, { ...asking, errMsg: '验证码错误' }],
  [{ extraDataJson: asking }, { ...asking, loop: expect.any(Function) as unknown }],
])('%j ends the poll with one report', async (answer, wanted) => {
  const { report } = poll(answer)
  // Long enough for several more rounds, so a poll that went on would report again.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(report.mock.calls).toEqual([[wanted]])
})

test.each([[{}], [{ extraDataJson: { verifyType: 0 } }], [closed]])('%j is polled again', async (answer) => {
  const { report, fetchAccount } = poll(answer, true)
  await vi.advanceTimersByTimeAsync(4000)
  // Asked at 0, 2 and 4 seconds. The closed account gets this far because `ignoreClose` is true.
  expect(fetchAccount).toHaveBeenCalledTimes(3)
  expect(report).not.toHaveBeenCalled()
})

test('an answer without the state of the check is a failure', async () => {
  const { fail } = poll({ extraDataJson: null })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(fail).toHaveBeenCalledOnce()
})

test.each([[{}], [{ verifyFlag: 1 }]])(
  '%j, on its way when the poll is stopped, is dropped',
  async (answer) => {
    const { report, fetchAccount } = poll(answer)
    // The first request has already left, since the poller asks at once; its answer arrives after
    // the stop.
    stopAccountVerifyPoll()
    await vi.advanceTimersByTimeAsync(10_000)
    expect(fetchAccount).toHaveBeenCalledOnce()
    expect(report).not.toHaveBeenCalled()
  },
)
