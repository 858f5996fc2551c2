/*
 * Checks how a list's opening query and its tabs determine each other, with plain data and no
 * component.
 */
import { expect, test } from 'vitest'
import { activeTabOf, firstQuery, queryOfTab } from './list-tab'

type Query = { statusList?: (string | number)[]; sonStatus?: number; code?: string; pageNumber?: number }

const tabs: { query: Query }[] = [
  { query: { statusList: [2] } },
  { query: { statusList: [3] } },
  { query: { statusList: [3], sonStatus: 31 } },
  { query: {} },
]

// With no field named, the first tab fits, but its empty statusList is left out of the opening
// query; queryOfTab keeps it.
test('a list whose first tab asks for every state names none until that is chosen', () => {
  const states: { query: Query }[] = [{ query: { statusList: [] } }, { query: { statusList: [0] } }]
  expect(firstQuery(states, {})).toEqual({})
  expect(queryOfTab(states, 0)).toEqual({ statusList: [] })
})

// The text '3' fits the tab's number 3 and goes out as given. A statusList present but undefined
// still names a tab, the one without states, so tab 3 is shown and not tab 0.
test.each<[Query, Query, number]>([
  [{}, { statusList: [2] }, 0],
  [{ code: 'GD1', pageNumber: 1 }, { statusList: [2], code: 'GD1' }, 0],
  [{ statusList: ['3'] }, { statusList: ['3'] }, 1],
  [{ sonStatus: 31 }, { statusList: [3], sonStatus: 31 }, 2],
  [{ statusList: undefined, code: 'GD1' }, { code: 'GD1' }, 3],
])('a list opened with %o asks %o and shows tab %i', (given, asked, active) => {
  const query = firstQuery(tabs, given)
  expect([query, activeTabOf(tabs, query)]).toEqual([asked, active])
})
