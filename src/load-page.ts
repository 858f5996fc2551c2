import { findPage } from 'virtual:pages'

/** The component of a route; of one that is not built yet, a page that says so. */
export const loadPage = async (path: string) =>
  (await findPage(path)) ?? (await import('./components/unbuilt-page.vue')).default
