import { emitEvent } from '@/platform/events'
import { showToast, type ToastOptions } from '@/platform/feedback'
import { backPage } from '@/platform/pages'

/** Resolves when the user has had the time to read the toast. */
export const showToastThen = (toast: ToastOptions) =>
  showToast({ icon: 'success', ...toast, duration: toast.duration || 1500 })

/** How an operation page ends: the lists learn of the change, and the page closes. */
export function finishAndBack() {
  emitEvent('loadData')
  emitEvent('order_hotUpdate')
  return backPage()
}
