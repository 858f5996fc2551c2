import { onScopeDispose, ref, shallowRef, watch } from 'vue'
import { czcCustMemberFindByPhone, czcCustMemberFindQuery, type MemberRecord } from '@/api/member'
import type { Lessee, MemberInfoDto } from '@/api/order'
import { useFormWork } from '@/hooks/use-form-work'
import { ignoreRefusal } from '@/hooks/use-submit'
import { hasValue, pick, setFields } from '@/utils'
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
  let phoneIsOpen = false
  /** The form as it was when that question was first asked. */
  let beforePhone: LesseeForm = {}
  const work = useFormWork()

  /** What the user does now makes earlier lookups pointless. */
  function supersede(byPhone = false) {
    memberPhoneFetching.value = phoneIsOpen = byPhone
    return ++lookups
  }
  // The form may outlive the card: no late answer reaches it.
  onScopeDispose(() => supersede())

  /** The form can't go before its lessee is known: the next tap on its button asks again after a failure. */
  function lookUp<Answer>(ask: () => Promise<Answer>, apply: (answer: Answer) => void, byPhone?: boolean) {
    const turn = supersede(byPhone)
    async function find() {
      if (turn !== lookups) return
      memberPhoneFetching.value = phoneIsOpen
      const answer = await ask().catch((failure) => {
        if (turn !== lookups) return
        memberPhoneFetching.value = false
        if (byPhone) lastPhone = undefined
        throw failure
      })
      if (!answer || turn !== lookups) return
      memberPhoneFetching.value = phoneIsOpen = false
      apply(answer)
    }
    work.needed(find).catch(ignoreRefusal)
  }

  /** What the user means for whoever is found: a name that is no member's, and all that was entered since `before`. */
  function entered(before: LesseeForm) {
    const nameIsTyped = !form.memberId || form.memberName !== lastName
    const fields = lesseePapers.filter((field) => form[field] !== before[field])
    return pick(form, nameIsTyped ? ['memberName', ...fields] : fields)
  }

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

  function fillFound(member: MemberRecord, before: LesseeForm) {
    const given = Object.entries(entered(before)) as [keyof MemberRecord, unknown][]
    if (given.some(([field, value]) => hasValue(value) && !sameValue(value, member[field]))) work.replaced()
    fill(member)
  }

  /** Nobody was found: of the member before, nothing stays. */
  function fillNew(before: LesseeForm, known: LesseeForm) {
    const given = entered(before)
    if (form.memberId) fill({})
    setFields(form, { cardType: 0 }, given, known)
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

  function findByPhone(phone: string) {
    if (!/^\d+$/.test(phone) || phone === lastPhone) return
    lastPhone = phone
    form.memberPhone = phone
    if (!phoneIsOpen) beforePhone = { ...form }
    const before = beforePhone
    function apply({ result: member }: { result: MemberRecord | null }) {
      // A number that was changed or deleted meanwhile is not written back.
      if (form.memberPhone !== phone) return void (lastPhone = undefined)
      nameLocked.value = !!member
      if (member) return fillFound(member, before)
      fillNew(before, { memberPhone: phone, clientId: null })
      missing.value = { driver: true, idCard: true }
    }
    lookUp(() => czcCustMemberFindByPhone({ phone }), apply, true)
  }

  function findByName(memberName: string) {
    const isNewMember = !form.memberId && form.memberPhone
    if (!memberName || isNewMember || phoneIsOpen || memberName === lastName) return
    const before = { ...form }
    lookUp(
      () => czcCustMemberFindQuery({ memberName }),
      ({ result }) => {
        // Who types on means somebody else, and a phone says more than a name.
        if (form.memberName !== memberName) return
        if (form.memberPhone !== before.memberPhone) return void (lastPhone = undefined)
        candidates.value = result.map((record) => ({ value: record.id, label: record.phone, record }))
        if (result.length === 1) fillFound(result[0]!, before)
        else fillNew(before, { memberPhone: undefined })
        lastName = form.memberName
        lastPhone = undefined
      },
    )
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
    supersede()
    candidates.value = []
    nameLocked.value = false
    lastName = memberName
    lastPhone = memberPhone
    setFields(form, { memberName, memberPhone })
  }

  /** Calls back once, when the running phone lookup has ended. */
  function waitMemberPhoneFetchingDone(callback: () => void) {
    if (!memberPhoneFetching.value) return callback()
    watch(memberPhoneFetching, () => callback(), { once: true, flush: 'sync' })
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
