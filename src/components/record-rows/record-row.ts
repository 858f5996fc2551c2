import { hasValue, numFormatThousands } from '@/utils'

/** One line of a card, a summary or a detail: a label and what the record says under it. */
export interface RecordRow<Item> {
  label: string
  /** A field of the record, or what to make of it. A list takes a line for each entry. */
  value: (keyof Item & string) | ((record: Item) => unknown)
  /** Follows the value, and the dash of an empty one: "12 公里", "- 公里". */
  unit?: string
  /** An amount: grouped by thousands, in 元. */
  money?: boolean
  /** Stands alone in place of an empty value. */
  empty?: string
  /** 0 counts as empty. */
  zeroIsEmpty?: boolean
  show?: (record: Item) => unknown
  /** The label above the value. */
  stacked?: boolean
  /** What a tap on the label explains. */
  help?: string
}

/** The lines that a row shows. */
export function rowTexts<Item>(row: RecordRow<Item>, record: Item): string[] {
  const { value, unit = row.money ? '元' : '', empty } = row
  const given: unknown = typeof value === 'function' ? value(record) : record[value]
  const texts = (Array.isArray(given) ? given : [given])
    .filter((item) => hasValue(item) && !(row.zeroIsEmpty && Number(item) === 0))
    .map((item) => (row.money ? numFormatThousands(item) : String(item)))
  if (!texts.length && empty !== undefined) return [empty]
  return (texts.length ? texts : ['-']).map((text) => (unit ? `${text} ${unit}` : text))
}
