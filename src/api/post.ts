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

/** Resolves only when the server agreed; every failure has been shown to the user before it rejects. */
export function post<const Path extends string>(path: Path, header?: ApiRequest['header']): Call<Path> {
  const call = (data: unknown) => httpRequest({ url: path, method: 'POST', data, header })
  return Object.assign(call, { path }) as Call<Path>
}
