import type { InjectionKey } from 'vue'

export interface CheckedEntry {
  checked: true
  name: string
}

/** What a group gives to its boxes: the list of those ticked, and the way to report it. */
export const checkboxProvide: InjectionKey<{ children: CheckedEntry[]; emitEvent: () => void }> =
  Symbol('checkboxProvide')
