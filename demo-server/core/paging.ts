import type { PagedResult } from '../../src/api/post'

/** The page of the rows that `pageNumber` and `pageSize` name. */
export function paged<Row>(
  rows: Row[],
  query: { pageNumber?: unknown; pageSize?: unknown },
): PagedResult<Row> {
  const size = Number(query.pageSize) || 10
  const number = Number(query.pageNumber) || 1
  return {
    data: rows.slice((number - 1) * size, number * size),
    total: rows.length,
    totalPage: Math.ceil(rows.length / size),
  }
}

const given = (value: unknown) =>
  value !== undefined && value !== null && value !== '' && !(Array.isArray(value) && !value.length)

/** Whether the record holds the text, in any of the fields. An empty text is held by every record. */
export const holds = <Row>(row: Row, text: unknown, ...fields: (keyof Row)[]) =>
  !given(text) || fields.some((field) => String(row[field] ?? '').includes(String(text).trim()))

/** Whether a field has the value, or one of the values, compared as text. No value asked: every record fits. */
export function fits<Row>(row: Row, field: keyof Row, wanted: unknown) {
  if (!given(wanted)) return true
  const values = Array.isArray(wanted) ? wanted : String(wanted).split(',')
  return values.some((value) => String(value) === String(row[field]))
}
