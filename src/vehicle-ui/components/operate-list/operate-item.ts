import { hasPermission } from '@/utils/http'

/** What staff may do with a record: one entry of an operation table. */
export interface OperateItem<Item> {
  /** Unique within its table. */
  label: string
  permission?: string
  /** Whether the record's state allows it; always when absent. */
  show?: boolean | ((record: Item) => unknown)
  method: (record: Item) => unknown
}

/** The entries that the user's rights and the record's state allow, in the table's order. */
export const allowedOperations = <Item>(operates: OperateItem<Item>[], record: Item) =>
  operates.filter(
    ({ permission, show = true }) =>
      hasPermission(permission) && (typeof show === 'function' ? show(record) : show),
  )

/** The "更多" list is filled column by column; the more there is to do with a record, the longer they are. */
export function inColumns<Entry>(entries: Entry[], allowed: number): Entry[][] {
  const length = allowed > 18 ? 6 : allowed > 15 ? 5 : 4
  return Array.from({ length: Math.ceil(entries.length / length) }, (_, column) =>
    entries.slice(column * length, (column + 1) * length),
  )
}
