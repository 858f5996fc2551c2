export type PushPayload = Record<string, unknown>

/** The push service's name for this phone; empty where there is none. */
export async function pushClientId(): Promise<string> {
  return ''
}

export function onPushClick(_listener: (payload: PushPayload) => void) {}
export function onPushReceive(_listener: (message: unknown) => void) {}

/** Whether the phone shows this app's notices. */
export async function notificationsAllowed(): Promise<boolean> {
  return true
}
