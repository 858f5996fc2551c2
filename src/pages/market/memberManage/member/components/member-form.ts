/*
 * Describes the photos of a member's identity card and driving licence, and words the question
 * asked before a verified name or phone changes. Each side names the form field that holds its
 * file and brings a `read` that sends the file to text recognition and turns the answer into
 * partial forms. The two lists differ only in their papers, and both pass expiry dates through
 * `expiry`.
 */
import type { MemberForm, MemberRecord } from '@/api/member'
import {
  ocrResolveDriveCardBack,
  ocrResolveDriveCardFront,
  ocrResolveIdCardBack,
  ocrResolveIdCardFront,
} from '@/api/ocr'
import { hasStartedAuthentication } from '../../components/customer'

/**
 * One side of a paper, and the entries that a photo of it fills: a date and "长期" are one. What could not be read is
 * cleared.
 */
export interface PaperSide {
  field: 'idCardFrontFileId' | 'idCardReverseFileId' | 'driverFrontFileId' | 'driverReverseFileId'
  label: string
  placeholder: string
  read(fileId: string): Promise<MemberForm[]>
}

/**
 * "长期" gives no date and the flag 1; "2030-05-01" gives that date and the flag 0. A missing day
 * gives no date and the flag 0, so an unread photo clears both.
 */
const expiry = (lastDay?: string | null) =>
  lastDay === '长期' ? { date: undefined, long: 1 } : { date: lastDay ?? undefined, long: 0 }

export const documentSides: PaperSide[] = [
  {
    field: 'idCardFrontFileId',
    label: '证件正面',
    placeholder: 'document_front',
    async read(fileId) {
      // Without a result all three entries come back undefined but present, which is what clears
      // the old values.
      const { name, number, address } = (await ocrResolveIdCardFront({ fileId })).result ?? {}
      return [{ memberName: name ?? undefined }, { cardNumber: number }, { cardAddress: address }]
    },
  },
  {
    field: 'idCardReverseFileId',
    label: '证件反面',
    placeholder: 'document_back',
    async read(fileId) {
      const { date, long } = expiry((await ocrResolveIdCardBack({ fileId })).result?.endDate)
      return [{ identityExpireTime: date, identityLong: long }]
    },
  },
]

export const licenceSides: PaperSide[] = [
  {
    field: 'driverFrontFileId',
    label: '驾驶证正页',
    placeholder: 'driver_card_front',
    async read(fileId) {
      const { number, validEndDate } = (await ocrResolveDriveCardFront({ fileId })).result ?? {}
      const { date, long } = expiry(validEndDate)
      return [{ driverNumber: number }, { driverExpireTime: date, driverLong: long }]
    },
  },
  {
    field: 'driverReverseFileId',
    label: '驾驶证副页',
    placeholder: 'driver_card_back',
    // The photo is still sent, and a refusal still rejects, but this side fills no entries.
    read: (fileId) => ocrResolveDriveCardBack({ fileId }).then(() => []),
  },
]

/** What to ask before a change that undoes the member's verification. */
export function renameWarning(form: MemberForm, loaded?: MemberRecord) {
  // A new member has no loaded record, and a status outside 0, 1 and 2 has no verification to
  // undo: neither needs a question.
  if (!loaded || !hasStartedAuthentication(loaded)) return undefined
  const name = form.memberName !== loaded.memberName
  const phone = form.phone !== loaded.phone
  // Both changes must be tested first, or the question would name only one of them.
  if (name && phone)
    return '个人会员已发起电子合同认证，如修改姓名和电话号码，下次签署合同时，需重新认证，是否修改姓名和手机号？'
  if (phone) return '个人会员已发起电子合同认证，如修改电话号码，下次签署合同时，需重新认证，是否修改手机号？'
  return name
    ? '个人会员已发起电子合同认证，如修改姓名，下次签署合同时，需重新认证，是否修改姓名？'
    : undefined
}
