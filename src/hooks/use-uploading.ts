import { onScopeDispose } from 'vue'
import { usePage, type Page } from '@/platform/pages'

const fields = new Set<{ page: Page; uploading: () => boolean }>()

/** A field says when its file is on its way: meanwhile no form of its page passes its check. */
export function useUploading(uploading: () => boolean) {
  const field = { page: usePage(), uploading }
  fields.add(field)
  onScopeDispose(() => fields.delete(field))
}

export const isUploading = (page: Page) =>
  [...fields].some((field) => field.page === page && field.uploading())
