import { onScopeDispose, ref, shallowRef, watch } from 'vue'
import { czcCustMemberFindByPhone, czcCustMemberFindQuery, type MemberRecord } from '@/api/member'
import type { Lessee, MemberInfoDto } from '@/api/order'
import { pick } from '@/utils'
import { sameValue } from '@/vehicle-ui/same-value'

/** What the form of an order knows of its lessee. */
export type LesseeForm = Partial<Lessee>

/** Photos that are still to be taken. A passport has one page that counts. */
export const missingPapers = (papers: MemberInfoDto) => ({
  driver: !papers.driverFrontFileId || !papers.driverReverseFileId,
  idCard: !papers.idCardFrontFileId || (sameValue(papers.cardType, 0) && !papers.idCardReverseFileId),
})

/** What the order itself knows of who rents. */
export const lesseeFields = [
  'memberType',
  'memberTypeName',
  'memberPhone',
  'memberName',
  'clientId',
  'clientName',
  'memberId',
] as const

const papers = [
  'cardType',
  'cardNumber',
  'cardAddress',
  'driverFrontFileId',
  'driverReverseFileId',
  'idCardFrontFileId',
  'idCardReverseFileId',
] as const
/** What an order's form takes over from the member who rents, besides name and phone. */
export const lesseePapers = [...papers, 'emergencyContactName', 'emergencyContactPhone'] as const

/** A form as it is sent: an emergency phone that was typed and deleted again is none. */
export const sentFields = <Form extends LesseeForm>(form: Form) => ({
  ...form,
  emergencyContactPhone: form.emergencyContactPhone === '' ? null : form.emergencyContactPhone,
})

/** Finds the lessee among the company's members, by phone or by name, and fills the form with what is known of them. */
export function useLessee(form: LesseeForm) {
  const memberInfo = shallowRef<MemberInfoDto>({})
  const missing = ref({ driver: false, idCard: false })
  const nameLocked = ref(false)
  /** Members who share the name that was typed; their phones tell them apart. */
  const candidates = shallowRef<{ value: MemberRecord['id']; label: string; record: MemberRecord }[]>([])

  let lastPhone = form.memberPhone
  let lastName = form.memberName
  /** Only the newest lookup counts: an earlier one may answer late, with somebody else. */
  let lookups = 0
  const memberPhoneFetching = ref(false)
  /** The server has not said whose the typed phone is: the form may still name the member before. */
  let unanswered = false

  /** What the user does now makes earlier lookups pointless. */
  function supersede(byPhone = false) {
    unanswered = false
    memberPhoneFetching.value = byPhone
    return ++lookups
  }
  // The form may outlive the card: no late answer reaches it, and whoever waits for one sends nothing.
  onScopeDispose(() => {
    lookups++
    unanswered = true
    memberPhoneFetching.value = false
  })

  function fill(member: Partial<MemberRecord>) {
    memberInfo.value = member
    // Somebody who only passes through the name's field changes nothing.
    lastName = member.memberName
    form.memberId = member.id
    form.memberPhone = member.phone
    form.memberName = member.memberName
    Object.assign(form, pick(member, lesseePapers))
    missing.value = member.id ? missingPapers(member) : { driver: false, idCard: false }
  }

  /** The emergency contact stays: it is not the member's alone. */
  function clear() {
    supersede()
    memberInfo.value = {}
    nameLocked.value = false
    candidates.value = []
    lastPhone = lastName = undefined
    for (const field of ['memberId', 'memberPhone', 'memberName', ...papers] as const) form[field] = undefined
    missing.value = { driver: false, idCard: false }
  }

  async function findByPhone(phone: string) {
    if (!/^\d+$/.test(phone) || phone === lastPhone) return
    const turn = supersede(true)
    lastPhone = phone
    form.memberPhone = phone
    const answer = await czcCustMemberFindByPhone({ phone }).catch(() => undefined)
    if (turn !== lookups) return
    // A number that was changed or deleted meanwhile is not written back.
    if (!answer || form.memberPhone !== phone) {
      unanswered = true
      lastPhone = undefined
    } else if (answer.result) {
      nameLocked.value = true
      fill(answer.result)
    } else {
      nameLocked.value = false
      if (form.memberId) fill({})
      Object.assign(form, { cardType: 0, memberPhone: phone, clientId: null })
      missing.value = { driver: true, idCard: true }
    }
    memberPhoneFetching.value = false
  }

  async function findByName(memberName: string) {
    const isNewMember = !form.memberId && form.memberPhone
    if (!memberName || isNewMember || memberName === lastName) return
    const turn = supersede()
    lastName = memberName
    const answer = await czcCustMemberFindQuery({ memberName }).catch(() => undefined)
    if (!answer || turn !== lookups) return
    form.memberId = undefined
    form.memberPhone = lastPhone = undefined
    candidates.value = answer.result.map((record) => ({ value: record.id, label: record.phone, record }))
    if (answer.result.length === 1) fill(answer.result[0]!)
  }

  function clearPhone() {
    supersede()
    nameLocked.value = false
    lastPhone = undefined
    if (form.memberId) fill({})
  }

  function clearName() {
    supersede()
    lastPhone = undefined
    candidates.value = []
    fill({})
  }

  /** Their name or phone was corrected by hand. */
  function correct(memberName?: string | null, memberPhone?: string | null) {
    candidates.value = []
    nameLocked.value = false
    Object.assign(form, { memberName, memberPhone })
  }

  /**
   * Calls back once, when the running phone lookup has ended, and asks again after one that has failed. Only when it is
   * `known` whose phone the form names may the form be sent.
   */
  function waitMemberPhoneFetchingDone(callback: (known: boolean) => void) {
    if (unanswered) void findByPhone(form.memberPhone ?? '')
    if (!memberPhoneFetching.value) return callback(true)
    watch(memberPhoneFetching, () => callback(!unanswered), { once: true, flush: 'sync' })
  }

  return {
    memberInfo,
    missing,
    nameLocked,
    candidates,
    memberPhoneFetching,
    fill,
    clear,
    findByPhone,
    findByName,
    clearPhone,
    clearName,
    correct,
    waitMemberPhoneFetchingDone,
  }
}
