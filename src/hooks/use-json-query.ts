import { usePage } from '@/platform/pages'

/** A record that the page was opened with, as JSON text under this key; empty when there is none, or it was cut. */
export function useJsonQuery<Values extends object>(key: string): Partial<Values> {
  const text = usePage().query[key]
  try {
    return (JSON.parse(text || '{}') as Partial<Values> | null) ?? {}
  } catch {
    return {}
  }
}
