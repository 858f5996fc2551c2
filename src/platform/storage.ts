import { isNative } from './device/native'

/**
 * A phone's web view may lose its local storage when the phone runs short of space. There the values live in memory
 * and are written through to the phone's own preferences.
 */
const memory = new Map<string, string>()
const preferences = () => import('./device/phone-storage')

const read = (key: string) => (isNative ? memory.get(key) : (localStorage.getItem(key) ?? undefined))

/** Values that survive restarts, read and written at once: texts, numbers, lists and records. */
export function getStorage<T = unknown>(key: string): T | undefined {
  const text = read(key)
  if (text === undefined) return undefined
  try {
    return JSON.parse(text) as T
  } catch {
    return undefined
  }
}

export function setStorage(key: string, value: unknown) {
  if (value === undefined) return removeStorage(key)
  const text = JSON.stringify(value)
  if (!isNative) return localStorage.setItem(key, text)
  memory.set(key, text)
  void preferences().then((phone) => phone.write(key, text))
}

export function removeStorage(key: string) {
  if (!isNative) return localStorage.removeItem(key)
  memory.delete(key)
  void preferences().then((phone) => phone.remove(key))
}

/** On a phone, brings the kept values into memory. To be awaited before anything reads them. */
export async function loadStorage() {
  if (!isNative) return
  for (const [key, text] of await (await preferences()).readAll()) memory.set(key, text)
}
