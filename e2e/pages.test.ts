import { expect, test } from './support/app'

test('a pasted address opens its page above the tab, letter by letter', async ({ app }) => {
  const text = '50%&#+中'
  await app.open(`pages/utils/uploadFile?fileTypes=${encodeURIComponent(JSON.stringify([text]))}`)
  await expect(app.top).toContainText(`支持 ${text}`)
  await app.page.goBack()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})
