/*
 * Starts a real HTTP server around `handle` for a test and returns functions that call it as a
 * signed-in user. One random cookie ties `ask`, `next` and `data` to the same world. The server
 * closes after the tests.
 */
import { createHash, randomUUID } from 'node:crypto'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll } from 'vitest'
import type { ApiResponse } from '../../src/api/post'
import { handle } from '../index'
import { issueTicket } from './tickets'
import { worldOf } from './worlds'

/** A phone before a running demo server, with a company of its own: `data` is that very company. */
export async function connect(username = 'demo') {
  const server = createServer((request, response) => void handle(request, response, () => response.end()))
  // Port 0 lets the system pick a free port, so several servers can run side by side.
  await new Promise<void>((resolve) => server.listen(0, resolve))
  afterAll(() => void server.close())
  const address = `http://localhost:${(server.address() as AddressInfo).port}`
  const cookie = `demo-world=${randomUUID()}`
  const constant = process.env.VITE_SIGNING_CONSTANT || '00000000-0000-4000-8000-0000000000de'

  async function ask<Result = unknown>(path: string, query?: unknown, headers: Record<string, string> = {}) {
    const body = query === undefined ? undefined : JSON.stringify(query)
    const [nonce, timestamp] = ['12345678901', '1760000000000']
    // Must join the same parts in the same order as signatureFits, with "undefined" standing for
    // an absent body.
    const signed = Buffer.from((body ?? 'undefined') + nonce + timestamp + constant, 'latin1')
    const sign = createHash('md5').update(signed).digest('hex')
    // The caller's headers are spread last and can therefore replace the signature or ticket.
    const response = await fetch(`${address}/prod/api${path}`, {
      method: 'POST',
      body,
      headers: { cookie, nonce, timestamp, sign, ticket: issueTicket(username), ...headers },
    })
    return (await response.json()) as ApiResponse<Result>
  }
  /** Changes the next answers of a path. */
  const next = (override: object) =>
    fetch(`${address}/demo/next`, { method: 'POST', body: JSON.stringify(override), headers: { cookie } })
  // Works because server and test share one process: this creates the world, and later requests
  // with the cookie find it.
  return { ask, next, data: worldOf({ cookie }).company }
}
