/*
 * Drives the edit forms of short and long orders: what a change of store, car, period or lessee
 * does to the other fields, and what finally gets saved. Most tests go through openEdit, which
 * patches an order in the demo data before the form loads it and hands back a reader for the
 * stored record. They then fill fields, press 完成 and compare the stored order or the request sent.
 * Several hold or fail a lookup on purpose, so the point at which a hold is set, released or
 * followed by a tap is part of what is tested.
 */
import type { Order } from '../demo-server/data/orders'
import { expect, test, type App } from './support/app'
import { button, field, row } from './support/controls'
import { enterAmount } from './support/fees'
import { addFreeCar, chooseCar } from './support/stock'

/**
 * The suffix match covers both role=dialog and role=alertdialog, and the question picks the right
 * one if several are open. It searches the whole page, not just app.top.
 */
const dialogButton = (app: App, question: string, name: string) =>
  app.page.locator('[role$=dialog]:visible', { hasText: question }).getByRole('button', { name })
const openField = (app: App, label: string) => row(app, label).locator('.ve-field-line').tap()

/**
 * The order is picked by fits and then patched by its id, so changes may contradict fits. The
 * patch comes before the page opens because the form has to load it. Each call of stored() reads
 * the record again, so it shows what the save left behind.
 */
async function openEdit(
  app: App,
  kind: 'short' | 'long',
  fits: Partial<Order>,
  changes: Partial<Order> = {},
) {
  const order = await app.world.find(`${kind}Orders`, fits)
  await app.world.change(`${kind}Orders`, order.id, changes)
  await app.open(`pages/order/${kind}-order/form/edit?id=${order.id}`)
  return { order, stored: () => app.world.find(`${kind}Orders`, { id: order.id }) }
}

async function chooseStore(app: App, label: string, siteName: string) {
  await openField(app, label)
  await app.top.getByRole('option', { name: siteName }).tap()
  await button(app, '确认').tap()
}

/**
 * The double click stands for an impatient user: two presses must still lead to one request, which
 * the store test counts.
 */
async function save(app: App) {
  await button(app, '完成').dblclick()
  await expect(app.toast('修改成功')).toBeVisible()
}

const waiting = { orderStatus: 100, orderSource: 1 }

test('another pick-up store asks first, then drops car, model and a return store that it bars', async ({
  app,
}) => {
  const strict = await app.world.find('stores', (store) => store.rules.noReturnAt.length)
  // Door service is switched off here before a store that has it is looked up, so the next find
  // can't return the same store.
  await app.world.change('stores', strict.id, { rules: { ...strict.rules, onsiteService: false } })
  const first = await app.world.find('stores', (store) => store.rules.onsiteService)
  // The order starts with a return store that the new pick-up store bars and with door service the
  // new store lacks, so both must be corrected by the change.
  const places = {
    siteId: first.id,
    returnSiteId: strict.rules.noReturnAt[0],
    sendServiceFlag: 1,
    address: '东站',
  }
  const { order, stored } = await openEdit(app, 'short', waiting, places)
  const { licenseNo } = await app.world.find('cars', { id: order.carId })
  const car = await addFreeCar(app, strict.id, order.originalModelId!)

  await chooseStore(app, '取车门店', strict.siteName)
  // Declining has to put the old store back and leave the car alone, although the new store was
  // already confirmed in the picker.
  await dialogButton(app, '变更取车门店', '取消').tap()
  await expect(row(app, '取车门店')).toContainText(first.siteName)
  await expect(row(app, '车牌号')).toContainText(licenseNo)

  await chooseStore(app, '取车门店', strict.siteName)
  // Button names match by substring, so '确' fits both 确认 and 确定.
  await dialogButton(app, '变更取车门店', '确').tap()
  for (const label of ['还车门店', '车型', '车牌号']) await expect(row(app, label)).toContainText('请选择')
  await expect(app.top.getByRole('radio', { name: '到店取车' })).toBeChecked()

  await openField(app, '车牌号')
  await chooseCar(app, car.licenseNo)
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  // The model was emptied with the store; choosing a car fills it in again without a separate
  // choice.
  await expect(row(app, '车型')).not.toContainText('请选择')
  const sent = app.calls('/sOrder/modifyOrder')
  await save(app)
  expect(sent).toHaveLength(1)
  expect(await stored()).toMatchObject({ siteId: strict.id, carId: car.id, sendServiceFlag: 0 })
})

test('whether a store comes to the door is asked again until it has said so, and not taken from the store before', async ({
  app,
}) => {
  const first = await app.world.find('stores', (store) => store.rules.onsiteService)
  const other = await app.world.find('stores', ({ id }) => id !== first.id)
  await app.world.change('stores', other.id, { rules: { ...other.rules, onsiteService: false } })
  await openEdit(app, 'short', waiting, { siteId: first.id, sendServiceFlag: 1, address: '东站' })
  // Set after the form has opened, so that the failure meets the question about the new store
  // rather than the one about the first.
  await app.next('/V5/siteLease/siteDetail', { code: 500 })
  await chooseStore(app, '取车门店', other.siteName)
  await dialogButton(app, '变更取车门店', '确').tap()
  await expect(row(app, '取车门店')).toContainText(other.siteName)
  const sent = app.calls('/sOrder/modifyOrder')
  // Pressing 完成 asks the store again. It now answers that it has no door service, so the form
  // switches to pick-up at the store and holds the save back for the user to see.
  await button(app, '完成').tap()
  await expect(app.toast('填写内容已自动更正')).toBeVisible()
  await expect(app.top.getByRole('radio', { name: '到店取车' })).toBeChecked()
  expect(sent).toEqual([])
})

test('a door service that was agreed holds up no correction while its store can not be asked', async ({
  app,
}) => {
  const { id } = await app.world.find('stores', (store) => store.rules.onsiteService)
  // Set before the form opens and repeated, so the store stays unanswered through loading and
  // saving. Not knowing must not be treated as a no: the agreed service and address are stored
  // unchanged.
  await app.next('/V5/siteLease/siteDetail', { code: 500, times: 9 })
  const { stored } = await openEdit(app, 'short', waiting, {
    siteId: id,
    sendServiceFlag: 1,
    address: '东站',
  })
  await field(app, '订单备注').fill('晚到')
  await save(app)
  expect(await stored()).toMatchObject({ sendServiceFlag: 1, address: '东站' })
})

test('a model that is cleared while that of a new car is looked up stays cleared', async ({ app }) => {
  const { order } = await openEdit(app, 'short', waiting)
  const car = await addFreeCar(app, order.siteId, order.originalModelId!)
  // Holds the model lookup that choosing a car sets off; it has to be in place before the car is
  // chosen.
  const model = await app.hold('/V5/carModelStock/getList')
  await openField(app, '车牌号')
  await chooseCar(app, car.licenseNo)
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  await row(app, '车型').getByLabel('清除', { exact: true }).tap()
  // The late answer arrives after the user cleared the field and must be ignored, or it would undo
  // that choice.
  await model()
  await expect(row(app, '车型')).toContainText('请选择')
})

test('a new period is checked against the stock, counts by its latest answer, and is asked about before saving', async ({
  app,
}) => {
  const { order, stored } = await openEdit(app, 'long', waiting)
  const period = row(app, '预计租赁周期')
  const rival = await app.world.find('shortOrders', waiting)
  // With the lease starting on 2026-06-17, two years cover these December 2027 days while half a
  // year ends before them, so the rival order stands in the way of the longer period alone.
  const taken = { startTime: '2027-12-01 10:00:00', endTime: '2027-12-03 10:00:00' }
  await app.world.change('shortOrders', rival.id, { carId: order.carId, ...taken })
  await button(app, '两年').tap()
  await dialogButton(app, '不影响租车费', '取消').tap()
  // Cancelling must restore both the dates and the look of the button, or the form would show a
  // period it does not hold.
  await expect(period).toContainText(order.endTime.slice(0, 10))
  await expect(button(app, '两年')).toHaveAttribute('aria-pressed', 'false')

  await row(app, '车辆来源').getByRole('radio', { checked: false }).first().tap()
  // The answer for one month is kept back while half a year is chosen. Once released it is out of
  // date and must not replace the 6 months.
  const slow = await app.hold('/V5/czsOrderInfo/getMonthDiff')
  await button(app, '一个月').tap()
  await button(app, '半年').tap()
  await slow()
  await expect(period).toContainText('租期：6 个月')

  await button(app, '完成').tap()
  // Scripted after 完成 but before the confirmation, because the order is sent only when the dialog
  // is confirmed. After the refusal the same dialog must still be there to confirm again.
  await app.next('/V5/czsOrderInfo/modifyOrder', { code: 500, message: '系统繁忙' })
  await dialogButton(app, '租车费产生差异', '确认').tap()
  await expect(app.toast('系统繁忙')).toBeVisible()
  await dialogButton(app, '租车费产生差异', '确认').tap()
  await expect(app.toast('修改成功')).toBeVisible()
  // Six months from 2026-06-17 00:00:00 end on the last second of 2026-12-16: the final day is
  // counted in full, and the 17th would already begin a seventh month.
  expect(await stored()).toMatchObject({
    orderStatus: 10,
    startTime: '2026-06-17 00:00:00',
    endTime: '2026-12-16 23:59:59',
  })
})

test('a lessee who is typed and saved in one go is the member of that name, or somebody new', async ({
  app,
}) => {
  const members = await app.world.read('members')
  // Counts names that contain the text, not just equal ones, so that typing the name can lead to
  // one member and no other.
  const isAlone = (name: string) => members.filter(({ memberName }) => memberName.includes(name)).length === 1
  const lessee = members.find(({ clientId, memberName }) => !clientId && isAlone(memberName))!
  // The order first gets another name, so filling in the member's name is a real change.
  await openEdit(app, 'short', { ...waiting, memberType: 2 }, { memberName: '周新' })
  const named = app.call('/sOrder/modifyOrder')
  await field(app, '承租人').fill(lessee.memberName)
  // Pressed before the lookup by name can have settled; the save must wait for it, or the request
  // would lack the member's id and phone.
  await app.tapAtOnce(button(app, '完成'))
  expect(await named).toMatchObject({ memberId: lessee.id, memberPhone: lessee.phone })

  await openEdit(app, 'short', { ...waiting, memberType: 2 })
  // The second half is the opposite case: the phone belongs to nobody, and its lookup is still
  // open when 完成 is pressed.
  const lookUp = await app.hold('/V5/czcCustMember/findByPhone')
  const sent = app.call('/sOrder/modifyOrder')
  await field(app, '联系电话').fill('19900001234')
  await field(app, '承租人').fill('周新')
  await app.tapAtOnce(button(app, '完成'))
  await lookUp()
  expect(await sent).toMatchObject({ memberPhone: '19900001234', memberName: '周新' })
  // A memberId left over from the order's former lessee would attach the new person's data to the
  // wrong member, so the key must be absent altogether.
  expect(await sent).not.toHaveProperty('memberId')
})

test('a name that is typed while the phone proves to be a member is not replaced unseen', async ({ app }) => {
  const { order } = await openEdit(app, 'short', { ...waiting, memberType: 2 })
  // Has to be someone other than the order's own member, otherwise the phone would bring no new
  // name.
  const member = await app.world.find('members', ({ id, clientId }) => !clientId && id !== order.memberId)
  const sent = app.calls('/sOrder/modifyOrder')
  const lookUp = await app.hold('/V5/czcCustMember/findByPhone')
  await field(app, '联系电话').fill(member.phone)
  await field(app, '承租人').fill('周新')
  await app.tapAtOnce(button(app, '完成'))
  await lookUp()
  // The phone decides and its member's name replaces the typed one, but the save stops there: the
  // user sees the correction before anything is sent.
  await expect(app.toast('填写内容已自动更正')).toBeVisible()
  await expect(field(app, '承租人')).toHaveValue(member.memberName)
  expect(sent).toEqual([])
})

test('a place from the map belongs to the side that asked; typing takes its point away', async ({ app }) => {
  const { id } = await app.world.find('stores', (store) => store.rules.onsiteService)
  const point = { returnAddress: '东站', returnLongitude: 120.2, returnLatitude: 30.28 }
  // Only the return side is served at the door, and both sides use one store. A place written to
  // the wrong side would show up in the stored flags and address.
  const places = { siteId: id, returnSiteId: id, sendServiceFlag: 0, returnServiceFlag: 1, ...point }
  const { stored } = await openEdit(app, 'short', waiting, places)
  const hint = app.top.getByText('当前位置无法定位')
  const address = app.top.getByPlaceholder('请输入上门取车地址')
  await button(app, '地图选点').tap()
  await app.top.locator('.place').last().tap()
  await expect(address).not.toHaveValue('东站')
  await expect(hint).toBeHidden()
  // Typed text has no coordinates. The old point must go with the old address, or the order would
  // pair 西湖 with a position somewhere else; the hint warns of this but does not block saving.
  await address.fill('西湖')
  await expect(hint).toBeVisible()
  await save(app)
  expect(await stored()).toMatchObject({ sendServiceFlag: 0, returnAddress: '西湖' })
  expect((await stored()).returnLongitude).toBeUndefined()
})

for (const kind of ['short', 'long'] as const) {
  test(`a ${kind}-term return is corrected once its order has loaded, and a message is never folded away`, async ({
    app,
  }) => {
    // Refuses the first load of the order, so it has to be scripted before the form opens.
    await app.next(kind === 'short' ? '/V5/sOrder/detail' : '/V5/czsOrderInfo/detail', {
      code: 500,
      message: '繁忙',
    })
    const { order, stored } = await openEdit(
      app,
      kind,
      { orderStatus: 300, orderSource: 1 },
      { memberType: 2 },
    )
    await expect(app.toast('繁忙')).toBeVisible()
    // No order has loaded yet, so this press can't save anything; it has to end in a loaded form,
    // since the mileage is filled in next.
    await button(app, '完成').tap()
    // The last entry is the car returned most recently. Only its end mileage may change; earlier
    // uses are compared as they were.
    const use = order.carUses[order.carUses.length - 1]!
    await enterAmount(app, '还车里程', use.endCarMileage! + 5)

    await app.top.getByText('客户信息').tap()
    const cardNumber = row(app, '证件号').getByRole('textbox')
    // The hyphen breaks the rule of digits and letters. The message belongs to a section that can
    // be folded, so it must be in sight after 完成 is pressed.
    await cardNumber.fill('33-01')
    await button(app, '完成').tap()
    await expect(app.top.getByText('支持数字、英文')).toBeVisible()
    await cardNumber.fill('3301')
    await save(app)
    expect((await stored()).carUses).toMatchObject([
      ...order.carUses.slice(0, -1),
      { ...use, endCarMileage: use.endCarMileage! + 5 },
    ])
  })
}

test('a refusal of a platform other than 铁行 is told, and the form stays', async ({ app }) => {
  const { order } = await openEdit(app, 'short', waiting, { platformRefuses: true })
  await row(app, '车辆来源').getByRole('radio', { checked: false }).first().tap()
  await button(app, '完成').tap()
  await expect(app.toast('渠道平台操作失败')).toBeVisible()
  // An enabled button and an unchanged address show that the form survived the refusal and can be
  // sent again.
  await expect(button(app, '完成')).toBeEnabled()
  await expect(app.page).toHaveURL(new RegExp(`form/edit\\?id=${order.id}$`))
})
