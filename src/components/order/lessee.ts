import type { MemberInfoDto } from '@/api/order'
import { onEvent } from '@/platform/events'

/** What staff should know of a member at a glance, as a tag. */
export function lesseeTag({ memberStatus, memberLabel, memberLabelName }: MemberInfoDto) {
  if (memberStatus === 1) return { title: '已拉黑', color: 'var(--danger)' }
  if (!memberLabelName) return undefined
  const color = { 2: 'var(--success)', 3: 'var(--danger)' }[memberLabel ?? 0] ?? 'var(--accent)'
  return { title: memberLabelName, color }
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
