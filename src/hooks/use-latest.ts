/**
 * Of overlapping requests only the newest counts: the answers and failures of earlier ones become `undefined`.
 *
 *     const latest = useLatest()
 *     const answer = await latest(findPlaces(text))
 *     if (answer) places.value = answer.result
 */
export function useLatest() {
  let newest = 0
  return async <Answer>(request: Promise<Answer>): Promise<Answer | undefined> => {
    const turn = ++newest
    const answer = await request.catch((failure) => {
      if (turn === newest) throw failure
    })
    return turn === newest ? (answer as Answer) : undefined
  }
}
