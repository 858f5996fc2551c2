import { PushNotifications } from '@capacitor/push-notifications'
import type { reports as Reports } from '../push'

export async function register(reports: typeof Reports): Promise<string> {
  await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
    reports.click(notification.data as Record<string, unknown>),
  )
  await PushNotifications.addListener('pushNotificationReceived', reports.receive)
  const clientId = new Promise<string>((resolve) => {
    void PushNotifications.addListener('registration', ({ value }) => resolve(value))
    void PushNotifications.addListener('registrationError', () => resolve(''))
  })
  await PushNotifications.requestPermissions()
  await PushNotifications.register()
  return clientId
}
