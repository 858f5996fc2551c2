import { onScopeDispose } from 'vue'
import { chooserAnswered } from '@/platform/media'
import { usePage, type Page } from '@/platform/pages'
import { useFormWork } from './use-form-work'

const fields = new Set<{ page: Page; uploading: () => boolean }>()

/** A field says when its file is on its way: meanwhile no form of its page passes its check. */
export function useUploading(uploading: () => boolean) {
  const field = { page: usePage(), uploading }
  fields.add(field)
  onScopeDispose(() => fields.delete(field))
}

export const isUploading = (page: Page) =>
  [...fields].some((field) => field.page === page && field.uploading())

/** A field hands over what a chooser of photos or files promises it: the forms of its page wait for that. */
export function useChoosing() {
  const work = useFormWork()
  return function choosing<Choice>(choice: Promise<Choice>) {
    void work.during(chooserAnswered(choice))
    return choice
  }
}
