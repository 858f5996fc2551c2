/*
 * Checks what forms do when an answer is lost or late and the user confirms the same value once
 * more. A test arranges the lost or held answer before the step that asks for it, confirms again,
 * and then looks at the field and often at the requests sent. Values still missing should be
 * fetched, while values typed or chosen should survive.
 */
import type { orderFeeToConfirmV6 } from '../src/api/fee-settlement'
import { expect, test } from './support/app'
import { button, field, pickDate, row } from './support/controls'
import { chooseOption, enterAmount, storedFee } from './support/fees'
import { dueOrder } from './support/hand-over'
import { orderOwing } from './support/settling'

// A choice that is confirmed again replaces nothing, and asks for what is missing.

const lost = { drop: true }

test('a lost surcharge comes when the return time is confirmed again; once there, or typed, it stays', async ({
  app,
}) => {
  const path = '/V5/sOrder/calcPrice'
  // Arranges one answer, so it has to be called again before another calculation is to return a
  // surcharge.
  const price = (amount: number) =>
    app.next(path, { result: { otherPrice: [{ itemName: '超时费', amount }] } })
  const order = await dueOrder(app.world, 'short', 'return')
  await app.next(path, lost)
  await app.open(`pages/order/short-order/return-car?id=${order.id}`)
  await app.top.getByText('还车费用').tap()
  await expect(field(app, '超时费')).toHaveValue('')

  await price(80)
  await pickDate(app, row(app, '还车时间'))
  await expect(field(app, '超时费')).toHaveValue('80.00')
  await enterAmount(app, '超时费', 50)
  // Listening starts here, after the earlier calculations. An empty list therefore means that
  // confirming the date asked nothing, because the typed 50.00 is already there.
  const asked = app.calls(path)
  await pickDate(app, row(app, '还车时间'))
  await expect(field(app, '超时费')).toHaveValue('50.00')
  expect(asked).toEqual([])
})

test('a rent whose rate was lost follows the daily price once that is left again', async ({ app }) => {
  const { id } = await storedFee(app.world, 'short', 1, ({ feeType }) => feeType === 1)
  await app.open(`pages/order/short-order/edit-fees?id=${id}`)
  await app.next('/V5/sOrder/calcRate', lost)
  await enterAmount(app, '日租价', 2000)
  await app.next('/V5/sOrder/calcRate', { result: { rate: 3 } })
  // Focus and blur alone, with no new amount, must ask for the rate again. It is now 3, so the
  // rent becomes 2000 × 3 = 6000.00.
  await field(app, '日租价').focus()
  await field(app, '日租价').blur()
  await expect(field(app, '车辆租金')).toHaveValue('6000.00')
})

test('a date that is confirmed again brings no member in the place of the lessee who was typed', async ({
  app,
}) => {
  const { id, memberId } = await app.world.find('shortOrders', { orderStatus: 100, memberType: 2 })
  // Someone other than the order's own member, so that the phone number typed below leads to a
  // different name.
  const member = await app.world.find('members', (other) => !other.clientId && other.id !== memberId)
  await app.open(`pages/order/short-order/form/edit?id=${id}`)
  const sent = app.calls('/sOrder/modifyOrder')
  await app.next('/V5/czcCustMember/findByPhone', lost)
  await field(app, '联系电话').fill(member.phone)
  await field(app, '承租人').fill('王小明')
  await pickDate(app, row(app, '预计租赁周期').locator('.end'))
  await expect(field(app, '承租人')).toHaveValue('王小明')
  await button(app, '完成').tap()
  await expect(app.toast('填写内容已自动更正')).toBeVisible()
  await expect(field(app, '承租人')).toHaveValue(member.memberName)
  // Submitting corrected the name on the form but sent nothing; the user sees the correction
  // before the order is changed.
  expect(sent).toEqual([])
})

test('the way that a settlement starts with has its accounts', async ({ app }) => {
  const { fees } = await orderOwing(app.world, 'short', { 洗车费: 100 })
  const idList = fees.map(({ id }) => id)
  const preview = await app.world.call<typeof orderFeeToConfirmV6>('/V6/orderFee/toConfirm', { idList })
  // The genuine preview is kept apart from its payment way. Way 7 is thus preset rather than
  // tapped, and its accounts must be offered all the same.
  await app.next('/V6/orderFee/toConfirm', { result: { ...preview, payType: 7 } })
  const { account, bank } = await app.world.find('paymentAccounts', { way: 7, type: 0 })
  await app.open(`pages/order/short-order/detail/settlement?idList=${JSON.stringify(idList)}`)
  await chooseOption(app, '结算账号', `${account}_${bank}`)
})

test('a date that is confirmed as it is counts as chosen', async ({ app }) => {
  const { id } = await app.world.find('members', { ecAuthenticationStatus: -1 })
  // The member has an expiry date and the long-term mark together. Confirming the unchanged date
  // must clear the mark.
  await app.world.change('members', id, { identityExpireTime: '2030-01-01', identityLong: 1 })
  await app.open(`pages/market/memberManage/member/components/add?id=${id}`)
  await pickDate(app, row(app, '证件到期日'))
  await expect(row(app, '证件到期日').getByRole('checkbox')).not.toBeChecked()

  const account = await app.world.find('channelAccounts', { sourceName: '哈啰' })
  // Holds the company's details until the date has been confirmed; arriving afterwards, they must
  // not replace the chosen date.
  const company = await app.hold('/enterprise/detail')
  await app.open(`pages/order/order-sync/sync-time?id=${account.id}`)
  const start = row(app, '同步下单时间在下方所选时间之后的订单')
  await pickDate(app, start)
  await company()
  await expect(start).toContainText('2026-06-17')
})
