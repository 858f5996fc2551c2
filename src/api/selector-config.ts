import type { ApiResponse, PagedResult } from './post'

type Answer<Row> = Promise<ApiResponse<Row[] | PagedResult<Row>>>

/** What the chooser lists for one kind of choice, and how. */
export interface SelectorConfig {
  /** The record's fields that give a row its value, its text and its second line. */
  key: string
  label: string
  desc?: string
  /** Builds the text where one field does not do. */
  labelFn?(record: object): string
  /** The request's field for the search text. */
  keyword?: string
  /** How a row is drawn. */
  component?: 'staff' | 'staffPhoneSite' | 'order'
  listPage: { title?: string; placeholder?: string }
  /** `false`: there is nothing to search. */
  search?: boolean
  params?: Record<string, unknown>
  /** Absent where the rows always come from the page that asks. */
  api?(fields: object): Answer<object>
  /** Rows of staff carry the tag of a device's state. */
  staffSlot?: boolean
}

interface ConfigOf<Query, Row> extends Pick<SelectorConfig, 'component' | 'search'> {
  key?: keyof Row & string
  label: keyof Row & string
  desc?: keyof Row & string
  labelFn?(record: Row): string
  keyword?: keyof Query & string
  params?: Partial<Query>
}

/** An entry whose field names are checked against the call's query and records. */
export function selector<Query, Row extends object>(
  api: (query: Query) => Answer<Row>,
  title: string,
  placeholder: string | undefined,
  config: ConfigOf<Query, Row>,
): SelectorConfig & { api: (fields: object) => Answer<Row> } {
  return {
    key: 'id',
    listPage: { title, placeholder },
    ...(config as Partial<SelectorConfig> & { label: string }),
    api: (fields) => api(fields as Query),
  }
}
