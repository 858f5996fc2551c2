import { readonly, ref } from 'vue'
import { onPageClose } from '@/platform/pages'

/** For `catch`: the request layer rejects with records, having told the user; an error is our fault and must be seen. */
export function ignoreRefusal(failure: unknown): undefined {
  if (failure instanceof Error) throw failure
}

/**
 * Sends once: further taps do nothing while `send` runs. A failure, which the user has been told of, frees the
 * button again. After a success that leaves the page (wait for the toast and for the exit in `send`) it stays busy.
 */
export function useSubmit<Values extends unknown[]>(send: (...values: Values) => Promise<unknown>) {
  const busy = ref(false)
  let locked = false

  /** Keeps the button busy for good: for `send` to call after a success that leaves the page open. */
  function lock() {
    locked = true
  }
  onPageClose(lock)

  async function submit(...values: Values) {
    if (busy.value) return
    busy.value = true
    try {
      await send(...values)
    } catch (failure) {
      ignoreRefusal(failure)
    } finally {
      busy.value = locked
    }
  }
  return { busy: readonly(busy), submit, lock }
}
