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

/**
 * Resolves only when the server agreed. A refusal or a lost connection has been shown to the user before it rejects;
 * any HTTP status but 200 has not.
 */
export function post<const Path extends string>(path: Path, header?: ApiRequest['header']): Call<Path> {
  const call = (data: unknown) => httpRequest({ url: path, method: 'POST', data, header })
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

/** For a call that answers with a list: `postForList('/V5/sOrder/getAllList')<OrderSearch, Order[]>`. */
export function postForList<const Path extends string>(path: Path) {
  return postWhole(path, (result) => result ?? [])
}

/** For a call that answers with a page of a list, a `PagedResult`. */
export function postForPage<const Path extends string>(path: Path) {
  return postWhole(path, (result) => {
    const page = result as Partial<PagedResult<unknown>> | null | undefined
    return { total: 0, totalPage: 0, ...page, data: page?.data ?? [] }
  })
}

interface SummaryCall<Path extends string> {
  path: Path
  <Query, Result>(query: Query): Promise<ApiResponse<Partial<Result>>>
}

/** For a call that answers with lists and totals, of which each may be missing. */
export function postForSummary<const Path extends string>(path: Path): SummaryCall<Path> {
  return postWhole(path, (result) => result ?? {})
}
