/*
 * Covers amounts that a form works out anew while somebody has typed their own. When a
 * recalculation replaces a typed amount, the first tap on the submit button must bring a notice,
 * and the next one books what is then shown. The last test makes sure that this caution does not
 * hold up a tap when there is nothing to replace.
 */
import { expect, test } from './support/app'
import { button, field, lastButton } from './support/controls'
import { chooseFee, enterAmount } from './support/fees'
import { chooseDays, createdOrder, fillOrder, goToFees } from './support/new-order'

// Whatever is booked, staff have seen it on their screen.

const replaced = '填写内容已自动更正，请核对后再提交'

test('an agreed rent outlasts a look at the daily price, and another day does not replace it unseen', async ({
  app,
}) => {
  await app.open('pages/order/short-order/form/index')
  const { model } = await fillOrder(app, 'short')
  await goToFees(app)
  await enterAmount(app, '车辆租金', 280)
  // Goes into the daily price and out again without typing, which must leave the rent of 280
  // alone.
  await field(app, '日租价').tap()
  await field(app, '手续费').tap()
  await expect(field(app, '车辆租金')).toHaveValue('280.00')

  await button(app, '上一步').tap()
  await chooseDays(app, 4)
  await goToFees(app)
  await button(app, '完成').tap()
  await expect(app.toast(replaced)).toBeVisible()
  // The new length counts again: a daily price of 200 would give 800.00 for four days.
  await expect(field(app, '车辆租金')).toHaveValue((model.dayPrice * 4).toFixed(2))
  await enterAmount(app, '车辆租金', 300)
  await button(app, '完成').tap()
  const { id } = await createdOrder(app, 'short')
  const { lines } = await app.world.find('orderFees', { orderId: id })
  expect(lines).toContainEqual(expect.objectContaining({ itemName: '车辆租金', amount: 300 }))
})

test("the total of a workshop's bill is not multiplied away by the quantity typed last", async ({ app }) => {
  const { id } = await app.world.find('repairs', { status: 0 })
  // Leaves the repair with a single item, so there is one quantity and one total to fill in.
  await app.world.change('repairs', id, { detailList: [{ repairItemId: 1, repairItem: '更换轮胎' }] })
  await app.open(`pages/asset/car-repair/form/index?pageType=&id=${id}`)
  await enterAmount(app, '总价', 680)
  const sent = app.calls('/V5/repair/update')
  // Filling leaves the focus in the field, so the tap arrives while the quantity is still being
  // edited.
  await field(app, '数量').fill('4')
  await app.tapAtOnce(lastButton(app, '确认'))
  await expect(app.toast(replaced)).toBeVisible()
  expect(sent).toEqual([])
  await enterAmount(app, '总价', 680)
  await lastButton(app, '确认').tap()
  // 680 is the amount for all four pieces. Taking it as a unit price would give 4 × 680 = 2720.
  await expect.poll(() => sent).toMatchObject([{ detailList: [{ num: 4, price: 680 }], repairAmount: 680 }])
})

test('a refund of which nothing is left to give back holds up no tap', async ({ app }) => {
  const { id } = await app.world.find('shortOrders', { orderStatus: 200, orderSource: 1 })
  await app.open(`pages/order/short-order/add-fees?id=${id}`)
  // 100 was paid and 100 refunded, so 100 - 100 = 0 is left.
  const result = [{ itemName: '车辆租金', payAmount: 100, refundAmount: 100 }]
  await app.next('/V6/orderFee/selectGroupFee', { result })
  const offer = await app.hold('/selectGroupFee')
  const sent = app.call('/addOrderCost')
  await chooseFee(app, '退款')
  await app.tapAtOnce(button(app, '确认'))
  // The tap came before this answer. Releasing it must let that same tap go through, and awaiting
  // the request below is the check.
  await offer()
  await sent
})
