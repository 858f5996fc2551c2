import { emitEvent } from '@/platform/events'
import { showToast, type ToastOptions } from '@/platform/feedback'
import { backPage, openPages, type Page } from '@/platform/pages'

/** Resolves when the user has had the time to read the toast. */
export const showToastThen = (toast: ToastOptions) =>
  showToast({ icon: 'success', ...toast, duration: toast.duration || 1500 })

/**
 * The way back after an `await`: closes this page, or `count` pages from it downwards. If the user has left it
 * meanwhile nothing closes, where `backPage` would take whatever page is in front.
 */
export async function backFrom(page: Page, count = 1) {
  const above = openPages().reverse().indexOf(page)
  if (above >= 0) await backPage(above + count)
}

/** How an operation page ends: the lists learn of the change, and the page closes. */
export function finishAndBack(page: Page) {
  emitEvent('loadData')
  emitEvent('order_hotUpdate')
  return backFrom(page)
}

/** How a page ends that has changed a record: whatever shows it reloads, and the page closes. */
export function refreshAndBack(page: Page) {
  emitEvent('refreshData')
  return backFrom(page)
}

/** The same, for a change that has no words of its own for its success. */
export function succeedAndBack(page: Page) {
  void showToast({ title: '操作成功', icon: 'success' })
  return refreshAndBack(page)
}
