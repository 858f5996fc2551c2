/*
 * Checks what the app does with the answer to its version check: on returning to the app, while
 * signing in, and when the answer comes late. Each test sets the offered version on the demo
 * server first, then acts as the user would.
 */
import { expect, test, type App } from './support/app'

const check = '/V5/appVersion/getNewVersion'

const offer = (app: App, fields: object) => app.page.request.post('/demo/version', { data: fields })

/** The user turns to another app and comes back. */
const comeBack = (app: App) =>
  app.page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      // An own property hides the browser's read-only one; being configurable, it can be defined
      // again in the second round.
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })

test('a newer version brings whoever returns to the app to the home tab, unless it was put off', async ({
  app,
}) => {
  // The wait starts before the action, so even a quick answer isn't missed.
  const checkedAfter = (action: () => Promise<void>) =>
    Promise.all([app.page.waitForResponse(`**${check}`), action()])
  const returned = () => checkedAfter(() => comeBack(app))
  // The start asks too; its answer must not be taken for that of the first return.
  await checkedAfter(() => app.open('pages/order/order'))
  await offer(app, { version: '4.7.8', status: 2 })
  await returned()
  await offer(app, { status: 1 })
  await app.page.evaluate(() => localStorage.setItem('updateNow', '1'))
  await returned()
  // Covers both returns so far: the offer with status 2, and the one with status 1 while updateNow
  // was set.
  await expect(app.page).toHaveURL(/pages\/order\/order$/)
  await app.page.evaluate(() => localStorage.removeItem('updateNow'))
  await returned()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})

test('nobody is thrown out of signing in', async ({ app }) => {
  const checks = app.calls(check)
  await offer(app, { version: '4.7.8', status: 1 })
  await app.open('pages/login/login', null)
  await app.top.getByPlaceholder('请输入登录名').fill('demo')
  await comeBack(app)
  // The toast shows that the sign-in page still responds after the return, and the name typed
  // before must still be there.
  await app.top.getByText('忘记密码').tap()
  await expect(app.toast('如忘记密码，请联系后台管理员')).toBeVisible()
  await expect(app.top.getByPlaceholder('请输入登录名')).toHaveValue('demo')
  expect(checks).toEqual([])
})

test('a forced update fetches back whoever left the home page before the answer', async ({ app }) => {
  await offer(app, { version: '4.7.8', status: 1, upgradationType: 1 })
  // Only the first question is answered, and only once the user has gone on.
  const answer = await app.hold(check)
  await app.open()
  // Later checks stay unanswered, so the dialog below can come only from the first one.
  await app.hold(check, Infinity)
  await app.page.locator('.tab-bar').getByRole('button', { name: '我的' }).tap()
  await expect(app.top.getByRole('button', { name: '退出登录' })).toBeVisible()
  await answer()
  await expect(app.top.getByRole('dialog')).toContainText('最新版本：v4.7.8')
})
