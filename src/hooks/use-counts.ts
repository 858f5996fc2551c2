import { shallowRef } from 'vue'
import type { ApiResponse } from '@/api/post'
import { useLatest } from './use-latest'

/**
 * Numbers beside a list: badges, chips, totals. The newest answer counts; after a failure the old numbers stay, unless
 * the request was `about` something else, such as another store.
 */
export function useCounts<Counts>() {
  const counts = shallowRef<Counts>()
  const latest = useLatest(() => (counts.value = undefined))

  async function count(request: Promise<ApiResponse<Counts>>, about?: unknown) {
    // The user has been told of a failure.
    const answer = await latest(request, about).catch(() => undefined)
    counts.value = answer?.result ?? counts.value
  }

  return { counts, count }
}
