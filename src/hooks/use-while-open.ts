import { onScopeDispose, watch, type WatchSource } from 'vue'
import { onPageClose } from '@/platform/pages'

/** With this it rejects. */
export const closedMeanwhile = { errMsg: 'closed meanwhile' }

/**
 * Stops what would go on after an `await` once the page, the component or the given dialog has closed, even if the
 * dialog is open again by then. It rejects like a refusal, with a record, so that `useSubmit` frees its button.
 *
 *     const whileOpen = useWhileOpen(visible)
 *     const { result } = await whileOpen(findMember({ phone }))
 */
export function useWhileOpen(dialogShown?: WatchSource<boolean>) {
  let gone = false
  let closings = 0
  onPageClose(() => (gone = true))
  onScopeDispose(() => (gone = true))
  if (dialogShown) watch(dialogShown, (shown) => shown || closings++, { flush: 'sync' })

  return async <Answer>(work: Answer): Promise<Awaited<Answer>> => {
    const before = closings
    const answer = await work
    if (gone || closings !== before) throw closedMeanwhile
    return answer
  }
}
