import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { signIn, world } from '../../../testing/demo'
import { holdAnswer } from '../../../testing/hold'
import { mount } from '../../../testing/mount'
import { orderKinds } from '@/api/order-kinds'
import EditLesseeMemberModal from './edit-lessee-member-modal.vue'

test('a lessee who is entered while their replacement is looked up stands', async () => {
  let modal!: InstanceType<typeof EditLesseeMemberModal>
  await signIn()
  await mount(EditLesseeMemberModal, {
    kind: orderKinds['short-order'],
    ref: (instance: typeof modal) => (modal = instance),
  })
  const { id } = await world.find('shortOrders', { memberType: 2 })
  const [replacement, entered] = (await world.read('members')).slice(-2)
  const field = (name: string) => page.getByRole('group', { name, exact: true }).getByRole('textbox')
  const late = holdAnswer('/V5/czcCustMember/findByPhone')
  const opened = modal.open(id, { memberPhone: replacement!.phone, memberName: replacement!.memberName })
  await field('联系电话').fill(entered!.phone)
  await userEvent.tab()
  await expect.element(field('承租人')).toHaveValue(entered!.memberName)
  await late()
  await opened
  await expect.element(field('联系电话')).toHaveValue(entered!.phone)
})
