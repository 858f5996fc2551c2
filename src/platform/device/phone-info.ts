/*
 * Reads the phone's details and its identifier side by side and reshapes them for the app;
 * whatever is not iOS is reported as Android.
 */
import { Device } from '@capacitor/device'
import type { SystemInfo } from '../device'

export async function readSystemInfo(): Promise<SystemInfo> {
  const [info, id] = await Promise.all([Device.getInfo(), Device.getId()])
  const ios = info.platform === 'ios'
  return {
    deviceId: id.identifier,
    platform: ios ? 'ios' : 'android',
    brand: info.manufacturer,
    model: info.model,
    system: `${ios ? 'iOS' : 'Android'} ${info.osVersion}`,
    maker: info.manufacturer.toUpperCase(),
  }
}
