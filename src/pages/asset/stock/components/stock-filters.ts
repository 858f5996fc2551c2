/*
 * Builds four linked select fields, in which a choice narrows those after it. Each field offers
 * the values chosen above it as request params, and a change empties everything below through
 * `clearBelow`, so that no model or plate stays from another store.
 */
import type { CarStockQuery } from '@/api/car-stock'
import type { FilterField, FilterForm, FilterLabels } from '@/components/filter-navbar/filter-field'

/** Each of these is chosen within those before it. */
const cascade = ['siteId', 'seriesIdList', 'modelIdList', 'carIdList'] as const
type Level = (typeof cascade)[number]
type Chooser = Extract<FilterField<CarStockQuery>, { type: 'remote-select' }>
type Settings = Partial<Chooser['attrs']>

/**
 * Value and label go together: a change of `seriesIdList` empties `modelIdList` and `carIdList` in
 * both, one of `carIdList` nothing.
 */
export function clearBelow(level: Level, form: FilterForm, labels: FilterLabels) {
  for (const key of cascade.slice(cascade.indexOf(level) + 1)) form[key] = labels[key] = undefined
}

/**
 * `attrs` is spread last, so a `change` or `follow` given by a page replaces the default, clearing
 * included.
 */
function chooser(level: Level, label: string, attrs: Chooser['attrs']): Chooser {
  const above = cascade.slice(0, cascade.indexOf(level))
  return {
    prop: level,
    label,
    type: 'remote-select',
    attrs: {
      follow: (form) => ({ params: Object.fromEntries(above.map((key) => [key, form[key]])) }),
      change: (form, labels) => clearBelow(level, form, labels),
      ...attrs,
    },
  }
}

/** Store, series, model and plate; a page says what is its own about each. */
export const stockFilterFields = (own: Partial<Record<Level, Settings>>): FilterField[] => [
  chooser('siteId', '门店', { type: 'site', ...own.siteId }),
  chooser('seriesIdList', '车系', { type: 'carSeries_site', multiple: true, ...own.seriesIdList }),
  chooser('modelIdList', '车型', { type: 'multiple_carModel_site', multiple: true, ...own.modelIdList }),
  chooser('carIdList', '车牌号', { type: 'licenseNo', multiple: true, ...own.carIdList }),
]
