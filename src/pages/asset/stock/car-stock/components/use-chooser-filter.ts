/*
 * Holds the filter of the car chooser and the fields with which it is edited. The seed gives the
 * first filter; for a car from another store, the list of stores is loaded as well and may then
 * fill in the store and its name. Changing the source in the form resets the store and what
 * depends on it. Callers can use `lacksStore` to tell that a store must still be chosen.
 */
import { computed, ref, shallowRef } from 'vue'
import type { CarStockQuery } from '@/api/car-stock'
import type { Id } from '@/api/post'
import { siteLeaseSearchForStaff } from '@/api/store'
import type { FilterField, FilterForm, FilterLabels } from '@/components/filter-navbar/filter-field'
import { carSources } from '@/config/car-sources'
import { useRecord } from '@/hooks/use-record'
import { sameValue } from '@/vehicle-ui/same-value'
import { clearBelow, stockFilterFields } from '../../components/stock-filters'
import { windowAround } from '../../components/stock-window'

export interface ChooserFilter extends CarStockQuery {
  carSource?: number | null
  dateRange?: string
}

/** What the opener of the car chooser wants to see first. */
export interface ChooserSeed extends ChooserFilter {
  siteName?: string
  seriesName?: string
  modelId?: Id | null
  modelName?: string
  /** The car that the order has now. */
  platoonCarId?: Id | null
}

const fewestDays = 14
/**
 * `Number` lets 1 and '1' both match; null and undefined match neither of the two sources.
 */
const fromOwnStore = ({ carSource }: { carSource?: unknown }) => Number(carSource) === 1
const fromOtherStore = ({ carSource }: { carSource?: unknown }) => Number(carSource) === 3

/** Where the car chooser looks: in the order's store, or, for a car that is moved in, in any other. */
export function useChooserFilter(
  seed: Partial<ChooserSeed>,
  order: { siteId?: Id; siteName?: string },
  { asksSource }: { asksSource: boolean },
) {
  const isOrderStore = (id?: Id) => sameValue(id, order.siteId)
  // The series and models of the order's store say nothing about another one.
  const narrowed: Partial<ChooserSeed> = fromOtherStore(seed) ? {} : seed
  // Keeps the day of each time and skips a missing one, so a single time appears alone, without
  // the separator.
  const dateRange = [seed.startTime, seed.endTime].flatMap((time) => time?.slice(0, 10) || []).join(' 至 ')

  // A shallow ref reacts only when its whole value is replaced, so changes must assign a new
  // object, as `onLoad` does. For another store, a seeded id equal to the order's own store is
  // dropped. The window is spread last and wins over fields of the same name above it.
  const filter = shallowRef<ChooserFilter>({
    carSource: seed.carSource,
    siteId: fromOtherStore(seed) && isOrderStore(seed.siteId) ? undefined : seed.siteId,
    seriesIdList: narrowed.seriesIdList,
    modelIdList: narrowed.modelIdList ?? (narrowed.modelId ? [Number(narrowed.modelId)] : undefined),
    dateRange,
    ...windowAround(seed, fewestDays),
  })

  // The opener knows the name of its own store only.
  const siteName = ref(fromOtherStore(seed) ? undefined : seed.siteName)
  // The request is made only if the seed asks for another store; otherwise the seeded store and
  // name stand.
  const stores = useRecord(
    () => (fromOtherStore(seed) ? siteLeaseSearchForStaff({ siteStatusList: ['10'] }) : undefined),
    {
      onLoad(list) {
        // A store is preselected only when the list has more than one: the first that is not the
        // order's. With stores A and B and an order in A, that is B. A store already in the filter
        // is kept.
        const other = list.length > 1 && list.find(({ id }) => !isOrderStore(id))
        if (other && !filter.value.siteId) filter.value = { ...filter.value, siteId: other.id }
        // Looked up after the preselection, so the name belongs to the store finally set; it is
        // undefined if the list lacks that store.
        siteName.value = list.find(({ id }) => sameValue(id, filter.value.siteId))?.siteName
      },
    },
  )

  // Source 1 puts the order's store back, and any other source empties it. The label is set along
  // with the id so that the two agree, and `clearBelow` then clears the choices that depended on
  // the former store.
  function changeSource(form: FilterForm, labels: FilterLabels) {
    form.siteId = fromOwnStore(form) ? order.siteId : undefined
    labels.siteId = fromOwnStore(form) ? order.siteName : undefined
    clearBelow('siteId', form, labels)
  }

  const fields = computed((): FilterField[] => [
    {
      prop: 'carSource',
      label: '车辆来源',
      type: 'radio',
      attrs: { show: asksSource, options: carSources, change: changeSource },
    },
    ...stockFilterFields({
      siteId: {
        required: true,
        label: siteName.value,
        // Evaluated against the form being edited, not the applied filter: source 1 locks the
        // store field, and source 3 bars the order's own store.
        follow: (form) => ({
          params: { oldId: form.siteId },
          disabled: fromOwnStore(form),
          disabledValue: fromOtherStore(form) ? order.siteId : undefined,
        }),
      },
      seriesIdList: { label: narrowed.seriesName },
      modelIdList: { label: narrowed.modelName },
    }),
    { prop: 'dateRange', label: '时间', type: 'text', attrs: { label: dateRange } },
  ])

  // True only for source 3 while no store is set, so it turns false once the preselection or the
  // user supplies one.
  const lacksStore = computed(() => fromOtherStore(filter.value) && !filter.value.siteId)
  return { filter, fields, lacksStore, stores }
}
