import type { MemberInfoDto } from '@/api/order'
import { onEvent } from '@/platform/events'
import { openPage } from '@/platform/pages'

/** What staff should know of a member at a glance, as a tag. */
export function lesseeTag({ memberStatus, memberLabel, memberLabelName }: MemberInfoDto) {
  if (memberStatus === 1) return { title: '已拉黑', color: 'var(--danger)' }
  if (!memberLabelName) return undefined
  const color = { 2: 'var(--success)', 3: 'var(--danger)' }[memberLabel ?? 0] ?? 'var(--accent)'
  return { title: memberLabelName, color }
}

export function uploadLicence({ id: memberId, driverFrontFileId, driverReverseFileId }: MemberInfoDto) {
  return openPage('/pages/order/upload-driver-license', {
    memberId,
    driverFrontFileId,
    driverReverseFileId,
    autoUpload: true,
  })
}

export function uploadIdentity({
  id: memberId,
  cardType,
  idCardFrontFileId,
  idCardReverseFileId,
}: MemberInfoDto) {
  return openPage('/pages/order/upload-id-card', {
    memberId,
    cardType,
    idCardFrontFileId,
    idCardReverseFileId,
    autoUpload: true,
  })
}

/** Writes what the pages for licence and identity papers have saved into a loaded lessee. */
export function useLesseePapers(lessee: () => MemberInfoDto | null | undefined) {
  const write = (fields: MemberInfoDto) => Object.assign(lessee() ?? {}, fields)
  onEvent('uploadDriverLicenseOk', ({ driverFrontFileId, driverReverseFileId }) => {
    write({ driverFrontFileId, driverReverseFileId })
  })
  onEvent('uploadIdCardOk', ({ idCardFrontFileId, idCardReverseFileId, cardType }) => {
    write({
      idCardFrontFileId,
      idCardReverseFileId,
      cardType,
      cardTypeName: cardType === 0 ? '身份证' : '护照',
    })
  })
}
