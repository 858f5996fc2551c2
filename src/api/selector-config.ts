import type { ApiResponse, PagedResult } from './post'

export type SelectorRecord = Record<string, unknown>

/** What the chooser lists for one kind of choice, and how. */
export interface SelectorConfig {
  /** The record's fields that give a row its value, its text and its second line. */
  key: string
  label: string
  desc?: string
  /** Builds the text where one field does not do. */
  labelFn?: (record: SelectorRecord) => string
  /** The request's field for the search text. */
  keyword?: string
  /** How a row is drawn. */
  component?: 'staff' | 'staffPhoneSite' | 'order'
  listPage: { title?: string; placeholder?: string }
  /** `false`: there is nothing to search. */
  search?: boolean
  params?: Record<string, unknown>
  /** Absent where the rows always come from the page that asks. */
  api?: (
    fields: Record<string, unknown>,
  ) => Promise<ApiResponse<SelectorRecord[] | PagedResult<SelectorRecord>>>
  /** Rows of staff with the tag of a device's state. */
  staffSlot?: boolean
}

export type SelectorType = string
