/*
 * Checks the dialog for a short-term order's lessee when answers come late. `holdAnswer` keeps a
 * request's answer back while the user goes on, and the function it returns lets the answer
 * through.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { nextTick } from 'vue'
import { signIn, world } from '../../../testing/demo'
import { holdAnswer } from '../../../testing/hold'
import { mount } from '../../../testing/mount'
import { orderKinds } from '@/api/order-kinds'
import EditLesseeMemberModal from './edit-lessee-member-modal.vue'

let modal!: InstanceType<typeof EditLesseeMemberModal>
const saved = vi.fn()

beforeEach(async () => {
  await signIn()
  await mount(EditLesseeMemberModal, {
    kind: orderKinds['short-order'],
    ref: (instance: typeof modal) => (modal = instance),
    onOk: saved,
  })
})

test('a lessee who is entered while their replacement is looked up stands', async () => {
  const { id } = await world.find('shortOrders', { memberType: 2 })
  // Two different members: one is handed to the dialog, the other is typed in by the user.
  const [replacement, entered] = (await world.read('members')).slice(-2)
  const field = (name: string) => page.getByRole('group', { name, exact: true }).getByRole('textbox')
  // Held before the dialog opens, so that the lookup of the replacement is the one that comes
  // late.
  const late = holdAnswer('/V5/czcCustMember/findByPhone')
  const opened = modal.open(id, { memberPhone: replacement!.phone, memberName: replacement!.memberName })
  await field('联系电话').fill(entered!.phone)
  await userEvent.tab()
  // The typed lessee has to be there before the older answer is released, or the test wouldn't
  // show that it survives.
  await expect.element(field('承租人')).toHaveValue(entered!.memberName)
  await late()
  await opened
  await expect.element(field('联系电话')).toHaveValue(entered!.phone)
})

test('a dialog that is opened again right after saving stays', async () => {
  const { id } = await world.find('shortOrders', { memberType: 2 })
  await modal.open(id)
  const stored = holdAnswer('/V5/sOrder/editMemberInfo')
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '取消' }).click()
  // Not awaited yet: opening may depend on the save that is still held.
  const opened = modal.open(id)
  await stored()
  await opened
  await vi.waitFor(() => expect(saved).toHaveBeenCalled())
  // Gives a closing caused by the save time to reach the page; without it the check could pass too
  // early.
  await nextTick()
  expect(document.querySelector('.ve-popup.shown')).not.toBeNull()
})
