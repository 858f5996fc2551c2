import { reactive } from 'vue'
import type { Id } from '@/api/post'
import { choosePaperPhoto, type PaperPhoto } from '@/components/papers/paper-photo'
import { ignoreRefusal, useSubmit } from '@/hooks/use-submit'
import { useChoosing } from '@/hooks/use-uploading'
import { showToast } from '@/platform/feedback'
import { usePage } from '@/platform/pages'
import { backFrom, showToastThen } from '@/utils/page-exit'
import { uploadImageWithPermission } from '@/utils/photos'
import { uploadFileGetFileInfoList } from '@/utils/upload-tool'

/** The two sides of a lessee's paper, starting with the photos that the opener has. */
export function usePaperPhotos(frontId = '', backId = '') {
  // The ids count even if their pictures never come: confirming must not wipe what the member has.
  const photos = reactive<Record<'front' | 'back', PaperPhoto>>({
    front: { fileIdStr: frontId },
    back: { fileIdStr: backId },
  })

  async function findPictures(idList: string[]) {
    const { result } = await uploadFileGetFileInfoList({ idList })
    for (const photo of Object.values(photos))
      photo.openUrl ??= result?.find(({ fileIdStr }) => fileIdStr === photo.fileIdStr)?.openUrl
  }
  if (frontId || backId) findPictures([frontId, backId].filter(Boolean)).catch(ignoreRefusal)

  const choosing = useChoosing()
  async function take(photo: PaperPhoto) {
    if (photo.uploading) return
    const path = await choosing(choosePaperPhoto())
    if (!path) return
    photo.uploading = true
    const { fileIdStr, openUrl } = (await uploadImageWithPermission(path)) ?? photo
    Object.assign(photo, { fileIdStr, openUrl, uploading: false })
  }

  const page = usePage()

  /** The button: saves to the member if the opener asks for that, tells the opener and goes back. */
  const useConfirm = <Files>(
    files: () => Files,
    save: (body: Files & { id: Id }) => Promise<unknown>,
    report: (files: Files) => void,
  ) =>
    useSubmit(async () => {
      if (photos.front.uploading || photos.back.uploading) return void showToast('文件正在上传，请稍候')
      const confirmed = files()
      const { memberId, autoUpload } = page.query
      if (memberId && autoUpload === 'true') {
        await save({ id: memberId, ...confirmed })
        await showToastThen({ title: '修改成功' })
      }
      report(confirmed)
      await backFrom(page)
    })

  return { photos, take, useConfirm }
}
