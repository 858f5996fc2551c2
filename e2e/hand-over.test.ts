/*
 * Plays through handing a car over and taking it back, for short and long terms, from an order's
 * page or from a work order. A table of variants pins the exact body of each kind of request; the
 * later tests go into failures, refusals by other platforms, and prices that change while staff
 * are typing. Each test picks a suitable order, bends its data to the case, opens the form, enters
 * the readings and sends. The rule behind the pricing tests is that a return goes out with values
 * staff have had a chance to see.
 */
import type { Order } from '../demo-server/data/orders'
import type { OrderFeePayload } from '../src/api/fee-payload'
import { expect, test, type App } from './support/app'
import { deliveredMileage } from './support/change-car'
import { button, buttonIn, field, row } from './support/controls'
import { enterAmount } from './support/fees'
import { addPhoto, dueOrder, enterReadings, takePhoto, workUnderWay } from './support/hand-over'
import { openCard } from './support/orders'

/**
 * A return with a toll order asks an extra question, which would stop the plain tests. The toll
 * orders are read once, so the returned filter does not know of any added later.
 */
async function withoutTolls(app: App) {
  const rented = (await app.world.read('etcOrders')).map(({ orderId }) => orderId)
  return (order: Order) => !rented.includes(order.id)
}

/** The sections are there once the fee template has come. */
const feesLoaded = (app: App) => expect(app.top.locator('.fee-pane')).toBeAttached()

/**
 * The short-term return from the order's page carries the two flags alone; the other three returns
 * also send both amounts as 0.
 */
const noDepositUse = { depositDeductFlag: 0, changeDepositFlag: 0 }
const depositBlock = { ...noDepositUse, depositDeductAmount: 0, changeDepositAmount: 0 }
const contracts = { contractList: [{ contractFileId: '7', status: 'view' }, { contractNo: 'HT2' }] }

// prettier-ignore
const variants = [
  // kind, direction, by work order, call, toast, names of time, mileage, level and photos, further fields
  ['short', 'give', false, '/V5/sOrder/giveCar', '交车成功', 'useStartTime startCarMileage startCarOil fileIds', {}],
  ['long', 'give', false, '/V5/czsOrderInfo/giveCar', '交车成功', 'giveCarTime giveCarMileage giveFuelNum giveFileIds', contracts],
  ['short', 'give', true, '/V5/workOrderV5/finishGiveCar', '完成交车', 'useStartTime startCarMileage startCarOil fileIds', {}],
  ['long', 'give', true, '/V5/workOrderV5/finishGiveCar', '完成交车', 'useStartTime giveCarMileage giveFuelNum giveFileIds', contracts],
  ['short', 'return', false, '/V5/sOrder/returnCar', '还车成功', 'useEndTime endCarMileage endCarOil fileIds', noDepositUse],
  ['long', 'return', false, '/V5/czsOrderInfo/returnCar', '还车成功', 'returnCarTime returnCarMileage returnFuelNum returnFileIds', { ...depositBlock, ...contracts }],
  ['short', 'return', true, '/V5/workOrderV5/finishReturnCar', '取车成功', 'useEndTime endCarMileage endCarOil fileIds', depositBlock],
  ['long', 'return', true, '/V5/workOrderV5/finishReturnCar', '完成取车', 'returnCarTime returnCarMileage returnFuelNum returnFileIds', { ...depositBlock, ...contracts }],
] as const

// The four field names sit in one string per row, separated by single spaces, because the split
// below is cast to exactly four.
for (const [kind, direction, byWorkOrder, path, toast, names, further] of variants) {
  test(`${direction}, ${kind}-term${byWorkOrder ? ', by work order' : ''}: what is sent and kept`, async ({
    app,
  }) => {
    const [time, mileage, level, photos] = names.split(' ') as [string, string, string, string]
    const { word, remark, status } = {
      give: { word: '交车', remark: 'useStartRemark', status: 200 },
      return: { word: '还车', remark: 'useEndRemark', status: 300 },
    }[direction]
    const order = await dueOrder(app.world, kind, direction, await withoutTolls(app))
    // Somebody other than the signed-in user is put on the order, so the test fails if the form
    // fills in the user instead of the order's own staff.
    const staff = await app.world.find('staff', ({ username }) => username !== 'demo')
    await app.world.change(`${kind}Orders`, order.id, {
      [`${direction}StaffId`]: staff.id,
      papers: [{ contractFileId: '7' }, { contractNo: 'HT2' }],
    })
    // With a work order the page gets its parameters from the work, and the body's id is the
    // work's id instead of the order's.
    const work = byWorkOrder ? await workUnderWay(app.world, order, direction) : undefined
    await app.open(
      work
        ? `pages/work/workOrder/form/${kind}Order/${direction}-car?${new URLSearchParams(work)}`
        : `pages/order/${kind}-order/${direction}-car?id=${order.id}`,
    )
    await feesLoaded(app)
    // A return has to lie above the mileage at delivery, hence the 30 on top of it.
    const kilometres = direction === 'give' ? 12000 : deliveredMileage(order) + 30
    // Both readings are off on purpose: 12000.4 must go out as 12000, and a level of 0 as 1.
    await enterReadings(app, word, kilometres + 0.4, 0)
    const photo = await addPhoto(app, `${word}照片`)
    await field(app, `${word}备注`).fill('右后门有划痕')
    const sent = app.calls(path)
    // A double tap must still produce a single request, as the recorder is compared with a list of
    // one.
    await button(app, `完成${word}`).dblclick()
    await expect(app.toast(toast)).toBeVisible()
    await expect(app.page).not.toHaveURL(/-car\?/)

    // The whole body is compared, so a surplus field fails too. Short-term orders were given
    // papers as well, and this proves that their contracts are not sent.
    expect(sent).toEqual([
      {
        id: work?.workId ?? String(order.id),
        [`${direction}StaffId`]: staff.id,
        [`${direction}StaffName`]: staff.realname,
        [time]: expect.stringMatching(/^2026-06-17 10:\d\d:\d\d$/),
        [mileage]: kilometres,
        [level]: 1,
        [photos]: [photo],
        [remark]: '右后门有划痕',
        orderFee: expect.objectContaining({ feeType: 1, priceTemplateId: expect.anything() }),
        ...further,
      },
    ])
    // The new status is part of the search, so an order that was left as it was does not match.
    const kept = await app.world.find(`${kind}Orders`, { id: order.id, orderStatus: status })
    expect(kept.carUses.pop()).toMatchObject({ [`${direction}FileIds`]: [photo], [remark]: '右后门有划痕' })
    if (work)
      expect(await app.world.find('workOrders', { id: Number(work.workId) })).toMatchObject(
        direction === 'give' ? { status: 5 } : { status: 4, workSonStatus: 41 },
      )
  })
}

test('a delivery from the card keeps its entries after a failure, and the card follows', async ({ app }) => {
  const stores = await app.world.read('stores')
  const own = stores.filter(({ rules }) => !rules.dispatch).map(({ id }) => id)
  const order = await dueOrder(app.world, 'short', 'give', ({ siteId }) => own.includes(siteId))
  // Without staff on the order the form has to propose the signed-in user, which is checked once
  // it is open.
  await app.world.change('shortOrders', order.id, { autoCancelOperate: 1, giveStaffId: undefined })
  const user = await app.world.find('staff', { username: 'demo' })
  const card = await openCard(app, order)
  await card.getByRole('button', { name: '交车', exact: true }).tap()
  await expect(row(app, '交车人')).toContainText(user.realname)
  await button(app, '完成交车').tap()
  await expect(app.top.getByText('请输入交车里程')).toBeVisible()
  await enterReadings(app, '交车', 12000)
  // The request is lost on its way. The next tap goes through without anything being entered
  // again, so the readings must have outlived the failure.
  await app.next('/V5/sOrder/giveCar', { drop: true })
  await button(app, '完成交车').tap()
  await expect(app.toast('网络错误')).toBeVisible()
  await button(app, '完成交车').tap()
  // The locator is looked up afresh, so this reads the card as it stands after the return to the
  // list. The test itself does not reload anything.
  await expect(card).toContainText('用车中')
})

test('a delivery whose toast was not awaited renews its own card, whichever was tapped since', async ({
  app,
}) => {
  const stores = await app.world.read('stores')
  const own = stores.filter(({ rules }) => !rules.dispatch).map(({ id }) => id)
  // Both orders get the same name, so one search brings up both cards side by side.
  const lessee = { memberName: '双车客户', autoCancelOperate: 1 }
  const delivered = await dueOrder(app.world, 'short', 'give', ({ siteId }) => own.includes(siteId))
  await app.world.change('shortOrders', delivered.id, lessee)
  const waiting = await dueOrder(
    app.world,
    'short',
    'give',
    ({ id, siteId }) => id !== delivered.id && own.includes(siteId),
  )
  await app.world.change('shortOrders', waiting.id, lessee)
  await app.open('pages/order/order')
  await app.top.getByPlaceholder('订单号/车牌号').fill(lessee.memberName)
  await app.top.getByRole('button', { name: '搜索' }).tap()
  const card = ({ orderCode }: Order) => app.top.locator('.order-item', { hasText: orderCode })

  await buttonIn(card(delivered), '交车').tap()
  await feesLoaded(app)
  await enterReadings(app, '交车', 12000)
  // The timers are stopped so that whatever waits for the toast to end stays pending while the
  // test goes back by hand and opens the other order.
  const endToast = await app.holdTimers()
  await button(app, '完成交车').tap()
  await expect(app.toast('交车成功')).toBeVisible()
  await app.back()
  await buttonIn(card(waiting), '交车').tap()
  await expect(button(app, '完成交车')).toBeVisible()
  // The first delivery finishes its work only now, with the second order's form on top. It has to
  // renew the card it was started from, not the one tapped last.
  await endToast()
  await app.back()
  await expect(card(delivered)).toContainText('用车中')
  await expect(card(waiting)).toContainText('待用车')
})

test('铁行 wants photos and papers, and its refusal is explained', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 100, platformRefuses: true })
  // The reverse sides of both papers are missing, yet the messages below complain of the driving
  // licence alone: with cardType 1 the identity paper does well enough without one.
  const member = await app.world.change('members', order.memberId!, {
    cardType: 1,
    idCardFrontFileId: '5',
    idCardReverseFileId: undefined,
    driverFrontFileId: '6',
    driverReverseFileId: undefined,
  })
  await app.open(`pages/order/short-order/give-car?id=${order.id}`)
  await feesLoaded(app)
  await enterReadings(app, '交车', 12000)
  await button(app, '完成交车').tap()
  // Given a list, the check demands exactly these three messages in this order.
  await expect(app.top.locator('.ve-form-item__body__right__message')).toHaveText([
    '请完善驾驶证',
    '请上传交车里程照片',
    '请上传交车照片',
  ])

  // The front's picture does not come; its id must survive all the same.
  await app.next('/uploadFile/getFileInfoList', { code: 500 })
  await button(app, '未上传驾驶证').tap()
  const back = await takePhoto(app, button(app, '副页'))
  await expect(app.top.getByText('重新上传')).toBeVisible()
  await button(app, '确认上传').tap()
  await expect(button(app, '完成交车')).toBeVisible()
  await expect(button(app, '未上传驾驶证')).toBeHidden()
  // The expected outcome is the search itself: the front keeps the id 6 although its picture
  // failed to load, and the back has the new photo.
  await app.world.find('members', { id: member.id, driverFrontFileId: '6', driverReverseFileId: back })

  const gauges = await addPhoto(app, '交车里程照片/油电量照片')
  await addPhoto(app, '交车照片')
  const sent = app.call('/V5/sOrder/giveCar')
  await button(app, '完成交车').tap()
  // The photo of the gauges goes into a field of its own, apart from the photos of the car.
  expect(await sent).toMatchObject({ giveMilesFileId: [gauges] })
  await button(app, '我已知晓').tap()
  await expect(app.page).not.toHaveURL(/-car\?/)
  // The refusal has been acknowledged and the page left, but the order keeps its old status.
  await app.world.find('shortOrders', { id: order.id, orderStatus: 100 })
})

test("another platform's refusal is no success; a delivery needs no details of its order", async ({
  app,
}) => {
  const order = await dueOrder(app.world, 'short', 'give')
  await app.world.change('shortOrders', order.id, { platformRefuses: true })
  // The order's details fail to load. The form stays usable, but it has no staff to propose, so
  // the test picks somebody by hand.
  await app.next('/V5/sOrder/detail', { code: 500 })
  await app.open(`pages/order/short-order/give-car?id=${order.id}`)
  await enterReadings(app, '交车', 12000)
  await row(app, '交车人').getByRole('button').tap()
  await app.top.getByRole('option').first().tap()
  await button(app, '确认').tap()
  await button(app, '完成交车').tap()
  await expect(app.toast('渠道平台操作失败')).toBeVisible()
  // The form stays open here, and its button must work again for another attempt.
  await expect(button(app, '完成交车')).toBeEnabled()
})

test('a late return is priced by its newest readings, and ends the toll order only when agreed', async ({
  app,
}) => {
  const order = await dueOrder(app.world, 'short', 'return', await withoutTolls(app))
  // The rental ended at 07:00 while the demo clock stands past ten, so the return is about three
  // hours late and an overtime charge comes up by itself.
  await app.world.change('shortOrders', order.id, { endTime: '2026-06-17 07:00:00' })
  await app.world.add('etcOrders', {
    id: 1,
    orderId: order.id,
    carUseId: order.carUses[order.carUses.length - 1]!.id,
  })
  const start = deliveredMileage(order)
  await app.open(`pages/order/short-order/return-car?id=${order.id}`)
  await app.top.getByText('还车费用').tap()
  await expect(field(app, '超时费')).toHaveValue(/^[1-9]/)
  await enterAmount(app, '超时费', 50)

  // The price for 90000 extra kilometres is held back while the mileage is corrected. Coming last,
  // it must not overwrite the result for the newer reading.
  const overtaken = await app.hold('/V5/sOrder/calcPrice')
  await enterReadings(app, '还车', start + 90000)
  // Ten below the delivery mileage is impossible, so the field is raised to the delivery mileage.
  await enterAmount(app, '还车里程', start - 10)
  await expect(field(app, '还车里程')).toHaveValue(String(start))
  await overtaken()
  const sent = app.calls('/V5/sOrder/returnCar')
  await button(app, '完成还车').tap()
  // Declining the question about the toll order must stop the return altogether, not just leave
  // the toll order running.
  await button(app, '取消').tap()
  await expect(field(app, '超里程费')).toHaveValue(/^(0\.00)?$/)
  expect(sent).toEqual([])

  // The tap on the button leaves the field: the return waits for that price, and for staff to see it.
  const price = await app.hold('/V5/sOrder/calcPrice')
  await field(app, '还车里程').fill(String(start + 50000))
  await button(app, '完成还车').tap()
  await price()
  await expect(app.toast('金额已自动填入，请核对后再提交')).toBeVisible()
  await expect(field(app, '超里程费')).toHaveValue(/^[1-9]/)
  await button(app, '完成还车').tap()
  await button(app, '还车并结束ETC订单').tap()
  await expect(app.toast('还车成功')).toBeVisible()
  const [{ orderFee }] = sent as [{ orderFee: OrderFeePayload }]
  // The charges lie one level down, in the children of each entry, and those at 0 are dropped. The
  // 50 typed early on must have survived the later pricing.
  const charged = orderFee.feeDetailList
    .flatMap((entry) => entry.childrenList ?? [])
    .filter(({ amount }) => Number(amount) > 0)
  expect(charged).toMatchObject([{ itemName: '超时费', amount: 50 }, { itemName: '超里程费' }])
})

test('a hasty return never sends what the app has just corrected, and a failed price does not lock it', async ({
  app,
}) => {
  const order = await dueOrder(app.world, 'short', 'return', await withoutTolls(app))
  const least = deliveredMileage(order)
  const sent = app.calls('/V5/sOrder/returnCar')
  const price = (answer: object) => app.next('/V5/sOrder/calcPrice', answer)
  // Filling and tapping follow each other without waiting for a price, which is how a hasty user
  // would do it.
  async function enterAtOnce(mileage: number) {
    await field(app, '还车里程').fill(String(mileage))
    await app.tapAtOnce(button(app, '完成还车'))
  }
  // The order is held back, so the form cannot know the lowest possible mileage when 3 is entered.
  // Once it arrives the field is raised, and the waiting tap must not send.
  const lateOrder = await app.hold('/V5/sOrder/detail')
  await app.open(`pages/order/short-order/return-car?id=${order.id}`)
  await field(app, '还车油(电)量').fill('80')
  await enterAtOnce(3)
  await lateOrder()
  await expect(field(app, '还车里程')).toHaveValue(String(least))

  await app.top.getByText('还车费用').tap()
  await enterAmount(app, '超里程费', 200)
  await price({ result: { otherPrice: [{ itemName: '超里程费', amount: 300 }] } })
  // The new mileage brings a price of 300 in place of the 200 typed before. Since a value has
  // changed under the user's hands, the tap ends in a message and not in a return.
  await enterAtOnce(least + 9000)
  await expect(app.toast('填写内容已自动更正，请核对后再提交')).toBeVisible()
  await expect(field(app, '超里程费')).toHaveValue('300.00')

  await price({ code: 500, message: '计价失败' })
  // Pricing fails this time. The tap reports it and sends nothing, but the next one goes through,
  // so a broken price service cannot block a return for good.
  await enterAtOnce(least + 9001)
  await expect(app.toast('计价失败')).toBeVisible()
  expect(sent).toEqual([])
  await button(app, '完成还车').tap()
  await expect(app.toast('还车成功')).toBeVisible()
  expect(sent).toMatchObject([{ endCarMileage: least + 9001 }])
})

test('a typed surcharge outlasts a look at the mileage, until the done key asks for its price', async ({
  app,
}) => {
  const order = await dueOrder(app.world, 'long', 'return', await withoutTolls(app))
  const path = '/V5/czsOrderInfo/calcPrice'
  // Opening the page causes a pricing of its own. It has to be over before the canned prices are
  // queued, or it would use up the first and upset the count.
  const timePriced = app.page.waitForResponse((response) => response.url().endsWith(path))
  await app.open(`pages/order/long-order/return-car?id=${order.id}`)
  await timePriced
  await app.top.getByText('还车费用').tap()
  const quotes = app.calls(path)
  const price = (amount: number) =>
    app.next(path, { result: { otherPrice: [{ itemName: '超里程费', amount }] } })

  await price(300)
  await field(app, '还车里程').fill(String(deliveredMileage(order) + 9000))
  await field(app, '还车里程').press('Enter')
  await expect(field(app, '超里程费')).toHaveValue(/^300/)
  await enterAmount(app, '超里程费', 200)

  await price(310)
  // Entering and leaving the field without a change must not ask for a price. If it did, there
  // would be three quotes at the end instead of two.
  await field(app, '还车里程').focus()
  await field(app, '还车里程').blur()
  await field(app, '还车里程').press('Enter')
  await expect(field(app, '超里程费')).toHaveValue(/^310/)
  expect(quotes).toHaveLength(2)
})

test('a change of the kind of paper empties its photos; a photo that is too large is refused', async ({
  app,
}) => {
  const member = await app.world.find('members', ({ idCardReverseFileId }) => idCardReverseFileId)
  const { id, idCardFrontFileId, idCardReverseFileId } = member
  await app.open(
    `pages/order/upload-id-card?memberId=${id}&autoUpload=true&idCardFrontFileId=${idCardFrontFileId}&idCardReverseFileId=${idCardReverseFileId}`,
  )
  await expect(app.top.getByText('重新上传')).toHaveCount(2)
  await button(app, '护照').tap()
  const chooser = app.page.waitForEvent('filechooser')
  await button(app, '资料页').tap()
  // 2291457 bytes are more than 2 MB, which is 2 × 1024 × 1024 = 2097152.
  await (await chooser).setFiles({ name: 'large.png', mimeType: 'image/png', buffer: Buffer.alloc(2291457) })
  await expect(app.toast('上传图片大小不能超过2MB')).toBeVisible()
  const page = await takePhoto(app, button(app, '资料页'))
  // The check fails if several elements match, so it also shows that both earlier photos went when
  // the kind of paper changed.
  await expect(app.top.getByText('重新上传')).toBeVisible()
  const sent = app.call('/V5/czcCustMember/uploadIdCardFile')
  await button(app, '确认上传').tap()
  // No reverse side is sent, although the page was opened with the id of one.
  expect(await sent).toEqual({ id: String(id), cardType: 1, idCardFrontFileId: page })
  await expect(app.toast('修改成功')).toBeVisible()
})
