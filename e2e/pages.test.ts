import { expect, test } from './support/app'

test('a pasted address opens its page above the tab, letter by letter', async ({ app }) => {
  const text = '{"a":"50%&#+中"}'
  await app.open(`pages/utils/uploadFile?record=${encodeURIComponent(text)}`)
  await expect(app.top).toContainText(text)
  await app.page.goBack()
  await expect(app.page).toHaveURL(/pages\/index\/index$/)
})
