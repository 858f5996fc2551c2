/*
 * Drives the customer card as a user would, by typing, leaving fields and tapping, and reads the
 * outcome from the reactive form that the card shares with its host. The members come from the
 * demo server, so the tests pick people by what they need of them rather than by fixed phones.
 * Lookups answer later than the typing, which is why most expectations poll the form first and
 * check the other fields afterwards.
 */
import { defineComponent, h, provide, reactive } from 'vue'
import { beforeAll, expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { next } from '../../../../testing/demo'
import { holdAnswer } from '../../../../testing/hold'
import { mount } from '../../../../testing/mount'
import { told } from '../../../../testing/told'
import { czcCustMemberFindQuery, type MemberRecord } from '@/api/member'
import { setStorage } from '@/platform/storage'
import { loadEnums } from '@/utils/dictionaries'
import Form from '@/vehicle-ui/components/form/form.vue'
import OrderMemberCard from './index.vue'
import type { LesseeForm } from './use-lessee'

let members: MemberRecord[]

/**
 * `given` overrides the defaults. The returned form is the very object that the card gets through
 * `provide`, so a test sees each change at once.
 */
async function mountCard(given: LesseeForm = {}) {
  const form = reactive<LesseeForm>({ memberType: 2, cardType: 0, ...given })
  const Host = defineComponent(() => {
    provide('form', form)
    provide('dict', loadEnums('shortOrderDict'))
    return () => h(Form, { model: form }, () => h(OrderMemberCard, { orderShow: 'member' }))
  })
  await mount(Host)
  return form
}

beforeAll(async () => {
  setStorage('userInfoStore', await (await fetch('/demo/session')).text())
  await mountCard()
  members = (await czcCustMemberFindQuery({})).result
})

const row = (label: string) => page.getByRole('group', { name: label, exact: true })
const field = (label: string) => row(label).getByRole('textbox')

/**
 * Filling alone asks nothing: the tab leaves the field, and that starts the lookup.
 */
async function enter(label: string, text: string) {
  await userEvent.fill(field(label), text)
  await userEvent.tab()
}

test('a known phone brings its member, another phone nobody: the papers are wanted', async () => {
  const form = await mountCard()
  // `missingPapers` wants the back of the licence and, for `cardType` 0, of the identity card too;
  // a member without them would still show the hint that is expected to be gone.
  const [member] = members.filter((item) => item.driverReverseFileId && item.idCardReverseFileId)
  await enter('联系电话', member!.phone)
  await expect.poll(() => form.memberName).toBe(member!.memberName)
  expect(form).toMatchObject({ memberId: member!.id, cardNumber: member!.cardNumber })
  await expect.element(field('承租人')).toBeDisabled()
  await expect.element(page.getByText('未上传驾驶证')).not.toBeInTheDocument()

  await enter('联系电话', '13000000000')
  await expect.poll(() => form.memberId).toBeUndefined()
  // `fillNew` empties the member before and then writes back the typed phone and `cardType` 0, so
  // the name is gone but the number stays.
  expect(form).toMatchObject({ memberPhone: '13000000000', memberName: undefined, cardType: 0 })
  await expect.element(field('承租人')).toBeEnabled()
  await expect.element(page.getByText('未上传身份证明')).toBeVisible()
})

test('of two phones in quick succession the second counts, however late the first is answered', async () => {
  const form = await mountCard()
  const late = holdAnswer('/V5/czcCustMember/findByPhone')
  await enter('联系电话', members[0]!.phone)
  await enter('联系电话', members[1]!.phone)
  await expect.poll(() => form.memberId).toBe(members[1]!.id)
  // By now `lookups` has moved on, so the first answer no longer matches its `turn` and is dropped
  // before it is applied.
  await late()
  expect(form).toMatchObject({ memberId: members[1]!.id, memberPhone: members[1]!.phone })
})

test('what is typed while it is unknown whose phone it is stays when that is asked again', async () => {
  const form = await mountCard()
  await enter('联系电话', members[0]!.phone)
  await expect.poll(() => form.memberId).toBe(members[0]!.id)
  await next('/V5/czcCustMember/findByPhone', { drop: true })
  await enter('联系电话', '13000000000')
  await told('网络错误')
  await enter('紧急联系人', '李雷')
  // The failed lookup reset `lastPhone`, so leaving the field with the same number asks again
  // instead of stopping at the check for an unchanged phone.
  await field('联系电话').click()
  await userEvent.tab()
  await expect.poll(() => form.memberId).toBeUndefined()
  // `beforePhone` still dates from the first, failed question. The contact differs from it, counts
  // as entered by the user and survives `fillNew`.
  expect(form.emergencyContactName).toBe('李雷')
})

test('a name finds its member; people of the same name are told apart by their phones', async () => {
  const form = await mountCard()
  const named = (name: string) => members.filter((item) => item.memberName.includes(name))
  // Somebody whose whole name occurs in no other member's name, so that the search has exactly one
  // result and fills the form.
  const single = members.find((item) => named(item.memberName).length === 1)!
  await enter('承租人', single.memberName)
  await expect.poll(() => form.memberPhone).toBe(single.phone)

  const surname = members.map((item) => item.memberName[0]!).find((name) => named(name).length > 1)!
  await enter('承租人', surname)
  // Several results choose nobody: the phone is emptied and the people found become `candidates`.
  await expect.poll(() => form.memberPhone).toBeUndefined()
  await row('联系电话').getByRole('button').click()
  await page.getByText('确定').click()
  // Confirmed without moving the picker, which takes the first candidate. This needs the search to
  // keep the order of `members`.
  await expect.poll(() => form.memberPhone).toBe(named(surname)[0]!.phone)
})

test('an enterprise comes before its people; another kind of customer is somebody else', async () => {
  const form = await mountCard({ memberName: '郑浩宇', memberId: 9, emergencyContactName: '张勇' })
  await page.getByText('企业客户').click()
  expect(form).toMatchObject({ memberType: 1, memberName: undefined, emergencyContactName: '张勇' })
  await page.getByText('请先选择客户公司名称').click()
  await told('请先选择客户公司')
})

test('after another kind of customer and back, the same phone brings its member again', async () => {
  const form = await mountCard()
  await enter('联系电话', members[0]!.phone)
  await expect.element(field('承租人')).toBeDisabled()
  await page.getByText('企业客户').click()
  await page.getByRole('radio').filter({ hasNotText: '企业客户' }).first().click()
  await expect.element(field('承租人')).toBeEnabled()
  // This only works if `lastPhone` was forgotten along with the member; otherwise `findByPhone`
  // would return at once for the same number.
  await enter('联系电话', members[0]!.phone)
  await expect.poll(() => form.memberName).toBe(members[0]!.memberName)
})
