/*
 * Plays the push plugin with a bare record of listeners, so that a tap can arrive before the app
 * listens for one. The globals are set before the import, since the platform is read as the
 * modules load.
 */
import { expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => {
  const listeners: Record<string, (event: never) => void> = {}
  const addListener = async (name: string, listener: (event: never) => void) =>
    void (listeners[name] = listener)
  return { listeners, addListener, requestPermissions: async () => {}, register: async () => {} }
})
vi.mock('@capacitor/push-notifications', () => ({ PushNotifications: phone }))
vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
vi.stubEnv('VITE_PUSH', '1')

test('the tap that starts the app waits for its listener, with numbers where the service sends texts', async () => {
  const { onPushClick, pushClientId } = await import('../push')
  void pushClientId()
  // The registration listener is added after the one for taps, so once it is there a tap can be
  // sent.
  await vi.waitFor(() => expect(phone.listeners).toHaveProperty('registration'))
  const data = { type: '17', batch: '0', code: '17', account: '13900001234', msgId: '123456789012345678901' }
  phone.listeners.pushNotificationActionPerformed!({ notification: { data } } as never)

  const clicked = vi.fn()
  onPushClick(clicked)
  onPushClick(vi.fn())
  // One call only: the second listener must not bring the tap back. The 21 digits of msgId exceed
  // the safe integers and stay text.
  expect(clicked.mock.calls).toEqual([[{ ...data, type: 17, batch: 0 }]])
})
