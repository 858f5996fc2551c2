import type { FileObj } from '@/config/events'
import { onEvent } from '@/platform/events'
import { openPage } from '@/platform/pages'

/** The field that opened the upload page last. Fields of other blocks and pages may have the same index. */
let asking: symbol | undefined

/** Lets the user upload a document on its own page. The file comes back to the field that asked for it. */
export function useDocumentPage(fileIndex: () => string | number, take: (file: FileObj) => void) {
  const field = Symbol()

  onEvent('getFileObj', (file) => {
    if (asking !== field || String(file.fileIndex) !== String(fileIndex())) return
    asking = undefined
    take(file)
  })

  return (fileTypes: string[]) => {
    asking = field
    void openPage('/pages/utils/uploadFile', {
      fileIndex: fileIndex(),
      fileTypes: JSON.stringify(fileTypes),
    })
  }
}
