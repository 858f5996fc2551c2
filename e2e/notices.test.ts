import type { App } from './support/app'
import { expect, test } from './support/app'
import { tab } from './support/controls'
import { tapPushedNotice } from './support/notices'

const card = (app: App, title: string) => app.top.getByRole('article').filter({ hasText: title })

test('a tapped push notice opens the order that it names, and counts as read', async ({ app }) => {
  await app.open('pages/my/my')
  await expect(app.top.getByText('7条新消息')).toBeVisible()
  const read = app.call('/V5/notice/read')
  const list = app.call('/V5/sOrder/pageList')
  await tapPushedNotice(app, { type: 1, batch: 0, code: 'DZ2603081001', orderType: 1, msgId: 781001 })
  await expect(app.page).toHaveURL(/pages\/order\/order$/)
  expect(await read).toEqual({ id: 781001 })
  expect(await list).toMatchObject({ keywords: 'DZ2603081001' })

  await tapPushedNotice(app, { type: 17 })
  await expect(app.page).toHaveURL(/pages\/asset\/car-repair\/list\?status=/)
  await app.page.goBack()
  await app.page.getByRole('button', { name: '我的' }).tap()
  await expect(app.top.getByText('6条新消息')).toBeVisible()
})

test('who lacks the right is told so in the message centre', async ({ app }) => {
  await app.open('pages/my/my', 'driver')
  const dialog = app.page.getByRole('alertdialog')
  for (const type of [17, 1]) {
    await tapPushedNotice(app, { type, batch: 0, code: 'DZ2603081001' })
    await expect(dialog).toContainText('暂未分配查看权限')
    await dialog.getByRole('button').tap()
    await expect(dialog).toBeHidden()
    await expect(app.page).toHaveURL(/pages\/info\/list$/)
  }
  await app.page.goBack()
  await expect(app.page).toHaveURL(/pages\/my\/my$/)
})

test('messages count as read once they were open', async ({ app }) => {
  await app.open('pages/info/list')
  await expect(tab(app, '消息')).toHaveText('消息 5')
  await tab(app, '消息').tap()
  await card(app, '系统升级').getByText('查看详情').tap()
  await expect(app.top.getByText('纸质交接单')).toBeVisible()
  await expect(app.top.getByText('关闭')).toBeVisible()
  await app.top.getByText('下一条').tap()
  await expect(app.top.getByText('值班店长')).toBeVisible()
  await app.page.goBack()
  await expect(card(app, '系统升级')).toContainText('已读')
  await expect(card(app, '春节期间')).toContainText('已读')
  await expect(card(app, '断网续传')).toContainText('未读')
  await expect(tab(app, '消息')).toHaveText('消息 3')

  await app.next('/V5/notice/readAll', { code: 500, message: '请稍后再试' })
  await app.top.getByText('全部已读').tap()
  await expect(app.toast('请稍后再试')).toBeVisible()
  await expect(card(app, '断网续传')).toContainText('未读')
  await app.top.getByText('全部已读').tap()
  await expect(card(app, '断网续传')).toContainText('已读')
  await expect(tab(app, '通知')).toHaveText('通知')
  await expect(tab(app, '消息')).toHaveText('消息')
})

test('a notice leads from its card to its page; the last message closes to the home page', async ({
  app,
}) => {
  await app.open('pages/info/list')
  await card(app, '有车辆交车油电量').getByText('查看详情').tap()
  await expect(app.page).toHaveURL(/pages\/operate\/caroilmileage$/)
  await app.page.goBack()
  await expect(card(app, '有车辆交车油电量')).toContainText('已读')
  await expect(tab(app, '通知')).toHaveText('通知 1')

  await tab(app, '消息').tap()
  await card(app, '季度安全检查').getByText('查看详情').tap()
  await expect(app.top.getByText('上一条')).toBeVisible()
  await app.top.getByText('关闭').tap()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})

test('a script in a notice never runs', async ({ app }) => {
  const content = `<b>新订单</b><img src="x:" onerror="document.title = 'run'"><script>document.title = 'run'</script>
    <a href="javascript:document.title = 'run'">查看</a>`
  const notice = { id: 1, type: 10, title: '提醒', noticeType: 1, userStatus: 0, sendTime: '', content }
  await app.next('/V5/notice/userList', { result: { data: [notice], total: 1, totalPage: 1 } })
  await app.open('pages/info/list')
  await app.top.getByText('查看', { exact: true }).tap()
  await expect(app.top.getByText('新订单')).toBeVisible()
  await expect(app.page).not.toHaveTitle('run')
  // A notice that says all there is to say leads nowhere.
  await expect(app.top.getByText('查看详情')).toBeHidden()
})

test('while the phone hides notices the message centre says what is missed, until closed', async ({
  app,
}) => {
  await app.page.addInitScript(() =>
    Object.defineProperty(Notification, 'permission', { get: () => 'denied' }),
  )
  await app.open('pages/my/my')
  const banner = app.top.getByText('防止错过订单提醒、预警提醒、账单提醒。')
  await app.top.getByText('消息中心').tap()
  await expect(banner).toBeVisible()
  await app.top.getByRole('button', { name: '关闭' }).tap()
  await expect(banner).toBeHidden()
  await tab(app, '消息').tap()
  await card(app, '系统升级').getByText('查看详情').tap()
  await expect(app.top.getByText('纸质交接单')).toBeVisible()
  await app.page.goBack()
  await expect(card(app, '系统升级')).toContainText('已读')
  await expect(banner).toBeHidden()
  await app.page.goBack()
  await app.top.getByText('消息中心').tap()
  await expect(banner).toBeVisible()
})
