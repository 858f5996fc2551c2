/** Values that survive restarts, read and written at once: texts, numbers, lists and records. */
export function getStorage<T = unknown>(key: string): T | undefined {
  const text = localStorage.getItem(key)
  if (text === null) return undefined
  try {
    return JSON.parse(text) as T
  } catch {
    return undefined
  }
}

export function setStorage(key: string, value: unknown) {
  localStorage.setItem(key, JSON.stringify(value))
}

export function removeStorage(key: string) {
  localStorage.removeItem(key)
}

/** On a phone, brings the kept values into memory. To be awaited before anything reads them. */
export async function loadStorage() {}
