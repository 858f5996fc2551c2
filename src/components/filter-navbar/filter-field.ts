import type { SelectorConfig } from '@/api/selector-config'
import type { SelectorType } from '@/api/selector-config-table'
import type { Id } from '@/api/post'
import { hasValue } from '@/utils'
import type { DatePickerProps } from '@/vehicle-ui/components/date-picker/props'

/** What the user has entered: the query's fields, and the texts that stand for their values. */
export type FilterForm = Record<string, unknown>
export type FilterLabels = Record<string, string | undefined>

interface Settings {
  /** `false` hides the row. */
  show?: boolean | number | string
  required?: boolean
  /** Only the text of the value is shown. */
  disabled?: boolean
  /** The text of a value that the list has set itself. */
  label?: string
}

/** Called after a choice; may change the form, its labels and the rows. */
interface Chooses<Value> {
  change?(form: FilterForm, labels: FilterLabels, fields: FilterField[], value: Value): void
}

export interface FilterOption {
  value: string | number
  label: string
}

/** The key in the query; a range has two. */
type Key<Query> = { prop: keyof Query & string; label: string }

type Field<Query> =
  | (Key<Query> & { type?: 'input' | 'text'; placeholder?: string; attrs?: Settings })
  | (Key<Query> & { type: 'date-picker'; attrs?: Settings })
  | (Key<Query> & { type: 'picker'; attrs: Settings & { options: FilterOption[] } })
  | (Key<Query> & { type: 'radio'; attrs: Settings & { options: FilterOption[] } & Chooses<FilterOption> })
  | (Key<Query> & {
      type: 'remote-select'
      config?: Partial<SelectorConfig>
      attrs: Settings &
        Chooses<Id | Id[] | undefined> & {
          type: SelectorType
          params?: Record<string, unknown>
          multiple?: boolean
          title?: string
          outData?: readonly object[]
          disabledValue?: Id
          /** The settings that depend on what the other rows say. */
          follow?(form: FilterForm): {
            params?: Record<string, unknown>
            disabled?: boolean
            disabledValue?: Id
          }
        }
    })
  | {
      prop: [start: keyof Query & string, end: keyof Query & string]
      label: string
      type: 'daterange-picker'
      /** Besides: what both date fields are like, and in `config` what only one of them is. */
      attrs?: Settings &
        Omit<DatePickerProps, 'title' | 'placeholder' | 'arrow'> & {
          config?: { start?: DatePickerProps; end?: DatePickerProps }
        }
    }

/** One row of a list's filter page. */
export type FilterField<Query = Record<string, unknown>> = Field<Query>

/** A card of the filter page: the fields from `start` up to `end`. */
export interface FilterGroup {
  title?: string
  start: number
  end: number
}

export interface FilterState {
  form: FilterForm
  labelForm: FilterLabels
}

/** What the filter page is told. */
export interface FilterMessage {
  searchList: FilterField[]
  group?: FilterGroup[]
  resetToInit?: boolean
  /** How the list's query stood when the filters were first opened. */
  initData: FilterState
  lastData: FilterState
}

export const keysOf = ({ prop }: FilterField): string[] => (Array.isArray(prop) ? prop : [prop])

const isSet = (value: unknown) => (Array.isArray(value) ? value.length > 0 : hasValue(value))

/** How many filters are in force; a range counts once. */
export const countFilters = (fields: FilterField[], query: FilterForm) =>
  fields.filter((field) => (field.attrs?.show ?? true) && keysOf(field).some((key) => isSet(query[key])))
    .length

/** The required rows that the user sees and has not filled. */
export const missingFields = (fields: FilterField[], form: FilterForm) =>
  fields.filter(
    ({ prop, attrs }) =>
      attrs?.required && attrs.show !== false && !Array.isArray(prop) && !isSet(form[prop]),
  )
