/*
 * Drives the channel account pages and the sync pages around them in a browser, against a
 * simulated server whose records the tests can read and change. A test opens a page by its route,
 * acts on cards and dialogs by their visible text, and then compares toasts, controls, request
 * bodies and stored records. Answers that are refused, held back or repeated have to be arranged
 * before the tap that sends the request, and a listener for a call has to be in place by then too.
 * The locators are built afresh from a text, so they follow the page as it redraws.
 */
import type { carStockAddTempUse } from '../src/api/car-stock'
import { expect, test, type App } from './support/app'
import { buttonIn } from './support/controls'
import { tapPushedNotice } from './support/notices'

const accounts = 'pages/order/order-sync/index'
const cards = (app: App) => app.top.locator('.record-card')
const card = (app: App, text: string) => cards(app).filter({ hasText: text })
/**
 * Searches the whole page, not just the top one as the card locators do. Any text within the
 * dialog identifies it, but an action on it needs a text that a single open dialog contains.
 */
const dialog = (app: App, text: string) => app.page.locator('.ve-modal').filter({ hasText: text })
const field = (app: App, name: string) => app.top.getByRole('group', { name }).locator('input')
/**
 * Returns a promise for the stored account. Ask again after an action to compare what the server
 * holds by then.
 */
const accountOn = (app: App, sourceName: string) => app.world.find('channelAccounts', { sourceName })

/**
 * Replaces whatever was typed before, so a wrong code can be followed by the right one in the same
 * dialog. An empty string confirms with a blank field.
 */
async function enterCode(app: App, code: string) {
  await dialog(app, '短信验证码').locator('input').fill(code)
  await buttonIn(dialog(app, '短信验证码'), '确定').tap()
}

/** Pushes the company's notice of a type, and taps it. */
async function follow(app: App, type: number) {
  const { bizDataJson: payload } = await app.world.find('notices', { type })
  await tapPushedNotice(app, payload!)
}

test('an account is closed and opened; a refused stock change shows what the server still has', async ({
  app,
}) => {
  await app.open(accounts)
  const hello = card(app, '哈啰')
  await app.next('/V5/channelAccount/changeSyncStoreStatus', { code: 500, message: '渠道繁忙' })
  await hello.getByRole('switch').tap()
  // The toast is awaited first because the switch could still look checked before the refusal
  // arrives.
  await expect(app.toast('渠道繁忙')).toBeVisible()
  await expect(hello.getByRole('switch')).toBeChecked()

  const long = hello.getByRole('checkbox', { name: '长租' })
  await app.next('/V5/channelAccount/changeSyncStoreStatus', { code: 500, message: '不支持长租' })
  await long.tap()
  await expect(app.toast('不支持长租')).toBeVisible()
  await expect(long).not.toBeChecked()
  // The refusal was used up by the first tap, so this same tap now goes through.
  await long.tap()
  await expect(app.toast('操作成功')).toBeVisible()
  // The refused switch has left syncStore at 1, while the accepted checkbox shows up in the list,
  // which now holds two values.
  expect(await accountOn(app, '哈啰')).toMatchObject({ syncStore: 1, syncStoreBizList: [1, 2] })

  await buttonIn(hello, '关闭').tap()
  await buttonIn(dialog(app, '再想想'), '确认').tap()
  await expect(hello).toContainText('已关闭')
  await buttonIn(hello, '开启').tap()
  await buttonIn(dialog(app, '请确认是否开启哈啰OTA渠道'), '确认').tap()
  await expect(hello).toContainText('已开启')
})

test('a list that was read before the stock sync was switched off does not switch it on again', async ({
  app,
}) => {
  await app.open(accounts)
  await buttonIn(card(app, '哈啰'), '编辑').tap()
  // The hold must be set before going back, to catch the list request that the return causes. The
  // switch is changed while that answer waits, and release() then delivers it last. Were the page
  // to take it over blindly, the switch would be on again.
  const release = await app.hold('/channelAccount/pageList')
  await app.back()
  await card(app, '哈啰').getByRole('switch').tap()
  await expect(app.toast('操作成功')).toBeVisible()
  await release()
  await expect(card(app, '哈啰').getByRole('switch')).not.toBeChecked()
})

test('a cancelled code stops its own check at once, and not the next one', async ({ app }) => {
  await app.open(accounts)
  await buttonIn(card(app, '悟空'), '输入验证码').tap()
  // The release function is dropped on purpose: the start of the check stays unanswered, so the
  // cancel has to send its stop without waiting for it.
  await app.hold('/loginVerify')
  await buttonIn(dialog(app, '短信验证码'), '获取验证码').tap()
  // The wait begins before the tap and is awaited after it, otherwise the stop could pass
  // unnoticed.
  const stop = app.call('/verifyStop')
  await buttonIn(dialog(app, '短信验证码'), '取消').tap()
  expect(await stop).toEqual({ id: (await accountOn(app, '悟空')).id })
})

test('悟空 is verified by a code that the user asks for', async ({ app }) => {
  // Both lists go on filling while the test runs, and are read at the end. They expect one start,
  // although 获取验证码 and 重新获取 are both tapped, and no stop after a check that succeeded.
  const [asked, stopped] = [app.calls('/loginVerify'), app.calls('/verifyStop')]
  await app.open(accounts)
  await buttonIn(card(app, '悟空'), '输入验证码').tap()
  await enterCode(app, '')
  await expect(dialog(app, '请输入验证码')).toBeVisible()
  await buttonIn(dialog(app, '短信验证码'), '获取验证码').tap()
  await expect(app.toast('验证码发送成功')).toBeVisible()
  await app.page.getByRole('button', { name: '重新获取' }).tap()
  await enterCode(app, '1')
  await expect(app.toast('验证码错误')).toBeVisible()
  await enterCode(app, '123456')
  // An array asks for exactly these buttons in this order, so 输入验证码 must be gone once the account
  // is verified.
  await expect(card(app, '悟空').getByRole('button')).toHaveText(['同步订单', '编辑', '关闭'])
  expect([asked.length, stopped.length]).toEqual([1, 0])
})

test('a new 飞猪 password is checked by the server, and never kept on the phone', async ({ app }) => {
  const logged: string[] = []
  // Attached before the page opens, since messages logged earlier would not be heard.
  app.page.on('console', (message) => logged.push(message.text()))
  await app.open(accounts)
  await buttonIn(card(app, '飞猪'), '编辑').tap()
  await field(app, '渠道密码').fill('with blank')
  await buttonIn(app.top, '确定').tap()
  await expect(app.top.getByText('渠道密码仅支持数字、字母、符号')).toBeVisible()
  await field(app, '渠道密码').fill('s3cret-word')
  // Keeps the waiting dialog on screen long enough to be seen; a quick answer could replace it
  // with the code dialog first.
  const start = await app.hold('/loginVerify')
  await buttonIn(app.top, '确定').tap()
  await expect(dialog(app, '账号校验')).toBeVisible()
  await start()
  await expect(dialog(app, '138****0105').getByRole('button')).toHaveText(['取消', '确定'])
  await enterCode(app, '1')
  await expect(app.toast('验证码错误')).toBeVisible()
  await enterCode(app, '123456')
  await expect(app.page).toHaveURL(/order-sync\/index$/)
  expect(await accountOn(app, '飞猪')).toMatchObject({ password: 's3cret-word', verifyFlag: 1 })
  // Turning a storage object into JSON lists its keys and values, so one string covers both
  // storages and the current history state. It is read after the save has succeeded, when the
  // server does hold the password.
  const kept = await app.page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state]))
  expect(kept + logged.join()).not.toContain('s3cret-word')
})

test('an account that is saved after the user went back has its new name in the list', async ({ app }) => {
  await app.open(accounts)
  await buttonIn(card(app, '携程'), '编辑').tap()
  await field(app, '渠道账户').fill('new-name')
  // The save is held until send() is called, so the list is already in view when it completes. The
  // list must then pick up the new name by itself.
  const send = await app.holdCall('/channelAccount/save')
  await buttonIn(app.top, '确定').tap()
  await app.back()
  await send()
  await expect(card(app, '携程')).toContainText('new-name')
})

test('a wait that is given up polls no more, even if the server will not stop', async ({ app }) => {
  // The clock is replaced before the page opens, so that the polling timers the page sets belong
  // to it and can be run forward.
  await app.page.clock.install()
  await app.open(accounts)
  const polls = app.calls('/channelAccount/detail')
  const start = await app.hold('/loginVerify')
  await app.next('/V5/channelAccount/verifyStop', { code: 500, message: '停止失败' })
  const stop = app.call('/verifyStop')
  await buttonIn(card(app, '飞猪'), '输入验证码').tap()
  await buttonIn(dialog(app, '账号校验'), '不想等了，稍后在尝试').tap()
  await start()
  // The stop carries the msgId of the check, so it is awaited after start() has let the held
  // answer go.
  expect(await stop).toEqual({ msgId: (await accountOn(app, '飞猪')).check!.msgId })
  await expect(app.toast('停止失败')).toBeVisible()
  // Taken once the failed stop has been reported. Ten simulated seconds follow, and a poll in that
  // time would lengthen the list beyond this number.
  const before = polls.length
  await app.page.clock.runFor(10_000)
  await expect(app.page.getByRole('alert')).toBeHidden()
  expect(polls).toHaveLength(before)
})

test('a check ends with its page', async ({ app }) => {
  await app.page.clock.install()
  await app.open(accounts)
  const polls = app.calls('/channelAccount/detail')
  // A hundred unverified answers keep the check unfinished for as long as the test needs it to
  // poll.
  await app.next('/V5/channelAccount/detail', { result: { verifyFlag: 0, extraDataJson: {} }, times: 100 })
  await buttonIn(card(app, '飞猪'), '输入验证码').tap()
  // More than one request shows that polling really repeats; a single one might be just a first
  // reading.
  await expect.poll(() => polls.length).toBeGreaterThan(1)
  // This notice leads to the orders tab, which closes every other page.
  await follow(app, 3)
  await expect(dialog(app, '账号校验')).toHaveCount(0)
  const before = polls.length
  await app.page.clock.runFor(10_000)
  // A poll would have gone out before this call.
  await Promise.all([app.call('/sOrder/pageList'), buttonIn(app.top, '搜索').tap()])
  expect(polls).toHaveLength(before)
})

test('the form stays when its code is forgotten, and closes when it is cancelled', async ({ app }) => {
  const { id } = await accountOn(app, '悟空')
  await app.page.clock.install()
  await app.open(accounts)
  await buttonIn(card(app, '悟空'), '编辑').tap()
  // Waits until the account has been loaded into the form, so that save() does not send blank
  // fields.
  await expect(field(app, '悟空加盟商ID')).not.toBeEmpty()
  // Submits the form, dismisses the alert by its one button and waits for the code dialog. It runs
  // twice, and the second run also proves that the form outlived the first dialog.
  async function save() {
    await buttonIn(app.top.locator('.ve-bottom-box'), '确定').tap()
    await app.page.getByRole('alertdialog').getByRole('button').tap()
    await expect(dialog(app, '短信验证码')).toBeVisible()
  }
  await save()
  const stop = app.call('/verifyStop')
  // 301,000 ms is one second more than five minutes. The jump makes the dialog give up, send its
  // stop and close, with no tap from the user.
  await app.page.clock.fastForward(301_000)
  expect(await stop).toEqual({ id })
  await expect(dialog(app, '短信验证码')).toBeHidden()
  await save()
  await buttonIn(dialog(app, '短信验证码'), '取消').tap()
  await expect(app.page).toHaveURL(/order-sync\/index$/)
})

test('a sync that is started by hand appears among the records, and a notice tells of its end', async ({
  app,
}) => {
  await app.open(accounts)
  await buttonIn(card(app, '哈啰'), '同步订单').tap()
  await expect(buttonIn(app.top, '近7天')).toHaveClass(/primary/)
  await buttonIn(app.top, '近15天').tap()
  await buttonIn(app.top, '开始同步').tap()
  await buttonIn(app.page.getByRole('alertdialog'), '关闭').tap()
  await expect(app.page).toHaveURL(/order-sync\/index$/)
  await app.open('pages/order/order-sync-record/index')
  // The start of the period comes from the 近15天 choice; had the preselected 近7天 been sent, another
  // date would stand here.
  await expect(cards(app).first()).toContainText(/哈啰.*手动同步.*2026-06-02 00:00:00 至/)

  const { id } = await app.world.find('orderSyncs')
  // Makes the run due at the simulated present, so its completion need not be waited for. The
  // notice list that is opened next reports it.
  await app.world.change('orderSyncs', id, { due: { time: await app.world.now(), syncCount: 3 } })
  await app.open('pages/info/list')
  await expect(app.top.getByText('哈啰订单同步完成')).toBeVisible()
  await follow(app, 2)
  // One pattern in the array means exactly one card: the notice has narrowed the records to the
  // finished run.
  await expect(cards(app)).toHaveText([/哈啰.*同步完成.*手动同步/])
})

test('notices lead to the runs and the stock tasks that failed', async ({ app }) => {
  await app.open('pages/my/my')
  const counted = app.call('/channelSyncRecord/statistics')
  await follow(app, 2)
  expect(await counted).toMatchObject({ sourceId: 4, type: 1, status: '' })
  await expect(app.top.getByRole('tab', { selected: true })).toContainText('同步失败')
  await expect(cards(app)).toHaveText([/携程.*同步失败/])
  // The value under this key is gone once the page has used it, so it cannot narrow a later visit.
  expect(await app.stored('pushOrderSync')).toBeNull()

  const { id, username } = await accountOn(app, '携程')
  const listed = app.call('/channelSyncStore/pageList')
  await follow(app, 30)
  // These filters arrive as text, '4' and the id in a template string, whereas the statistics
  // request above has sourceId as a number.
  expect(await listed).toMatchObject({
    sourceId: '4',
    accountId: `${id}`,
    account: username,
    syncStatus: '0',
  })
  await app.top.getByText('筛选').tap()
  await expect(app.top.getByRole('group', { name: '目标运营主体' })).toContainText(username!)
  await expect(app.top.getByRole('group', { name: '同步状态' })).toContainText('失败')
  await buttonIn(app.top, '确认筛选').tap()
  await cards(app).first().tap()
  await expect(app.top.getByText('原因：渠道中未找到该车辆')).toBeVisible()
})

test('a car that is held is told to the channels', async ({ app }) => {
  const { id: carId, licenseNo } = await app.world.find('cars', { operateStatus: 20 })
  const period = { fromTime: '2027-03-01 09:00:00', toTime: '2027-03-02 09:00:00' }
  // Calls the server directly instead of going through a page. The imported function serves just
  // as a type, which gives the path its parameter and result types.
  await app.world.call<typeof carStockAddTempUse>('/V5/carStock/addTempUse', { carId, ...period })
  // Half a notice's query narrows nothing.
  await app.open('pages/order/inventory-occupy-record/index?syncStatus=0')
  await expect(cards(app).first()).toContainText(new RegExp(`${licenseNo}.*临时占用.*${period.fromTime}`))
})

test('a failed price write-back shows its failures first and is started again', async ({ app }) => {
  const { modelName } = await app.world.find('priceSyncs', { status: 2 })
  const counted = app.calls('/findStatistics')
  await app.open('pages/sync-ota-price/list')
  await app.top.getByRole('tab', { name: '部分失败' }).tap()
  const failed = card(app, modelName!)
  await buttonIn(failed, '查看').last().tap()
  await expect(app.top.getByText('记录1：反写失败')).toBeVisible()
  await app.back()
  // Looking at the details and coming back must not ask for the statistics again.
  expect(counted).toHaveLength(1)

  await buttonIn(failed, '重新反写').tap()
  await app.next('/V5/channelSyncPrice/resync', { code: 500, message: '渠道繁忙' })
  await buttonIn(dialog(app, '是否重新反写？'), '确认').tap()
  await expect(app.toast('渠道繁忙')).toBeVisible()
  // The refusal leaves the dialog open, so the same button can be tapped a second time. After the
  // accepted try the card leaves the list of partial failures.
  await buttonIn(dialog(app, '是否重新反写？'), '确认').tap()
  await expect(failed).toBeHidden()

  await app.top.getByText('筛选').tap()
  await app.top.getByRole('group', { name: '反写对象' }).locator('.remote-select').tap()
  await app.top.getByText('飞租', { exact: true }).tap()
  await app.top.getByRole('button', { name: /^确[认定]$/ }).tap()
  await buttonIn(app.top, '确认筛选').tap()
  // The three queries are the opening of the page, the refresh after the accepted restart and the
  // confirmed filter. Polling is needed because the last one follows the tap with a delay.
  await expect.poll(() => counted).toEqual([{}, {}, { sourceIdList: [8] }])
})
