import type { StockUsage } from '@/api/car-stock'
import { stockTag } from '../stock-tags'

/** What takes a car on a day ("2026-05-02"), and whether that leaves no time for anything else. */
export function usagesOfDay(usages: StockUsage[], day: string) {
  const [start, end] = [`${day} 00:00:00`, `${day} 23:59:59`]
  const touchesDay = ({ fromTime, toTime }: StockUsage) => fromTime <= end && toTime >= start
  const isConflict = ({ type }: StockUsage) => type === stockTag.conflict

  // A conflict is no use of its own: it marks its parties, and brings those that the car's list lacks.
  const known = new Set(usages.filter((usage) => !isConflict(usage)).map(({ id }) => String(id)))
  const inConflict = new Set<string>()
  function partiesMissing(conflict: StockUsage) {
    const { fromTime, toTime, repeatList } = conflict
    if (!touchesDay(conflict)) return []
    return (repeatList ?? []).flatMap((party) => {
      const id = String(party.id)
      const isNew = !known.has(id) && !inConflict.has(id)
      inConflict.add(id)
      return isNew ? [{ ...party, fromTime, toTime }] : []
    })
  }
  const list = usages
    .flatMap((usage) => (isConflict(usage) ? partiesMissing(usage) : [usage]))
    .filter(touchesDay)
    .map((usage) =>
      inConflict.has(String(usage.id))
        ? { ...usage, typeSet: [...(usage.typeSet ?? []), stockTag.conflict] }
        : usage,
    )
  return { list, isDayFull: fillsDay(list, start, end) }
}

/** Looks at the ends only: each must lie at the day's own, or within another use. */
function fillsDay(list: StockUsage[], start: string, end: string) {
  const opens = ({ fromTime }: StockUsage) => fromTime <= start
  const closes = ({ toTime }: StockUsage) => toTime >= end
  const inAnother = (usage: StockUsage, time: string) =>
    list.some((other) => other !== usage && other.fromTime <= time && time <= other.toTime)
  return (
    list.some(opens) &&
    list.some(closes) &&
    list.every(
      (usage) =>
        (opens(usage) || inAnother(usage, usage.fromTime)) &&
        (closes(usage) || inAnother(usage, usage.toTime)),
    )
  )
}
