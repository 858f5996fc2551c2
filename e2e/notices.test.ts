/*
 * Notices reach the user as a tapped push or as a card in the message centre, and these tests
 * check where each way leads and what then counts as read. `leaveUnread` prepares the unread ones
 * before the app is opened, so the counts on the page and on the two tabs can be foretold. From
 * there each step that reads a message must lower them. `card` finds a message by its title and
 * looks it up anew at each use, so it also serves after a return to the list.
 */
import type { Notice } from '../demo-server/data/notices'
import type { App } from './support/app'
import { expect, test } from './support/app'
import { tab } from './support/controls'
import { leaveUnread, messagesOf, tapPushedNotice } from './support/notices'

const card = (app: App, title: string) => app.top.getByRole('article').filter({ hasText: title })

test('a tapped push notice opens the order that it names, and counts as read', async ({ app }) => {
  const notice = await app.world.find('notices', { type: 1 })
  const payload = notice.bizDataJson!
  // With these two unread the count is known: 2 now, and 1 once the first has been opened.
  await leaveUnread(app, notice, await app.world.find('notices', { noticeType: 2 }))
  await app.open('pages/my/my')
  await expect(app.top.getByText('2条新消息')).toBeVisible()
  // Both waits begin before the tap; started after it, they could miss the requests.
  const read = app.call('/V5/notice/read')
  const list = app.call('/V5/sOrder/pageList')
  await tapPushedNotice(app, payload)
  await expect(app.page).toHaveURL(/pages\/order\/order$/)
  expect(await read).toEqual({ id: notice.id })
  expect(await list).toMatchObject({ keywords: payload.code })

  // This payload names no particular notice, so the count further down must still be 1.
  await tapPushedNotice(app, { type: 17 })
  await expect(app.page).toHaveURL(/pages\/asset\/car-repair\/list\?status=/)
  await app.back()
  await app.page.getByRole('button', { name: '我的' }).tap()
  await expect(app.top.getByText('1条新消息')).toBeVisible()
})

test('who lacks the right is told so in the message centre', async ({ app }) => {
  await app.open('pages/my/my', 'driver')
  const dialog = app.page.getByRole('alertdialog')
  // Both types must end in the message centre with the same dialog, and not on the page that they
  // would otherwise open.
  for (const type of [17, 1]) {
    await tapPushedNotice(app, { type, batch: 0, code: 'DZ2603081001' })
    await expect(dialog).toContainText('暂未分配查看权限')
    await dialog.getByRole('button').tap()
    await expect(dialog).toBeHidden()
    await expect(app.page).toHaveURL(/pages\/info\/list$/)
  }
  // One step back is enough, although two notices led to the message centre: it must not be
  // stacked twice.
  await app.back()
  await expect(app.page).toHaveURL(/pages\/my\/my$/)
})

test('messages count as read once they were open', async ({ app }) => {
  const [first, second, third] = (await messagesOf(app)) as [Notice, Notice, Notice]
  // Texts made from the ids tell on screen which message is open.
  for (const { id } of [first, second]) await app.world.change('notices', id, { content: `正文${id}` })
  await leaveUnread(app, first, second, third, await app.world.find('notices', { noticeType: 1 }))
  await app.open('pages/info/list')
  // Four are unread, but the last is a notice and counts on the other tab.
  await expect(tab(app, '消息')).toHaveText('消息 3')
  await tab(app, '消息').tap()
  await card(app, first.title).getByText('查看详情').tap()
  await expect(app.top.getByText(`正文${first.id}`)).toBeVisible()
  await expect(app.top.getByText('关闭')).toBeVisible()
  await app.top.getByText('下一条').tap()
  await expect(app.top.getByText(`正文${second.id}`)).toBeVisible()
  await app.back()
  await expect(card(app, first.title)).toContainText('已读')
  await expect(card(app, second.title)).toContainText('已读')
  await expect(card(app, third.title)).toContainText('未读')
  // Two of the three were open, the second reached through 下一条 and not by its card.
  await expect(tab(app, '消息')).toHaveText('消息 1')

  // A refused request must leave the marks as they are, so the third message is still unread until
  // the second try.
  await app.next('/V5/notice/readAll', { code: 500, message: '请稍后再试' })
  await app.top.getByText('全部已读').tap()
  await expect(app.toast('请稍后再试')).toBeVisible()
  await expect(card(app, third.title)).toContainText('未读')
  await app.top.getByText('全部已读').tap()
  await expect(card(app, third.title)).toContainText('已读')
  // `toHaveText` compares the whole text, so no number may be left on either tab. The notice is
  // cleared as well, though the button was tapped among the messages.
  await expect(tab(app, '通知')).toHaveText('通知')
  await expect(tab(app, '消息')).toHaveText('消息')
})

test('a notice leads from its card to its page; the last message closes to the home page', async ({
  app,
}) => {
  const notice = await app.world.find('notices', { type: 11 })
  // The last of the list has a message before it but none after, so the page offers 上一条, and
  // closing it leads home instead of back to the list.
  const oldest = (await messagesOf(app)).pop()!
  await leaveUnread(app, notice, await app.world.find('notices', { type: 1 }))
  await app.open('pages/info/list')
  await card(app, notice.title).getByText('查看详情').tap()
  await expect(app.page).toHaveURL(/pages\/operate\/caroilmileage$/)
  await app.back()
  await expect(card(app, notice.title)).toContainText('已读')
  // Two notices were left unread and one has been opened.
  await expect(tab(app, '通知')).toHaveText('通知 1')

  await tab(app, '消息').tap()
  await card(app, oldest.title).getByText('查看详情').tap()
  await expect(app.top.getByText('上一条')).toBeVisible()
  await app.top.getByText('关闭').tap()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})

test('a script in a notice never runs', async ({ app }) => {
  // Three ways to run a script: an image that fails to load, a script element and a link. If one
  // of them ran, the title would become "run", while the bold text must still be shown.
  const content = `<b>新订单</b><img src="x:" onerror="document.title = 'run'"><script>document.title = 'run'</script>
    <a href="javascript:document.title = 'run'">查看</a>`
  const notice = { id: 1, type: 10, title: '提醒', noticeType: 1, userStatus: 0, sendTime: '', content }
  await app.next('/V5/notice/userList', { result: { data: [notice], total: 1, totalPage: 1 } })
  await app.open('pages/info/list')
  // The exact match keeps this from finding 查看详情. The link is tapped before the title is checked,
  // because its script would need a tap to run.
  await app.top.getByText('查看', { exact: true }).tap()
  await expect(app.top.getByText('新订单')).toBeVisible()
  await expect(app.page).not.toHaveTitle('run')
  // A notice that says all there is to say leads nowhere.
  await expect(app.top.getByText('查看详情')).toBeHidden()
})

test('while the phone hides notices the message centre says what is missed, until closed', async ({
  app,
}) => {
  const first = (await messagesOf(app))[0]!
  // Replaces the getter before the app's scripts run, so they read "denied" whatever the browser
  // would answer.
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
  await card(app, first.title).getByText('查看详情').tap()
  await expect(app.top.getByText('下一条')).toBeVisible()
  await app.back()
  await expect(card(app, first.title)).toContainText('已读')
  // Closing lasts for this visit, even after a message has been opened and left again.
  await expect(banner).toBeHidden()
  await app.back()
  await app.top.getByText('消息中心').tap()
  // Entering the message centre anew brings the banner back, so the closing is not kept beyond the
  // visit.
  await expect(banner).toBeVisible()
})
