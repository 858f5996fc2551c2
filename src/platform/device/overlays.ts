import { shallowReactive } from 'vue'

export interface Notice {
  title: string
  content: string
  open: () => void
}

/** What the device draws over all pages. */
export const overlays = shallowReactive({
  preview: undefined as { addresses: string[]; current: number } | undefined,
  /** Why the app asks, while the system asks for a permission. */
  permission: undefined as { title: string; reason: string } | undefined,
  notice: undefined as Notice | undefined,
})
