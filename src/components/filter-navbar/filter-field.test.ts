/*
 * Checks which filters count towards the badge and which required rows are reported as missing,
 * against one set of fields with a range and a hidden row.
 */
import { expect, test } from 'vitest'
import { countFilters, missingFields, type FilterField, type FilterForm } from './filter-field'

const fields: FilterField[] = [
  { prop: 'status', label: '状态' },
  { prop: ['from', 'to'], label: '日期', type: 'daterange-picker' },
  { prop: 'siteId', label: '门店', attrs: { required: true } },
  { prop: 'hidden', label: '隐藏', attrs: { show: false, required: true } },
]

// Zero counts as a value, half a range counts as one filter, and `tab` counts for nothing because
// no field has that key.
test.each<[FilterForm, count: number]>([
  [{ status: [], siteId: '', from: null, tab: 3 }, 0],
  [{ status: 0, hidden: 1 }, 1],
  [{ status: [10], to: '2026-03-01' }, 2],
  [{ from: '2026-02-01', to: '2026-03-01', siteId: 7 }, 2],
])('of %o the badge counts %i', (query, count) => {
  expect(countFilters(fields, query)).toBe(count)
})

test.each([undefined, null, '', []])(
  'a required filter that holds %o is missing, a hidden one never',
  (siteId) => {
    expect(missingFields(fields, { siteId }).map(({ label }) => label)).toEqual(['门店'])
    expect(missingFields(fields, { siteId: 0 })).toEqual([])
  },
)
