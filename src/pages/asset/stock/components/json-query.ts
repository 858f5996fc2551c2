import { usePage } from '@/platform/pages'

/** A record that the page was opened with, as JSON text under this key; empty when there is none. */
export const useJsonQuery = <Values extends object>(key: string) =>
  JSON.parse(usePage().query[key] || '{}') as Partial<Values>
