/**
 * Of overlapping requests only the newest counts: the answers and failures of earlier ones become `undefined`.
 *
 *     const latest = useLatest()
 *     const answer = await latest(findPlaces(text))
 *     if (answer) places.value = answer.result
 *
 * What is known of one store must not stand under the name of another, however late its answer, or refused: `forget`
 * runs as soon as a request is `about` something else than the one before.
 *
 *     const latest = useLatest(() => (counts.value = undefined))
 *     const answer = await latest(countOrders({ siteId }), siteId)
 */
export function useLatest(forget?: () => unknown) {
  let newest = 0
  let known = ''
  return async <Answer>(request: Promise<Answer>, about?: unknown): Promise<Answer | undefined> => {
    const turn = ++newest
    if (String(about ?? '') !== known) forget?.()
    known = String(about ?? '')
    const answer = await request.catch((failure) => {
      if (turn === newest) throw failure
    })
    return turn === newest ? (answer as Answer) : undefined
  }
}
