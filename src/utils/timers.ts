type Timer = ReturnType<typeof setTimeout>

/** A wait that can be called off; one at a time. */
export function delayTimer() {
  let pending: Timer | undefined

  function clearTimer() {
    clearTimeout(pending)
    pending = undefined
  }

  /** Resolves once more than `ms` milliseconds have passed; never after `clearTimer`. */
  function startTimer(ms: number): Promise<void> {
    const start = Date.now()
    return new Promise((resolve) => {
      function check() {
        const left = ms - (Date.now() - start)
        // Timers may fire a little early, and late when the phone slept.
        pending = left < 0 ? undefined : setTimeout(check, Math.max(left, 1))
        if (!pending) resolve()
      }
      check()
    })
  }

  return { startTimer, clearTimer }
}

/**
 * The next poll of the channel account that is being verified; there is one in the whole app. `stops` tells an answer
 * that was on its way that it is no longer wanted.
 */
export const accountVerifyPollTimer: { pending?: Timer; stops: number } = { stops: 0 }

export function stopAccountVerifyPoll() {
  clearTimeout(accountVerifyPollTimer.pending)
  accountVerifyPollTimer.pending = undefined
  accountVerifyPollTimer.stops++
}
