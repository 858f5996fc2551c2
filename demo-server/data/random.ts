/**
 * The same numbers for the same name, so that the company is always the same. Each collection draws under its own
 * name: one more draw there changes no other.
 */
export function createRandom(name: string) {
  let state = 0
  for (let place = 0; place < name.length; place++)
    state = Math.imul(state ^ name.charCodeAt(place), 0x01000193)
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  return {
    /** A whole number from `low` to `high`, both included. */
    between: (low: number, high: number) => low + Math.floor(next() * (high - low + 1)),
    pick: <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)]!,
    chance: (part: number) => next() < part,
  }
}

export type Random = ReturnType<typeof createRandom>
