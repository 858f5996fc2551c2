/*
 * Connects the phone's push plugin to the app's reports and obtains the client id. Taps and
 * messages pass through payloadOf, which restores the numbers in their data, before they are
 * reported. The listeners are added ahead of the registration that may call them.
 */
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications'
import type { PushPayload, reports as Reports } from '../push'

/** Texts that may consist of digits alone. */
const texts = ['code', 'account']

/** Android's push service turns every value into text, and the app tells types and states by their numbers. */
function payloadOf({ data }: PushNotificationSchema): PushPayload {
  const values = Object.entries((data ?? {}) as PushPayload).map(([name, value]) => {
    const number = Number(value)
    // Only a text that survives the way back becomes a number: "17" does, while "017" and an id
    // too long for a safe integer stay as they are.
    const isNumber = !texts.includes(name) && Number.isSafeInteger(number) && String(number) === value
    return [name, isNumber ? number : value]
  })
  return Object.fromEntries(values) as PushPayload
}

export async function register(reports: typeof Reports): Promise<string> {
  await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
    reports.click(payloadOf(notification)),
  )
  await PushNotifications.addListener('pushNotificationReceived', (message) =>
    reports.receive({ title: message.title, content: message.body, payload: payloadOf(message) }),
  )
  // Listening starts before register() is called, or a quick answer could be missed. A failed
  // registration gives an empty id instead of rejecting.
  const clientId = new Promise<string>((resolve) => {
    void PushNotifications.addListener('registration', ({ value }) => resolve(value))
    void PushNotifications.addListener('registrationError', () => resolve(''))
  })
  await PushNotifications.requestPermissions()
  await PushNotifications.register()
  return clientId
}
