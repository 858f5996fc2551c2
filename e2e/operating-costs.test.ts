/*
 * Drives the app's expense documents from application through approval and payment, with one
 * signed-in phone per role where a document changes hands. The tests first bend the server's data
 * through `app.world`, so that a document in the needed state exists, then tap through the pages
 * and check the screen, the sent bodies or the stored record. Recorders of calls, held answers and
 * prepared answers have to be in place before the tap or page load that sends the request. Forms
 * opened from an order or a work order, failed loading and late answers are covered as well.
 */
import type { Cost } from '../demo-server/data/costs'
import type { costList } from '../src/api/cost'
import type { sOrderGetAllList } from '../src/api/short-order'
import { colleaguesPhone, expect, test, type App } from './support/app'
import { agree, button, row } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'
import { addPhoto, takePhoto } from './support/hand-over'
import { attachContract, chooseFromList } from './support/new-order'
import { act as actOnWork, driversWork } from './support/work-orders'

/**
 * Queries are appended to this path: approvers open it with `tag=1`, and a `code` brings up the
 * documents whose cards a test needs.
 */
const list = 'pages/operate-cost/list'

/**
 * Matches by substring, so the code must not be part of another code on screen; a tap on two
 * matching cards fails in Playwright's strict mode.
 */
const card = (app: App, { code }: Cost) => app.top.locator('.record-card', { hasText: code })
/**
 * Exact, because Playwright otherwise matches button names by substring, and a short name like 付款
 * could hit a longer label.
 */
const act = (app: App, cost: Cost, name: string) =>
  card(app, cost).getByRole('button', { name, exact: true }).tap()
/**
 * Relies on the server keeping the newest document first. Read it only after the page has shown
 * that the new document is stored, or it gives the one before.
 */
const newest = async (app: App) => (await app.world.read('costs'))[0]!

/** Fills the last fee line; answers with the id of its voucher. */
async function fillLine(app: App, amount: number, item: string) {
  await enterAmount(app, '费用金额', amount)
  // The field opens a selector on top of the page, and the item is taken over only with 确认. The
  // exact match keeps a longer item name that contains this one from being tapped.
  await row(app, '支出费项').getByRole('button').last().tap()
  await app.top.locator('.selector').getByText(item, { exact: true }).tap()
  await button(app, '确认').tap()
  await expect(row(app, '支出费项')).toContainText(item)
  await row(app, '凭证').getByRole('button', { name: '选择文件' }).tap()
  const fileId = await takePhoto(app, button(app, '图片'))
  // The delete button shows that the voucher is attached. Without this wait the caller could add
  // the next line or submit while the photo is still on its way.
  await expect(row(app, '凭证').getByRole('button', { name: '删除' })).toBeVisible()
  return fileId
}

/** A document that the signed-in user has applied for and may still change. */
async function ownCost({ world }: App, fits: (cost: Cost) => unknown) {
  // The document found may be in whatever state and belong to whomever; the change below hands it
  // to `demo` and opens it for editing. Callers get the record as it is after the change.
  const { id } = await world.find('costs', fits)
  const user = await world.find('staff', { username: 'demo' })
  return world.change('costs', id, { applyStaffId: user.id, checkStatus: 2, payStatus: 0 })
}

// Two documents are involved: `applied` is the first one, which the dispatcher rejects, and
// `again` is the one that the new application creates, which is approved and paid.
test('a reimbursement with two lines and vouchers is rejected, applied for again, approved and paid', async ({
  app,
}) => {
  // Triples the timeout, since this test signs in on one phone after another.
  test.slow()
  const { world } = app
  const work = await driversWork(world, 1, { status: 4 })
  const [manager, chief] = await Promise.all(
    ['dispatcher', 'demo'].map((username) => world.find('staff', { username })),
  )
  // The driver applies for the first time: no approvers are remembered.
  for (const { id, applyStaffId } of await world.read('costs')) {
    // This also makes the count 我申请的 (1) below come out right: the driver starts with no documents
    // of their own.
    if (applyStaffId === work.workOperatorId) await world.change('costs', id, { applyStaffId: chief!.id })
  }

  await app.open(list, 'driver')
  await button(app, '新增报销单').tap()
  await chooseOption(app, '关联工单类型', '交车工单')
  await chooseFromList(app, '关联工单号', work.workCode)
  // In floating point 0.1 + 0.2 gives 0.30000000000000004, so these amounts show whether sums are
  // rounded: 0.3 is expected in the form, in the body sent and in the list's summary.
  const first = await fillLine(app, 0.1, '加油费')
  await button(app, '添加').tap()
  await fillLine(app, 50, '洗车费')
  await button(app, '添加').tap()
  const last = await fillLine(app, 0.2, '停车费')
  // `nth` counts from zero, so this is the 50 yuan line in the middle. Removing it shows whether
  // the lines around it keep their own amounts and vouchers.
  await app.top.locator('.fee-item').nth(1).locator('header').getByText('删除').tap()
  await agree(app)
  await expect(app.top.locator('.total')).toContainText(/费用合计：\s*0\.3\s*元\s*共 2 笔/)

  await row(app, '收款账号').tap()
  await app.top.getByRole('radio', { name: /银行卡/ }).tap()
  await button(app, '确认').tap()
  await expect(row(app, '收款账号')).toContainText('银行卡')
  // The 确认 before this one closed the account selector; this one submits the form, which is
  // refused as long as no approver is chosen.
  await button(app, '确认').tap()
  await expect(app.toast('请至少选择一个审批人')).toBeVisible()
  await chooseFromList(app, '门店经理', manager!.realname)
  await chooseFromList(app, '总经理', chief!.realname)
  await button(app, '确认').tap()
  await expect(app.top.getByRole('button', { name: '我申请的 (1)' })).toBeVisible()
  const applied = await newest(app)
  const { carId } = await world.find(work.refType === 1 ? 'shortOrders' : 'longOrders', { id: work.refId })
  // When the order has no car, `carId && {...}` spreads to nothing, and the expectation then says
  // nothing about a car.
  const feeList = [
    { amount: 0.1, fileIdList: [first], ...(carId && { carId }) },
    { amount: 0.2, fileIdList: [last], ...(carId && { carId }) },
  ]
  // `toMatchObject` ignores extra properties but compares the length of arrays, so a leftover
  // third line would fail here.
  expect(applied).toMatchObject({ workId: work.id, feeList })

  const managers = await colleaguesPhone(app, 'dispatcher', `${list}?tag=1`)
  await act(managers, applied, '审批')
  await button(managers, '驳回').tap()
  await managers.top.getByRole('textbox').fill('发票不清晰')
  // The second click must neither reject twice nor go back twice: the next check wants exactly the
  // approver's list.
  await button(managers, '确认').dblclick()
  await expect(managers.page).toHaveURL(/list\?tag=1$/)
  await expect(card(managers, applied)).toHaveCount(0)
  // Each open phone holds one of the browser's six connections to the server.
  await managers.page.close()

  const drivers = await colleaguesPhone(app, 'driver', list)
  await act(drivers, applied, '驳回原因')
  await expect(drivers.top).toContainText('发票不清晰')
  await button(drivers, '重新申请').tap()
  // Waits until the approvers of the rejected document are filled in; submitting earlier could run
  // into the check for approvers.
  await expect(row(drivers, '总经理')).toContainText(chief!.realname)
  const sent = drivers.call('/V5/cost/edit')
  await button(drivers, '确认').tap()
  // The empty `id` together with `ifReApply` asks for a new document instead of a change to the
  // rejected one, which is why the count then rises to 2.
  expect(await sent).toMatchObject({ id: '', ifReApply: 1, costType: 1, collectType: 1, amount: 0.3 })
  await expect(drivers.top.getByRole('button', { name: '我申请的 (2)' })).toBeVisible()
  const again = await newest(app)

  // The approvers take their turns in the order in which the form lists them, 门店经理 before 总经理. The
  // card has to leave the first one's list before the second phone is opened.
  for (const approver of ['dispatcher', 'demo']) {
    const phone = await colleaguesPhone(app, approver, `${list}?tag=1`)
    await act(phone, again, '审批')
    await expect(phone.top).toContainText(again.code)
    await button(phone, '同意').tap()
    await agree(phone)
    await expect(phone.page).toHaveURL(/list\?tag=1$/)
    await expect(card(phone, again)).toHaveCount(0)
    await phone.page.close()
  }

  // Way 7 is the one offered as 微信, as the `payWay` expected at the end shows. The account's
  // option is labelled with its number and bank, joined by an underscore.
  const { id: payAccountId, account, bank } = await world.find('paymentAccounts', { way: 7, type: 1 })
  const finance = await colleaguesPhone(app, 'finance', `${list}?code=${again.code}`)
  await act(finance, again, '付款')
  await expect(finance.top.locator('.fee-table')).toContainText('停车费')
  await chooseOption(finance, '付款方式', '微信')
  await chooseOption(finance, '付款账号', `${account}_${bank}`)
  const voucher = await addPhoto(finance, '打款凭证（多图上传，支持上传jpg、png格式，最多上传10张）')
  const payments = finance.calls('/V5/cost/pay')
  // Holding the timers keeps the form open after the payment has succeeded, so the second click
  // really lands on its button. The list is checked only once they run again.
  const leave = await finance.holdTimers()
  await button(finance, '确认').dblclick({ delay: 150 })
  await leave()
  await expect(card(finance, again)).toContainText('已付款')
  await expect(finance.top.locator('.order-summary')).toContainText(/已付款\s*0\.3 元/)
  // `payments` fills up as calls are made, so its length counts only after the list shows the
  // document as paid.
  expect(payments).toHaveLength(1)
  expect(await newest(app)).toMatchObject({ feeList, payWay: 7, payAccountId, payFileIdList: [voucher] })
})

test('a rejection whose page was left before the answer shows on the approval page', async ({ app }) => {
  const { id } = await app.world.find('staff', { username: 'demo' })
  const { id: costId, checkFlowList } = await app.world.find('costs', { checkStatus: 2 })
  // Makes the signed-in user the only approver, so that the card offers 审批 and a single rejection
  // decides the document.
  const step = { ...checkFlowList[0]!, staffId: id, status: 2 }
  const cost = await app.world.change('costs', costId, { checkFlowList: [step] })
  await app.open(`${list}?code=${cost.code}`)
  await act(app, cost, '审批')
  await button(app, '驳回').tap()
  await app.top.getByRole('textbox').fill('发票不清晰')
  // The rejection is sent while the page is open, but its answer is let through only after going
  // back. The approval page underneath must then show the result without being opened anew.
  const answer = await app.hold('/V5/cost/check')
  await button(app, '确认').tap()
  await app.back()
  await answer()
  await expect(app.top).toContainText('已驳回')
})

test('way -1 pays out like any other way: its accounts go by their numbers, and none is preset', async ({
  app,
}) => {
  const { id } = await app.world.find('costs', { payStatus: 1 })
  // Way 7 is stored in the document, but the prepared list below offers only -1, so the form has
  // to start without a way.
  await app.world.change('costs', id, { payWay: 7 })
  await app.next('/V5/inExpAccount/getWayByType', { result: [{ way: '-1', wayStr: '聚合支付', type: 1 }] })
  await app.next('/V5/inExpAccount/getAccountByWayAndType', {
    result: [{ id: 1, account: '6222', bank: '工商银行' }],
  })
  await app.open(`pages/operate-cost/detail/payFee?id=${id}`)
  // The document's own way is not offered any more.
  await button(app, '确认').tap()
  // The text appears twice because the placeholder and the error of the refused confirmation read
  // the same. This proves that 确认 sent nothing.
  await expect(row(app, '付款方式')).toContainText('请选择请选择')
  await chooseOption(app, '付款方式', '聚合支付')
  // Even with just one account to choose from, the field has to stay empty until the user picks
  // it.
  await expect(row(app, '付款账号')).toContainText('请选择')
  await chooseOption(app, '付款账号', '6222_工商银行')
})

test('a cost that is paid before the ways have come goes by its own way', async ({ app }) => {
  const { id } = await app.world.find('costs', { checkStatus: 4, payStatus: 0 })
  await app.world.change('costs', id, { payWay: 7 })
  const ways = await app.hold('/getWayByType')
  await app.open(`pages/operate-cost/detail/payFee?id=${id}`)
  const sent = app.call('/V5/cost/pay')
  // The tap comes while the list of ways is still held back. The payment is awaited only after the
  // release, so it may go out before or after the ways arrive, but has to carry 7 in both cases.
  await app.tapAtOnce(button(app, '确认'))
  await ways()
  expect(await sent).toMatchObject({ payWay: 7 })
})

test('a payment form opened from an order takes its car, and a new account of the payee', async ({ app }) => {
  // With exactly one use of a car there is no doubt which car the fee line must take:
  // `order.carId`, as checked at the end.
  const order = await app.world.find('shortOrders', ({ carUses }) => carUses.length === 1)
  const peer = await app.world.find('peers')
  // Switches the approval flow off. The form can then be sent without choosing approvers, and the
  // saved document is expected with `checkStatus` 1.
  await app.world.set('costFlow', { ifOpen: 0 })
  const orderParams = {
    refCostType: 2,
    businessType: 1,
    businessId: order.id,
    businessCode: order.orderCode,
    feeOrgId: order.siteId,
  }
  // The JSON has to be encoded, as its quotes and braces don't belong in a query as they are.
  await app.open(
    `pages/operate-cost/pay-form/index?orderParams=${encodeURIComponent(JSON.stringify(orderParams))}`,
  )
  await fillLine(app, 120, '洗车费')
  await row(app, '收款账号').tap()
  // Accounts belong to a payee, so the form refuses to open them before a payee is chosen.
  await expect(app.toast('请先选择收款方名称')).toBeVisible()
  await chooseOption(app, '收款方类型', '同行')
  await chooseFromList(app, '收款方名称', peer.industryName)

  await row(app, '收款账号').tap()
  await button(app, '添加账号').tap()
  await chooseOption(app, '收支方式', '支付宝')
  await row(app, '账号').getByRole('textbox').fill('pay@example.com')
  await button(app, '确认').tap()
  await app.top.getByRole('radio', { name: /pay@example/ }).tap()
  await button(app, '确认').tap()
  await expect(row(app, '收款账号')).toContainText('pay@example.com')

  await button(app, '确认').tap()
  await expect(app.toast('操作成功')).toBeVisible()
  // The type argument comes from a type-only import: it gives the answer its type and is gone at
  // run time.
  const { data } = await app.world.call<typeof costList>('/V5/cost/list', { businessId: order.id })
  expect(data[0]).toMatchObject({
    ...{
      costType: 2,
      checkStatus: 1,
      collectIndustryName: peer.industryName,
      collectCard: 'pay@example.com',
    },
    feeList: [{ amount: 120, carId: order.carId }],
  })
})

test("a work order's card opens a form that is linked to it; a document comes back to the line that asked", async ({
  app,
}) => {
  const work = await driversWork(app.world, 1, { status: 4 })
  await app.open(`pages/work/workOrder/list?workOrderCode=${work.workCode}`, 'driver')
  await actOnWork(app, work, '添加报销单')
  await expect(row(app, '关联工单号')).toContainText(work.workCode)
  // Without a button in the row the link can't be changed: the form is bound to the work order
  // whose card opened it.
  await expect(row(app, '关联工单号').getByRole('button')).toHaveCount(0)
  await expect(row(app, '承租人信息')).toContainText(/\d{11}/)

  // The contract is attached for the newly added second line, on a detour through another page.
  // When the form comes back, the file must not turn up in the first line.
  await button(app, '添加').tap()
  await attachContract(app, '加油发票.pdf', '凭证')
  await expect(app.top.locator('.fee-item').first()).not.toContainText('加油发票.pdf')
})

test('remittance vouchers are exchanged, and a lost connection keeps the new one', async ({ app }) => {
  // One voucher exactly, so that 删除 finds a single button and the new voucher is the only one at
  // the end.
  const cost = await app.world.find('costs', ({ payFileIdList }) => payFileIdList?.length === 1)
  await app.open(`${list}?code=${cost.code}`, 'finance')
  await act(app, cost, '财务打款凭证')
  await button(app, '删除').tap()
  await agree(app)
  const voucher = await addPhoto(app, '打款凭证（支持上传jpg、png格式，最多上传10张）')
  // The first confirmation loses its connection. The form has to stay open with the new voucher
  // still in it, so that a second 确认 is enough.
  await app.next('/V5/cost/updatePayFile', { drop: true })
  await button(app, '确认').tap()
  await expect(app.toast('网络错误')).toBeVisible()
  await button(app, '确认').tap()
  await expect(card(app, cost)).toBeVisible()
  expect(await app.world.find('costs', { id: cost.id })).toMatchObject({ payFileIdList: [voucher] })
})

test('a form sends neither a document that did not load, nor an account that is gone; it keeps vouchers without names', async ({
  app,
}) => {
  const cost = await ownCost(app, ({ costType }) => costType === 2)
  // Points the document at an account that its payee doesn't have, so the form can't find it among
  // the loaded ones.
  await app.world.change('costs', cost.id, { account: { ...cost.account, id: 1 } })
  const saved = app.calls('/V5/cost/edit')
  await app.next('/V5/cost/detail', { code: 500, message: '系统繁忙' })
  await app.next('/uploadFile/getFileInfoList', { code: 500, message: '文件服务繁忙' })
  await app.open(`pages/operate-cost/pay-form/index?id=${cost.id}`)
  await expect(app.toast('系统繁忙')).toBeVisible()

  // The wait is set up before the tap, or a quick answer would be missed. The pattern covers both
  // kinds of payee, since the document was picked by its `costType` alone.
  const accounts = app.page.waitForResponse(/(supplier|sameIndustryInfo)\/detail/)
  await button(app, '确认').tap()
  await accounts
  await expect(row(app, '收款账号')).toContainText('请选择')
  await button(app, '确认').tap()
  // Placeholder and error again share one text, so two matches mean that the second 确认 was refused
  // for want of an account.
  await expect(row(app, '收款账号').getByText('请选择')).toHaveCount(2)
  expect(saved).toEqual([])

  await row(app, '凭证').getByRole('button', { name: '选择文件' }).tap()
  await takePhoto(app, button(app, '图片'))
  // One button belongs to the new photo, the other to the voucher whose file information failed to
  // load: it must not be lost for having no name.
  await expect(row(app, '凭证').getByRole('button', { name: '删除' })).toHaveCount(2)
})

test('the cars of a link that was cleared meanwhile fill no line', async ({ app }) => {
  const cost = await ownCost(app, ({ costType, workId }) => costType === 1 && workId)
  const cars = await app.hold('/workOrderV5/detail')
  await app.open(`pages/operate-cost/apply-form/index?id=${cost.id}`)
  // The filled amount shows that the document has arrived. Clearing the link earlier would be
  // undone by the document itself.
  await expect(row(app, '费用金额').getByRole('textbox')).not.toHaveValue('')
  await chooseOption(app, '关联单据类型', '无关联')
  // The cars of the old work order arrive only now, after the link is gone. Choosing an
  // organisation next gives them time to do harm before the model is checked for its bare dash.
  await cars()
  await chooseFromList(app, '费用产生机构', '运营部')
  await expect(row(app, '车型')).toHaveText(/^车型\s*-$/)
})

test("while the cars of another order don't come, those of the one before can't be chosen", async ({
  app,
}) => {
  const [first, second] = await app.world.call<typeof sOrderGetAllList>('/V5/sOrder/getAllList', {})
  const used = '/V5/sOrder/getCarUseRecordByOrderId'
  const choose = async ({ orderCode }: { orderCode: string }) => {
    await row(app, '关联业务单号').getByRole('button').last().tap()
    await app.top.locator('.selector').getByText(orderCode).tap()
    await button(app, '确认').tap()
    await expect(row(app, '关联业务单号')).toContainText(orderCode)
  }
  await app.open('pages/operate-cost/apply-form/index')
  await chooseOption(app, '关联单据类型', '关联业务单')
  await chooseOption(app, '关联业务类型', '短租订单')
  // The first order gets two cars, 浙A00001 and 浙A00002. The second order's request then fails, so
  // the first one's plates are the only ones that could wrongly be on offer.
  await app.next(used, { result: [1, 2].map((carId) => ({ carId, licenseNo: `浙A0000${carId}` })) })
  await choose(first!)
  await app.next(used, { code: 500 })
  await choose(second!)
  await row(app, '车牌号').locator('.ve-field-line').tap()
  await expect(app.top.getByText('浙A00001')).toHaveCount(0)
  await expect(app.top.getByText('加载失败，点击重试')).toBeVisible()
})

test('an applicant changes a document, withdraws it and voids it', async ({ app }) => {
  const cost = await ownCost(app, ({ costType }) => costType === 2)
  await app.open(`${list}?code=${cost.code}`)
  await act(app, cost, '修改')
  // Waits for the stored account to be filled in, since the form is submitted right after the
  // amount is changed.
  await expect(row(app, '收款账号')).toContainText(cost.account.bankCardNumber)
  await enterAmount(app, '费用金额', 77.5)
  await button(app, '确认').tap()
  await expect(card(app, cost)).toContainText('77.5元')

  // Each word is both the button and, with 已 in front, the new state: 撤回 gives 已撤回, and the
  // withdrawn document can then be voided to 已作废.
  for (const word of ['撤回', '作废']) {
    await act(app, cost, word)
    await agree(app)
    await expect(card(app, cost).locator('header')).toContainText(`已${word}`)
  }
})

test('each change of the list asks only for the numbers that it can change', async ({ app }) => {
  // The recorders have to exist before the page opens, because the first request of each kind is
  // sent by opening it.
  const [cards, chips, badges, sums] = ['list', 'count', 'statusCount', 'listCount'].map((call) =>
    app.calls(`/V5/cost/${call}`),
  )
  await app.open(`${list}?tag=2`)
  await app.top.getByRole('button', { name: /^我申请的/ }).tap()
  await app.top.locator('.ve-tabs').getByText('审批中').tap()
  // Three states of the list: opened with label 2, label 3 added by 我申请的, and then the tab 审批中,
  // which drops the labels. Polling waits for the last request, after which the other recorders
  // can be read at once.
  await expect.poll(() => sums).toEqual([{ labelList: [2] }, { labelList: [2, 3] }, { checkStatus: 3 }])
  expect(cards).toMatchObject(sums!)
  // The counts on the labels are asked for again only when the tab changes, and the badges on the
  // tabs not at all after opening.
  expect(chips).toEqual([{}, { checkStatus: 3 }])
  expect(badges).toEqual([{}])
})

test("without further rights an expense is not paid, and an order's number opens only the page of its own kind", async ({
  app,
}) => {
  const { world } = app
  const user = await world.find('staff', { username: 'finance' })
  // Leaves the accountant the expense pages and the view of long-term orders, but neither the
  // right to pay nor the view of short-term ones.
  await world.change('staff', user.id, { menus: ['zeltapp:operate-cost', 'zeltapp:order:long-order.view'] })
  const [short, long] = [await world.find('shortOrders'), await world.find('longOrders')]
  // An approved and unpaid document would offer 付款 to somebody with the right to pay, so the
  // absence of that button below is due to the menus.
  const cost = await world.find(
    'costs',
    ({ workId, checkStatus, payStatus }) => !workId && checkStatus === 4 && !payStatus,
  )
  // Two copies of the same document, one for each order. They share the beginning of their code,
  // so that `LINK` alone lists both.
  for (const { id } of [short, long])
    await world.add('costs', { ...cost, id, code: `LINK${id}`, businessId: id })
  await app.open(`${list}?code=LINK`, 'finance')
  await expect(button(app, short.orderCode)).toBeVisible()
  await expect(button(app, '付款')).toHaveCount(0)
  // This tap must lead nowhere. Had it opened a page, the other order's number would no longer be
  // there to tap.
  await button(app, short.orderCode).tap()
  await button(app, long.orderCode).tap()
  await expect(app.page).toHaveURL(new RegExp(`long-order/detail/index\\?id=${long.id}$`))
})
