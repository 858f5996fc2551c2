import type { InjectionKey, Ref } from 'vue'

export interface DropdownMenu {
  title: string | number
  disabled: boolean
}

export interface DropdownChild {
  /** Its list is the one that the open panel shows. */
  active: boolean
  menu: () => DropdownMenu
}

/** What a bar of menus offers to its items. */
export interface DropdownContainer {
  children: DropdownChild[]
  activeColor: string
  inactiveColor: string
  /** Where the active item draws its list, while a menu is open. */
  panel: Readonly<Ref<HTMLElement | null>>
  /** Reads the titles anew. */
  init: () => void
  close: () => void
}

export const dropdownContainer: InjectionKey<DropdownContainer> = Symbol('ve-dropdown')
