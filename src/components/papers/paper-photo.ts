import { showToast } from '@/platform/feedback'
import { removeFile } from '@/platform/files'
import { chooseImageWithPermission } from '@/utils/photos'

export interface PaperPhoto {
  fileIdStr?: string
  openUrl?: string | null
  uploading?: boolean
}

const largestPhoto = 2291456

/** The path of a new photo of a licence or an identity document; nothing when there is none that the server would take. */
export async function choosePaperPhoto() {
  const [file] = await chooseImageWithPermission()
  if (!file || file.size <= largestPhoto) return file?.path
  void showToast('上传图片大小不能超过2MB')
  void removeFile(file.path)
  return undefined
}
