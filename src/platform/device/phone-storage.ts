/*
 * Keeps texts by key in the phone's preferences; a key that has no value any more is read as an
 * empty text.
 */
import { Preferences } from '@capacitor/preferences'

export async function readAll(): Promise<[key: string, text: string][]> {
  const { keys } = await Preferences.keys()
  return Promise.all(keys.map(async (key) => [key, (await Preferences.get({ key })).value ?? '']))
}

export const write = (key: string, value: string) => Preferences.set({ key, value })
export const remove = (key: string) => Preferences.remove({ key })
