import { hideLoading, showLoading } from '@/platform/feedback'
import { onPageHide, onPageShow } from '@/platform/pages'

/** Turns the screen a moment after each time that the page is shown, unless the user has left by then. */
export function useSettledScreen(turn: () => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined

  function stop() {
    if (timer) hideLoading()
    clearTimeout(timer)
    timer = undefined
  }

  onPageShow(() => {
    showLoading('加载中...')
    timer = setTimeout(() => {
      stop()
      turn()
    }, 1200)
  })
  onPageHide(stop)
}
