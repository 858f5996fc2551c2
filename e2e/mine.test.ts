/*
 * What a user does with the account is played through from the "my" page: signing out, being sent
 * to the login page, unbinding WeChat, and reading which environment is in use. For signing out
 * and unbinding, `app.next` first sets up a failed answer, so that the step is seen to change
 * nothing and then to succeed when it is repeated.
 */
import { expect, test } from './support/app'

test('signing out asks first, ends the session and leaves the login page alone', async ({ app }) => {
  await app.open('pages/my/my')
  await expect(app.top.getByText('周明远')).toBeVisible()
  await expect(app.top.getByText('v4.7.7')).toBeVisible()
  const calls = app.calls('/fmxLogin/logout')
  const leave = app.top.getByRole('button', { name: '退出登录' })
  const question = app.page.getByRole('alertdialog')

  await leave.tap()
  await expect(question).toContainText('是否退出登录？')
  await question.getByRole('button', { name: '取消' }).tap()
  // `calls` has been recording since before the first tap, so an empty list shows that cancelling
  // sent nothing.
  expect(calls).toHaveLength(0)

  await app.next('/fmxLogin/logout', { code: 500, message: '请稍后再试' })
  await leave.tap()
  await question.getByRole('button', { name: '确定' }).tap()
  await expect(app.toast('请稍后再试')).toBeVisible()
  await expect(leave).toBeVisible()

  // Read while the session lasts, because signing out removes `profile`; the ticket is tried once
  // more below.
  const { profile } = (await app.stored('userInfoStore')) as { profile: { ticket: string } }
  await leave.tap()
  await question.getByRole('button', { name: '确定' }).tap()
  await expect(app.toast('已退出')).toBeVisible()
  // With a single page left there is nothing signed-in to go back to.
  await expect(app.page.locator('.page')).toHaveCount(1)
  await expect(app.page).toHaveURL(/pages\/login\/login$/)
  expect(await app.stored('userInfoStore')).not.toHaveProperty('profile')
  expect(await app.stored('userInfoStore')).toHaveProperty('permissons.0')
  // The ticket must have ended on the server too, not just in the browser's store: it brings code
  // 9000 in place of the picture.
  const picture = await app.page.request.get(`/prod/api/uploadFile/image/1.png?ticket=${profile.ticket}`)
  expect(await picture.json()).toMatchObject({ code: 9000 })
})

test('without a session the tab leads to the login page', async ({ app }) => {
  await app.open('pages/my/my', null)
  await expect(app.page).toHaveURL(/pages\/login\/login$/)
})

test('unbinding WeChat turns the row over; a refusal leaves the question open', async ({ app }) => {
  await app.open('pages/my/my')
  await app.top.getByText('查看更多').tap()
  await app.top.getByText('账号绑定').tap()
  await app.top.getByRole('button', { name: '解绑' }).tap()
  const dialog = app.page.getByRole('alertdialog')
  await app.next('/fmxLogin/wxUnbindUser', { code: 500, message: '微信没有回应' })
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(app.toast('微信没有回应')).toBeVisible()
  // Taps the same dialog without reopening it, which works just because the refusal left it there.
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(app.toast('解绑成功')).toBeVisible()
  await expect(app.top.getByText('未绑定')).toBeVisible()

  await app.top.getByRole('button', { name: '绑定', exact: true }).tap()
  await expect(dialog).toContainText('请前往PC端网页版')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toBeHidden()
})

test('outside "prod" a row shows the environment and leads to the release log', async ({ app }) => {
  // Runs before the page's own scripts, so the app finds the value at its first read. The inner
  // quotes make it a JSON string.
  await app.page.addInitScript(() => localStorage.setItem('env_v', '"test"'))
  await app.open('pages/my/my')
  await app.top.getByText('test/v477/p1').tap()
  await expect(app.top).toContainText('4.7.7（Android）/4.7.07（iOS）')
})
