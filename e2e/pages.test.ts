/*
 * Checks how pages stack and what the browser's back does to them. A page opened by its address
 * lies above a tab, and a dialog counts as one step to go back from.
 */
import { expect, test } from './support/app'

test('a pasted address opens its page above the tab, letter by letter', async ({ app }) => {
  const text = '50%&#+中'
  await app.open(`pages/utils/uploadFile?fileTypes=${encodeURIComponent(JSON.stringify([text]))}`)
  await expect(app.top).toContainText(`支持 ${text}`)
  await app.back()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})

test("on a tab page the browser's back closes a dialog first, and only then leaves the app", async ({
  app,
}) => {
  // This entry lies before the app in the history, so that leaving the app has somewhere to
  // arrive.
  await app.page.goto('/static/images/poster.png')
  await app.open('pages/my/my')
  await app.page.reload()
  const question = app.page.getByText('是否退出登录？')
  // The second round shows that a dialog catches the back again after one was closed that way.
  for (let round = 0; round < 2; round++) {
    await app.top.getByRole('button', { name: '退出登录' }).tap()
    await expect(question).toBeVisible()
    await app.page.evaluate(() => history.back())
    await expect(question).toBeHidden()
    await expect(app.page).toHaveURL(/pages\/my\/my$/)
  }
  await app.page.evaluate(() => history.back())
  await expect(app.page).toHaveURL(/poster\.png$/)
})
