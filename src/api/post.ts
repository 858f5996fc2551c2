import { httpRequest, type ApiRequest } from '@/utils/http'

/** The server's answer to every call. */
export interface ApiResponse<Result = unknown> {
  /** 200; 9000 when the session is over; any other number for a refusal. */
  code: number
  message?: string
  result: Result
}

export interface PagedResult<Row> {
  data: Row[]
  total: number
  totalPage: number
}

/** What every paged list is asked, besides its own fields. */
export interface PageQuery {
  pageNumber?: number
  pageSize?: number
}

export type Id = string | number

/** A call of the server. Give it its types: `post('/V5/repair/detail')<{ id: Id }, Repair>`. */
export interface Call<Path extends string> {
  path: Path
  <Query, Result>(query: Query): Promise<ApiResponse<Result>>
}

/** What the server writes as a number, as its text, or as true and false. In the app it is the number. */
const codes = [
  'orderSource',
  'channelOrderMaintenance',
  'channelType',
  'sendServiceFlag',
  'returnServiceFlag',
]

function readCodes(part: unknown) {
  if (Array.isArray(part)) return part.forEach(readCodes)
  if (typeof part !== 'object' || !part) return
  const record = part as Record<string, unknown>
  for (const name in record) {
    const value = record[name]
    if (typeof value === 'object') readCodes(value)
    else if (codes.includes(name) && value !== '') record[name] = Number(value)
  }
}

/**
 * Resolves only when the server agreed. A refusal or a lost connection has been shown to the user before it rejects;
 * any HTTP status but 200 has not.
 */
export function post<const Path extends string>(path: Path, header?: ApiRequest['header']): Call<Path> {
  async function call(data: unknown) {
    const answer = await httpRequest({ url: path, method: 'POST', data, header })
    readCodes(answer.result)
    return answer
  }
  return Object.assign(call, { path }) as Call<Path>
}

/** Where there is nothing the server may answer null. `complete` makes of that what the call promises. */
function postWhole<const Path extends string>(path: Path, complete: (result: unknown) => unknown) {
  const call = post(path)<unknown, unknown>
  const ask = async (query: unknown) => {
    const answer = await call(query)
    return { ...answer, result: complete(answer.result) }
  }
  return Object.assign(ask, { path }) as Call<Path>
}

type Listed = unknown[] | Partial<PagedResult<unknown>> | null | undefined

/** A list that is short enough may come whole where a page of it is expected, and the other way round. */
const rowsOf = (result: Listed) => (Array.isArray(result) ? result : result?.data) ?? []

/** For a call that answers with a list: `postForList('/V5/sOrder/getAllList')<OrderSearch, Order[]>`. */
export function postForList<const Path extends string>(path: Path) {
  return postWhole(path, (result) => rowsOf(result as Listed))
}

/** For a call that answers with a page of a list, a `PagedResult`. */
export function postForPage<const Path extends string>(path: Path) {
  return postWhole(path, (result) => {
    const data = rowsOf(result as Listed)
    const whole = Array.isArray(result) && { total: data.length, totalPage: 1 }
    return { total: 0, totalPage: 0, ...(whole || (result as object)), data }
  })
}

/** For a call that looks for one record. Where there is none, the server answers null or an empty record. */
export function postToFind<const Path extends string>(path: Path) {
  return postWhole(path, (result) => ((result as { id?: Id } | null)?.id ? result : null))
}

interface SummaryCall<Path extends string> {
  path: Path
  <Query, Result>(query: Query): Promise<ApiResponse<Partial<Result>>>
}

/** For a call that answers with lists and totals, of which each may be missing. */
export function postForSummary<const Path extends string>(path: Path): SummaryCall<Path> {
  return postWhole(path, (result) => result ?? {})
}
