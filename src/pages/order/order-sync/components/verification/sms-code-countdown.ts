import { ref } from 'vue'

/** The text of the button that asks for a code, and the wait before it may ask again. */
export function smsCodeCountdown() {
  const btnText = ref('获取验证码')
  const disabled = ref(false)
  let ticking: ReturnType<typeof setInterval> | undefined

  function stop(text: string) {
    clearInterval(ticking)
    btnText.value = text
    disabled.value = false
  }

  /** True when a countdown runs already; it then goes on as it is. */
  function doLoop(seconds = 60) {
    if (disabled.value) return true
    disabled.value = true
    // By the clock: while the user reads the text message in another app, ticks are left out.
    const start = Date.now()
    function tick() {
      const left = seconds - Math.round((Date.now() - start) / 1000)
      if (left < 0) stop('重新获取')
      else btnText.value = `重新获取(${String(left).padStart(2, '0')}s)`
    }
    ticking = setInterval(tick, 1000)
    tick()
    return false
  }

  return { btnText, disabled, doLoop, clearLoop: () => stop('获取验证码') }
}
