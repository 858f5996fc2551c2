import type { FileObj } from '@/config/events'
import { openPage } from '@/platform/pages'

/** Lets the user upload a document on its own page. The file comes back to the field that asked for it. */
export const useDocumentPage =
  (fileIndex: () => string | number, getFileObj: (file: FileObj) => void) => (fileTypes: string[]) =>
    openPage(
      '/pages/utils/uploadFile',
      { fileIndex: fileIndex(), fileTypes: JSON.stringify(fileTypes) },
      { getFileObj },
    )
