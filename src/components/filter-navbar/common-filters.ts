/*
 * Builds filter rows from a key and a label. The literal `type` and the generic `Prop` keep each
 * result narrow enough to match one variant of `FilterField`, whose keys must exist in the list's
 * query.
 */
import type { FilterOption } from './filter-field'

export const oneOf = <Prop extends string>(prop: Prop, label: string, options: FilterOption[] = []) => ({
  prop,
  label,
  type: 'picker' as const,
  attrs: { options },
})

export const severalOf = <Prop extends string>(prop: Prop, label: string, options: FilterOption[] = []) => ({
  prop,
  label,
  type: 'remote-select' as const,
  attrs: { type: 'dict' as const, multiple: true, title: `选择${label}`, outData: options },
})

export const timeRange = <Prop extends string>(label: string, start: Prop, end: Prop) => ({
  prop: [start, end] as [Prop, Prop],
  label,
  type: 'daterange-picker' as const,
})

/**
 * Replaces no field of `timeRange`; it only adds `attrs`.
 */
export const dayRange = <Prop extends string>(label: string, start: Prop, end: Prop) => ({
  ...timeRange(label, start, end),
  attrs: { mode: 'date' as const, valueFormat: 'YYYY-MM-DD' },
})
