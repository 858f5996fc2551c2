import { getCurrentScope, onScopeDispose } from 'vue'

/** Names and payloads of the app's global events; the app adds its own (src/config/events.ts). */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppEvents {}

export type EventName = keyof AppEvents
export type EventValues<N extends EventName> = AppEvents[N] extends unknown[] ? AppEvents[N] : never
type Handler<N extends EventName> = (...values: EventValues<N>) => void

// eslint-disable-next-line @typescript-eslint/no-explicit-any
const handlers = new Map<string, Set<(...values: any[]) => void>>()

/** Calls every handler at once, in the order in which they registered. */
export function emitEvent<N extends EventName>(name: N, ...values: EventValues<N>) {
  for (const handler of [...(handlers.get(name) ?? [])]) handler(...values)
}

/** Listens for as long as the component (or effect scope) lives that asks for it; the result stops it earlier. */
export function onEvent<N extends EventName>(name: N, handler: Handler<N>) {
  const set = handlers.get(name) ?? new Set()
  handlers.set(name, set.add(handler))
  const stop = () => void set.delete(handler)
  if (getCurrentScope()) onScopeDispose(stop)
  return stop
}
