import type { MemberInfoDto } from '@/api/order'
import { openPage } from '@/platform/pages'

/** What staff should know of a member at a glance, as a tag. */
export function lesseeTag({ memberStatus, memberLabel, memberLabelName }: MemberInfoDto) {
  if (memberStatus === 1) return { title: '已拉黑', color: 'var(--danger)' }
  if (!memberLabelName) return undefined
  const color = { 2: 'var(--success)', 3: 'var(--danger)' }[memberLabel ?? 0] ?? 'var(--accent)'
  return { title: memberLabelName, color }
}

/** Lets the user take the photos that a loaded lessee lacks. They are saved to the member, and written into the record. */
export function uploadLicence(lessee: MemberInfoDto) {
  const { id: memberId, driverFrontFileId, driverReverseFileId } = lessee
  const query = { memberId, driverFrontFileId, driverReverseFileId, autoUpload: true }
  return openPage('/pages/order/upload-driver-license', query, {
    uploadDriverLicenseOk: (files) => Object.assign(lessee, files),
  })
}

export function uploadIdentity(lessee: MemberInfoDto) {
  const { id: memberId, cardType, idCardFrontFileId, idCardReverseFileId } = lessee
  const query = { memberId, cardType, idCardFrontFileId, idCardReverseFileId, autoUpload: true }
  return openPage('/pages/order/upload-id-card', query, {
    uploadIdCardOk(files) {
      Object.assign(lessee, files, { cardTypeName: files.cardType === 0 ? '身份证' : '护照' })
    },
  })
}
