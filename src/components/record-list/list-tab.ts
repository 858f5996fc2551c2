export interface ListTab<Query, Counts = unknown> {
  label: string
  /** What the tab asks for. A field that only other tabs name is emptied. */
  query: Partial<Query>
  /** Its badge: a field of the list's counts, or what to make of them. */
  count?: (keyof Counts & string) | ((counts: Counts) => number | null | undefined)
}

type Tabs<Query> = readonly Pick<ListTab<Query>, 'query'>[]

/** An address gives as text what a tab holds as a number; an empty list asks for as little as no value. */
const same = (a: unknown, b: unknown) => String(a ?? '') === String(b ?? '')

const fieldsOf = <Query>(tabs: Tabs<Query>) =>
  tabs.flatMap(({ query }) => Object.keys(query)) as (keyof Query)[]

/** The fields in which the tabs differ. */
const tellingFields = <Query>(tabs: Tabs<Query>) =>
  fieldsOf(tabs).filter((name) => tabs.some(({ query }) => !same(query[name], tabs[0]!.query[name])))

function indexOfFitting<Query>(tabs: Tabs<Query>, query: Partial<Query>, fields: (keyof Query)[]) {
  const index = tabs.findIndex((tab) => fields.every((name) => same(tab.query[name], query[name])))
  return Math.max(index, 0)
}

/** The position of the tab that the query asks for, or of the first. */
export const activeTabOf = <Query>(tabs: Tabs<Query>, query: Partial<Query>) =>
  indexOfFitting(tabs, query, tellingFields(tabs))

/** What a tap on a tab changes in the query. */
export const queryOfTab = <Query>(tabs: Tabs<Query>, index: number): Partial<Query> => ({
  ...Object.fromEntries(fieldsOf(tabs).map((name) => [name, undefined])),
  ...tabs[index]!.query,
})

/** What a list asks first: the page's own fields, and those of the tab that they name, or of the first. */
export function firstQuery<Query>(tabs: Tabs<Query>, given: Partial<Query>) {
  const named = tellingFields(tabs).filter((name) => name in given)
  const own = Object.entries(given).filter(([name, value]) => value !== undefined && name !== 'pageNumber')
  const tab = Object.entries(tabs[indexOfFitting(tabs, given, named)]?.query ?? {})
  // An empty list goes out only when the user has chosen its tab.
  const telling = tab.filter(([, value]) => !Array.isArray(value) || value.length)
  return Object.fromEntries([...telling, ...own]) as Query
}

export function badgeOf<Counts>({ count }: Pick<ListTab<unknown, Counts>, 'count'>, counts?: Counts) {
  if (!count || !counts) return 0
  return Number((typeof count === 'function' ? count(counts) : counts[count]) ?? 0)
}
