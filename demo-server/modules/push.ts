import type { ServerResponse } from 'node:http'
import { sendJson, type RawAnswers } from '../core/server'
import type { World } from '../core/worlds'

/** The running apps of each world. */
const apps = new WeakMap<World, Set<ServerResponse>>()

function appsOf(world: World) {
  const set = apps.get(world) ?? new Set()
  apps.set(world, set)
  return set
}

/** Not of the rental server: the push service of the phones. */
export const outside: RawAnswers = {
  /** An app listens here for as long as it runs. */
  'GET /demo/push': ({ response, world }) => {
    response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-cache' })
    response.write(': listening\n\n')
    appsOf(world).add(response)
    response.on('close', () => appsOf(world).delete(response))
  },
  /** Sends a notice to every running app: {"title": "…", "content": "…", "payload": {"type": 1, "msgId": 3}}. */
  'POST /demo/push': ({ body, response, world }) => {
    const message = JSON.stringify(JSON.parse(body.toString()))
    const reached = appsOf(world)
    for (const app of reached) app.write(`data: ${message}\n\n`)
    sendJson(response, { reached: reached.size })
  },
}
