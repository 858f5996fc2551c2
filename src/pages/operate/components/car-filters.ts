/*
 * Builds a pair of linked filter fields, a store select and a plate select that searches within
 * the chosen store.
 */
import type { Id } from '@/api/post'
import type { FilterField } from '@/components/filter-navbar/filter-field'

/** A store, and one of its cars: another store takes the plate away. */
export function storeAndPlate<Key extends 'siteId' | 'carSiteId'>(
  prop: Key,
  label: string,
  store: { id?: Id; name?: string },
): FilterField<Record<Key | 'carId', unknown>>[] {
  return [
    {
      prop,
      label,
      type: 'remote-select',
      attrs: {
        type: 'sitedataboard',
        label: store.name,
        params: { oldId: store.id },
        // Clears the chosen car and its label in one step, so neither outlives the store it was
        // picked under.
        change: (form, labels) => (form.carId = labels.carId = undefined),
      },
    },
    {
      prop: 'carId',
      label: '车牌号',
      type: 'remote-select',
      attrs: { type: 'licenseNo', follow: (form) => ({ params: { [prop]: form[prop] || undefined } }) },
    },
  ]
}
