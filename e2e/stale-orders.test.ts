/*
 * Drives the app in a browser and changes an order while a card, dialog or grid that shows it
 * already stands open, then checks what the next step sends or shows. The change comes from an
 * earlier save on the same page, straight through app.world, or with a list answer that is held
 * back. The order of steps is what counts: if the record were changed before the page opened, the
 * page would load the new state and the test would prove nothing.
 */
import { writeAddress } from '../src/platform/routes'
import { expect, test } from './support/app'
import { button, buttonIn, field, pullDown, question, row } from './support/controls'
import { openCard } from './support/orders'
import { renewalQuery, roots, runningOrder } from './support/renewal'
import { addFreeCar, chooseCar } from './support/stock'

// Cards, lists and pages that stand open are older than what was changed since, here or by a colleague.

const awaitsCar = { orderStatus: 10, orderSource: 1 }
/**
 * Given to the order only after its card is open, so a stock check that carries this time must
 * have read the order anew.
 */
const later = '2026-07-20 09:30:00'

test("a lessee's phone, corrected for a contract, stays when the name is corrected next", async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderSource: 1, orderStatus: 100, memberType: 2 })
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=contract&contractIndex=0`)
  const sent = app.calls('/sOrder/editMemberInfo')
  const dialog = app.page.getByRole('dialog')
  for (const [label, text] of [
    ['联系电话', '13900001111'],
    ['承租人', '张三丰'],
  ] as const) {
    // Set anew in each round, because an answer given to app.next serves one call.
    await app.next('/V5/zeltContract/checkContractData', {
      result: { 9902: '承租人信息 张三 1380000 联系电话' },
    })
    await button(app, '手动生成电子合同').tap()
    await buttonIn(question(app), '去修改').tap()
    await dialog.getByRole('group', { name: label }).getByRole('textbox').fill(text)
    await buttonIn(dialog, '确认').tap()
    await buttonIn(question(app), '确认').tap()
    await expect(app.toast('操作成功')).toBeVisible()
  }
  // sent[1] is the save of the second round. Only the name was typed in it, so 13900001111 must
  // come from the first save and not from the order as the page first loaded it.
  expect(sent[1]).toMatchObject({ memberPhone: '13900001111', memberName: '张三丰' })
})

test('a car is checked for the period that its order has by now, from the card and from the grid', async ({
  app,
}) => {
  const order = await app.world.find('shortOrders', awaitsCar)
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  const card = await openCard(app, order)
  const checked = app.calls('/checkCarStock')
  await app.world.change('shortOrders', order.id, { endTime: later })
  await buttonIn(card, '排车').tap()
  await chooseCar(app, car.licenseNo)
  await expect(app.toast('排车成功')).toBeVisible()

  const second = await addFreeCar(app, order.siteId, car.modelId)
  const { startTime, originalModelId } = order
  const other = await app.world.find(
    'shortOrders',
    ({ id, orderStatus }) => orderStatus === 10 && id !== order.id,
  )
  await app.world.change('shortOrders', other.id, { startTime, originalModelId })
  const startDate = startTime.slice(0, 10)
  const info = { startDate, carId: second.id, licenseNo: second.licenseNo, carModelId: car.modelId }
  const grid = writeAddress('pages/asset/stock/car-stock/platoon-car', { info: JSON.stringify(info) })
  // writeAddress begins with a slash, while app.open takes addresses without one.
  await app.open(grid.slice(1))
  const choice = app.top.locator('.platoon-order', { hasText: order.orderCode }).getByRole('radio')
  await choice.tap()
  // The order is already chosen in the list, so the new end reaches the check only if it is read
  // again on 确认.
  await app.world.change('shortOrders', order.id, { endTime: '2026-07-21 09:30:00' })
  await app.next('/V5/carStock/checkCarStock', { result: { resultMsg: ['另有订单'] } })
  await button(app, '确认').tap()
  // Cancelling leaves the order without the second car, and the page with its choice stays open
  // for the steps below.
  await buttonIn(question(app), '取消').tap()
  // toMatchObject compares the length of arrays too, so card and grid must have asked for exactly
  // one check each.
  expect(checked).toMatchObject([{ endTime: later }, { endTime: '2026-07-21 09:30:00' }])

  // Once it has left the list, nobody sees that it is chosen.
  await app.world.change('shortOrders', order.id, { orderStatus: 200 })
  await pullDown(app)
  await expect(choice).toHaveCount(0)
  await button(app, '确认').tap()
  await expect(app.toast('请选择订单')).toBeVisible()
})

test('an order that was assigned while its lessee was corrected stays assigned', async ({ app }) => {
  const order = await app.world.find('shortOrders', { ...awaitsCar, memberType: 2 })
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  const card = await openCard(app, order)
  await buttonIn(card, '排车').tap()
  // Held before the car is chosen, so that the new state of the order arrives at renewal(), when
  // the dialog is already open with the older one.
  const renewal = await app.hold('/V5/sOrder/pageList')
  await chooseCar(app, car.licenseNo)
  await buttonIn(card, '修改承租人信息').tap()
  const dialog = app.page.getByRole('dialog')
  await dialog.getByRole('group', { name: '紧急联系人', exact: true }).getByRole('textbox').fill('李四')
  await renewal()
  await expect(card).toContainText('待用车')
  await buttonIn(dialog, '确认').tap()
  await expect(dialog).toBeHidden()
  // Repeated after the save on purpose: the dialog began with an order still waiting for a car,
  // and saving must not bring that state back.
  await expect(card).toContainText('待用车')
})

test('a renewal opens for its change as it is by now', async ({ app }) => {
  const order = await runningOrder(app.world, 'short')
  await renewalQuery(app.world, 'short', order)
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=renewal`)
  const { relets } = await app.world.find('shortOrders', { id: order.id })
  const change = { id: relets[0]!.id, reletReturnCarDate: '2026-07-18 09:30:00', remark: '再延' }
  // Goes past the open page, which still has the earlier date and remark. Only a new read can fill
  // the form with 2026-07-18 and 再延.
  await app.world.call(`${roots.short}/updateRelet`, change as never)
  await app.top.getByText('续租记录 1').tap()
  await button(app, '修改续租').tap()
  await expect(row(app, '续租后还车时间')).toContainText('2026-07-18')
  await expect(field(app, '续租备注')).toHaveValue('再延')
})
