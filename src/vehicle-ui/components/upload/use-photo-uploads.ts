import { onScopeDispose, ref, type Ref } from 'vue'
import { useUploading } from '@/hooks/use-uploading'
import { onBackPress } from '@/platform/pages'
import { uploadOne, type Upload, type UploadFailure, type UploadSuccess } from '@/utils/upload-one'
import type { UploadItem } from './photo-item'

interface Field {
  disabled: boolean
  autoUpload: boolean
}

interface Reports {
  progress: (percent: number, position: number) => void
  success: (answer: UploadSuccess, position: number) => void
  error: (failure: UploadFailure, position: number) => void
  /** All have been tried, and some failed. */
  failed: () => void
  /** An upload has ended, either way. */
  end: (outcome: UploadSuccess | UploadFailure, position: number) => void
  /** The last photo has been passed. */
  uploaded: () => void
}

/** Uploads the photos of the field one at a time, from a position on. A failure does not keep back the others. */
export function usePhotoUploads(field: Field, lists: Ref<UploadItem[]>, report: Reports) {
  const uploading = ref(false)
  useUploading(() => uploading.value)
  let running: Upload | undefined
  let left = false
  let stopped = false
  onScopeDispose(() => {
    left = true
    running?.abort()
  })
  /** What was typed on the page must not go with a press that meant the upload. */
  onBackPress(() => {
    if (!uploading.value) return
    stopped = true
    running?.abort()
    return true
  })

  /** Whether the server has the photo now. */
  async function send(item: UploadItem) {
    // The list may change meanwhile, or lose the photo.
    const position = () => lists.value.indexOf(item)
    Object.assign(item, { error: stopped, new: true })
    if (stopped) return false
    running = uploadOne(item.url, (percent) => {
      if (!percent || position() < 0) return
      item.progress = percent
      report.progress(percent, position())
    })
    let answer: UploadSuccess | undefined
    let failure: UploadFailure = {}
    try {
      answer = await running
    } catch (reason) {
      failure = reason as UploadFailure
    }
    if (left || position() < 0) return true
    if (answer) {
      Object.assign(item, { fileIdStr: answer.result[0].fileIdStr, progress: 100 })
      report.success(answer, position())
    } else {
      Object.assign(item, { fileIdStr: null, progress: 0, error: true })
      report.error(failure, position())
    }
    report.end(answer ?? failure, position())
    return !!answer
  }

  async function upload(from = 0) {
    if (field.disabled || uploading.value) return
    uploading.value = true
    stopped = false
    let someFailed = false
    let position = from
    for (; position < lists.value.length && !left; position++) {
      const item = lists.value[position]!
      if (item.progress < 100) someFailed = !(await send(item)) || someFailed
      else if (field.autoUpload) break
    }
    uploading.value = false
    if (left) return
    if (someFailed) report.failed()
    if (position >= lists.value.length) report.uploaded()
  }

  return { uploading, upload }
}
