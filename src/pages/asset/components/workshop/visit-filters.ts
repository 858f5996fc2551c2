import type { SelectorType } from '@/api/selector-config-table'
import type { VisitQuery } from '@/api/service-record'
import type { FilterField, FilterForm, FilterOption } from '@/components/filter-navbar/filter-field'

/** `keeps`: the parameter that has the server offer what is chosen, even if it is no longer in use. */
export const chooser = <Prop extends string>(
  prop: Prop,
  label: string,
  keeps: string,
  attrs: { type: SelectorType; multiple?: boolean; label?: string },
) => ({
  prop,
  label,
  type: 'remote-select' as const,
  attrs: { ...attrs, follow: (form: FilterForm) => ({ params: { [keeps]: form[prop] } }) },
})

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

export const dayRange = <Prop extends string>(label: string, start: Prop, end: Prop) => ({
  prop: [start, end] as [Prop, Prop],
  label,
  type: 'daterange-picker' as const,
  attrs: { mode: 'date' as const, valueFormat: 'YYYY-MM-DD' },
})

/** `siteName` names the store with which the list was opened. */
export const storeFilters = (word: string, siteName?: string) =>
  [
    chooser('carSiteIdList', '车辆当前归属门店', 'idList', { type: 'site', multiple: true }),
    chooser('siteIdList', `${word}单关联门店`, 'idList', { type: 'site', multiple: true, label: siteName }),
  ] satisfies FilterField<VisitQuery>[]

export const stayFilters = [
  dayRange('入厂日期', 'inDateStart', 'inDateEnd'),
  dayRange('出厂日期', 'onDateStart', 'onDateEnd'),
]

export const inChargeFilter = chooser('undertakerIdList', '负责人', 'oldIdList', {
  type: 'staff_all_bysite',
  multiple: true,
})

export const shopFilter = <Prop extends string>(prop: Prop, label: string, type: SelectorType) =>
  chooser(prop, label, 'oldIdList', { type })
