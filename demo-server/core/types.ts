import type { ApiResponse } from '../../src/api/post'
import type { Company } from '../data/company'
import type { Staff } from '../data/staff'

/** What an answer can use: the company's records, and who asks. */
export interface Server {
  data: Company
  /** The signed-in staff member. Before sign-in, a call that needs none gets the first one. */
  user: Staff
  /** The session ticket of the call; empty before sign-in. */
  ticket: string
  /** This server's address as the app sees it, for links in answers. */
  origin: string
  /** From now on the ticket is worth nothing. */
  endSession(): void
}

/** One function for each call of an api module: its query in, its result out. Throw `refuse(…)` to say no. */
export type Answers<Api> = {
  [K in keyof Api as Api[K] extends { path: infer Path extends string } ? Path : never]: Api[K] extends (
    query: infer Query,
  ) => Promise<ApiResponse<infer Result>>
    ? (query: Query, server: Server) => Result | Promise<Result>
    : never
}

/** The answers of all modules together, by path. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type LooseAnswers = Record<string, (query: any, server: Server) => unknown>

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 500,
    readonly result: unknown = null,
  ) {
    super(message)
  }
}

/** The server's "no": the app shows the text. */
export const refuse = (message: string, code?: number, result?: unknown) => new Refusal(message, code, result)
