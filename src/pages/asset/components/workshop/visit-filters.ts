import type { SelectorType } from '@/api/selector-config-table'
import type { VisitQuery } from '@/api/service-record'
import { dayRange } from '@/components/filter-navbar/common-filters'
import type { FilterField, FilterForm } from '@/components/filter-navbar/filter-field'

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
