import type { Id } from '../../src/api/post'
import { refuse } from './types'

type Row = { id: Id }

/** Pages hand ids on as texts. */
export const sameId = (a?: Id | null, b?: Id | null) => a != null && b != null && String(a) === String(b)

/** An empty list narrows nothing. */
export const isAmong = (id: Id | undefined, wanted?: Id[] | null) =>
  !wanted?.length || wanted.some((other) => sameId(id, other))

export const findRecord = <Found extends Row>(rows: Found[], id?: Id | null) =>
  rows.find((row) => sameId(row.id, id))

export function recordOf<Found extends Row>(rows: Found[], id?: Id | null): Found {
  const row = findRecord(rows, id)
  if (!row) throw refuse('数据不存在或已被删除')
  return row
}

/** One above the highest id among the rows, and above `floor`. */
export const nextId = (rows: Row[], floor = 0) => Math.max(floor, ...rows.map(({ id }) => Number(id))) + 1

export const change = <Found extends Row>(rows: Found[], id: Id, fields: Partial<Found>) =>
  Object.assign(recordOf(rows, id), fields)

/** What a form sent as a number, if anything: an emptied field sends "". */
export const numberOf = (value: unknown) => (value || value === 0 ? Number(value) : undefined)
