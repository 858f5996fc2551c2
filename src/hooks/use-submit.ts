import { computed, ref, shallowReactive } from 'vue'
import type { Id } from '@/api/post'
import { onPageClose, usePage, type Page } from '@/platform/pages'
import { catchUp } from '@/utils/page-exit'
import { finishFormWork } from './use-form-work'
import { closedMeanwhile } from './use-while-open'

/**
 * For `catch`: a call rejects with a record, having told the user of all but an HTTP error. An `Error` is our own fault
 * and must be seen.
 */
export function ignoreRefusal(failure: unknown): undefined {
  if (failure instanceof Error) throw failure
}

/** For an operation of a card: unfinished work on a list is that of a dialog which has been closed, and holds up nothing. */
export const atOnce = () => true

/**
 * Sends once: further taps do nothing while `send` runs. It first lets the page's unfinished work end (`useFormWork`),
 * and sends nothing if that took back what the user had entered. A failure frees the button again. After a success that
 * leaves the page (wait for the toast and for the exit in `send`) it stays busy.
 *
 * A dialog that serves a whole list gives the id of the record that it is open for: the slow answer for one record then
 * doesn't hold up the next.
 */
export function useSubmit<Values extends unknown[]>(
  send: (...values: Values) => Promise<unknown>,
  record?: () => Id | undefined,
  ready: (page: Page) => boolean | Promise<boolean> = finishFormWork,
) {
  const page = usePage()
  const underWay = shallowReactive(new Set<Id | undefined>())
  const locked = ref(false)
  const busy = computed(() => locked.value || underWay.has(record?.()))

  /** Keeps the button busy for good: for `send` to call after a success that leaves the page open. */
  function lock() {
    locked.value = true
  }
  onPageClose(lock)

  async function submit(...values: Values) {
    if (busy.value) return
    const sent = record?.()
    underWay.add(sent)
    try {
      // Once the page has gone, its fields can't be checked any more.
      if ((await ready(page)) && !locked.value) await send(...values)
    } catch (failure) {
      // What was sent may have counted all the same.
      if (failure === closedMeanwhile) catchUp(page)
      else ignoreRefusal(failure)
    } finally {
      underWay.delete(sent)
    }
  }
  return { busy, submit, lock }
}
