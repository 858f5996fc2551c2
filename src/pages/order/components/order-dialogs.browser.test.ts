/*
 * Runs the order dialogs in a browser on a long-term order from the demo data, with requests
 * recorded as they pass. The tests prepare, drop or hold back an answer, act on the dialog
 * meanwhile, and then check the fields and the requests that were sent. What they share is the
 * record of calls to httpRequest, from which both the waiting and the counting are done.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { next, signIn, world } from '../../../../testing/demo'
import { holdAnswer } from '../../../../testing/hold'
import { mount } from '../../../../testing/mount'
import { told } from '../../../../testing/told'
import { orderKinds } from '@/api/order-kinds'
import { httpRequest } from '@/utils/http'
import OrderDialogs from './order-dialogs.vue'

// A spy keeps the real function at work and only records its calls and results.
vi.mock('@/utils/http', { spy: true })
// Clears the record but keeps the spy. Otherwise sent() would also count the saves and lookups of
// earlier tests.
afterEach(() => vi.mocked(httpRequest).mockClear())

const kind = orderKinds['long-order']
const lookup = '/V5/czcCustMember/findByPhone'
const save = '/V5/czsOrderInfo/editMemberInfo'

/**
 * Signs in before mounting, so that the requests have a session. The ref callback has filled
 * dialogs by the time mount is done, which the "!" promises to the compiler. The order is read
 * through the detail call, not taken from the list entry.
 */
async function mountDialogs() {
  let dialogs!: InstanceType<typeof OrderDialogs>
  await signIn()
  await mount(OrderDialogs, { kind, ref: (instance: typeof dialogs) => (dialogs = instance) })
  const { id } = await world.find('longOrders', { memberType: 2 })
  const { orderInfo: order } = (await kind.calls.detail({ id })).result
  return { dialogs, order }
}

const field = (name: string) => page.getByRole('group', { name, exact: true }).getByRole('textbox')
/**
 * More than one button may carry the name while dialogs are open, so the last one in the document
 * is tapped.
 */
const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
const sent = (path: string) => vi.mocked(httpRequest).mock.calls.filter(([{ url }]) => url === path)

/** Every request so far has ended, and what waited for it has run. */
async function answered() {
  // allSettled also accepts dropped requests, which would make Promise.all throw. Only requests
  // that have begun by now are waited for.
  await Promise.allSettled(vi.mocked(httpRequest).mock.results.map(({ value }) => value))
  // A timer runs after the pending promise callbacks, so code that awaited an answer has gone on
  // by then.
  await new Promise((resolve) => setTimeout(resolve))
}

test('a lessee of whom the server has no papers can be edited', async () => {
  const { dialogs, order } = await mountDialogs()
  await next('/V5/czsOrderInfo/detail', { result: { orderInfo: order, memberInfoDto: null } })
  await dialogs.editLessee(order)
  await expect.element(field('联系电话')).toHaveValue(order.memberPhone!)
  await expect.element(page.getByText('未上传驾驶证')).toBeVisible()
})

test('a phone that was deleted after its lookup failed does not come back', async () => {
  const { dialogs, order } = await mountDialogs()
  await dialogs.editLessee(order)
  await next(lookup, { drop: true })
  await field('联系电话').fill('13000000000')
  await userEvent.tab()
  // The lookup must have gone out before answered() is called, or there would be nothing to wait
  // for and the phone would be cleared too early.
  await expect.poll(() => sent(lookup)).toHaveLength(1)
  await answered()
  await field('联系电话').fill('')
  await tap('确认')
  await answered()
  await expect.element(page.getByText('请输入联系电话')).toBeVisible()
  await expect.element(field('联系电话')).toHaveValue('')
  expect(sent(save)).toEqual([])
})

test('cancelled while it waits for a lookup, the lessee dialog saves nothing and works again', async () => {
  const { dialogs, order } = await mountDialogs()
  // A phone unlike the order's own, so that filling it in really changes the field and calls for a
  // lookup.
  const other = await world.find('members', ({ phone }) => phone !== order.memberPhone)
  await dialogs.editLessee(order)
  const late = holdAnswer(lookup)
  await field('联系电话').fill(other.phone)
  await tap('确认')
  await tap('取消')
  await dialogs.editLessee(order)
  // The answer arrives only after the dialog was cancelled and opened again. The first
  // confirmation must not go on to save, nor put the other member's phone into the reopened
  // dialog.
  await late()
  await answered()
  expect(sent(save)).toEqual([])
  await expect.element(field('联系电话')).toHaveValue(order.memberPhone!)
  await tap('确认')
  // Exactly one save: the new confirmation works, and the cancelled one has not added its own.
  await expect.poll(() => sent(save)).toHaveLength(1)
})

test('a correction of the member that is refused leaves its dialog closed', async () => {
  const { dialogs, order } = await mountDialogs()
  await next(save, { code: 500, message: '订单已锁定' })
  // Not awaited: the call is left running while the taps below answer its dialogs.
  void dialogs.correctMember(order)
  await tap('确认')
  await expect.element(page.getByText('提示', { exact: true })).toBeVisible()
  await page
    .getByRole('button', { name: /确[定认]/ })
    .last()
    .click()
  await told('订单已锁定')
  await expect.element(page.getByText('修改已选承租人信息')).not.toBeInTheDocument()
})

test.each([
  ['fills the empty field', undefined, '300'],
  ['leaves what was typed', '80', '80'],
])('a late quote of the penalty %s', async (_, typed, shown) => {
  const { dialogs, order } = await mountDialogs()
  await next('/V5/czsOrderInfo/calcPrice', { result: { breachAmount: 300 } })
  // The line above sets what the quote will say, this one when it arrives. The field can thus be
  // filled in between: with 80 typed, the 300 that comes later must not replace it.
  const late = holdAnswer('/V5/czsOrderInfo/calcPrice')
  const quoted = dialogs.cancelOrder(order)
  if (typed) await field('违约金').fill(typed)
  await field('备注').click()
  await late()
  await quoted
  await expect.element(field('违约金')).toHaveValue(shown)
})

test('a refund starts with the total that the order has by now', async () => {
  const { dialogs, order } = await mountDialogs()
  // The order handed over claims 70 more than the stored total. The field must show the stored
  // one, so the dialog cannot simply have copied its argument.
  dialogs.cancelOrder({ ...order, totalAmount: order.totalAmount! + 70 })
  await expect.element(field('退款')).toHaveValue(String(order.totalAmount))
})
