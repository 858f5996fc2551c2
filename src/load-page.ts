import type { Component } from 'vue'
import { findPage } from 'virtual:pages'

/** A page that was open before opens again without a way through the browser's loader. */
const loaded = new Map<string, Component>()

/** The component of a route; of one that is not built yet, a page that says so. */
export async function loadPage(path: string) {
  const page =
    loaded.get(path) ?? (await findPage(path)) ?? (await import('./components/unbuilt-page.vue')).default
  loaded.set(path, page)
  return page
}
