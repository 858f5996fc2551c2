import { isNative } from './device/native'

export { notificationsAllowed } from './permissions'

export type PushPayload = Record<string, unknown>

export interface PushMessage {
  title?: string
  content?: string
  payload?: PushPayload
}

const listeners = {
  click: new Set<(payload: PushPayload) => void>(),
  receive: new Set<(message: PushMessage) => void>(),
}

/** The tap that started the app comes before anything listens. */
const early: PushPayload[] = []

/** What the push service reports. */
export const reports = {
  click(payload: PushPayload) {
    if (!listeners.click.size) early.push(payload)
    for (const listener of listeners.click) listener(payload)
  },
  receive(message: PushMessage) {
    for (const listener of listeners.receive) listener(message)
  },
}

let clientId: Promise<string> | undefined

async function register() {
  // Without its settings in the build the phone's push service would end the app.
  if (!isNative || !import.meta.env.VITE_PUSH) return ''
  return (await import('./device/phone-push')).register(reports)
}

/** The push service's name for this phone; empty where there is none. */
export const pushClientId = (): Promise<string> => (clientId ??= register())

let connected = false

function connect() {
  if (isNative) return void pushClientId()
  if (!connected) void import('./device/browser-push').then((browser) => browser.connect(reports))
  connected = true
}

/** The user tapped a notice, also one that started the app. */
export function onPushClick(listener: (payload: PushPayload) => void) {
  listeners.click.add(listener)
  for (const payload of early.splice(0)) listener(payload)
  connect()
}

/** A notice arrived while the app runs. The result ends the listening. */
export function onPushReceive(listener: (message: PushMessage) => void) {
  listeners.receive.add(listener)
  connect()
  return () => void listeners.receive.delete(listener)
}
