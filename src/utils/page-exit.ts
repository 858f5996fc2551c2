import type { Id } from '@/api/post'
import { emitEvent, type EventName, type EventValues } from '@/platform/events'
import { showToast, type ToastOptions } from '@/platform/feedback'
import { backPage, openPages, redirectPage, refreshFront, type Page } from '@/platform/pages'
import { setStorage } from '@/platform/storage'

/** Resolves when the user has had the time to read the toast. */
export const showToastThen = (toast: ToastOptions) =>
  showToast({ icon: 'success', ...toast, duration: toast.duration || 1500 })

/** How many pages lie above this one; -1 once it has gone. */
const pagesAbove = (page: Page) => openPages().reverse().indexOf(page)

/**
 * After a change that was made once the user had left its page: what they went back to is older than that, and loads
 * again. `backFrom` and `useSubmit` see to it. Does nothing while the page is open.
 */
export function catchUp(page: Page, feesOfOrder = page.origin.feesOfOrder) {
  if (pagesAbove(page) >= 0) return
  if (feesOfOrder) emitEvent('order_feesChanged', feesOfOrder as Id)
  emitEvent('changedLate')
  refreshFront()
}

/**
 * The way back after an `await`: closes this page, or `count` pages from it downwards. If the user has left it
 * meanwhile nothing closes, where `backPage` would take whatever page is in front.
 */
export async function backFrom(page: Page, count = 1) {
  const above = pagesAbove(page)
  if (above >= 0) await backPage(above + count)
  else catchUp(page)
}

/** Opens another page in place of this one, unless the user has left it. */
export async function redirectFrom(page: Page, ...target: Parameters<typeof redirectPage>) {
  const above = pagesAbove(page)
  if (above < 0) return catchUp(page)
  if (above) await backPage(above)
  await redirectPage(...target)
}

/**
 * Tells of a change that the page has made, or of what was chosen on it. Lists renew the card under their storage key:
 * that is the card from which the page was opened, also when the user has tapped a button of another one since.
 *
 * Whoever opened the page also hears it by the `answers` of `openPage`, and they alone. A form takes a choice from there:
 * other forms may lie beneath, and hear the event as well.
 */
export function tellFrom<Name extends EventName>(page: Page, event: Name, ...values: EventValues<Name>) {
  const { feesOfOrder: _order, ...cards } = page.origin
  for (const [key, record] of Object.entries(cards)) setStorage(key, record)
  page.channel.emit(event, ...values)
  emitEvent(event, ...values)
}

/** How an operation page ends: the lists learn of the change, and the page closes. */
export function finishAndBack(page: Page) {
  tellFrom(page, 'loadData')
  emitEvent('order_hotUpdate')
  return backFrom(page)
}

/** How a page ends that has changed a record: whatever shows it reloads, and the page closes. */
export function refreshAndBack(page: Page) {
  tellFrom(page, 'refreshData')
  return backFrom(page)
}

/** The same, for a change that has no words of its own for its success. */
export function succeedAndBack(page: Page) {
  void showToast({ title: '操作成功', icon: 'success' })
  return refreshAndBack(page)
}
