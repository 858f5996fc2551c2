import type { Id } from '../../src/api/post'
import { recordOf } from '../core/records'
import { answerCall, sendJson, type RawAnswers, type RawRequest } from '../core/server'
import { issueTicket } from '../core/tickets'
import { refuse } from '../core/types'
import type { ResponseOverride } from '../core/worlds'
import type { Company } from '../data/company'
import { menusOf } from '../data/staff'

const steer =
  <Order>(act: (order: Order, raw: RawRequest) => unknown) =>
  async (raw: RawRequest) => {
    const result = await act(JSON.parse(raw.body.toString()) as Order, raw)
    sendJson(raw.response, { code: 200, result: result ?? null })
  }

function partOf(company: Company, part: keyof Company) {
  if (!Object.hasOwn(company, part)) throw refuse(`没有这种数据：${part}`)
  return company[part] as object
}

type Change = { part: keyof Company; id?: Id; fields: object }

function change({ part, id, fields }: Change, { world }: RawRequest) {
  const whole = partOf(world.company, part)
  const record = Array.isArray(whole) ? recordOf(whole as { id: Id }[], id) : whole
  // The records keep an empty field as `undefined`, which no JSON can carry.
  const given = Object.entries(fields).map(([name, value]: [string, unknown]) => [name, value ?? undefined])
  return Object.assign(record, Object.fromEntries(given)) as object
}

/** Not of the rental server: how tests and tools steer the demo server (see testing/world.ts). */
export const outside: RawAnswers = {
  /** What the app keeps of a signed-in user, without going through the login page. */
  'GET /demo/session': ({ url, response, world }) => {
    const username = url.searchParams.get('as') || 'demo'
    const person = world.company.staff.find((item) => item.username === username)
    if (!person) return sendJson(response, { message: `没有这个账号：${username}` }, 404)
    const profile = { ticket: issueTicket(username), role: [{ adminRole: person.admin ? 1 : 0 }] }
    sendJson(response, { profile, permissons: menusOf(person) })
  },
  /** Changes the next answers of a path: {path, times, code, message, result, status, delay, drop}. */
  'POST /demo/next': steer((override: ResponseOverride, { world }) => void world.overrides.push(override)),
  'POST /demo/now': steer((_, { world }) => world.company.now()),
  'POST /demo/read': steer(({ part }: { part: keyof Company }, { world }) => partOf(world.company, part)),
  'POST /demo/change': steer(change),
  'POST /demo/add': steer(({ part, record }: { part: keyof Company; record: object }, { world }) => {
    const records = partOf(world.company, part) as object[]
    records.push(record)
    return record
  }),
  'POST /demo/call': steer(
    ({ path, query, as }: { path: string; query: unknown; as: string }, { server }) => {
      const user = server.data.staff.find((person) => person.username === as)
      if (!user) throw refuse(`没有这个账号：${as}`)
      return answerCall(path, query, { ...server, user })
    },
  ),
}
