import type { Id } from '@/api/post'
import { hideLoading, showLoading, showToast } from '@/platform/feedback'
import { openDocument } from '@/platform/files'
import { downloadFile } from '@/platform/http'
import { previewImages } from '@/platform/media'
import { topPage } from '@/platform/pages'
import { uploadFileGetFileInfoList, type FileRecord } from './upload-tool'

const picture = /\.(jpe?g|png|gif|webp|bmp|heic)$/i
const paper = /\.(pdf|ofd|docx?|xlsx?|pptx?|txt)$/i

/** By its name, else by its link. The link's query is left out: a session ticket may hold any letters. */
export function isDocument({ fileName, originalFileName, openUrl }: Partial<FileRecord>) {
  const path = openUrl?.split('?')[0] ?? ''
  const named = [fileName, originalFileName, path].find(
    (name) => name && (picture.test(name) || paper.test(name)),
  )
  return named ? paper.test(named) : /pdf|word/.test(path)
}

let opening = false

/** Shows a stored file: a picture in the preview, a document in the phone's viewer. Failures end in toasts. */
export async function openRecordFile(fileId: Id, { overlay = false } = {}) {
  if (opening) return
  opening = true
  const page = topPage()
  try {
    const answer = await uploadFileGetFileInfoList({ idList: [fileId] }).catch(() => undefined)
    const file = answer?.result?.[0]
    if (!file?.openUrl || topPage() !== page) return
    if (!isDocument(file)) return previewImages([file.openUrl])
    const path = await download(file.openUrl, overlay)
    if (path && topPage() === page) await openDocument(path).catch(() => void showToast('保存文件失败'))
  } finally {
    opening = false
  }
}

async function download(url: string, overlay: boolean) {
  if (overlay) showLoading('正在下载...')
  const answer = await downloadFile({ url }).catch(() => undefined)
  if (overlay) hideLoading()
  if (answer?.statusCode !== 200) void showToast(answer ? '下载失败' : '下载请求失败')
  return answer?.filePath
}
