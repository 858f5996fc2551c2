import { sendJson, type RawAnswers } from '../core/server'
import { issueTicket } from '../core/tickets'
import type { ResponseOverride } from '../core/worlds'
import { menusOf } from '../data/staff'

/** Not of the rental server: how tests and tools steer the demo server. */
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
  'POST /demo/next': ({ body, response, world }) => {
    world.overrides.push(JSON.parse(body.toString()) as ResponseOverride)
    sendJson(response, {})
  },
}
