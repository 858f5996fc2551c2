import { showToast } from '@/platform/feedback'
import { removeFile, type ChosenFile } from '@/platform/files'
import { chooseImages, type ImageChoice } from '@/platform/media'
import { premissionCheck } from './permission'
import { uploadOne, type UploadedFile, type UploadFailure } from './upload-one'

/** One photo, or as many as `count` allows. Empty when the user chose none or refused the permission. */
export async function chooseImageWithPermission(options: ImageChoice = {}): Promise<ChosenFile[]> {
  if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE')) !== 1) return []
  return chooseImages({ count: 1, sizeType: 'compressed', sources: ['camera', 'album'], ...options }).catch(
    () => [],
  )
}

/** Nothing when the photo did not reach the server; the user has been told why. */
export async function uploadImage(filePath: string): Promise<UploadedFile | undefined> {
  try {
    const { result } = await uploadOne(filePath)
    return result[0]
  } catch (failure) {
    void showToast((failure as UploadFailure).resultMsg || '网络异常,请稍后再试')
    return undefined
  }
}

/** As `uploadImage`; afterwards the phone lets go of the file. */
export async function uploadImageWithPermission(filePath: string) {
  if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE')) !== 1) return undefined
  return uploadImage(filePath).finally(() => void removeFile(filePath))
}
