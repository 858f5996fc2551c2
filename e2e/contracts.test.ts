/*
 * Drives an order's contract tab and the sign records through the `app` fixture, on records that a
 * test first adds, changes or looks up through `app.world`. A contract is acted on by the buttons
 * of the first card and signed outside the app, by requesting the link that the app copied. The
 * clipboard carries that link from the page to the test, so the copying has to be done before
 * signByLink reads it. Recordings and prepared answers are set up ahead of the tap or opening that
 * sends the request.
 */
import { readFile } from 'node:fs/promises'
import type { Contract } from '../demo-server/data/contracts'
import { expect, test, type App } from './support/app'

// Without the read permission, `navigator.clipboard.readText()` in signByLink could not hand the
// copied link to the test.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

/**
 * `last()` takes the latest match in the document, since a button of the same name may still be in
 * the page beneath a dialog. `exact` rules out longer names that merely contain this one.
 */
const tap = (app: App, name: string) => app.page.getByRole('button', { name, exact: true }).last().tap()
const cardOf = (app: App) => app.top.locator('.record-card').first()

/** Opens the contract tab of a running order whose newest contract is this one. */
async function openContract(app: App, fields: Pick<Contract, 'payType' | 'contractStatus'>, memberType = 2) {
  // The filter says nothing of which order comes back, so callers must take the ids from the
  // returned order.
  const order = await app.world.find('shortOrders', { orderStatus: 200, orderSource: 1, memberType })
  const { createTime } = order
  const made = { contractType: 1, createWay: '1', createTime, msgNum: 0, signed: {}, voided: {} } as const
  // The same `payType` goes into the record and, as `contractIndex`, into the address, so the two
  // can't disagree. The id is fixed: a second call in one test would use it again.
  await app.world.add('contracts', { id: 799999, orderId: order.id, ...made, ...fields })
  await app.open(
    `pages/order/short-order/detail/index?id=${order.id}&tab=contract&contractIndex=${fields.payType}`,
  )
  return order
}

/** A side opens the copied link in a browser; then the list is read again. */
async function signByLink(app: App) {
  const link = await app.page.evaluate(() => navigator.clipboard.readText())
  expect(await (await app.page.request.get(link)).text()).toContain('签署成功')
  // The signing went out beside the page, which learns nothing from it; leaving the tab and coming
  // back is what fetches the new state.
  await app.top.getByRole('tab', { name: '普通版电子合同' }).tap()
  await app.top.getByRole('tab', { name: '付费版电子合同' }).tap()
}

test('a paid contract is generated, signed by both sides, downloaded and voided', async ({ app }) => {
  // Triples the time limit, as the test goes through two full rounds of signing and two downloads.
  test.slow()
  await openContract(app, { payType: 1, contractStatus: -2 })
  const card = cardOf(app)
  // Looks inside the card and matches part of a name, whereas `tap` searches the whole page for an
  // exact one, which is what the dialogs need.
  const act = (name: string) => card.getByRole('button', { name }).tap()

  // Serves both signing and voiding, which differ in the names of the buttons. The lessee's link
  // is copied straight from the card; the lessor's comes after a confirmation and replaces it in
  // the clipboard.
  async function bothSign(lesseesLink: string, lessorsButton: string) {
    await act(lesseesLink)
    await expect(app.toast('复制到剪切板')).toBeVisible()
    await signByLink(app)
    await act(lessorsButton)
    await tap(app, '确认')
    await signByLink(app)
  }

  await act('生成电子合同')
  await tap(app, '确定')
  await act('发起签署')
  await tap(app, '确定')
  await expect(app.page.getByText('已将合同信息以短信的形式发送至承租人手机')).toBeVisible()
  await tap(app, '确定')
  await bothSign('复制合同链接', '去签署')
  await expect(card).toContainText('已完成')

  await act('下载')
  // Both waits start before the tap, or a quick request could pass unnoticed.
  const fetched = app.page.waitForRequest(/\.pdf\?ticket=/)
  const removal = app.call('/deleteContractFile')
  await tap(app, '下载PDF文件')
  const address = (await fetched).url()
  // The path reported for removal has to be the very address that was fetched, ticket included.
  expect(await removal).toEqual({ contractFilePath: address })
  expect(await (await app.page.request.get(address)).text()).toMatch(/^%PDF/)
  // The filter on the name lets a download of the PDF pass by. What is saved here is a PNG,
  // whatever the button's label says.
  const saved = app.page.waitForEvent('download', (file) => file.suggestedFilename().endsWith('.png'))
  await tap(app, '下载JPG图片(合成长图)')
  // `latin1` turns each byte into one character, so the dot stands for the single byte before
  // "PNG" in the file's signature.
  expect(await readFile(await (await saved).path(), 'latin1')).toMatch(/^.PNG/)
  await expect(app.toast('已保存至相册')).toBeVisible()

  await act('发起作废')
  await tap(app, '确定')
  await expect(app.page.getByText('已将作废协议以短信形式发送至承租人手机')).toBeVisible()
  await tap(app, '确定')
  await bothSign('复制作废链接', '去作废')
  await expect(card).toContainText('已作废')
})

test('a company gets its contact first, and too low a balance stops the signing', async ({ app }) => {
  const { clientId } = await openContract(app, { payType: 1, contractStatus: 1 }, 1)
  // An empty `mobile` is what makes the app ask for the contact before it signs.
  await app.world.change('clients', clientId!, { mobile: '', linkman: '周经理' })
  await app.world.set('contractAccount', { balance: 0 })
  const initiated = app.calls('/initiate')

  await cardOf(app).getByRole('button', { name: '发起签署' }).tap()
  const phone = app.top.getByRole('dialog').locator('input').first()
  // Ten digits, one short of the eleven required; the next try adds a zero and gets through.
  await phone.fill('1380000000')
  await tap(app, '确认签署')
  await expect(app.top.getByText('仅支持11位数字')).toBeVisible()
  await phone.fill('13800000000')
  await tap(app, '确认签署')

  await expect(app.page.getByText('账户余额不足')).toBeVisible()
  // The contact is kept although the signing stops at the balance, and `initiated` shows that no
  // signing was sent.
  expect(await app.world.find('clients', { id: clientId })).toMatchObject({ mobile: '13800000000' })
  expect(initiated).toEqual([])
})

test('the creation that a card asked for starts once, with the lowest of the lacks', async ({ app }) => {
  const order = await app.world.find('shortOrders', { orderStatus: 10, orderSource: 1 })
  // An init script runs before the page's own scripts, so the flag is there when the app starts.
  // Its '0' comes back as `contractPayType=0` in the final address.
  await app.page.addInitScript(() => localStorage.setItem('triggerNewContract', '0'))
  // Of the two lacks, 9903 is the lower, so the dialog has to speak of 未排车 and not of 无车辆.
  await app.next('/V5/zeltContract/checkContractData', { result: { 9906: '无车辆', 9903: '未排车' } })
  await app.open(`pages/order/short-order/detail/index?id=${order.id}&tab=contract`)

  await expect(app.top.getByRole('alertdialog')).toContainText('当前订单未排车')
  expect(await app.stored('triggerNewContract')).toBeNull()
  await expect(app.top.getByRole('tab', { name: '付费版电子合同' })).toHaveText(/0/)
  await tap(app, '继续生成')
  await expect(app.page).toHaveURL(
    new RegExp(`contract-info\\?id=${order.id}&orderType=2&contractPayType=0&orderCode=${order.orderCode}`),
  )
})

test('the sign records void an ordinary contract, and keep the tab through a search', async ({ app }) => {
  const { id } = await app.world.find('contracts', { payType: 0, contractStatus: 3 })
  await app.open('pages/contract/electronicContract/list')
  await app.top.getByRole('tab', { name: '已完成' }).tap()
  await app.top.getByPlaceholder('请输入合同编号').fill(String(id))
  await tap(app, '搜索')
  // Given an array, `toHaveText` wants exactly as many cards as entries: one card, with this id.
  await expect(app.top.locator('.record-card')).toHaveText([new RegExp(String(id))])

  const sent = app.call('/nullify')
  await tap(app, '作废')
  await tap(app, '确定')
  expect(await sent).toEqual({ id, payType: 0 })
  // The tab is still 已完成 after the search, so the contract drops out of the list once it is
  // voided.
  await expect(app.top.locator('.record-card')).toHaveCount(0)
  await expect(app.top.getByText('已发送的签署短信')).toContainText('0条')
})
