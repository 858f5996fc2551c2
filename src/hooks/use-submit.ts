import { readonly, ref } from 'vue'
import { onPageClose } from '@/platform/pages'

/**
 * Sends once: further taps do nothing while `send` runs. A failure, which the user has been told of, frees the
 * button again. After a success that leaves the page (wait for the toast and for `backPage` in `send`) it stays busy.
 */
export function useSubmit<Values extends unknown[]>(send: (...values: Values) => Promise<unknown>) {
  const busy = ref(false)
  let left = false
  onPageClose(() => (left = true))

  async function submit(...values: Values) {
    if (busy.value) return
    busy.value = true
    try {
      await send(...values)
    } catch (failure) {
      // The request layer rejects with records; an error is a fault of ours and must be seen.
      if (failure instanceof Error) throw failure
    } finally {
      busy.value = left
    }
  }
  return { busy: readonly(busy), submit }
}
