/*
 * Checks on fake timers that waits run independently of each other and that a cancelled wait or
 * poll stays silent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { accountVerifyPollTimer, delayTimer, stopAccountVerifyPoll } from './timers'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('each wait ends after its own time, and never once it is called off', async () => {
  const ended = vi.fn()
  const [closed, kept, idle] = [delayTimer(), delayTimer(), delayTimer()]
  void closed.startTimer(300_000).then(() => ended('closed'))
  void kept.startTimer(300_000).then(() => ended('kept'))
  await vi.advanceTimersByTimeAsync(60_000)
  closed.clearTimer()
  // Clearing a timer that was never started must do no harm.
  idle.clearTimer()
  // Together with the first minute this makes 299,999 ms, one short of the wait.
  await vi.advanceTimersByTimeAsync(239_999)
  expect(ended).not.toHaveBeenCalled()
  // A timer that fires exactly on time must not cost another whole wait.
  await vi.advanceTimersByTimeAsync(2)
  // At exactly 300,000 ms nothing is left, but startTimer wants less than nothing, so it checks
  // again 1 ms later and resolves at 300,001.
  expect(ended.mock.calls).toEqual([['kept']])
  await vi.advanceTimersByTimeAsync(600_000)
  expect(ended).toHaveBeenCalledOnce()
})

test('a stopped poll never runs', async () => {
  const poll = vi.fn()
  stopAccountVerifyPoll()
  accountVerifyPollTimer.pending = setTimeout(() => poll(), 2000)
  stopAccountVerifyPoll()
  await vi.advanceTimersByTimeAsync(5000)
  expect(poll).not.toHaveBeenCalled()
  expect(accountVerifyPollTimer.pending).toBeUndefined()
})
