/*
 * Drives the order detail pages in a browser against a demo back end whose records each test
 * arranges first. The first group of tests runs once for short and once for long orders, taking
 * its routes and codes from one table; the later tests stay with short orders. A test changes
 * records through app.world, opens a page by its route, taps through the tabs and compares cells,
 * cards and request bodies. Scripted answers and request recorders have to be in place before the
 * tap that causes the request, otherwise the request goes by unseen.
 */
import { expect, test, type App } from './support/app'
import { button, cell, pickDate, row } from './support/controls'
import { orderWithChangedCar, renewedOrder } from './support/order-records'
import { listedOrder, openCard } from './support/orders'
import { oldEnds, renewalQuery, runningOrder } from './support/renewal'

/**
 * hasText matches a substring, so '续租记录' finds the cards titled '续租记录 1' and '续租记录 2' alike, in
 * page order.
 */
const card = (app: App, title: string) => app.top.locator('.ve-card').filter({ hasText: title })

/**
 * The two codes are separate numberings and must not be swapped: '2' is the short order as useType
 * but the long order as refType.
 */
const kinds = [
  { kind: 'short', root: '/V5/sOrder', useType: '2', refType: '1' },
  { kind: 'long', root: '/V5/czsOrderInfo', useType: '3', refType: '2' },
] as const

for (const { kind, root, useType, refType } of kinds) {
  const detail = `pages/order/${kind}-order/detail/index`

  test(`${kind}: the detail flags a blocked lessee, leads to their missing papers, and shows the hand-overs so far`, async ({
    app,
  }) => {
    // Exactly one entry in carUses means one hand-over without a change of car, so carUses[0]
    // below is the one whose start mileage the page shows.
    const order = await app.world.find(
      `${kind}Orders`,
      (item) =>
        item.orderStatus === 200 && item.memberType === 2 && item.memberId && item.carUses.length === 1,
    )
    // Both documents have a front but an empty reverse. Half a set must still count as missing,
    // while the 'b' that does exist has to travel on to the upload page.
    await app.world.change('members', order.memberId!, {
      memberStatus: 1,
      cardType: 1,
      idCardFrontFileId: 'a',
      idCardReverseFileId: '',
      driverFrontFileId: 'b',
      driverReverseFileId: '',
    })
    // A tab name the page doesn't know must fall back to the order's own details, which the next
    // checks read without tapping a tab.
    await app.open(`${detail}?id=${order.id}&tab=unknown`)
    await expect(cell(app.top, '自营订单号')).toHaveText(order.orderCode)
    await expect(cell(app.top, '承租人')).toHaveText(/已拉黑\s*未上传证件$/)
    await expect(cell(app.top, '取消时间')).toHaveCount(0)

    await app.top.getByRole('tab', { name: '交/还车信息' }).tap()
    await expect(cell(app.top, '交车里程')).toHaveText(`${order.carUses[0]!.startCarMileage} 公里`)
    await expect(cell(app.top, 'OTA交车照片')).toHaveCount(kind === 'short' ? 1 : 0)
    // The car is still out, so the return half of the hand-over has to be absent rather than shown
    // empty.
    await expect(cell(app.top, '还车里程')).toHaveCount(0)

    await app.top.getByRole('tab', { name: '订单详情' }).tap()
    await button(app, '未上传证件').tap()
    // The pattern fixes the member, the existing front file and autoUpload, and leaves whatever
    // stands between them open.
    await expect(app.page).toHaveURL(
      new RegExp(`upload-driver-license\\?memberId=${order.memberId}&driverFrontFileId=b&.*autoUpload=true`),
    )
  })

  test(`${kind}: each record tab asks for this order under its own code for the kind`, async ({ app }) => {
    // The id is compared as a string because the page gets it from its query, and toEqual tells
    // '7' from 7.
    const id = String((await app.world.find(`${kind}Orders`)).id)
    const page = { pageSize: 10, pageNumber: 1 }
    // The order of the rows matters: the loop takes the first three for a short order and all six
    // for a long one. The repair row can therefore hold a fixed orderType '3', since no short
    // order reaches it.
    const tabs = [
      [
        '违章记录',
        '/V5/violation/getList',
        { ...page, orderId: id, orderType: useType, violationTimeType: 1 },
      ],
      ['ETC租赁订单', '/V5/etcOrder/selectByRefId', { refId: id, refType }],
      ['运营成本支出记录', '/V5/cost/list', { ...page, businessId: id, businessType: refType }],
      ['维修记录', '/V5/repair/pageList', { ...page, orderId: id, orderType: '3', violationTimeType: 1 }],
      ['年检记录', '/V5/inspection/getList', { ...page, businessOrderId: id }],
      ['保养记录', '/V5/carMaintenance/getList', { ...page, orderId: id, violationTimeType: 1 }],
    ] as const
    await app.open(`${detail}?id=${id}`)
    for (const [name, path, body] of tabs.slice(0, kind === 'short' ? 3 : 6)) {
      // The wait for the request starts before the tap and is awaited after it; the other way
      // round a quick request could be missed.
      const asked = app.call(path)
      await app.top.getByRole('tab', { name }).tap()
      expect(await asked).toEqual(body)
    }
  })

  test(`${kind}: a change of car keeps its remark through a refusal, and shows each side`, async ({
    app,
  }) => {
    const { id, takenOff, before, after } = await orderWithChangedCar(app.world, kind)
    const path = `${root}/modifyReplaceCarRemark`
    // Collects both attempts, so sent[0] is the refused request and sent[1] the one that went
    // through.
    const sent = app.calls(path)
    await app.open(`${detail}?id=${id}&tab=vehicle`)
    await button(app, '修改备注').tap()
    const field = app.top.getByPlaceholder('请输入换车备注')
    await expect(field).toHaveValue(after.useStartRemark)
    // '&' and '%' are the characters that break a value when it is put into a query or decoded
    // once too often, so the remark must come back with both intact.
    await field.fill('空调故障 & 100%')
    await app.next(path, { code: 500, message: '请稍后再试' })
    await button(app, '确认').tap()
    await expect(app.toast('请稍后再试')).toBeVisible()
    // The field is not filled again: the second attempt succeeds with the right text only if the
    // refusal left the input as it was.
    await button(app, '确认').tap()
    await expect(cell(app.top, '备注')).toContainText('空调故障 & 100%')
    expect(sent[1]).toEqual({
      id: String(id),
      replaceReturnId: before.id,
      replaceGiveId: after.id,
      replaceRemark: '空调故障 & 100%',
    })

    await button(app, '查看详情').first().tap()
    await expect(cell(app.top, '换下车牌号')).toHaveText(takenOff.licenseNo)
    await expect(cell(app.top, '换下车里程')).toContainText('23561')
    // A level of zero is a real reading and must appear as '0', not as a blank or a dash.
    await expect(cell(app.top, '换下车油(电)量')).toHaveText('0')
  })

  test(`${kind}: only the newest renewal can be changed or deleted, after a warning if it has a contract`, async ({
    app,
  }) => {
    const { id, newest } = await renewedOrder(app.world, kind)
    await app.open(`${detail}?id=${id}&tab=renewal`)
    // An array demands exactly two cards in this order, newest first. The negative lookahead in
    // the second pattern fails if the older renewal also offers 删除续租.
    await expect(card(app, '续租记录')).toHaveText([
      /^续租记录 2.*修改续租\s*删除续租$/,
      /^续租记录 1(?!.*删除续租)/,
    ])
    const dialog = app.top.getByRole('alertdialog')

    // A refused deletion must close the dialog and leave the renewal in place, because the same
    // card is used for the change that follows.
    await app.next(`${root}/deleteRelet`, { code: 500, message: '续租费用已结算' })
    const deleted = app.call(`${root}/deleteRelet`)
    await button(app, '删除续租').tap()
    await expect(dialog).toContainText('确定删除该续租记录吗？')
    await button(app, '确认').tap()
    expect(await deleted).toEqual({ id: newest.id })
    await expect(app.toast('续租费用已结算')).toBeVisible()
    await expect(dialog).toBeHidden()

    // The check answering true is what brings up the contract warning; the form opens after that
    // has been confirmed.
    await app.next(`${root}/modifyRerentCheck`, { result: true })
    await button(app, '修改续租').tap()
    await expect(dialog).toContainText('该续租有电子合同')
    await button(app, '确认').tap()
    await expect(app.page).toHaveURL(
      new RegExp(`${kind}-order/components/change-relet\\?orderId=${id}&curItem=.*${newest.id}`),
    )

    // The record changes while the form lies on top, so going back has to load the list anew. The
    // remaining renewal, numbered 2 before, is now 1.
    await app.world.change(`${kind}Orders`, id, { relets: [newest] })
    await app.back()
    await expect(card(app, '续租记录')).toHaveText([/^续租记录 1/])
  })
}

test('a second renewal can be deleted while the list still reloads after the first', async ({ app }) => {
  const { id, newest } = await renewedOrder(app.world, 'short')
  // The list is scripted, so the second id need only differ from the first; newest.id - 1 stands
  // in for the older renewal.
  const ids = [newest.id, newest.id - 1]
  const reletList = ids.map((relet) => ({ id: relet, operationFlag: 1 }))
  await app.next('/V5/sOrder/reletList', { result: { reletList } })
  const deleted = app.calls('/V5/sOrder/deleteRelet')
  await app.open(`pages/order/short-order/detail/index?id=${id}&tab=renewal`)
  // Set after the page was opened, so it concerns the reloads that follow a deletion, not the list
  // the test starts from.
  await app.hold('/V5/sOrder/reletList', 2)
  // The counts 1 and 0 have to be reached while the reload is pending, which means a deleted card
  // must leave the page without waiting for the new list.
  for (const left of [1, 0]) {
    await button(app, '删除续租').tap()
    await button(app, '确认').tap()
    await expect(app.top.getByRole('alertdialog')).toBeHidden()
    await expect(card(app, '续租记录')).toHaveCount(left)
  }
  expect(deleted).toEqual(ids.map((relet) => ({ id: relet })))
})

test('the card beneath follows a renewal that is moved or deleted in the detail', async ({ app }) => {
  const order = await runningOrder(app.world, 'short')
  await renewalQuery(app.world, 'short', order)
  const orderCard = await openCard(app, order)
  // Starts from the card in the list, so each use needs the page to be back there first; that is
  // why app.back() stands between the two operations.
  async function operate(name: string) {
    await orderCard.getByText('预还').tap()
    await app.top.getByRole('tab', { name: '续租记录' }).tap()
    await button(app, name).tap()
  }

  await operate('修改续租')
  await pickDate(app, row(app, '续租后还车时间'), '15日')
  await app.top.locator('.ve-bottom-box button').last().tap()
  // Saving returns to the detail, not to the list, and the detail must already show the new end
  // before the card beneath is looked at.
  await expect(app.page).toHaveURL(/detail\/index/)
  await expect(cell(app.top, '现预计租赁周期')).toContainText('07-15')
  await app.back()
  await expect(orderCard).toContainText('07-15')

  await operate('删除续租')
  await button(app, '确认').tap()
  await expect(card(app, '续租记录')).toHaveCount(0)
  await app.back()
  // Characters 5 to 15 leave out year and seconds: '2027-12-01 10:00:00' would give '12-01 10:00',
  // the form the card uses.
  await expect(orderCard).toContainText(oldEnds.short.slice(5, 16))
})

test('violations are numbered through their pages, and only the first is open', async ({ app }) => {
  const order = await app.world.find('shortOrders')
  const seeded = await app.world.find('violations')
  // Eleven records are one more than the page size of 10, so the last can appear only once a
  // second page has been fetched. The id and order follow the spread to override the seeded ones.
  const violations = Array.from({ length: 11 }, (_, index) => ({
    ...seeded,
    id: index + 1,
    orderId: order.id,
    eventScore: 0,
  }))
  for (const violation of violations) await app.world.add('violations', violation)
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=violation`)
  // One visible cell means one unfolded record; the same check shows that a score of zero is
  // written out as '0 分'.
  await expect(cell(app.top, '罚分').locator('visible=true')).toHaveText(['0 分'])
  await app.top.getByText('违章记录10').scrollIntoViewIfNeeded()
  // isVisible answers at once without waiting, so the scroll and the check are repeated together
  // until the second page has arrived.
  await expect(async () => {
    await app.top.locator('.record-list .cards').evaluate((list) => list.scrollBy(0, 2000))
    expect(await app.top.getByText('违章记录11').isVisible()).toBe(true)
  }).toPass()
})

test('a remark outlives a lost connection, and then stands on the card and in the history', async ({
  app,
}) => {
  const order = await listedOrder(app, { orderStatus: 100 })
  const orderCard = await openCard(app, order)
  await orderCard.getByRole('button', { name: '更多' }).last().tap()
  await app.top.locator('.operate-more').getByText('添加备注').tap()
  await app.top.getByPlaceholder('请输入备注信息').fill('客户改在东门取车')
  // The connection is dropped instead of answered, a different path from a refusal with a message.
  // The second confirmation below sends the text that is still in the field.
  await app.next('/V5/sOrder/createOrderRemark', { drop: true })
  await button(app, '确认').tap()
  await expect(app.toast('网络错误')).toBeVisible()
  await button(app, '确认').tap()
  await expect(app.toast('添加备注成功')).toBeVisible()
  await expect(orderCard).toContainText('客户改在东门取车')
  await orderCard.getByText('更多').first().tap()
  await expect(card(app, '订单备注').first()).toContainText('客户改在东门取车')
})

test('with a mode the remark goes to a fee', async ({ app }) => {
  const { lines } = await app.world.find('orderFees')
  // The mode carries a label and its value parted by a comma, and the page shows them as two texts
  // under the title.
  await app.open(
    `pages/order/short-order/add-remark?id=${lines[0]!.id}&mode=费用名称,车辆租金&title=添加费用备注`,
  )
  await expect(app.top).toContainText(/添加费用备注\s*费用名称\s*车辆租金/)
  await app.top.getByPlaceholder('请输入备注信息').fill('已开票')
  const sent = app.call('/V5/orderFee/createRemark')
  await button(app, '确认').tap()
  expect(await sent).toEqual({ id: String(lines[0]!.id), remark: '已开票' })
  await expect(app.toast('添加备注成功')).toBeVisible()
})
