import { hasValue, numFormatThousands } from '@/utils'

/** One line of a card, a summary or a detail. */
export type RecordRow<Item> = ValueRow<Item> | { heading: string; show?: (record: Item) => unknown }

/** A label and what the record says under it. */
export interface ValueRow<Item> {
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
  /** The value's colour, for a state: "var(--danger)". */
  color?: (record: Item) => string | undefined
  /** Makes a link of the value's first line: an order's number, a phone. */
  tap?: (record: Item) => unknown
}

/** What the record says in a row; nothing for an empty value. */
export function valueTexts<Item>({ value, money, zeroIsEmpty }: ValueRow<Item>, record: Item): string[] {
  const given: unknown = typeof value === 'function' ? value(record) : record[value]
  return (Array.isArray(given) ? given : [given])
    .filter((item) => hasValue(item) && !(zeroIsEmpty && Number(item) === 0))
    .map((item) => (money ? numFormatThousands(item) : String(item)))
}

/** The lines that a row shows. */
export function rowTexts<Item>(row: ValueRow<Item>, record?: Item): string[] {
  const { unit = row.money ? '元' : '', empty } = row
  const texts = record ? valueTexts(row, record) : []
  if (!texts.length && empty !== undefined) return [empty]
  return (texts.length ? texts : ['-']).map((text) => (unit ? `${text} ${unit}` : text))
}
