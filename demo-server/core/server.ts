/*
 * Takes each HTTP request through one fixed path: find the world, take a waiting override,
 * identify the user, then answer. Requests that match neither an `outside` key nor the API root go
 * to `next`. Raw answers write their own response, while JSON calls go through answerCall and are
 * wrapped in an envelope of code, message and result. Refusals thrown on either way end in one
 * catch block that sends them in the same envelope.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { modules } from './modules'
import { signatureFits } from './signature'
import { readTicket } from './tickets'
import { Refusal, type Server } from './types'
import { takeOverride, worldOf, type World } from './worlds'

/** A request that is not a JSON call: pictures, files, uploads, the map service. */
export interface RawRequest {
  request: IncomingMessage
  response: ServerResponse
  url: URL
  body: Buffer
  world: World
  server: Server
}

/** Keys are "GET /path"; a key that ends in "*" takes every path that begins so. */
export type RawAnswers = Record<string, (raw: RawRequest) => unknown>

/** What may be asked before signing in. */
const open = new Set(['/fmxLogin/login', '/V5/appVersion/getNewVersion'])
/**
 * "/prod/api/main/menus" has the root "/prod/api" and leaves "/main/menus". The lookahead demands
 * a further slash, so "/production/x" has no root.
 */
const apiRoot = /^\/(?:dev|test02|test|pre|prod)(?:\/api)?(?=\/)/

/** With LAG=400 each call and each script waits up to that many milliseconds, so that they arrive in any order. */
const lag = Number(process.env.LAG ?? 0)

function findRaw(answers: RawAnswers, method: string, path: string) {
  const key = `${method} ${path}`
  if (answers[key]) return answers[key]
  // An exact key has gone first; among the keys with "*", the first one in insertion order wins,
  // not the longest.
  const start = Object.keys(answers).find((name) => name.endsWith('*') && key.startsWith(name.slice(0, -1)))
  return start && answers[start]
}

async function readBody(request: IncomingMessage) {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part as Buffer)
  return Buffer.concat(parts)
}

export function sendJson(response: ServerResponse, value: unknown, status = 200) {
  response.writeHead(status, { 'content-type': 'application/json;charset=UTF-8' })
  response.end(JSON.stringify(value))
}

export async function answerCall(path: string, query: unknown, server: Server) {
  const { default: calls, followUps, faults } = await modules
  const call = calls[path]
  // The faults are added because a module that did not load leaves its paths without an answer.
  if (!call) throw new Refusal([`演示服务器没有这个接口：${path}`, ...faults].join('\n'), 404)
  const result: unknown = await call(query, server)
  // Reached only when the call has succeeded; one that throws skips the follow-ups.
  for (const followUp of followUps) followUp(server)
  return result
}

/** Answers what the app asks of the rental server and its neighbours; anything else goes on to `next`. */
export async function handle(
  request: IncomingMessage,
  response: ServerResponse,
  next: (error?: unknown) => void,
) {
  const { raw, outside } = await modules
  const url = new URL(request.url ?? '/', 'http://demo')
  const method = request.method ?? 'GET'
  const world = worldOf(request.headers)
  // Looked up by the full pathname, whereas `raw` keys are matched later against the path below
  // the API root.
  const neighbour = findRaw(outside, method, url.pathname)
  const root = apiRoot.exec(url.pathname)?.[0]
  if (lag && (root !== undefined || url.pathname.endsWith('.js'))) await wait(Math.random() * lag)
  if (!neighbour && root === undefined) return next()

  // Set before anything is written, so that overridden answers and refusals carry these headers
  // too.
  allowOtherOrigins(request, response)
  // A preflight ends here, before takeOverride, and so uses up no override meant for the call
  // itself.
  if (method === 'OPTIONS') return response.writeHead(204).end()

  // "/prod/api/V5//x" becomes "/V5/x", the form in which calls and overrides are looked up.
  const path = root === undefined ? url.pathname : url.pathname.slice(root.length).replace(/\/{2,}/g, '/')
  // A failed read gives undefined; an empty body is still a Buffer, hence truthy, and goes on.
  const body = await readBody(request).catch(() => undefined)
  // The app gave it up half-way.
  if (!body) return
  // Delay, drop and status take effect before signature and ticket are checked; an override's code
  // and result wait until after those checks.
  const override = takeOverride(world, path)
  if (override?.delay) await wait(override.delay)
  if (override?.drop) {
    // Had no answer begun, the browser would send the request a second time.
    response.writeHead(200, { 'content-length': 1 }).flushHeaders()
    // The one byte announced never comes. The pause gives the headers time to leave before the
    // socket is cut.
    return setTimeout(() => request.socket.destroy(), 20)
  }
  if (override?.status) {
    const { status, message } = override
    return response.writeHead(status).end(message ? JSON.stringify({ message }) : 'demo')
  }

  const ticket = String(request.headers.ticket ?? url.searchParams.get('ticket') ?? '')
  // A ticket's seal still fits after sign-out, so the world's own list has to be asked as well.
  const username = world.ended.has(ticket) ? undefined : readTicket(ticket)
  const { staff } = world.company
  const user = staff.find((person) => person.username === username)
  const server: Server = {
    data: world.company,
    user: user ?? staff[0]!,
    ticket,
    origin: `http://${request.headers.host}`,
    // `user` is already settled, so this takes effect from the next call on, and in this world
    // only.
    endSession: () => world.ended.add(ticket),
  }
  try {
    const answer = neighbour || findRaw(raw, method, path)
    if (answer) {
      const free = neighbour || path.startsWith('/fmxLogin/')
      if (!free && !user) return sendJson(response, { code: 9000, message: '登录已失效', result: null })
      // Not every upload is signed; what is signed covers no body.
      if (request.headers.sign && !signatureFits(request.headers, '')) throw new Refusal('签名错误')
      if (override?.code) {
        const { code, message, result = null } = override
        return sendJson(response, { code, message, resultMsg: message, result })
      }
      // Without `await`, a rejected promise would escape the catch block below and no refusal
      // would be sent.
      return await answer({ request, response, url, body, world, server })
    }
    const text = body.toString()
    // The signature covers the text as received, so it is checked before parsing.
    if (!signatureFits(request.headers, text)) throw new Refusal('签名错误')
    if (!user && !open.has(path)) throw new Refusal('登录已失效', 9000)
    // Thrown before the call runs, so the records stay as they were. An override with just a
    // `result` lets the call run, with all its effects, and replaces only what is sent.
    if (override?.code) throw new Refusal(override.message ?? '', override.code, override.result)
    const result = await answerCall(path, text ? JSON.parse(text) : undefined, server)
    const sent = override?.result === undefined ? result : override.result
    sendJson(response, { code: 200, message: '操作成功', result: sent ?? null })
  } catch (error) {
    // Refusals are ordinary answers and aren't logged. Any other error goes to the console, and
    // the app is told only the path.
    if (!(error instanceof Refusal)) console.error(path, error)
    const refusal = error instanceof Refusal ? error : new Refusal(`演示服务器出错：${path}`)
    // The HTTP status stays 200; the refusal's code travels in the body.
    sendJson(response, { code: refusal.code, message: refusal.message, result: refusal.result })
  }
}

/**
 * Names the asking origin itself, because browsers reject "*" for requests with credentials.
 */
function allowOtherOrigins(request: IncomingMessage, response: ServerResponse) {
  const { origin } = request.headers
  if (!origin) return
  response.setHeader('access-control-allow-origin', origin)
  response.setHeader('access-control-allow-credentials', 'true')
  response.setHeader('access-control-allow-headers', request.headers['access-control-request-headers'] ?? '*')
}
