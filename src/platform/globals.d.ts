declare module 'virtual:pages' {
  import type { Component } from 'vue'
  export function findPage(path: string): Promise<Component>
  /** Loads the table of the pages that no start shows. */
  export function otherPages(): Promise<unknown>
}
