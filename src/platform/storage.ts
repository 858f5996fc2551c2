import { isNative } from './device/native'

/**
 * A phone's web view may lose its local storage when the phone runs short of space. There the values live in memory
 * and are written through to the phone's own preferences. In a browser, memory holds what a full storage has refused.
 */
const memory = new Map<string, string>()
const preferences = () => import('./device/phone-storage')

const read = (key: string) =>
  memory.get(key) ?? (isNative ? undefined : (localStorage.getItem(key) ?? undefined))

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

/** Never fails: a value that can't be written lasts until the app ends. */
export function setStorage(key: string, value: unknown) {
  if (value === undefined) return removeStorage(key)
  const text = JSON.stringify(value)
  memory.set(key, text)
  if (isNative) return void preferences().then((phone) => phone.write(key, text).catch(() => undefined))
  try {
    localStorage.setItem(key, text)
    memory.delete(key)
  } catch {
    // Else the next start would find the older value.
    localStorage.removeItem(key)
  }
}

export function removeStorage(key: string) {
  memory.delete(key)
  if (!isNative) return localStorage.removeItem(key)
  void preferences().then((phone) => phone.remove(key))
}

/** On a phone, brings the kept values into memory. To be awaited before anything reads them. */
export async function loadStorage() {
  if (!isNative) return
  for (const [key, text] of await (await preferences()).readAll()) memory.set(key, text)
}
