/*
 * Runs showToastThen on fake timers and checks that its promise resolves exactly when the toast's
 * time is up. A duration of undefined or 0 falls back to 1500 ms, while 800 is kept.
 */
import { expect, test, vi } from 'vitest'
import { feedback } from '@/platform/feedback'
import { showToastThen } from './page-exit'

test.each([
  [undefined, 1500],
  [0, 1500],
  [800, 800],
])('a page that shows its toast for %s ms goes on after %s ms', async (duration, time) => {
  vi.useFakeTimers()
  const gone = vi.fn()
  void showToastThen({ title: '交车成功', duration }).then(gone)
  expect(feedback.toast).toMatchObject({ title: '交车成功', icon: 'success' })
  await vi.advanceTimersByTimeAsync(time - 1)
  expect(gone).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(gone).toHaveBeenCalled()
  vi.useRealTimers()
})
