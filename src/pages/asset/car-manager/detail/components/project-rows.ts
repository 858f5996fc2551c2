import type { RecordRow } from '@/components/record-rows/record-row'

/** What was done in the workshop: below its label, or a dash beside it. */
export function projectRows<Visit>(label: string, namesOf: (visit: Visit) => string[] | null | undefined) {
  const value = (visit: Visit) => namesOf(visit)?.filter(Boolean).join('|')
  return [
    { label, value, stacked: true, show: value },
    { label, value, show: (visit) => !value(visit) },
  ] satisfies RecordRow<Visit>[]
}
